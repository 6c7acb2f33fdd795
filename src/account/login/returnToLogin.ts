import { GameUtils } from '../../framework/GameUtils'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { GameNetWork } from '../../net/GameNetWork'
import { HeartBeat } from '../../net/HeartBeat'

/** What has to end before the player is back on the login screen; set by the app. */
export const returnServices = {
  /** Leaves a running fight, without the hall. */
  leaveBattle(): void {},
}

/** Until the player starts anew. Nobody is waited for any more, also when the connection had been lost before. */
export function disconnect(): void {
  GameNetWork.GetInstance().close()
  HeartBeat.GetInstance().onNetClose()
}

/** The one way back to the login screen, with a reason for the player where he has to know one. */
export function returnToLogin(tip?: string): void {
  returnServices.leaveBattle()
  disconnect()
  UIManager.closeAll()
  UIManager.open(ModuleDefine.LoginUI, UIContainerType.sceenType)
  if (tip) GameUtils.PopCenterTips(tip)
}
