import { UIBase } from '../../framework/UIBase'
import { FullScreen, PrimaryButton, Text } from '../../ui'

/** The first screen, until players can log in. */
export class LoginUI extends UIBase {}

export function Login() {
  return (
    <FullScreen screen={new LoginUI()} name="LoginUI">
      <Text name="title" look="banner" text="合成防线" y={300} />
      <PrimaryButton name="btn_start" text="开始游戏" y={-300} w={320} h={110} />
    </FullScreen>
  )
}
