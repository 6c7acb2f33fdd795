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

/** Most of what a new player sees between the login and the end of his first fight. */
const shownNext = [
  /^icon\/(hall\/.*|mall|card|farm|boss|special|hero|temple|gem|coin|energy|steps)$/,
  /^stage\/field$|^font\/(fire|water|soil|dark|light|crit)\//,
  /^ui\/(nav|strip|fold|box_closed|pick|pointer|result_win)/,
  /^effect\/(cell_shade|puff|skull|pop\w*|\w+\/(slash|bit)|shot\/(H001|R0(09|11|13|16)))$/,
  /^ArtAssets\/Avatar\/Prefab\/(R0(09|11|13|16|23)[0-3](\/disc)?|M00[1-6]|B019)$/,
  /^RawAssets\/UI\/Stage\/((Map|Grid)\/map_01|Icon\/icon_stage_01$)/,
  /^RawAssets\/UI\/SkillIcon\/Battle\/|\/SpecialGrid\/(img_lattice|icon_gongj\w+)_jia$/,
  /^RawAssets\/UI\/ItemIcon\/(img_item_frame_[123]|icon_item_(coin|diamond|energy|exp|sunny|golden_powder)$)/,
]
const isShownNext = ({ path }: Picture) => shownNext.some((kind) => kind.test(path))

/**
 * All pictures by the group in which they are loaded: the first screen needs only the first group, and the way into the
 * game waits for the next one.
 */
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
  const others = game.filter((picture) => !isShownFirst(picture))
  return {
    first: [...kitPictures(), screenGround(), ...loginPictures(), ...game.filter(isShownFirst)],
    next: others.filter(isShownNext),
    later: others.filter((picture) => !isShownNext(picture)),
  }
}
