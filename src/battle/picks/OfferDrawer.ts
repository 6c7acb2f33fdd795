import { BattleConfig, BattlePropEffectType } from '../../../common/battle/BattleConst'
import type { OfferItem, PropOffer, SkillOffer } from '../../../common/battle/picks/offers'
import { isOffered, namesRole } from '../../../common/battle/picks/PropRules'
import { canLearn, roleSkillOffers, studyOffer } from '../../../common/battle/picks/SkillOfferRules'
import { pickValue } from '../../../common/battle/pickValue'
import type { PropTypeRow } from '../../../common/battle/PropTypeConfig'
import { drawByWeight, randomElement } from '../../../common/battle/random'
import { DBData } from '../../../common/DBData'
import type { BattleGlobal } from '../field/BattleGlobal'
import { hasOnlyBossesAhead } from './fightsAhead'
import { isUseful } from './isUseful'
import type { PropController } from './PropController'
import { getRandomHeroSkillList } from './skillOffers'
import { worksOnBosses } from './worksOnBosses'

/** Slots of an offer. */
const SLOTS = 3

/** What the tutorial's box holds: two props and a skill of the first role. */
const GUIDE_PROPS = [1001, 1002] as const
const GUIDE_SKILL = 1000001102

const { Enter_Fight_Level } = BattlePropEffectType

/** A prop that level-ups may offer. */
interface PropCandidate {
  readonly typeId: number
  readonly weight: number
  readonly isSkill: false
}
type Candidate = SkillOffer | PropCandidate

/** Draws what a battle offers to its player. */
export class OfferDrawer {
  /** What level-ups offer, by quality; made at the first one. */
  private levelUpPools: ReadonlyMap<number, readonly Candidate[]> | null = null

  constructor(private readonly global: BattleGlobal, private readonly picks: PropController) {}

  private get random() {
    return this.global.getBattleField().random
  }

  /** Up to three props; the first one has the quality of the box. */
  drawBox(boxLevel: number): PropOffer[] {
    const pools = DBData.getBoxWeightConfig().get(boxLevel)?.quality_pool ?? []
    const offer: PropOffer[] = []
    for (let slot = 0; slot < SLOTS; slot++) {
      const pool = slot === 0 ? pools.find(({ quality }) => quality === boxLevel) : drawByWeight(this.random, pools)
      const entries = DBData.getGlobalPropPoolConfig().get(pool?.pool_id ?? 0) ?? []
      const entry = drawByWeight(this.random, entries.filter(({ prop_cfg_id }) => this.canOfferProp(prop_cfg_id, offer)))
      if (entry) offer.push(this.makeProp(entry.prop_cfg_id))
    }
    return offer
  }

  drawGuide(): OfferItem[] {
    const [first, last] = GUIDE_PROPS
    const [{ is_keep: _, ...skill }] = studyOffer(GUIDE_SKILL, 1) as [SkillOffer]
    return [this.makeProp(first), skill, this.makeProp(last)]
  }

  /** Up to three props and skills, each of a quality drawn anew. */
  drawLevelUp(): OfferItem[] {
    const qualities = DBData.getBoxWeightConfig().get(BattleConfig.LEVEL_UP_BOX_TYPE)?.quality_pool ?? []
    const offer: OfferItem[] = []
    for (let slot = 0; slot < SLOTS; slot++) {
      const quality = drawByWeight(this.random, qualities)?.quality ?? 0
      this.levelUpPools ??= makeLevelUpPools([...roleSkillOffers(this.roleTypes), ...getRandomHeroSkillList(this.global.getHeroGroup())])
      const candidates = (this.levelUpPools.get(quality) ?? []).filter((candidate) => this.canOffer(candidate, offer))
      const drawn = drawByWeight(this.random, candidates)
      if (drawn) offer.push(drawn.isSkill ? drawn : { ...this.makeProp(drawn.typeId), isSkill: false })
    }
    return offer
  }

  private canOffer(candidate: Candidate, offer: readonly OfferItem[]): boolean {
    return candidate.isSkill ? this.canOfferSkill(candidate, offer) : this.canOfferProp(candidate.typeId, offer)
  }

  private canOfferSkill(skill: SkillOffer, offer: readonly OfferItem[]): boolean {
    if (offer.some((item) => item.typeId === skill.typeId)) return false
    if (hasOnlyBossesAhead(this.global.getBattleField()) && !worksOnBosses(skill.typeId)) return false
    return canLearn(skill, this.roleTypes, [...this.picks.getStudyRecords().keys()])
  }

  private canOfferProp(id: number, offer: readonly OfferItem[]): boolean {
    const prop = DBData.getPropTypeConfig().get(id)
    if (!prop || offer.some((item) => item.typeId === id)) return false
    if (!isOffered(prop, this.global.getCurDay(), this.picks.getPropTimes(id))) return false
    return namesRole(prop) ? this.getRoleTypes(prop).length > 0 : isUseful(prop, this.global.getBattleField())
  }

  private makeProp(id: number): PropOffer {
    const prop = DBData.getPropTypeConfig().get(id)!
    return { ...prop, propValue: this.drawValue(prop) }
  }

  private drawValue(prop: PropTypeRow): number {
    if (namesRole(prop)) return randomElement(this.random, this.getRoleTypes(prop)) ?? 0
    return pickValue(prop.prop_min_value, prop.prop_max_value, this.random)
  }

  private get roleTypes(): readonly number[] {
    return this.global.getRoleTypeIdList().filter((id) => id !== BattleConfig.GOLD_BEAN_TYPE_ID)
  }

  /** The role types that a prop can still raise: each once in a battle, or any of which small ones stand on the board. */
  private getRoleTypes({ effect_type }: PropTypeRow): readonly number[] {
    const raised = this.global.getRoleLevelUpTypeIdList()
    if (effect_type === Enter_Fight_Level) return this.roleTypes.filter((id) => !raised.includes(id))
    const board = this.global.getBattleField().getBattleUI()
    return this.roleTypes.filter((id) => board.getRoleNumberByFightTypeId(id) > 0)
  }

  /** A prop kept from an earlier battle may name a role that is not here: it then means one that is. */
  toThisBattle(prop: PropOffer): PropOffer {
    const { roleTypes } = this
    if (!namesRole(prop) || roleTypes.includes(prop.propValue)) return prop
    const { groupId } = DBData.getCardInfoFromFightTypeId(prop.propValue)
    const ofGroup = roleTypes.find((id) => DBData.getCardInfoFromFightTypeId(id).groupId === groupId)
    const left = this.getRoleTypes(prop)
    return { ...prop, propValue: ofGroup ?? randomElement(this.random, left.length > 0 ? left : roleTypes) ?? 0 }
  }
}

/** The skills of those who fight, then the props, each under its quality. */
function makeLevelUpPools(skills: readonly SkillOffer[]): ReadonlyMap<number, readonly Candidate[]> {
  const pools = new Map<number, Candidate[]>()
  const file = (quality: number, candidate: Candidate) => pools.set(quality, [...(pools.get(quality) ?? []), candidate])
  for (const skill of skills) file(skill.quality, skill)
  for (const { quality, pool_id } of DBData.getBoxWeightConfig().get(BattleConfig.LEVEL_UP_BOX_TYPE)?.quality_pool ?? []) {
    for (const { prop_cfg_id, weight } of DBData.getGlobalPropPoolConfig().get(pool_id) ?? []) {
      file(quality, { typeId: prop_cfg_id, weight, isSkill: false })
    }
  }
  return pools
}
