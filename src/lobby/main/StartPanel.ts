/*
 * Turns a small form into a battle. On load the boxes are filled from the record stored on the
 * device, if there is one. A click on start builds a new record from the boxes, opens the battle
 * with it and stores it for the next load.
 */
import { BattleConfig } from '../../../common/battle/BattleConst'
import { StageType } from '../../../common/stages/StageConst'
import { Component } from '../../engine/Component'
import type { EditBox } from '../../engine/EditBox'
import type { Toggle } from '../../engine/Toggle'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import { openBattle } from '../../stages/openBattle'

/** A key of the device's own values. */
const enterKey = 'enter_game_info'

/**
 * These values stand in for a box that is empty or holds no number. The stage type has no box and
 * is taken from here.
 */
const start = {
  stageType: StageType.Main as StageType,
  stageId: 1,
  days: 1,
  heroTypeId: 30010001,
  roleTypeIdList: [1020050030, 1020060030, 1020070030, 1020080030, BattleConfig.GOLD_BEAN_TYPE_ID],
  isSkillEditor: false,
}

/** Lets developers begin any fight, without a login. */
export class StartPanel extends Component {
  stageEditBox!: EditBox
  daysEditBox!: EditBox
  heroEditBox!: EditBox
  readonly roleEditBoxes: EditBox[] = []
  isSkillEditor!: Toggle

  /** What was entered last time. */
  override onLoad(): void {
    const last = LocalStorageHelper.GetObject<typeof start>(enterKey, false)
    if (!last) return
    this.stageEditBox.text = String(last.stageId)
    this.daysEditBox.text = String(last.days)
    this.heroEditBox.text = String(last.heroTypeId)
    this.roleEditBoxes.forEach((box, slot) => { box.text = String(last.roleTypeIdList[slot] ?? '') })
    this.isSkillEditor.checked = last.isSkillEditor
  }

  onClickStart(): void {
    // The fallback is || because Number('') is 0 and Number('abc') is NaN, and both must give the
    // default. A typed 0 therefore gives the default too.
    const record = {
      ...start,
      stageId: Number(this.stageEditBox.text) || start.stageId,
      days: Number(this.daysEditBox.text) || start.days,
      heroTypeId: Number(this.heroEditBox.text) || start.heroTypeId,
      roleTypeIdList: start.roleTypeIdList.map((typeId, slot) => Number(this.roleEditBoxes[slot]?.text) || typeId),
      isSkillEditor: this.isSkillEditor.checked,
    }
    openBattle(record)
    LocalStorageHelper.SetObject(enterKey, record, false)
  }
}
