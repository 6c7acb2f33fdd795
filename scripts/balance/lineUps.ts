import { DBData } from '../../common/DBData'
import { fightTypeInfo } from '../../common/fightTypeId'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { InitRole } from '../../common/inventory/InitRole'
import { lowestQuality } from '../../common/inventory/RoleQualityConfig'
import { RecommendCardGroup } from '../../common/stages/RecommendCardGroup'

const { level, fight_slot } = BagItemIdx

/** Who fights, by fight type ids. */
export interface LineUp {
  readonly hero: number
  readonly roles: readonly number[]
  /** Steps learnt in the skill temple; none when absent. */
  readonly temple?: readonly [skills: number, bonuses: number]
}

/** What a new player fights with. */
export function starterCards(): LineUp {
  const cards = InitRole.config.map(({ item }) => item).filter((item) => item[fight_slot])
  const [hero, ...roles] = cards.map((card) => (DBData.getHeroConfig(card) ?? DBData.getRoleConfig(card))!.typeId)
  return { hero: hero!, roles }
}

/** What a stage asks for, with the first hero as strong as the third role, as far as he can be. */
export function recommendedCards(stage: number): LineUp {
  const cards = RecommendCardGroup.config[stage - 1].card_group
  const hero = fightTypeInfo(starterCards().hero)
  const cap = DBData.getHeroQualityConfig().get(hero.quality)!.max_level
  return {
    hero: DBData.getHeroFightTypeId(hero.groupId, hero.quality, Math.min(cap, cards[2][level])),
    roles: cards.map((card) => DBData.getRoleConfig(card)!.typeId),
  }
}

/** The role groups of a keen player: those that he begins with, and the rare ones that take their places later. */
const firstRoles = [11, 9, 16, 13]
const rareRoles = [30, 26, 31, 24]
/** No card of the first ones gets further. */
const LAST_LEVEL = 60

/** What a player has at some stages who plays every day: the newest hero, card levels and steps of the temple. */
const keenPlayer: readonly (readonly [stage: number, ...cards: Parameters<typeof keenCards>])[] = [
  [25, 3, 30, [50, 50, 50, 49], [2, 7]],
  [34, 4, 50, [60, 60, 60, 60], [19, 19]],
  [50, 5, 50, [80, 60, 60, 60], [43, 43]],
  [64, 5, 50, [80, 80, 80, 60], [49, 49]],
  [79, 5, 50, [100, 80, 80, 60], [55, 54]],
]

export const keenLineUps: readonly { readonly stage: number; readonly lineUp: LineUp }[] = keenPlayer.map(([stage, ...cards]) => {
  return { stage, lineUp: keenCards(...cards) }
})

/** The team by which the main stages are measured: the first roles and the rare ones have an equal share. */
export const measuringLineUp = keenCards(5, 50, [80, 80, 60, 60], [46, 46])

function keenCards(hero: number, heroLevel: number, roleLevels: readonly number[], temple: readonly [skills: number, bonuses: number]): LineUp {
  return {
    hero: DBData.getHeroFightTypeId(hero, lowestQuality(heroLevel), heroLevel),
    roles: roleLevels.map((level, place) => {
      return DBData.getRoleFightTypeId((level > LAST_LEVEL ? rareRoles : firstRoles)[place], lowestQuality(level), level)
    }),
    temple,
  }
}
