import { readBattleSave } from '../battle/field/readBattleSave'
import { storeSave } from '../battle/field/storeSave'
import type { BattleSave, FightResultRecord } from '../battle/records'
import { LocalStorageDefine } from '../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../framework/LocalStorageHelper'

const { BATTLE_DATA } = LocalStorageDefine

/** Notes in the save how the battle has ended: until the server has confirmed it, the page may be loaded anew. */
export function keepEnd({ fightNumber, days, result, killCount, damageCount }: FightResultRecord): void {
  const save = LocalStorageHelper.GetObject<BattleSave>(BATTLE_DATA)
  if (save) storeSave({ ...save, fightNumber, end: { days, result, killCount, damageCount } })
}

/** The end of a battle of which the server has still to say what it has brought. */
export function findKeptEnd(): FightResultRecord | null {
  const save = readBattleSave()
  if (!save?.end) return null
  const { stageType, stageId, heroId, roleTypeIdList, mazeGridId, fightNumber, end } = save
  return { stageType, stageId, heroId, roleIdList: roleTypeIdList, damageCountMap: new Map(), mazeGridId, fightNumber, ...end }
}

/** The server has said nothing to the kept end on one more connection. Answers on how many by now, also before the page was loaded. */
export function countSilence({ fightNumber }: FightResultRecord): number {
  const save = LocalStorageHelper.GetObject<BattleSave>(BATTLE_DATA)
  const silences = (save?.silences ?? 0) + 1
  if (save) storeSave({ ...save, fightNumber, silences })
  return silences
}

/** The battle is settled: neither it nor its end is needed any more. The save may be that of the next one, of another window. */
export function forgetBattle({ fightNumber }: FightResultRecord): void {
  if (LocalStorageHelper.GetObject<BattleSave>(BATTLE_DATA)?.fightNumber === fightNumber) LocalStorageHelper.RemoveItme(BATTLE_DATA)
}
