/*
 * Prepares what the login screen can use before the rest of the game is connected: its screens,
 * the figures of heroes, and the services of framework and network. The entries are functions that
 * look up managers only when called, so the order in which those come to life does not matter
 * here. connectFeatures and connectEffects add the remaining services later.
 */
import { UserPropIds } from '../../common/account/UserConst'
import { figureFolder } from '../../common/figureFolder'
import { LoginManager } from '../account/login/LoginManager'
import { LoginNetMsgManager } from '../account/login/LoginNetMsgManager'
import { returnToLogin } from '../account/login/returnToLogin'
import { VexoSDK } from '../account/sdk/VexoSDK'
import { UserData } from '../account/UserData'
import { addPrefabFamily } from '../engine/assets'
import { usePlatform } from '../engine/platform'
import { CommonTipsUI } from '../framework/CommonTipsUI'
import { GameUtils } from '../framework/GameUtils'
import { GameVars } from '../framework/GameVars'
import { ModuleDefine } from '../framework/ModuleDefine'
import { services } from '../framework/services'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { GameNetWork } from '../net/GameNetWork'
import { HeartBeat } from '../net/HeartBeat'
import { netServices } from '../net/netServices'
import { loginScreens } from './loginScreens'
import { findFigure } from './prefabs/figures'
import { registerScreens } from './registerScreens'

/** Gives the framework and the network what they need for the login. Nothing here may ask for the features behind it. */
export function connectLogin(): void {
  registerScreens(loginScreens)
  addPrefabFamily(figureFolder, findFigure)
  // When the device is online again, the heartbeat hears of it and can act on the connection.
  usePlatform({ onOnline: () => HeartBeat.GetInstance().onNetworkBack() })

  // Only a part of the services: jumps, player level, unlocked stages and effects come with the
  // features.
  Object.assign(services, {
    playerId: () => UserData.GetInstance().getUserPropValue(UserPropIds.id),
    mainChannel: () => LoginManager.GetInstance().getMainChannel(),
    serverTime: () => HeartBeat.GetInstance().serverTime,
    isAnswerDue: () => GameNetWork.GetInstance().isAnswerDue,
    startSdk: () => VexoSDK.GetInstance().init(),
  } satisfies Partial<typeof services>)

  Object.assign(netServices, {
    // Read at each call, so a node that is set later is found too.
    commonNode: () => GameVars.commonNode,
    showTip: (text) => GameUtils.PopCenterTips(text),
    logInAgain: () => LoginManager.GetInstance().reconnenct(),
    // The question itself is the data of the popup, and withdraw gets a question as well, to tell
    // which one is meant.
    ask: (question) => UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.topPopUIType, question),
    withdraw: (question) => CommonTipsUI.withdraw(question),
    returnToLogin: () => returnToLogin(),
    // Enough for logging in and staying connected; connectFeatures puts the full list in its
    // place.
    handlers: () => [LoginNetMsgManager.GetInstance(), HeartBeat.GetInstance()],
  } satisfies Partial<typeof netServices>)
}
