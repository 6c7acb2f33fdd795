/*
 * Turns a save into the record that starts a fight, shows the battlefield with it and then tells
 * the hall to go there.
 */
import { BattleFieldManager } from '../battle/field/BattleFieldManager'
import type { BattleSave } from '../battle/records'
import { AppFacade } from '../framework/AppFacade'
import { HallNotification } from '../hall/HallNotification'

/** Takes an unfinished battle up where its day began. */
export function resumeFight(save: BattleSave): void {
  // The whole save travels along as tempData beside the fields copied from it.
  BattleFieldManager.GetInstance().showBattleField({
    stageType: save.stageType,
    stageId: save.stageId,
    days: save.curDay,
    heroTypeId: save.heroId,
    roleTypeIdList: save.roleTypeIdList,
    isSkillEditor: false,
    isResume: true,
    tempData: save,
  })
  AppFacade.ins.sendNotification(HallNotification.GOTO_BATTLEFIELD)
}
