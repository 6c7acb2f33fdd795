import type { Picture } from '../draw'
import { fighterPictures } from './fighters'
import { itemPictures } from './items'
import { kitPictures } from './kit'
import { screenGround, stagePictures } from './stages'

/** All pictures by the group in which they are loaded; the first screen needs only the first group. */
export function allPictures(): Record<string, Picture[]> {
  return {
    first: [...kitPictures(), screenGround()],
    game: [...fighterPictures(), ...itemPictures(), ...stagePictures()],
  }
}
