/*
 * Collects the pictures of the other modules and divides them into the groups in which they are
 * loaded. Kinds are built first, then patterns on the paths pull pictures out into "first" and
 * "next", and what remains stays under the name of its kind. Pictures are compared as objects, not
 * by path, so each module's result has to be built once and reused. A path that changes elsewhere
 * can silently fall out of the patterns here.
 */
import { RoleSkillStudyConfig } from '../../common/battle/RoleSkillStudyConfig'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { InitRole } from '../../common/inventory/InitRole'
import { RoleTypeConfig } from '../../common/inventory/RoleTypeConfig'
import { StageIconImagePath, StageMapImagePath } from '../../common/stages/StageConst'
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
import { skillFolder } from './skillSigns'
import { screenGround, stagePictures } from './stages'

/** What can be seen before the player has logged in. */
const shownFirst = [
  /^login\/|^icon\/notice$/,
  /^ui\/(ground|board|panel|inset|row|card|card_selected|pill|tip|input|ribbon|close|check_o\w+|star|glow|rays|button\/(primary|secondary)\w*)$/,
  /^ArtAssets\/Avatar\/Prefab\/(R0(091|112|13[01]|160|220)|H001|M00[12])$/,
  /^RawAssets\/UI\/Stage\/Grid\/map_01_0[12]$/,
]

/** Most of what a new player sees between the login and the end of his first fight. */
const shownNext = [
  /^icon\/(hall\/.*|mall|card|farm|boss|special|hero|temple|gem|coin|energy|steps)$/,
  /^hall\/(hills_|trees\/map_01$)|^mode\/mist$|^font\/(fire|water|soil|dark|light|crit)\//,
  /^ui\/(nav|strip|fold|box_closed|pick|pointer|result_win)/,
  /^effect\/(cell_shade|puff|skull|pop\w*|\w+\/bit|shot\/(H001|R0(09|11|13|16)))$/,
  /^ArtAssets\/Avatar\/Prefab\/(R0(09|11|13|16|23)[0-3](\/disc)?|M00[1-6]|B019)$/,
  /^RawAssets\/UI\/Stage\/((Map|Grid)\/map_01|Icon\/icon_stage_01$)/,
  /^RawAssets\/UI\/SkillIcon\/Battle\/|\/SpecialGrid\/(img_lattice|icon_gongj\w+)_jia$/,
  /^RawAssets\/UI\/ItemIcon\/(img_item_frame_[123]|icon_item_(coin|diamond|energy|exp|sunny|golden_powder)$)/,
]

/** What a new player's cards can learn in his first fight. */
function firstSkills(): string[] {
  // Three tables are joined here: the items a player starts with give type ids, these give the
  // roles, and the roles give the ids of their skills.
  const cards = InitRole.config.map(({ item }) => item[BagItemIdx.type_id])
  const skills = RoleTypeConfig.config.filter(({ type_id }) => cards.includes(type_id)).flatMap(({ skill_list }) => skill_list)
  // Only skills whose first entry unlocks at level 0 count. The id is tested first, so that entry
  // is read only for skills of the starting cards.
  const open = RoleSkillStudyConfig.config.filter(({ id, skill }) => skills.includes(id) && skill[0].unlock_level === 0)
  return open.map(({ icon }) => skillFolder + icon)
}

/** What is mostly on the screen together, in the order in which a new player comes to it. */
function pictureKinds(): Record<string, Picture[]> {
  // Built once and then split: the fight group leaves out lands and islands by comparing objects,
  // which would fail against the result of a second call.
  const stages = stagePictures()
  const inFolder = (folder: string) => stages.filter(({ path }) => path.startsWith(folder))
  const [lands, islands] = [inFolder(StageMapImagePath), inFolder(StageIconImagePath)]
  // The order of the keys is the order of the groups in the result. Every land gets a group of its
  // own, named land1, land2 and so on by its position in the list.
  return {
    hall: [screenGround(), ...loginPictures(), ...hallPictures(), ...iconPictures(), ...lobbyPictures(), ...rankPictures(), ...idlePictures(), ...modePictures()],
    fighters: fighterPictures(),
    fight: [...effectPictures(), ...battlePictures(), ...numberPictures(), ...stages.filter((picture) => !lands.includes(picture) && !islands.includes(picture))],
    items: itemPictures(),
    cards: [...cardPictures(), ...heroPictures(), ...templePictures()],
    shop: shopPictures(),
    skills: skillPictures(),
    missions: missionPictures(),
    islands,
    ...Object.fromEntries(lands.map((land, index) => [`land${index + 1}`, [land]])),
    modes: modeScreenPictures(),
    maze: mazePictures(),
    offers: [...offerPictures(), ...passPictures()],
    fruitMachine: fruitMachinePictures(),
  }
}

/**
 * All pictures by the group in which they are loaded, and then kept together: the first screen needs only the first group,
 * and the way into the game waits for the next one.
 */
export function allPictures(): Record<string, Picture[]> {
  // The kit is no kind of its own: whatever of it is not in the first group goes into the next
  // one, so none of it is left over.
  const kit = kitPictures()
  const kinds = pictureKinds()
  const all = [...kit, ...Object.values(kinds).flat()]
  // The patterns must stay without the g flag, since test() would then remember its position from
  // one path to the next and miss matches.
  const isIn = (patterns: readonly RegExp[], { path }: Picture) => patterns.some((pattern) => pattern.test(path))
  const first = all.filter((picture) => isIn(shownFirst, picture))
  const skills = firstSkills()
  // The first group has precedence, so a picture that fits both lists of patterns is loaded once.
  // The skills are compared by their full path, not by a pattern.
  const next = all.filter((picture) => !first.includes(picture) && (kit.includes(picture) || skills.includes(picture.path) || isIn(shownNext, picture)))
  const soon = new Set([...first, ...next])
  // Takes out of each kind what the first two groups already hold, so that it is not loaded again.
  const later = Object.entries(kinds).map(([name, pictures]) => [name, pictures.filter((picture) => !soon.has(picture))] as const)
  // Kinds that have been emptied are dropped: a land group holds a single picture, so it vanishes
  // once that picture has moved forward. "first" and "next" stay even when empty. The kinds are
  // spread last, so one with either of these names would replace that group.
  return { first, next, ...Object.fromEntries(later.filter(([, pictures]) => pictures.length > 0)) }
}
