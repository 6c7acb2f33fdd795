import type { PropTypeRow } from '../PropTypeConfig'

/** A skill that can be learned. */
export interface SkillOffer {
  /** The skill type to learn. */
  readonly typeId: number
  readonly isSkill: true
  /** Absent for the skills of roles. */
  readonly isHero?: boolean
  readonly isBulletSkill?: boolean
  /** Its row of the study table; a hero bullet skill's own type id. */
  readonly skillBaseId: number
  readonly icon: string
  readonly name: string
  readonly quality: number
  readonly weight: number
  readonly is_keep?: number | string
}

/** A prop with the value drawn for this offer. */
export interface PropOffer extends PropTypeRow {
  readonly propValue: number
  readonly isSkill?: false
}

/** One of the things that the player may pick. */
export type OfferItem = SkillOffer | PropOffer
