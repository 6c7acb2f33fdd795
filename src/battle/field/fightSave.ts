import { LocalStorageDefine } from '../../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import type { BattleSave } from '../records'

const { BATTLE_DATA } = LocalStorageDefine

/** The save, if it is this fight's: another window of this browser may have given it up since, or begun the next one. */
export function findSave(fightNumber: number | undefined): BattleSave | null {
  const save = LocalStorageHelper.GetObject<BattleSave>(BATTLE_DATA)
  return save?.fightNumber === fightNumber ? save : null
}

export function changeSave(fightNumber: number | undefined, changes: Partial<BattleSave>): void {
  const save = findSave(fightNumber)
  if (save) LocalStorageHelper.SetObject(BATTLE_DATA, { ...save, ...changes })
}

/** The fight is settled or given up. */
export function removeSave(fightNumber: number | undefined): void {
  if (findSave(fightNumber)) LocalStorageHelper.RemoveItme(BATTLE_DATA)
}
