import { changeSave, findSave } from '../battle/field/fightSave'
import { readBattleSave } from '../battle/field/readBattleSave'
import type { FightResultRecord } from '../battle/records'

/** Notes in the save how the battle has ended: until the server has confirmed it, the page may be loaded anew. */
export function keepEnd({ fightNumber, days, result, killCount, damageCount }: FightResultRecord): void {
  changeSave(fightNumber, { end: { days, result, killCount, damageCount } })
}

/** The server no longer holds the battle: nothing will be said of its end. */
export function forgetEnd({ fightNumber }: FightResultRecord): void {
  changeSave(fightNumber, { end: undefined })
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
  const silences = (findSave(fightNumber)?.silences ?? 0) + 1
  changeSave(fightNumber, { silences })
  return silences
}
