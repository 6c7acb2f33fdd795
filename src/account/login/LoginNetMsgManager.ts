/*
 * Sends the login messages and passes the replies on, mostly to LoginManager, which decides what
 * comes next. The road runs from authentication at the login server over the server list and the
 * choice of a server to authentication at the game server, and ends with the role values. Both
 * servers are reached through the same GameNetWork, so a request fits only while the right one is
 * connected.
 */
import { GameLoginResult } from '../../../common/account/LoginResult'
import { MsgDef } from '../../../protocol/messages'
import { platform } from '../../engine/platform'
import { AppFacade } from '../../framework/AppFacade'
import { GameConfig } from '../../framework/GameConfig'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { BagData } from '../../inventory/BagData'
import { GameNetWork } from '../../net/GameNetWork'
import { HeartBeat } from '../../net/HeartBeat'
import { NetMsg } from '../../net/NetMsg'
import { SelectServerData } from '../servers/SelectServerData'
import { UserNotification } from '../UserNotification'
import { LoginNotification } from './LoginConst'
import { LoginManager } from './LoginManager'
import { returnToLogin } from './returnToLogin'

/**
 * Both sides have a cs_login_authenticate and an sc_login_authenticate_ret, so the prefix matters:
 * cl2ls is the login server, cl2gs the game server.
 */
const { cl2gs, cl2ls } = MsgDef

/** Speaks with the login server, and with the game server about coming and going. Passwords and seeds are never logged. */
export class LoginNetMsgManager extends NetMsg {
  /** What he owns has not come in time over a line that still stood, and has not come whole since. */
  isPlayerLate = false

  // Requests

  sendLoginAuthenticateReq(accountName: string, accountPWD: string, mainChannel: string, subChannel: string): void {
    console.log(`login: ${accountName}, channel: ${mainChannel}, ${subChannel}`)
    GameNetWork.GetInstance().sendMessage(cl2ls.cs_login_authenticate, {
      accountName,
      accountPWD,
      mainChannel,
      subChannel,
      thirdChannel: '3',
      fileVersion: GameConfig.getFileVersion(),
      gameVersion: GameConfig.getGameVersion(),
      deviceID: '123456',
    })
  }

  /**
   * Two replies are possible: sc_select_gs_ret lets the player in, while an updated server list on
   * which the server is not open turns him away.
   */
  sendSelectGS(serverID: number): void {
    const message = { serverID }
    console.log('send msg: ', cl2ls.cs_select_gs, message)
    GameNetWork.GetInstance().sendMessage(cl2ls.cs_select_gs, message)
  }

  sendReqGSList(): void {
    console.log('send msg: ', cl2ls.cs_request_all_gs_list, {})
    GameNetWork.GetInstance().sendMessage(cl2ls.cs_request_all_gs_list)
  }

  /**
   * The account ID and seed come from sc_select_gs_ret and stand in for the password here.
   * LoginManager passes reconnect as true when the login screen is not up.
   */
  sendGSLoginAuthenticateReq(accountID: number, seed: string, reconnect = false): void {
    GameNetWork.GetInstance().sendMessage(cl2gs.cs_login_authenticate, {
      reconnect,
      accountID,
      seed,
      fileVersion: GameConfig.getFileVersion(),
      gameVersion: GameConfig.getGameVersion(),
      utcOffset: platform.utcOffset(platform.now()),
    })
  }

  /**
   * Only asks. The way back to the login screen starts when onLogoutGameRet hears OK.
   */
  sendLogout(): void {
    GameNetWork.GetInstance().sendMessage(cl2gs.cs_logout_game)
  }

  // The login server's answers

  readonly onLoginResult = this.answer(cl2ls.sc_login_authenticate_ret, ({ result }) => LoginManager.GetInstance().onLoginResult(result), null, 'on login result: ')

  readonly onAllGSListNotify = this.answer(cl2ls.sc_send_gs_list, (message) => {
    // Comes first because LoginManager ends its turn with ON_ALL_GS_LIST; a listener reading
    // SelectServerData then would otherwise find the old list.
    SelectServerData.GetInstance().onGSListRet(message)
    LoginManager.GetInstance().onGSListRet(message)
  }, null, 'on gs list: ')

  readonly onUpdateGSListNotify = this.answer(cl2ls.sc_update_all_gs_list, (message) => {
    SelectServerData.GetInstance().onUpdateGDListRet(message)
    LoginManager.GetInstance().onUpdateGDListRet(message)
  }, null, 'on update gs list: ')

  readonly onSelectGSRet = this.hear(cl2ls.sc_select_gs_ret, (message) => {
    // The message also carries the seed, so the fields for the log are picked one by one.
    const { accountID, publicIP, listenPort } = message
    console.log('on select gs: ', { accountID, publicIP, listenPort })
    LoginManager.GetInstance().onSelectGameServerSuccess(message)
  })

  // The game server's answers

  readonly onGSLoginAuthenticateRet = this.answer(cl2gs.sc_login_authenticate_ret, (message) => {
    const manager = LoginManager.GetInstance()
    // Nothing is reset or refused yet; the player has to confirm the dialog first.
    if (message.result === GameLoginResult.OTHER_DEVICE) {
      askAboutOtherDevice()
    } else if (message.result === GameLoginResult.OK) {
      // Has to run before any of the new player's data arrives. It compares account and server, so
      // 12_3 after 12_4 counts as another player, while a reconnect as 12_3 again keeps what is
      // there.
      manager.forgetOtherPlayer()
      BagData.GetInstance().clearAll()
      AppFacade.ins.sendNotification(LoginNotification.GS_LOGIN_SUCCESS)
      // Marks the player's data as due; the whole set of role values takes that mark away again.
      manager.onGSLoginAuthenticateSuccess()
    } else {
      // Outside the login screen this need not end the game: when the server was selected more
      // than 60 seconds ago, LoginManager starts the login over.
      manager.refuse(message.result)
    }
  }, null, 'on gs login result: ')

  readonly onCreateRoleRet = this.answer(cl2gs.sc_create_role_ret, null, null, 'on gs create role result: ')

  readonly onRoleBeforeEnterGame = this.answer(cl2gs.sc_role_before_enter_game, ({ nowtime }) => {
    HeartBeat.GetInstance().updateServerTime(nowtime)
    // What he owns follows at once, and until it is there no tap of his counts. Where it has not come in time, the line may only be slow.
    if (!this.isPlayerLate) HeartBeat.GetInstance().waitForAnswer()
  }, null, 'role before enter game: ')

  readonly onUpdateRoleValues = this.answer(cl2gs.sc_update_role_values, (message) => {
    // Only the whole set counts. A partial update does not show that everything has arrived.
    if (message.allValue) this.isPlayerLate = false
    // Stores the values in UserData before the notification below tells others to read them.
    LoginManager.GetInstance().onUpdateRoleValues(message)
    AppFacade.ins.sendNotification(UserNotification.ON_USER_DATA_UPDATE)
  }, null, 'on update role values: ')

  readonly onLogoutGameRet = this.hear(cl2gs.sc_logout_game_ret, ({ result }) => {
    if (result === GameLoginResult.OK) LoginManager.GetInstance().onLogoutSuccess()
  })
}

function askAboutOtherDevice(): void {
  UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.topPopUIType, {
    tipsTxt: '您的账号在别的设备登录，请确认是否为本人登录',
    isHideCancelBtn: true,
    // Wrapped so that nothing the dialog might pass ends up as the tip of returnToLogin.
    sureCallback: () => returnToLogin(),
  })
}
