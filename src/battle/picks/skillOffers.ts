/*
 * Joins the temple's active skills with the shared offer rules.
 */
import type { SkillOffer } from '../../../common/battle/picks/offers'
import { heroSkillOffers } from '../../../common/battle/picks/SkillOfferRules'
import { battleServices } from '../services'

/** What the skill temple lets a hero learn. */
export function getRandomHeroSkillList(heroGroup: number): SkillOffer[] {
  const { temple } = battleServices
  // The lookup is bound to this hero group and gives 0 for no variant.
  return heroSkillOffers(temple.getActivePassiveSkillMap(), (baseId) => temple.getReplaceSkillId(baseId, heroGroup))
}
