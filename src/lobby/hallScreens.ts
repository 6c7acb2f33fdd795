import { HallBottom } from './hall/HallBottom'
import { HallMain } from './hall/HallMain'
import { HallTop } from './hall/HallTop'

/** The hall's own screens, under their keys in the screen table. */
export const hallScreens = { HallUI: HallMain, HallTopUI: HallTop, HallBottomUI: HallBottom }
