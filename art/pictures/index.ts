import type { Picture } from '../draw'
import { kitPictures } from './kit'

/** All pictures by the group in which they are loaded; the first screen needs only the first group. */
export function allPictures(): Record<string, Picture[]> {
  return {
    first: kitPictures(),
  }
}
