import type { OfferItem } from '../../../common/battle/picks/offers'
import { DBData } from '../../../common/DBData'

/** Whether a pick that was stored can still be applied: it may be damaged, or older than the game's tables. */
export function isKnownPick(item: OfferItem): boolean {
  if (item.isSkill) return DBData.getAllSkillTypeConfig().has(item.typeId) || DBData.getBulletSkillTypeConfig().has(item.typeId)
  const prop = DBData.getPropTypeConfig().get(item.id)
  return prop !== undefined && prop.effect_type === item.effect_type && Number.isFinite(item.propValue)
}
