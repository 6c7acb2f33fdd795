import { battleServices } from '../services'
import type { SkillOffer } from './offers'
import { heroSkillOffers, roleSkillOffers } from './SkillOfferRules'

/** What the formation's roles can learn. */
export function getRandomRoleSkillList(): SkillOffer[] {
  return roleSkillOffers(battleServices.cards.getRoleFightTypeIdList())
}

/** What the skill temple lets the hero learn. */
export function getRandomHeroSkillList(): SkillOffer[] {
  const { temple } = battleServices
  return heroSkillOffers(temple.getActivePassiveSkillMap(), (baseId) => temple.getReplaceSkillId(baseId))
}
