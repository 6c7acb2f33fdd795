/*
 * Turns button clicks and the text of three input boxes into direct calls on the battle now shown.
 * Stage and day go to its global data, and a skill goes through the prop controller as if it had
 * been picked. Starting a fight and switching the editor go to the board instead.
 */
import type { SkillOffer } from '../../../common/battle/picks/offers'
import type { BattleField } from '../../battle/field/BattleField'
import { BattleFieldManager } from '../../battle/field/BattleFieldManager'
import { Component } from '../../engine/Component'
import type { EditBox } from '../../engine/EditBox'
import type { Label } from '../../engine/visuals'
import { GameVars } from '../../framework/GameVars'
import type { BattleUI } from '../grid/BattleUI'

/** Lets developers steer the running battle. It is there in the test environment alone. */
export class StageTets extends Component {
  stageEditBox!: EditBox
  dayEditBox!: EditBox
  skillEditBox!: EditBox
  /** The board below the panel. */
  battleUI!: BattleUI
  isEditorLabel!: Label

  override onLoad(): void {
    this.node.active = GameVars.isTestEnv
  }

  override start(): void {
    this.showEditorText()
  }

  private get field(): BattleField {
    // Asked anew at each click, so it follows a change of battle; the buttons need one to be
    // shown.
    return BattleFieldManager.GetInstance().getCurShowBattleField()!
  }

  onClickStartFight(): void {
    this.battleUI.startEnterFight()
  }

  onClickEndFight(): void {
    this.field.endFight()
  }

  onClickSetStage(): void {
    if (this.stageEditBox.text) this.field.getBattleGlobal().setCurStageId(Number(this.stageEditBox.text))
  }

  onClickSetDay(): void {
    if (this.dayEditBox.text) this.field.getBattleGlobal().setCurDay(Number(this.dayEditBox.text))
  }

  onClickStudyRoleSkill(): void {
    this.study({})
  }

  onClickStudyHeroSkill(): void {
    this.study({ isHero: true })
  }

  onClickStudyBulletSkill(): void {
    this.study({ isHero: true, isBulletSkill: true })
  }

  private study(owner: Pick<SkillOffer, 'isHero' | 'isBulletSkill'>): void {
    const typeId = Number(this.skillEditBox.text)
    // Number gives 0 for an empty box and NaN for letters, and both end here.
    if (!typeId) return
    // The typed id serves as type and base id alike; owner comes last and decides whose skill it
    // is.
    const skill = { typeId, isSkill: true, skillBaseId: typeId, icon: '', name: '', quality: 1, weight: 0, ...owner } as const
    this.field.getBattleGlobal().getPropController().onSelectPropItem(skill)
  }

  onClickEditor(): void {
    this.battleUI.isSkillEditor = !this.battleUI.isSkillEditor
    this.showEditorText()
  }

  private showEditorText(): void {
    // Read from the board's own flag, so the text has to be set again after each switch.
    this.isEditorLabel.text = this.battleUI.isSkillEditor ? '开启合成' : '关闭合成'
  }
}
