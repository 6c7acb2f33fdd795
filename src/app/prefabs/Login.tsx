/*
 * Paints a login screen from sprites: sky, glow, meadow and clouds, with a title, a picture and a
 * start button in front.
 */
import { Sprite } from '../../engine/visuals'
import { UIBase } from '../../framework/UIBase'
import { colors, FullScreen, PrimaryButton, Text } from '../../ui'

/** The first screen, until players can log in. */
export class LoginUI extends UIBase {}

/** Where the meadow ends and the sky begins. */
const horizon = -200

/**
 * The sky is anchored at its foot, at -200, the meadow at its top, at -196, so they overlap by 4
 * and leave no gap. The picture stands on the same line, so a change of horizon moves them
 * together; clouds, title and button stay.
 */
export function Login() {
  return (
    <FullScreen screen={new LoginUI()} name="LoginUI">
      <Sprite name="sky" frame="ui/white" color={colors.sky} anchor={[0.5, 0]} y={horizon} w={3000} h={2000} />
      <Sprite frame="ui/glow" y={horizon + 150} w={1300} h={1100} opacity={170} />
      <Sprite name="meadow" frame="ui/ground" tiled anchor={[0.5, 1]} y={horizon + 4} w={3000} h={2000} />
      <Sprite frame="ui/cloud" x={-250} y={600} />
      <Sprite frame="ui/cloud" x={270} y={260} scale={0.8} />
      <Text name="title" look="banner" text="合成防线" y={430} scale={1.5} />
      <Sprite name="picture" frame="ui/title" anchor={[0.5, 0]} y={horizon} />
      <PrimaryButton name="btn_start" text="开始游戏" y={-420} w={320} h={100} />
    </FullScreen>
  )
}
