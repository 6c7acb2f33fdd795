import { DBData } from '../../common/DBData'
import { fightTypeInfo } from '../../common/fightTypeId'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { InitRole } from '../../common/inventory/InitRole'
import { RecommendCardGroup } from '../../common/stages/RecommendCardGroup'

const { level, fight_slot } = BagItemIdx

/** Who fights, by fight type ids. */
export interface LineUp {
  readonly hero: number
  readonly roles: readonly number[]
}

/** What a new player fights with. */
export function starterCards(): LineUp {
  const cards = InitRole.config.map(({ item }) => item).filter((item) => item[fight_slot])
  const [hero, ...roles] = cards.map((card) => (DBData.getHeroConfig(card) ?? DBData.getRoleConfig(card))!.typeId)
  return { hero: hero!, roles }
}

/** What a stage asks for, with the first hero as strong as the third role, as far as he can be. */
export function recommendedCards(stage: number): LineUp {
  const cards = RecommendCardGroup.config[stage - 1]!.card_group
  const hero = fightTypeInfo(starterCards().hero)
  const cap = DBData.getHeroQualityConfig().get(hero.quality)!.max_level
  return {
    hero: DBData.getHeroFightTypeId(hero.groupId, hero.quality, Math.min(cap, cards[2]![level]!)),
    roles: cards.map((card) => DBData.getRoleConfig(card)!.typeId),
  }
}
