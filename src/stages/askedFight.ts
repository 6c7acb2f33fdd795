import type { StageType } from '../../common/stages/StageConst'
import { StageModes } from '../../common/stages/StageModes'
import { LocalStorageDefine } from '../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../framework/LocalStorageHelper'
import { StageGlobal } from './StageGlobal'

const { ASKED_FIGHT } = LocalStorageDefine

/** A fight that the server was asked for and that has no save yet. */
export interface AskedFight {
  readonly stageType: StageType
  readonly stageId: number
}

/** It is paid as soon as the server has heard of it, and the page may be loaded anew before the board stands. */
export function noteAskedFight(stageType: StageType, stageId: number): void {
  LocalStorageHelper.SetObject(ASKED_FIGHT, { stageType, stageId } satisfies AskedFight)
}

export function forgetAskedFight(): void {
  LocalStorageHelper.RemoveItme(ASKED_FIGHT)
}

/** The one that the player still waits for, as long as the server holds it open. A run has its own way back. */
export function findAskedFight(): AskedFight | null {
  const asked = LocalStorageHelper.GetObject<AskedFight>(ASKED_FIGHT)
  if (asked && !StageModes[asked.stageType]?.isRun && StageGlobal.checkFightOnServer(asked.stageType, asked.stageId)) return asked
  forgetAskedFight()
  return null
}
