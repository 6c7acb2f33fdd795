import { Farm } from './farm/Farm'
import { StageInfo } from './info/StageInfo'

/** The screens of the stages, under their keys in the screen table. */
export const stageScreens = { FarmUI: Farm, StageInfoUI: StageInfo }
