/*
 * Adds one line to the step popup that names what still blocks the step, the player level before
 * the earlier skills.
 */
import type { Label } from '../../engine/visuals'
import { services } from '../../framework/services'
import { TempleData } from '../TempleData'
import { StepPopup } from './StepPopup'
import type { TempleStepData } from './TempleListItem'

declare module '../../framework/ModuleDefine' {
  interface ScreenData { TempleSkillTipsUI: TempleStepData }
}

/** Tells what a step teaches, and why it cannot be learnt yet. */
export class TempleSkillTipsUI extends StepPopup {
  unlockTipsTxt!: Label

  protected override showStep({ skillType, config: { player_level: level } }: TempleStepData): void {
    // Without a value, Infinity makes the comparison below false, so only a missing player level
    // shows the line.
    const next = TempleData.GetInstance().getCurrentCanUpLevel(skillType) ?? Infinity
    const isTooHigh = level > services.playerLevel()
    this.unlockTipsTxt.text = isTooHigh ? `${level}级解锁` : '请先升级前置技能'
    this.unlockTipsTxt.node.active = isTooHigh || level > next
  }
}
