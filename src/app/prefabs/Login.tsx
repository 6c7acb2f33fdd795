import { Button } from '../../engine/Button'
import { Label } from '../../engine/visuals'
import { UIBase } from '../../framework/UIBase'

/** The first screen, until players can log in. */
export class LoginUI extends UIBase {}

export function Login() {
  return (
    <node name="LoginUI" parts={[new LoginUI()]}>
      <Label name="title" text="合成防线" font="title" size={96} outline={8} y={300} />
      <Button name="btn_start" y={-300} w={320} h={110}>
        <Label text="开始游戏" size={40} />
      </Button>
    </node>
  )
}
