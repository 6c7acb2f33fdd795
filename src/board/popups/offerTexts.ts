import type { OfferItem, PropOffer, SkillOffer } from '../../../common/battle/picks/offers'
import { namesRole } from '../../../common/battle/picks/PropRules'
import { DBData } from '../../../common/DBData'
import type { BoardRoleConfig } from '../../../common/fighterConfigs'
import { Card } from '../../inventory/Card'

// What picks do, in words.

/** Puts values in place of marks such as {V}, each where it stands first. */
function fillIn(text: string, values: Readonly<Record<string, number | string>>): string {
  return Object.entries(values).reduce((filled, [mark, value]) => filled.replace(`{${mark}}`, () => String(value)), text)
}

/** The kind of role that an offer raises; nothing for all that raise none of their own. */
export function raisedRole(offer: OfferItem): BoardRoleConfig | null {
  return !offer.isSkill && namesRole(offer) ? DBData.getRoleConfigById(offer.propValue) : null
}

/** `count` is how many roles of the kind it would raise now. */
export function describeOffer(offer: OfferItem, count?: number): string {
  return offer.isSkill ? describeSkill(offer, 1) : describeProp([offer], count)
}

/** What all picks of a prop do together. */
export function describeProp(picks: readonly PropOffer[], count?: number): string {
  const [first] = picks
  const role = raisedRole(first)
  if (!role) return fillIn(first.desc, { V: Math.abs(picks.reduce((sum, { propValue }) => sum + propValue, 0)) })
  return fillIn(first.desc, { V1: role.base_name + (count === undefined ? '' : `(x${count})`), V2: role.name })
}

/** A skill that was learned so many times. */
export function describeSkill({ typeId, isBulletSkill }: SkillOffer, times: number): string {
  return isBulletSkill ? (DBData.GetHeroBulletSkillConfig(typeId)?.desc ?? '') : Card.GetSkillDesc(typeId, false, times)
}
