import { LocalStorageDefine } from '../../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import type { BattleSave } from '../records'

const { BATTLE_DATA } = LocalStorageDefine

/** Renews the save of a fight. Another window of this browser may have begun the next fight since: the save of that one stays. */
export function storeSave(save: BattleSave): void {
  const stored = LocalStorageHelper.GetObject<BattleSave>(BATTLE_DATA)
  if (!stored || stored.fightNumber === save.fightNumber) LocalStorageHelper.SetObject(BATTLE_DATA, save)
}
