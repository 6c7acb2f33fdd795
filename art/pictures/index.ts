import type { Picture } from '../draw'
import { battlePictures } from './battle'
import { cardPictures, heroPictures, templePictures } from './cards'
import { effectPictures } from './effects'
import { fighterPictures } from './fighters'
import { fruitMachinePictures } from './fruitMachine'
import { hallPictures, iconPictures } from './icons'
import { itemPictures } from './items'
import { kitPictures } from './kit'
import { idlePictures, lobbyPictures, rankPictures } from './lobby'
import { loginPictures } from './login'
import { mazePictures } from './maze'
import { missionPictures } from './missions'
import { modePictures } from './modes'
import { modeScreenPictures } from './modeScreens'
import { numberPictures } from './numbers'
import { offerPictures } from './offers'
import { passPictures } from './passes'
import { shopPictures } from './shop'
import { skillPictures } from './skills'
import { screenGround, stagePictures } from './stages'

/** Fighters, cells and icons that the first screen shows already. */
const isShownFirst = ({ path }: Picture) => /\/Prefab\/(R0(09|11|13|16|22)[012]|H001|M00[12])$|\/map_01_0[12]$|^icon\/notice$/.test(path)

/** All pictures by the group in which they are loaded; the first screen needs only the first group. */
export function allPictures(): Record<string, Picture[]> {
  const game = [
    ...hallPictures(),
    ...iconPictures(),
    ...lobbyPictures(),
    ...rankPictures(),
    ...idlePictures(),
    ...itemPictures(),
    ...cardPictures(),
    ...heroPictures(),
    ...templePictures(),
    ...fighterPictures(),
    ...stagePictures(),
    ...modePictures(),
    ...modeScreenPictures(),
    ...mazePictures(),
    ...missionPictures(),
    ...passPictures(),
    ...fruitMachinePictures(),
    ...shopPictures(),
    ...offerPictures(),
    ...effectPictures(),
    ...skillPictures(),
    ...battlePictures(),
    ...numberPictures(),
  ]
  return {
    first: [...kitPictures(), screenGround(), ...loginPictures(), ...game.filter(isShownFirst)],
    game: game.filter((picture) => !isShownFirst(picture)),
  }
}
