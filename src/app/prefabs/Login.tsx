import { Figure } from '../../engine/Figure'
import { UIBase } from '../../framework/UIBase'
import { FullScreen, PrimaryButton, Text } from '../../ui'
import { figureFolder } from './figures'

/** The first screen, until players can log in. */
export class LoginUI extends UIBase {}

const fighters = ['R0010', 'R0022', 'R0033', 'R0044']

export function Login() {
  return (
    <FullScreen screen={new LoginUI()} name="LoginUI">
      <Text name="title" look="banner" text="合成防线" y={330} />
      <Figure picture={`${figureFolder}H001`} y={90} scale={2} />
      {fighters.map((name, index) => (
        <Figure picture={figureFolder + name} x={(index - 1.5) * 130} y={-90} scale={1.5} />
      ))}
      <PrimaryButton name="btn_start" text="开始游戏" y={-320} w={320} h={110} />
    </FullScreen>
  )
}
