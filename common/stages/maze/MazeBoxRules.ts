import type { cl2gs_maze } from '../../../protocol/generated/schema'
import { BattlePropEffectType } from '../../battle/BattleConst'
import type { OfferItem, PropOffer, SkillOffer } from '../../battle/picks/offers'
import { isOffered, namesRole } from '../../battle/picks/PropRules'
import { bulletSkillOffer, canLearn, roleSkillOffers, studyOffer } from '../../battle/picks/SkillOfferRules'
import { possibleValues } from '../../battle/pickValue'
import type { PropTypeRow } from '../../battle/PropTypeConfig'
import { drawByWeight, randomElement, type Random } from '../../battle/random'
import { isSameSkill } from '../../battle/skillIds'
import { DBData } from '../../DBData'

// The client draws what a skill box offers, the server accepts only what the box can offer.

/** Things in one offer. */
const SLOTS = 3

/** Something picked from a box, as the messages tell it. It stays for the whole run. */
export type MazePick = cl2gs_maze.skill_data
type Picks = readonly Readonly<MazePick>[]

/** A box's row of `MazeGridConfig`. */
export interface MazeBox {
  readonly box_level?: number
  readonly day?: number
}

/** For whom a box is opened. */
export interface MazeTeam {
  /** The fight type ids of the formation's roles. */
  readonly roles: readonly number[]
  /** What the temple lets the hero learn. */
  readonly heroSkills: readonly SkillOffer[]
}

/** One skill, or one prop with each value that it can have. */
interface Candidate {
  readonly quality: number
  readonly items: readonly OfferItem[]
}

function isSameRole(fightTypeId: number, other: number): boolean {
  const groupOf = (id: number) => DBData.getCardInfoFromFightTypeId(id).groupId
  return groupOf(fightTypeId) === groupOf(other)
}

function valuesOf(prop: PropTypeRow, roles: readonly number[], earlier: Picks): readonly number[] {
  if (!namesRole(prop)) return possibleValues(prop.prop_min_value, prop.prop_max_value)
  if (prop.effect_type !== BattlePropEffectType.Enter_Fight_Level) return roles
  return roles.filter((role) => !earlier.some(({ value }) => isSameRole(role, value)))
}

function propOffers(id: number, day: number, roles: readonly number[], picks: Picks): PropOffer[] {
  const prop = DBData.getPropTypeConfig().get(id)
  const earlier = picks.filter((pick) => pick.isSkill !== 1 && pick.id === id)
  if (!prop || !isOffered(prop, day, earlier.length)) return []
  return valuesOf(prop, roles, earlier).map((propValue) => ({ ...prop, propValue, isSkill: false }))
}

function qualitiesOf({ box_level = 0 }: MazeBox) {
  return DBData.getBoxWeightConfig().get(box_level)?.quality_pool ?? []
}

/** All that a box can offer after the picks of the run so far. */
export function boxCandidates(box: MazeBox, { roles, heroSkills }: MazeTeam, picks: Picks): Candidate[] {
  const learned = picks.filter(({ isSkill }) => isSkill === 1).map(({ id }) => id)
  const skills = [...roleSkillOffers(roles), ...heroSkills].filter((skill) => canLearn(skill, roles, learned))
  const props = qualitiesOf(box).flatMap(({ quality, pool_id }) => {
    const entries = DBData.getGlobalPropPoolConfig().get(pool_id) ?? []
    return entries.map(({ prop_cfg_id }) => ({ quality, items: propOffers(prop_cfg_id, box.day ?? 0, roles, picks) }))
  })
  return [...skills.map((skill) => ({ quality: skill.quality, items: [skill] })), ...props.filter(({ items }) => items.length > 0)]
}

/** Up to three things to pick from, each of a quality drawn anew. */
export function drawOffer(box: MazeBox, team: MazeTeam, picks: Picks, random: Random): OfferItem[] {
  const candidates = boxCandidates(box, team, picks)
  const offer: OfferItem[] = []
  for (let slot = 0; slot < SLOTS; slot++) {
    const quality = drawByWeight(random, qualitiesOf(box))?.quality
    const left = candidates.filter(({ quality: own, items: [{ typeId }] }) => own === quality && !offer.some((item) => item.typeId === typeId))
    const item = randomElement(random, randomElement(random, left)?.items ?? [])
    if (item) offer.push(item)
  }
  return offer
}

/** A chosen thing, as the server is told of it. */
export function pickOf(item: OfferItem): MazePick {
  if (item.isSkill) return { id: item.typeId, isSkill: 1, value: 0, skillBaseID: item.skillBaseId }
  return { id: item.typeId, isSkill: 0, value: item.propValue, skillBaseID: 0 }
}

function isPicked(item: OfferItem, { id, isSkill, value }: Readonly<MazePick>): boolean {
  if (item.isSkill) return isSkill === 1 && isSameSkill(id, item.typeId)
  const isValue = namesRole(item) ? isSameRole(value, item.propValue) : value === item.propValue
  return isSkill !== 1 && id === item.typeId && isValue
}

/**
 * The pick as the run keeps it; nothing when this box can't offer it. The player may have raised a card since the offer
 * was drawn: the pick then means the card as it is now.
 */
export function acceptPick(box: MazeBox, team: MazeTeam, picks: Picks, pick: Readonly<MazePick>): MazePick | undefined {
  const items = boxCandidates(box, team, picks).flatMap((candidate) => candidate.items)
  const item = items.find((item) => isPicked(item, pick))
  return item && pickOf(item)
}

/** A pick of the run as a battle begins with it; nothing for one that the game no longer knows. */
export function offerOf({ id, isSkill, value, skillBaseID }: Readonly<MazePick>): OfferItem | undefined {
  const prop = DBData.getPropTypeConfig().get(id)
  if (isSkill !== 1) return prop && { ...prop, propValue: value, isSkill: false }
  const [bulletSkill] = bulletSkillOffer(id)
  if (bulletSkill) return bulletSkill
  const level = 1 + (DBData.getSkillStudyConfig().get(skillBaseID)?.skill.findIndex((step) => step.skill_id === id) ?? -1)
  const [skill] = studyOffer(skillBaseID, level)
  return skill && DBData.CheckIsHeroSkillBaseId(skillBaseID) ? { ...skill, isHero: true, isBulletSkill: false } : skill
}
