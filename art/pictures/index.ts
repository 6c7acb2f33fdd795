import type { Picture } from '../draw'
import { effectPictures } from './effects'
import { fighterPictures } from './fighters'
import { hallPictures, iconPictures, titlePictures } from './icons'
import { itemPictures } from './items'
import { kitPictures } from './kit'
import { numberPictures } from './numbers'
import { skillPictures } from './skills'
import { screenGround, stagePictures } from './stages'

/** All pictures by the group in which they are loaded; the first screen needs only the first group. */
export function allPictures(): Record<string, Picture[]> {
  return {
    first: [...kitPictures(), screenGround(), ...titlePictures()],
    game: [...hallPictures(), ...iconPictures(), ...itemPictures(), ...fighterPictures(), ...stagePictures(), ...effectPictures(), ...skillPictures(), ...numberPictures()],
  }
}
