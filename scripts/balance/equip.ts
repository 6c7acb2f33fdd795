import { TempleSkillType } from '../../common/cards/TempleConst'
import { DBData } from '../../common/DBData'
import { TempleData } from '../../src/cards/TempleData'
import { BagData } from '../../src/inventory/BagData'
import { CardData } from '../../src/inventory/CardData'
import { card, putCards } from '../../tests/support/items'
import type { LineUp } from './lineUps'

/** Gives the player these cards and no others, and as much of the skill temple: all that they are worth together counts too. */
export function equip({ hero, roles, temple = [0, 0] }: LineUp): void {
  const cards = [DBData.getHeroConfigById(hero)!, ...roles.map((role) => DBData.getRoleConfigById(role)!)]
  BagData.GetInstance().clearAll()
  putCards(BagData.GetInstance(), ...cards.map(({ type_id, quality, level }, index) => card(index + 1, type_id, quality, level)))
  CardData.GetInstance().setFightCardList(cards.map((_, index) => index + 1))
  const [skills, bonuses] = temple.map((count) => DBData.GetHeroGrowConfig()[count - 1]?.player_level ?? 0)
  TempleData.GetInstance().onTempleSkillLevelUpRet({ upSkillType: TempleSkillType.Skill, level: skills! })
  TempleData.GetInstance().onTempleSkillLevelUpRet({ upSkillType: TempleSkillType.Prop, level: bonuses! })
}
