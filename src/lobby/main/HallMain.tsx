/*
 * Builds the hall's main screen: the scenery, and over it a panel for starting a stage by hand.
 * Two objects share the work: StartPanel receives the input boxes and the switch and answers the
 * start button, while HallMainUI gets the panel's node and shows it only as long as nobody has
 * logged in.
 */
import { Sprite } from '../../engine/visuals'
import { Scenery } from '../../hall/Scenery'
import { FullScreen, InputField, PrimaryButton, Row, Switch, Text } from '../../ui'
import { HallMainUI } from './HallMainUI'
import { StartPanel } from './StartPanel'

export function HallMain() {
  const screen = new HallMainUI()
  return (
    <FullScreen screen={screen} name="HallMainUI">
      <Scenery />
      <DeveloperStart screen={screen} />
    </FullScreen>
  )
}

function DeveloperStart({ screen }: { screen: HallMainUI }) {
  const panel = new StartPanel()
  // The four role rows lie 90 apart, at y 80, -10, -100 and -190. Labels and node names count from
  // 1, but `roleEditBoxes` counts from 0, so "角色1" fills entry 0.
  return (
    <Sprite name="start" frame="ui/panel" w={640} h={860} parts={[panel]} ref={(sprite) => (screen.testNode = sprite.node)}>
      <Text text="关卡" x={-220} y={350} />
      <InputField name="input_stage" digits x={60} y={350} ref={(box) => (panel.stageEditBox = box)} />
      <Text text="波数" x={-220} y={260} />
      <InputField name="input_days" digits x={60} y={260} ref={(box) => (panel.daysEditBox = box)} />
      <Text text="英雄" x={-220} y={170} />
      <InputField name="input_hero" digits x={60} y={170} ref={(box) => (panel.heroEditBox = box)} />
      {[0, 1, 2, 3].map((slot) => (
        <node y={80 - slot * 90}>
          <Text text={`角色${slot + 1}`} x={-220} />
          <InputField name={`input_role${slot + 1}`} digits x={60} ref={(box) => (panel.roleEditBoxes[slot] = box)} />
        </node>
      ))}
      <Row y={-275} gap={20}>
        <Text text="是否开启技能编辑模式" />
        <Switch ref={(toggle) => (panel.isSkillEditor = toggle)} />
      </Row>
      <PrimaryButton name="btn_start" text="开始游戏" y={-360} w={300} onClick={() => panel.onClickStart()} />
    </Sprite>
  )
}
