import { BattleFieldManager } from '../battle/field/BattleFieldManager'
import type { BattleSave, FightStartRecord } from '../battle/records'
import { AppFacade } from '../framework/AppFacade'
import { HallNotification } from '../hall/HallNotification'

/** Into a battle: the hall closes for it. */
export function openBattle(record: FightStartRecord): void {
  BattleFieldManager.GetInstance().showBattleField(record)
  AppFacade.ins.sendNotification(HallNotification.GOTO_BATTLEFIELD)
}

/** Back into an unfinished one, where its day began. */
export function reopenBattle(save: BattleSave): void {
  openBattle({
    stageType: save.stageType,
    stageId: save.stageId,
    days: save.curDay,
    heroTypeId: save.heroId,
    roleTypeIdList: save.roleTypeIdList,
    isSkillEditor: false,
    isResume: true,
    tempData: save,
  })
}
