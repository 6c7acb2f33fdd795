import type { HeroGrowRow } from '../../common/cards/HeroGrowConfig'
import type { HeroGrowPropAddRow } from '../../common/cards/HeroGrowPropAddConfig'
import { TempleSkillType } from '../../common/cards/TempleConst'
import { activeSkills, learntSteps, nextStep, openStep, replacingSkillId, stepCost } from '../../common/cards/TempleRules'
import { DBData } from '../../common/DBData'
import { canPay } from '../../common/inventory/ItemRules'
import { skillIdOf } from '../../common/inventory/SkillRules'
import type { cl2gs_role_temple_skill } from '../../protocol/generated/schema'
import { PlayerData } from '../framework/PlayerData'
import { services } from '../framework/services'
import { BagData } from '../inventory/BagData'
import { CardData } from '../inventory/CardData'

/** One step of the temple beside its neighbours' player levels, -1 where there is none. */
export interface TempleNode {
  readonly config: HeroGrowRow
  readonly nextLevel: number
  readonly preLevel: number
}

/** How far the player has come in the skill temple, and what his fighters have of it. */
export class TempleData extends PlayerData {
  private readonly levels = new Map<number, number>()
  /** Tracks whose next step was asked for: the answer names only the track, so a second request would buy one more. */
  private readonly waiting = new Set<TempleSkillType>()

  reset(): void {
    this.levels.clear()
    this.waiting.clear()
  }

  /** A level of 0 tells nothing. */
  onTempleSkillData({ attrSkillLevel, heroSkillLevel }: cl2gs_role_temple_skill.sc_sync_temple_skill_data): void {
    this.waiting.clear()
    if (attrSkillLevel) this.levels.set(TempleSkillType.Prop, attrSkillLevel)
    if (heroSkillLevel) this.levels.set(TempleSkillType.Skill, heroSkillLevel)
  }

  onTempleSkillLevelUpRet({ upSkillType, level }: cl2gs_role_temple_skill.sc_up_temple_skill_level_ret): void {
    this.waiting.delete(upSkillType as TempleSkillType)
    this.levels.set(upSkillType, level)
  }

  startWaiting(track: TempleSkillType): void {
    this.waiting.add(track)
  }

  checkIsWaiting(track: TempleSkillType): boolean {
    return this.waiting.has(track)
  }

  getDataList(): TempleNode[] {
    const steps = DBData.GetHeroGrowConfig()
    return steps.map((config, index) => ({
      config,
      nextLevel: steps[index + 1]?.player_level ?? -1,
      preLevel: steps[index - 1]?.player_level ?? -1,
    }))
  }

  getSkillLevel(track: TempleSkillType): number {
    return this.levels.get(track) ?? 0
  }

  /** The player level of the next step; nothing when the track is complete. */
  getCurrentCanUpLevel(track: TempleSkillType): number | undefined {
    return nextStep(this.getSkillLevel(track))?.player_level
  }

  /** The place of the last step learnt; 0 before the first. */
  getProgressIdx(track: TempleSkillType): number {
    return Math.max(0, learntSteps(this.getSkillLevel(track)).length - 1)
  }

  /** The next step of a track, if the player's level opens it. */
  getOpenStep(track: TempleSkillType): HeroGrowRow | undefined {
    return openStep(this.getSkillLevel(track), services.playerLevel())
  }

  /** Whether the next step of a track is open, and the player can pay it. */
  checkCanLearn(track: TempleSkillType): boolean {
    const step = this.getOpenStep(track)
    return step !== undefined && canPay(BagData.GetInstance(), stepCost(track, step))
  }

  getRedPoint(): boolean {
    return Object.values(TempleSkillType).some((track) => this.checkCanLearn(track))
  }

  getHeroGroupAddDesc(propAddId: number): string {
    const { desc = '', add_prop = [] } = DBData.GetHeroGrowPropAddConfig(propAddId) ?? {}
    return [...add_prop].reduce((text, [property, value]) => text.replace(`#${property}#`, String(value)), desc)
  }

  // The hero is that of the formation, unless another one is meant: a battle may have begun with him.

  /** The skill that a step teaches a hero; -1 when there is none. */
  getHeroSkillId(skillBaseId: number, skillLevel: number, isReplaced: boolean, heroGroup?: number): number {
    return skillIdOf(isReplaced ? this.getReplaceSkillId(skillBaseId, heroGroup) : skillBaseId, skillLevel) || -1
  }

  /** The skill line that stands for a replaced one with a hero; 0 when there is none. */
  getReplaceSkillId(replaceId: number, heroGroup = CardData.GetInstance().getFightingHeroGroupId()): number {
    return replacingSkillId(replaceId, heroGroup)
  }

  getReplaceSkillDesc(replaceId: number): string {
    return DBData.GetHeroDefaultSkillReplaceConfig(replaceId)?.desc ?? ''
  }

  // What the fighters have of it

  /** One entry for each bonus learnt: the same one comes many times. */
  getActivePropAddList(): HeroGrowPropAddRow[] {
    const steps = learntSteps(this.getSkillLevel(TempleSkillType.Prop))
    return steps.flatMap((step) => DBData.GetHeroGrowPropAddConfig(step.prop_add_id) ?? [])
  }

  /** The best step of each skill learnt, by `skill_base_id`. */
  getActivePassiveSkillMap(): Map<number, HeroGrowRow> {
    return activeSkills(this.getSkillLevel(TempleSkillType.Skill))
  }

  /** The hero's skills learnt, without his bullets. */
  getActivePassiveSkillIdList(heroGroup?: number): number[] {
    return [...this.getActivePassiveSkillMap().values()]
      .filter((step) => !step.is_bullet_skill)
      .map((step) => this.getHeroSkillId(step.skill_base_id, step.skill_level, step.is_replace_skill === 1, heroGroup))
      .filter((skillId) => skillId > 0)
  }
}
