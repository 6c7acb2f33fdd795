import type { SkillOffer } from '../../../common/battle/picks/offers'
import { heroSkillOffers, roleSkillOffers } from '../../../common/battle/picks/SkillOfferRules'
import { battleServices } from '../services'

/** What the formation's roles can learn. */
export function getRandomRoleSkillList(): SkillOffer[] {
  return roleSkillOffers(battleServices.cards.getRoleFightTypeIdList())
}

/** What the skill temple lets the hero learn. */
export function getRandomHeroSkillList(): SkillOffer[] {
  const { temple } = battleServices
  return heroSkillOffers(temple.getActivePassiveSkillMap(), (baseId) => temple.getReplaceSkillId(baseId))
}
