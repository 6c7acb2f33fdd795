import { isAccount, isPassword } from '../../../common/account/AccountRules'
import type { Animation } from '../../engine/Animation'
import type { EditBox } from '../../engine/EditBox'
import type { Node } from '../../engine/Node'
import { platform } from '../../engine/platform'
import { stopTweens, tweenForever } from '../../engine/tween'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { GameVars } from '../../framework/GameVars'
import { LocalStorageDefine } from '../../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { GameNetWork } from '../../net/GameNetWork'
import { HeartBeat } from '../../net/HeartBeat'
import { MsgRegisterController } from '../../net/MsgRegisterController'
import { DEFAULT_ADDRESS, NetManager } from '../../net/NetManager'
import type { SoundButton } from '../../ui'
import { CLOSED_SERVER_TIP, SelectServerNotification, serverState } from '../servers/SelectServerConst'
import { SelectServerData } from '../servers/SelectServerData'
import type { SelectServerInfo } from '../servers/SelectServerInfo'
import { NoticeData } from '../texts/NoticeData'
import { LoginNotification } from './LoginConst'
import { LoginManager } from './LoginManager'
import { disconnect } from './returnToLogin'

/** Keys of the device's own values. */
const serverKey = 'ls_info'
const accountKey = 'account_info'

const defaultPort = '40000'
/** Seconds that the title picture is seen alone. */
const introTime = 1
/** Seconds after which the player may go on without an answer of the SDK. */
const sdkPatience = 5

/** The first screen: the title picture, the account, the server, and the start button. */
export class LoginUI extends UIBase {
  checkPrivacyNode!: Node
  connectViewNode!: Node
  domainEditBox!: EditBox
  portEditBox!: EditBox
  loginViewNode!: Node
  accountEditViewNode!: Node
  accountEditBox!: EditBox
  passwordEditBox!: EditBox
  /** Why the last attempt has failed. */
  reasonLabel!: Label
  loginButton!: SoundButton
  /** Lies below the start button, which lets it shine through as it breathes. */
  startGlowNode!: Node
  startLabel!: Label
  skipNode!: Node
  loggingInAnimNode!: Node
  loggingInLabel!: Label
  /** The title picture, with the clips "Start" and "Loop". */
  animationSkeleton!: Animation
  selectServerInfo!: SelectServerInfo
  newAccountNode!: Node
  newAccountLabel!: Label

  protected override readonly reactions = {
    [LoginNotification.GOTO_ENTER_GAME]: this.onEnterGame,
    [LoginNotification.ON_HOT_UPDATE_FINISHED]: this.onHotUpdateFinished,
    [LoginNotification.SHOW_START_GAME_BUTTON]: () => this.showStartGameButton(),
    [LoginNotification.LOGIN_FAILED]: this.onLoginFailed,
    [LoginNotification.START_LOGIN]: this.onStartLogin,
    [LoginNotification.ON_GO_TO_LOGIN]: this.onGotoLogin,
    [LoginNotification.ON_ALL_GS_LIST]: this.onGSListRet,
    [LoginNotification.ON_UPDATE_GS_LIST]: this.onUpdateGSListRet,
    [SelectServerNotification.CLICK_SELECT_SERVER]: this.onUpdateGSListRet,
    [LoginNotification.ON_AGREE_PRIVACY]: this.onAgreePrivacy,
  }

  override init(): void {
    const manager = LoginManager.GetInstance()
    manager.init()
    manager.isInLoginUI = true
    this.showLoginButton(false)
    for (const node of [this.loggingInAnimNode, this.selectServerInfo.node]) node.active = false
    for (const node of [this.connectViewNode, this.loginViewNode, this.accountEditViewNode]) node.active = false
  }

  override onShow(): void {
    const heartBeat = HeartBeat.GetInstance()
    GameVars.timer.registUpdate(heartBeat.updateTime, heartBeat)
    MsgRegisterController.RegisterAllMsgType()
    MsgRegisterController.RegisterModuleSocketCallback()
    GameVars.audio.playMusicInHall()
    GameVars.guideMgr.closeGuide()
    this.skipNode.active = GameVars.isTestEnv
    if (GameVars.isTestEnv) this.showConnectView()
    else this.showLoginView()
    this.showPrivacyTick()
  }

  override onClose(): void {
    LoginManager.GetInstance().isInLoginUI = false
  }

  // Views

  /** For developers: where the login server is. */
  private showConnectView(): void {
    const server = LocalStorageHelper.GetObject<{ domain: string; port: string }>(serverKey, false)
    if (server) [this.domainEditBox.text, this.portEditBox.text] = [server.domain, server.port]
    this.connectViewNode.active = true
    this.loginViewNode.active = false
    this.animationSkeleton.play('Loop')
    this.playStartGameEffect(false)
  }

  private showLoginView(): void {
    if (this.hasAccountForm) {
      this.accountEditBox.text = LocalStorageHelper.GetObject<{ account?: string }>(accountKey, false)?.account ?? ''
      this.showStartGameButton()
    }
    this.connectViewNode.active = false
    this.loginViewNode.active = false
    this.playIntro()
  }

  private get hasAccountForm(): boolean {
    return !GameVars.isUseSdk || GameVars.isTestEnv
  }

  private playIntro(): void {
    const picture = this.animationSkeleton
    picture.play('Start')
    picture.finished.once(() => picture.play('Loop'))
    this.scheduleOnce(() => {
      this.loginViewNode.active = true
      this.playStartGameEffect(true)
    }, introTime)
  }

  /** Lets the start button breathe. */
  private playStartGameEffect(isOn: boolean): void {
    const { node } = this.loginButton
    stopTweens(node)
    node.opacity = 255
    if (isOn) tweenForever(node, { to: { opacity: 150 }, time: 1.1, ease: 'smooth' }, { to: { opacity: 255 }, time: 1.1, ease: 'smooth' })
  }

  /** In its place stands that he is on his way. */
  private showLoginButton(isShown: boolean): void {
    this.loginButton.node.active = this.startGlowNode.active = isShown
    this.loggingInAnimNode.active = !isShown
  }

  /** Everything is ready for an attempt. */
  private showStartGameButton(): void {
    this.startLabel.text = '开始游戏'
    this.loginButton.mustBeSeen = false
    this.showLoginButton(true)
    this.selectServerInfo.node.active = false
    this.accountEditViewNode.active = this.hasAccountForm
  }

  private showPrivacyTick(): void {
    this.checkPrivacyNode.active = LocalStorageHelper.GetBoolean(LocalStorageDefine.PRIVACY_AGREE, false, false)
  }

  private showHallUI(isLogin: boolean): void {
    this.closeSelf()
    UIManager.closeContainerUI(UIContainerType.popUIType)
    UIManager.open(ModuleDefine.HallUI, UIContainerType.sceenType, { isLogin, isFromLogin: true })
  }

  // The steps of the road

  private onHotUpdateFinished(): void {
    console.log('on hot update finished...')
    NoticeData.GetInstance().reqNotice()
  }

  private onGotoLogin(): void {
    console.log('on onGotoLogin...')
    const manager = LoginManager.GetInstance()
    if (!GameVars.isTestEnv) manager.getCDNConfig()
    if (!GameVars.isUseSdk) {
      // A player who was faster than the notices is on his way already.
      if (!manager.isLoginSucess && !this.isPlayerWaiting) this.showStartGameButton()
      return
    }
    manager.sdkLogin()
    this.waitForSDK()
  }

  private waitForSDK(): void {
    this.unschedule(this.stopWaitingForSDK)
    this.scheduleOnce(this.stopWaitingForSDK, sdkPatience)
  }

  private readonly stopWaitingForSDK = (): void => {
    const manager = LoginManager.GetInstance()
    if (!manager.isSDKLoggingIn) return
    manager.isSDKLoggingIn = false
    this.showStartGameButton()
  }

  /** He has pressed start, and nothing more is asked of him. */
  get isPlayerWaiting(): boolean {
    return this.loggingInAnimNode.active
  }

  private onStartLogin(): void {
    this.showReason('')
    this.loggingInLabel.text = '正在登录……'
    this.showLoginButton(false)
  }

  /** A refused password would go out again by itself when the line breaks, and count as one more guess. */
  private onLoginFailed(reason = ''): void {
    disconnect()
    LoginManager.GetInstance().isLoginSucess = false
    this.showStartGameButton()
    this.showReason(reason)
  }

  private showReason(reason: string): void {
    this.reasonLabel.text = reason
    this.reasonLabel.node.active = reason !== ''
  }

  private onGSListRet(): void {
    const { account, isNewAccount } = LoginManager.GetInstance()
    this.newAccountNode.active = isNewAccount && this.hasAccountForm
    this.newAccountLabel.text = `新账号 ${account}`
    this.accountEditViewNode.active = false
    this.startLabel.text = '进入游戏'
    // The second of two quick taps on the start would make a slip in the number his account.
    this.loginButton.mustBeSeen = this.newAccountNode.active
    this.showLoginButton(true)
    this.selectServerInfo.node.active = true
    this.selectServerInfo.initView()
  }

  private onUpdateGSListRet(): void {
    if (this.selectServerInfo.node.active) this.selectServerInfo.initView()
  }

  private onAgreePrivacy(isAgreed: boolean): void {
    LocalStorageHelper.SetBoolean(LocalStorageDefine.PRIVACY_AGREE, Boolean(isAgreed), false)
    this.showPrivacyTick()
  }

  /** The device remembers only an account that is played: the number may have been a slip. */
  private onEnterGame(): void {
    if (this.hasAccountForm) LocalStorageHelper.SetObject(accountKey, { account: LoginManager.GetInstance().account }, false)
    this.showHallUI(true)
  }

  // Buttons

  onClickLogin(): void {
    if (GameUtils.CheckShowPrivacy(true)) return
    // A login server that has gone in the meantime has forgotten the player.
    if (LoginManager.GetInstance().isLoginSucess && GameNetWork.GetInstance().checkNetWorkOpen(false)) this.enterServer()
    else this.logIn()
  }

  /** Who has typed the password goes on without the start button, unless he is on his way. */
  onSubmit(): void {
    if (this.loginButton.node.live) this.onClickLogin()
  }

  private enterServer(): void {
    console.log('onClickLogin select server')
    const manager = LoginManager.GetInstance()
    const id = manager.curSelectGSInfo?.serverID ?? 0
    if (SelectServerData.GetInstance().getServerState(id) === serverState.Maintenance) {
      GameUtils.PopCenterTips(CLOSED_SERVER_TIP)
      return
    }
    this.onStartLogin()
    if (platform.loaded() < 1) {
      this.schedule(this.waitForGame, 0)
      return
    }
    // With this the account is his.
    this.newAccountNode.active = false
    manager.sendSelectGameServer()
  }

  /** On a slow line the game behind this screen is still on its way; then the player's tap counts. */
  private readonly waitForGame = (): void => {
    const share = platform.loaded()
    this.loggingInLabel.text = `正在加载 ${Math.floor(share * 100)}%`
    // The login server may have gone meanwhile, and the screen be back at its start.
    const isWaiting = this.isPlayerWaiting
    if (share < 1 && isWaiting) return
    this.unschedule(this.waitForGame)
    if (!isWaiting) return
    this.onGSListRet()
    this.onClickLogin()
  }

  private logIn(): void {
    console.log('onClickLogin login')
    const manager = LoginManager.GetInstance()
    if (!GameVars.isUseSdk) {
      const account = this.accountEditBox.text
      const password = this.passwordEditBox.text
      if (!isAccount(account)) return GameUtils.PopCenterTips(this.accountEditBox.placeholder)
      if (!isPassword(password)) return GameUtils.PopCenterTips(this.passwordEditBox.placeholder)
      Object.assign(manager, { account, password })
    }
    this.onStartLogin()
    manager.login()
    // It may have been asked just before, and not be asked again so soon.
    if (GameVars.isUseSdk) this.waitForSDK()
  }

  /** Back to the form as it was: the new account was not what he meant. */
  onClickChangeAccount(): void {
    LoginManager.GetInstance().init()
    disconnect()
    this.showStartGameButton()
  }

  onClickConnectLoginServer(): void {
    const domain = this.domainEditBox.text
    const port = this.portEditBox.text
    LocalStorageHelper.SetObject(serverKey, { domain: domain || DEFAULT_ADDRESS, port: port || defaultPort }, false)
    Object.assign(NetManager.GetInstance(), { address: domain, port })
    this.showLoginView()
  }

  onClickSkip(): void {
    this.showHallUI(false)
  }

  onClickCheckPrivacy(): void {
    this.onAgreePrivacy(!this.checkPrivacyNode.active)
  }

  onClickAgeTips(): void {
    UIManager.open(ModuleDefine.AgeTipsUI, UIContainerType.popUIType)
  }

  onClickNotice(): void {
    UIManager.open(ModuleDefine.NoticeUI, UIContainerType.popUIType)
  }

  onClickUser(): void {
    UIManager.open(ModuleDefine.PrivacyUI, UIContainerType.popUIType, { isPrivacyPolicy: false })
  }

  onClickPrivacy(): void {
    UIManager.open(ModuleDefine.PrivacyUI, UIContainerType.popUIType, { isPrivacyPolicy: true })
  }
}
