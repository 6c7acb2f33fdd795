/*
 * Builds the node tree of the login screen and ties it to the objects that run it. The functions
 * here keep no state: each ref hands a node, part or label to LoginUI, HotUpdateController or
 * SelectServerInfo, and clicks go back to LoginUI or SelectServerInfo. Login makes the one LoginUI
 * and passes it down, so the login and connect views fill the same object. The update view gets a
 * controller of its own and never sees the screen.
 */
import { ACCOUNT_LENGTH, PASSWORD_LENGTH } from '../../../common/account/AccountRules'
import { Button, TouchBlock } from '../../engine/Button'
import { Figure } from '../../engine/Figure'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { Bar, colors, Column, FullScreen, InputField, PrimaryButton, Row, SecondaryButton, Shade, SoundButton, Text } from '../../ui'
import { SelectServerInfo } from '../servers/SelectServerInfo'
import { HotUpdateController } from './HotUpdateController'
import { LoginUI } from './LoginUI'
import { TitlePicture } from './TitlePicture'

export function Login() {
  // Must exist before the tree, because the refs write into it and the handlers close over it. A
  // second LoginUI in one of the views would leave fields of this one unset.
  const screen = new LoginUI()
  // Handlers are wrapped in arrows so that the methods keep their `this`. Handing over
  // `screen.onClickSkip` itself would lose it.
  return (
    <FullScreen screen={screen} name="LoginUI">
      <TitlePicture ref={(animation) => (screen.animationSkeleton = animation)} />
      <LoginView screen={screen} />
      <ConnectView screen={screen} />
      <AssetUpdateView />
      <SecondaryButton name="btn_skip" text="跳过登录" y={655} ref={(button) => (screen.skipNode = button.node)} onClick={() => screen.onClickSkip()} />
    </FullScreen>
  )
}

/** Until the game is up to date nobody gets further. */
function AssetUpdateView() {
  const update = new HotUpdateController()
  // The controller sits on the outer node, which stays active; only the two panels start inactive.
  // Neither shows until its node is switched on through the refs. The size label has no text until
  // the controller gives it one.
  return (
    <node name="update" parts={[update]}>
      <node name="checking" active={false} ref={(node) => (update.checkingAnimaNode = node)}>
        <Shade />
        <Sprite frame="ui/pill" y={-446} w={340} h={76}>
          <Figure picture="ArtAssets/Avatar/Prefab/R0130" first="Run" x={-120} y={6} scale={1.1} />
          <Text look="label" text="正在检查更新……" x={30} />
        </Sprite>
      </node>
      <node name="updating" active={false} ref={(node) => (update.updatingNode = node)}>
        <Shade />
        <Sprite frame="ui/panel" y={-400} w={600} h={250}>
          <Text look="heading" text="正在更新游戏" y={74} />
          <Bar color="green" w={520} h={44} y={6} ref={(bar) => (update.updateProgressBar = bar)} labelRef={(label) => (update.updatePercent = label)} />
          <Text look="note" y={-58} ref={(label) => (update.updateSizeProgress = label)} />
        </Sprite>
      </node>
    </node>
  )
}

/**
 * Everything for the ordinary login hangs under one node, so switching loginViewNode switches it
 * all. The connect view is a sibling and is not affected by that.
 */
function LoginView({ screen }: { screen: LoginUI }) {
  // The start button (y -482) and the logging-in pill (y -484) share one place, and neither is set
  // inactive here. Which of them shows is decided through loginButton and loggingInAnimNode.
  // Moving one means moving the other, and the glow with the button.
  return (
    <node name="loginView" ref={(node) => (screen.loginViewNode = node)}>
      <AccountForm screen={screen} />
      <ServerInfo screen={screen} />
      <Sprite name="glow" frame="ui/card" color={colors.gold} y={-482} w={336} h={106} ref={(glow) => (screen.startGlowNode = glow.node)} />
      <PrimaryButton
        name="btn_start"
        text="开始游戏"
        y={-482}
        w={340}
        h={112}
        ref={(button) => (screen.loginButton = button)}
        labelRef={(label) => (screen.startLabel = label)}
        onClick={() => screen.onClickLogin()}
      />
      <Sprite name="loggingIn" frame="ui/pill" y={-484} w={300} h={76} ref={(pill) => (screen.loggingInAnimNode = pill.node)}>
        <Figure picture="ArtAssets/Avatar/Prefab/R0130" first="Run" x={-100} y={6} scale={1.1} />
        <Text look="label" text="正在登录……" x={30} ref={(label) => (screen.loggingInLabel = label)} />
      </Sprite>
      <Consent screen={screen} />
      <SideButton name="btn_notice" icon="icon/notice" text="公告" x={306} y={650} onClick={() => screen.onClickNotice()} />
      <SoundButton name="btn_age" x={-306} y={650} w={84} h={100} onClick={() => screen.onClickAgeTips()} parts={[part(Sprite, { frame: 'login/age' })]} />
      <Text look="label" text="抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。" y={-680} w={690} h={30} shrink />
    </node>
  )
}

function AccountForm({ screen }: { screen: LoginUI }) {
  // The length limits come from the common account rules, so a change there reaches both fields.
  // Submitting from the password field goes to onSubmit, not straight to onClickLogin. The reason
  // label starts inactive, as there is no failure to explain yet.
  return (
    <Sprite name="account" frame="ui/card" y={-276} w={560} h={272} parts={[new TouchBlock()]} ref={(form) => (screen.accountEditViewNode = form.node)}>
      <Text text="账号" x={-225} y={74} />
      <InputField name="input_account" placeholder="请输入账号，纯数字" digits autocomplete="username" maxLength={ACCOUNT_LENGTH} x={40} y={74} w={430} ref={(box) => (screen.accountEditBox = box)} />
      <Text text="密码" x={-225} y={-14} />
      <InputField name="input_password" placeholder="请输入密码" password autocomplete="current-password" maxLength={PASSWORD_LENGTH} x={40} y={-14} w={430} onSubmit={() => screen.onSubmit()} ref={(box) => (screen.passwordEditBox = box)} />
      <Column y={-93} h={72} gap={2} fit={false} centered>
        <Text look="bad" ref={(label) => (screen.reasonLabel = label)} active={false} />
        <Text look="note" text="首次登录自动创建账号" />
      </Column>
    </Sprite>
  )
}

/**
 * Serves two owners: the icon, name and server button belong to SelectServerInfo, the account line
 * above them to LoginUI.
 */
function ServerInfo({ screen }: { screen: LoginUI }) {
  const info = new SelectServerInfo()
  // Set directly rather than by a ref, since the object is made here and not by the tree.
  screen.selectServerInfo = info
  // The account line is a child of the server pill, so it moves and hides with it. Its y of 94
  // counts from the pill at -300, which puts it at -206 in the login view.
  return (
    <Sprite name="server" frame="ui/pill" y={-300} w={520} h={76} parts={[info]}>
      <Sprite frame="" ref={(icon) => (info.iconState = icon)} x={-220} w={36} h={36} />
      <Text look="gold" ref={(label) => (info.nameTxt = label)} x={-50} />
      <SecondaryButton name="btn_server" text="选服" x={190} w={130} h={72} onClick={() => info.onClickOpenSelectServer()} />
      <Sprite name="newAccount" frame="ui/pill" y={94} w={520} h={76} ref={(pill) => (screen.newAccountNode = pill.node)}>
        <Text look="gold" ref={(label) => (screen.newAccountLabel = label)} x={-65} w={350} h={40} shrink />
        <SecondaryButton name="btn_change" text="更改" x={190} w={130} h={72} onClick={() => screen.onClickChangeAccount()} />
      </Sprite>
    </Sprite>
  )
}

function Consent({ screen }: { screen: LoginUI }) {
  // The empty box is always drawn, and the tick is a separate sprite over it. Only the tick's node
  // is handed out, so agreeing or not means switching that one node.
  return (
    <Row name="consent" y={-586} gap={6}>
      <Button name="btn_consent" w={56} h={56} onClick={() => screen.onClickCheckPrivacy()}>
        <Sprite frame="ui/check_off" />
        <Sprite frame="ui/check_on" ref={(tick) => (screen.checkPrivacyNode = tick.node)} />
      </Button>
      <Text look="label" text="我已经详细阅读并同意" />
      <Link name="btn_agreement" text="用户协议" onClick={() => screen.onClickUser()} />
      <Text look="label" text="和" />
      <Link name="btn_privacy" text="隐私协议" onClick={() => screen.onClickPrivacy()} />
    </Row>
  )
}

function Link({ name, text, onClick }: { name: string; text: string; onClick: () => void }) {
  // The button is 56 high and its text only 40, which leaves some room to tap above and below the
  // words.
  return (
    <SoundButton name={name} w={104} h={56} onClick={onClick}>
      <Text look="gold" text={text} w={104} h={40} shrink />
    </SoundButton>
  )
}

function SideButton({ name, icon, text, x, y, onClick }: { name: string; icon: string; text: string; x: number; y: number; onClick: () => void }) {
  // The icon, 72 high at y 12, reaches from -24 to 48 in a button that reaches from -50 to 50.
  // That leaves the strip below -24 for the caption at -38.
  return (
    <SoundButton name={name} x={x} y={y} w={84} h={100} onClick={onClick}>
      <Sprite frame={icon} y={12} w={72} h={72} />
      <Text look="label" text={text} y={-38} />
    </SoundButton>
  )
}

/** For developers: any login server. */
function ConnectView({ screen }: { screen: LoginUI }) {
  // Stands at y -300, where the server pill of the login view is too, so the two are meant to take
  // turns.
  return (
    <Sprite name="connect" frame="ui/card" y={-300} w={560} h={330} parts={[new TouchBlock()]} ref={(view) => (screen.connectViewNode = view.node)}>
      <InputField name="input_address" placeholder="服务器地址" y={100} w={460} ref={(box) => (screen.domainEditBox = box)} />
      <InputField name="input_port" placeholder="服务器端口" y={14} w={460} ref={(box) => (screen.portEditBox = box)} />
      <PrimaryButton name="btn_connect" text="连接服务器" y={-90} w={280} onClick={() => screen.onClickConnectLoginServer()} />
    </Sprite>
  )
}
