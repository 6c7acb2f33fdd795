/*
 * Builds the menu with the doors to mail, settings and bag. Clicks go to MoreUI, which also
 * receives the red dots of the first two doors and switches them.
 */
import { Sprite } from '../../engine/visuals'
import type { Node } from '../../engine/Node'
import { Popup, RedDot, Row, SoundButton, Text } from '../../ui'
import { MoreUI } from './MoreUI'

export function More() {
  const screen = new MoreUI()
  // Three doors of 160 with two gaps of 20 take 520 of the popup's 600, so a fourth would not fit
  // at this size.
  return (
    <Popup name="MoreUI" screen={screen} title="更 多" w={600} h={340}>
      <Row y={-10} gap={20}>
        <Door name="btn_mail" text="邮箱" icon="icon/mail" onClick={() => screen.onClickMail()} dotRef={(dot) => (screen.mailRedPoint = dot)} />
        <Door name="btn_setting" text="设置" icon="icon/settings" onClick={() => screen.onClickSetting()} dotRef={(dot) => (screen.settingRedPoint = dot)} />
        <Door name="btn_bag" text="背包" icon="icon/bag" onClick={() => screen.onClickBag()} />
      </Row>
    </Popup>
  )
}

interface DoorProps {
  name: string
  text: string
  icon: string
  onClick: () => void
  /**
   * Leave it out for a door without a red dot, like the bag; Door then builds none.
   */
  dotRef?: (dot: Node) => void
}

function Door({ name, text, icon, onClick, dotRef }: DoorProps) {
  return (
    <SoundButton name={name} w={160} h={180} onClick={onClick}>
      <Sprite name="face" frame="ui/card" w={160} h={180} />
      <Sprite name="icon" frame={icon} y={22} w={96} h={96} />
      <Text look="heading" text={text} y={-58} />
      {dotRef && <RedDot x={68} y={78} ref={dotRef} />}
    </SoundButton>
  )
}
