import { LoginResult } from '../../../common/account/LoginResult'
import { Singleton } from '../../../common/Singleton'
import type { common } from '../../../protocol/generated/schema'
import type { Message, MsgDef } from '../../../protocol/messages'
import { platform } from '../../engine/platform'
import { AppFacade } from '../../framework/AppFacade'
import { forgetPlayer } from '../../framework/features'
import { GameUtils } from '../../framework/GameUtils'
import { GameVars } from '../../framework/GameVars'
import { UIManager } from '../../framework/UIManager'
import { CONNECTION_OPENED, GameNetWork } from '../../net/GameNetWork'
import { HeartBeat } from '../../net/HeartBeat'
import { HTTPHelper } from '../../net/HTTPHelper'
import { NetManager } from '../../net/NetManager'
import { SDKCallbackType, SDKResultCode, SubmitDataType } from '../sdk/SDKConst'
import { VexoSDK } from '../sdk/VexoSDK'
import { VexoSDKHelper } from '../sdk/VexoSDKHelper'
import { CLOSED_SERVER_TIP } from '../servers/SelectServerConst'
import { UserData } from '../UserData'
import { LoginNotification } from './LoginConst'
import { LoginNetMsgManager } from './LoginNetMsgManager'
import { returnToLogin } from './returnToLogin'

type Messages = { [Name in keyof typeof MsgDef.cl2ls]: Message<(typeof MsgDef.cl2ls)[Name]> }
type RoleValues = Message<typeof MsgDef.cl2gs.sc_update_role_values>

interface LoginServer {
  ws: string
  loginIp: string
  loginPort: string
}

/** What the content server says about where to log in: a login server for each channel, and one for all others. */
interface VersionInfo {
  loginServers?: Readonly<Record<string, LoginServer | undefined>>
}

interface SDKLoginData {
  user_name: string
  password: string
  main_channel: string
  sub_channel: string
  /** Why it failed. */
  code?: number
}

/** Seconds from the choice of a game server to the connection. */
const entryDelay = 1
/** Milliseconds after which the leave to enter a game server may have run out. */
const LEAVE_TIME = 60_000

/** Leads the player from the login screen into the game, and back into it when the connection was lost. */
export class LoginManager extends Singleton {
  versionInfo: VersionInfo | null = null
  isLoadingCDNConfig = false
  /** The step that waits for the version file. */
  loadCDNConfigCallback: (() => void) | null = null

  sdkLoginData: SDKLoginData | null = null
  isSDKLoggingIn = false
  /** The player has pressed start and waits for the SDK. */
  isLoginServerAfterSDK = false
  isLoginAfterSDKInit = false
  /** The SDK's player has left, and the game server has not yet said goodbye. */
  private isLoggingOut = false

  /** The connection being opened is that of the game server. */
  isConnectGS = false
  /** The login server knows the player. */
  isLoginSucess = false
  curSelectGSInfo: common.gs_info | null = null
  /** Nobody has entered a game server with this account yet. */
  isNewAccount = false
  /** The player has picked it from the list. */
  private isChosenByHand = false
  selectGSRet: Messages['sc_select_gs_ret'] | null = null
  /** When that came, by the device's clock in milliseconds. */
  private selectedAt = 0
  /** Set by the login screen: failures are then told to the player, and he starts each step himself. */
  isInLoginUI = false

  private accountName = ''
  private accountPassword = ''
  private mainChannel = 'local'
  private subChannel = '2'
  /** Where the player is, or is about to go. What stands selected on the login screen can change meanwhile. */
  private requestedServerId = 0
  /** The login server has not said yet how to get there. */
  private isSelecting = false
  /** Account and game server of the last accepted login. */
  private lastPlayer = ''

  constructor() {
    super()
    const sdk = VexoSDK.GetInstance()
    sdk.setCallback(SDKCallbackType.LOGIN, (code, data: SDKLoginData | null) => this.onSDKLoginResult(code, data))
    sdk.setCallback(SDKCallbackType.LOGOUT, (code) => this.onSDKLoginOut(code))
    sdk.setCallback(SDKCallbackType.INIT, (code) => this.onSDKInitResult(code))
  }

  get account(): string {
    return this.accountName
  }

  set account(name: string) {
    if (name !== this.accountName) this.isChosenByHand = false
    this.accountName = name
  }

  /** Kept for the way back into the game, and nowhere else. */
  set password(password: string) {
    this.accountPassword = password
  }

  /** Ends a login that is half done. */
  init(): void {
    this.sdkLoginData = null
    this.isSDKLoggingIn = false
    this.isLoginServerAfterSDK = false
    this.isLoggingOut = false
    this.isLoadingCDNConfig = false
    this.loadCDNConfigCallback = null
    this.isLoginSucess = false
    this.isChosenByHand = false
    this.isSelecting = false
    GameVars.timer.unschedule(this.enterSelected)
  }

  getMainChannel(): string {
    return GameVars.isUseSdk ? VexoSDK.GetInstance().getMainChannel() : this.mainChannel
  }

  // The version file

  getCDNConfig(): void {
    if (this.isLoadingCDNConfig) return
    this.isLoadingCDNConfig = true
    HTTPHelper.sendGetRequest(GameVars.resourcesVersionUrl, null, (isSuccess, text) => {
      this.isLoadingCDNConfig = false
      this.versionInfo = isSuccess ? parseVersionInfo(text) : null
      if (!this.versionInfo) console.log('down load version config failed...')
      this.takeWaitingStep()
    })
  }

  private takeWaitingStep(): void {
    const step = this.loadCDNConfigCallback
    this.loadCDNConfigCallback = null
    step?.()
  }

  // The login

  /** What the start button does. */
  login(): void {
    if (GameVars.isTestEnv) {
      this.startConnectLoginServer()
      return
    }
    this.loadCDNConfigCallback = () => {
      if (!this.versionInfo) this.fail('登录失败(1001)')
      else if (GameVars.isUseSdk) this.handleSDKLogin()
      else this.handleNoSDKLogin()
    }
    if (this.versionInfo) this.takeWaitingStep()
    else this.getCDNConfig()
  }

  private handleNoSDKLogin(): void {
    const server = this.findLoginServer('default')
    if (server) useLoginServer(server)
    this.startConnectLoginServer()
  }

  /** A version file without it is read anew at the next attempt: somebody may have mended it. */
  private findLoginServer(channel: string): LoginServer | undefined {
    const servers = this.versionInfo?.loginServers
    const server = servers?.[channel] ?? servers?.['default']
    if (!server) this.versionInfo = null
    return server
  }

  /** The reason stays on the login screen, where there is more to say than the tip does. */
  private fail(tip?: string, reason?: string): void {
    if (tip && this.isInLoginUI) GameUtils.PopCenterTips(tip)
    AppFacade.ins.sendNotification(LoginNotification.LOGIN_FAILED, reason)
  }

  // The login through the phone's SDK

  private handleSDKLogin(): void {
    if (this.sdkLoginData) {
      this.onSDKLoginFinished(this.sdkLoginData)
      return
    }
    this.isLoginServerAfterSDK = true
    this.sdkLogin()
  }

  sdkLogin(): void {
    const sdk = VexoSDK.GetInstance()
    this.isSDKLoggingIn = true
    if (sdk.checkIsInitSDK()) sdk.login()
    else if (sdk.isInitSDKFailed) this.fail('游戏初始化失败，请重新打开游戏')
    else this.isLoginAfterSDKInit = true
  }

  private onSDKInitResult(code: number): void {
    if (!this.isLoginAfterSDKInit) return
    if (code !== SDKResultCode.INIT_SUCCESS) {
      this.fail()
      return
    }
    this.isLoginAfterSDKInit = false
    this.sdkLogin()
  }

  /** A failure may come without data. */
  private onSDKLoginResult(code: number, data: SDKLoginData | null): void {
    this.isSDKLoggingIn = false
    if (code === SDKResultCode.LOGIN_SUCCESS && data) {
      const isOtherPlayer = !this.isInLoginUI && (this.isLoggingOut || data.user_name !== this.accountName)
      // He comes in by the login screen, which asks the SDK again.
      if (isOtherPlayer) return this.onLogoutSuccess()
      this.sdkLoginData = data
      this.onSDKLoginFinished(data)
    } else if (this.isLoginServerAfterSDK) {
      this.fail(`登录失败(${data?.code ?? code})`)
    } else {
      AppFacade.ins.sendNotification(LoginNotification.SHOW_START_GAME_BUTTON)
    }
  }

  private onSDKLoginFinished(data: SDKLoginData): void {
    const { versionInfo } = this
    const server = this.findLoginServer(data.main_channel)
    if (!versionInfo) this.fail('登录失败(1001)')
    else if (!versionInfo.loginServers) this.fail('登录失败(1002)')
    else if (!server) this.fail('登录失败(1003)')
    else {
      console.log('login server: ', server)
      useLoginServer(server)
      this.account = data.user_name
      this.password = data.password
      this.mainChannel = data.main_channel
      this.subChannel = data.sub_channel
      this.startConnectLoginServer()
    }
  }

  // The login server

  /** On the player's word. A socket to nowhere may take minutes to fail, so the answer is awaited from now on. */
  private startConnectLoginServer(): void {
    this.connectLoginServer()
    HeartBeat.GetInstance().waitForAnswer()
  }

  /** Takes the same road again after the connection was lost; whoever asks for it also watches over it. */
  reconnenct(): void {
    const network = GameNetWork.GetInstance()
    // A line that was cut says nothing of how slow the next one is.
    if (network.isPlayerDue && network.checkNetWorkOpen(false)) LoginNetMsgManager.GetInstance().isPlayerLate = true
    if (this.isLoggingOut) this.onLogoutSuccess()
    else this.connectLoginServer()
  }

  private connectLoginServer(): void {
    this.isConnectGS = false
    this.isSelecting = false
    GameVars.timer.unschedule(this.enterSelected)
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(CONNECTION_OPENED, this, this.onConnectSuccess)
    const { ws, address, port } = NetManager.GetInstance()
    network.connect(`${ws}://${address}:${port}`)
    AppFacade.ins.sendNotification(LoginNotification.START_LOGIN)
  }

  private onConnectSuccess(): void {
    HeartBeat.GetInstance().waitForAnswer()
    const messages = LoginNetMsgManager.GetInstance()
    if (!this.isConnectGS) messages.sendLoginAuthenticateReq(this.accountName, this.accountPassword, this.mainChannel, this.subChannel)
    else if (this.selectGSRet) messages.sendGSLoginAuthenticateReq(this.selectGSRet.accountID, this.selectGSRet.seed, !this.isInLoginUI)
  }

  onLoginResult(result: number): void {
    // On the login screen the player may now take his time.
    if (this.isInLoginUI) HeartBeat.GetInstance().onNetClose()
    if (result !== LoginResult.OK) {
      this.refuse(result)
      return
    }
    this.isLoginSucess = true
    if (!this.isInLoginUI) this.sendSelectGameServer()
  }

  /** A server does not let the player in. In the middle of the game that ends it: he has to log in anew. */
  refuse(result: number): void {
    const tip = result === LoginResult.OLD_VERSION ? '游戏版本过低，请更新至最新版本' : `登录失败，result = ${result}`
    if (!this.isInLoginUI) {
      // The phone has slept on the way: he takes it once more.
      if (this.isConnectGS && platform.now() - this.selectedAt > LEAVE_TIME) this.startConnectLoginServer()
      else returnToLogin(tip)
      return
    }
    // The game server knows no passwords: there the same number means something else.
    const isPasswordWrong = result === LoginResult.WRONG_PASSWORD && !this.isConnectGS
    this.fail(tip, isPasswordWrong ? '密码不正确，或账号已被他人使用' : undefined)
  }

  // The choice of a game server

  /** The player takes a server from the list. It stays his choice when the connection is lost before he has entered it. */
  chooseServer(server: common.gs_info): void {
    this.curSelectGSInfo = server
    this.isChosenByHand = true
  }

  /** The login server names the player's last server; without one there is still always a choice, if there is a server. */
  onGSListRet({ lastGsID, gsInfos }: Messages['sc_send_gs_list']): void {
    this.isNewAccount = lastGsID <= 0
    const only = gsInfos.length === 1 ? gsInfos[0] : undefined
    if (only && !this.isChosenByHand && (this.isNewAccount || only.serverID === lastGsID)) this.curSelectGSInfo = only
    this.curSelectGSInfo ??= gsInfos.find(({ serverID }) => serverID === lastGsID) ?? gsInfos.find(({ state }) => state > 0) ?? gsInfos[0] ?? null
    AppFacade.ins.sendNotification(LoginNotification.ON_ALL_GS_LIST)
  }

  /** The list is also the answer to who has chosen a closed server. */
  onUpdateGDListRet({ gsInfos }: Messages['sc_update_all_gs_list']): void {
    AppFacade.ins.sendNotification(LoginNotification.ON_UPDATE_GS_LIST)
    const isOpen = gsInfos.some(({ serverID, state }) => serverID === this.requestedServerId && state > 0)
    if (this.isSelecting && !isOpen) this.onServerClosed()
  }

  private onServerClosed(): void {
    this.isSelecting = false
    if (!this.isInLoginUI) {
      returnToLogin(CLOSED_SERVER_TIP)
      return
    }
    HeartBeat.GetInstance().onNetClose()
    GameUtils.PopCenterTips(CLOSED_SERVER_TIP)
    // The player may choose another one.
    AppFacade.ins.sendNotification(LoginNotification.ON_ALL_GS_LIST)
  }

  /** The login screen leads to the server that is selected there, the way back into the game to the one where the player was. */
  sendSelectGameServer(): void {
    const serverId = this.isInLoginUI ? this.curSelectGSInfo?.serverID : this.requestedServerId
    if (!serverId) {
      console.error('sendSelectGameServer,gs info error...')
      return
    }
    console.log('sendSelectGameServer')
    HeartBeat.GetInstance().waitForAnswer()
    this.requestedServerId = serverId
    this.isSelecting = true
    LoginNetMsgManager.GetInstance().sendSelectGS(serverId)
  }

  onSelectGameServerSuccess(reply: Messages['sc_select_gs_ret']): void {
    this.isSelecting = false
    this.selectGSRet = reply
    this.selectedAt = platform.now()
    GameVars.timer.scheduleOnce(this.enterSelected, entryDelay)
  }

  private readonly enterSelected = (): void => {
    if (this.selectGSRet) this.connectGameServer(this.selectGSRet)
  }

  // The game server

  private connectGameServer({ publicIP, listenPort }: Messages['sc_select_gs_ret']): void {
    this.isConnectGS = true
    GameNetWork.GetInstance().connect(`${NetManager.GetInstance().ws}://${publicIP}:${listenPort}`)
  }

  /** Before anything of this player arrives, everybody forgets the one who played here before. */
  forgetOtherPlayer(): void {
    const player = `${this.selectGSRet?.accountID}_${this.requestedServerId}`
    if (this.lastPlayer && this.lastPlayer !== player) {
      forgetPlayer()
      UIManager.destroyHidden()
    }
    this.lastPlayer = player
  }

  onGSLoginAuthenticateSuccess(): void {
    Object.assign(GameNetWork.GetInstance(), { isInGameServer: true, isPlayerDue: true, arePurchasesDue: true })
  }

  /** The whole set is the last of what the hall is built from, and opens it when the player comes from the login screen. */
  onUpdateRoleValues(message: RoleValues): void {
    console.log(`update role values, all: ${message.allValue}, in login: ${this.isInLoginUI}`)
    const user = UserData.GetInstance()
    if (!message.allValue) {
      user.updateUserInfo(message.role)
      return
    }
    user.setUserInfo(message.role)
    GameNetWork.GetInstance().isPlayerDue = false
    if (!this.isInLoginUI) return
    AppFacade.ins.sendNotification(LoginNotification.GOTO_ENTER_GAME, message)
    if (GameVars.isUseSdk) VexoSDK.GetInstance().submitExtendData(SubmitDataType.online_role, VexoSDKHelper.CreateReportData())
  }

  // The way out

  private onSDKLoginOut(code: number): void {
    if (code !== SDKResultCode.LOGOUT_SUCCESS) return
    const network = GameNetWork.GetInstance()
    this.isLoggingOut = network.checkNetWorkOpen() && network.isInGameServer
    if (this.isLoggingOut) LoginNetMsgManager.GetInstance().sendLogout()
    else this.onLogoutSuccess()
  }

  onLogoutSuccess(): void {
    this.init()
    returnToLogin()
  }
}

function parseVersionInfo(text: string): VersionInfo | null {
  try {
    return JSON.parse(text) as VersionInfo | null
  } catch {
    return null
  }
}

function useLoginServer({ ws, loginIp, loginPort }: LoginServer): void {
  Object.assign(NetManager.GetInstance(), { ws, address: loginIp, port: loginPort })
}
