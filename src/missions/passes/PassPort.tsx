import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { RedDot, SoundButton, Text } from '../../ui'
import { ActivityTabItem } from '../activity/ActivityTabItem'
import { LevelPassPortData } from './LevelPassPortData'
import { PassPanel, PassScreen } from './PassPanel'
import { PassPortUI } from './PassPortUI'
import { SinglePassUI } from './SinglePassUI'
import { StagePassPortData } from './StagePassPortData'

export function PassPort() {
  const screen = new PassPortUI()
  const tabs = [['等级通行证', 'icon/star'], ['关卡通行证', 'pass/flags']] as const
  const dock = tabs.map(([text, icon], index) => {
    return <Tab text={text} icon={icon} x={index * 258 - 226} onClick={() => screen.switchTab(index + 1)} ref={(tab) => screen.tabs.push(tab)} />
  })
  return (
    <PassScreen name="PassPortUI" screen={screen} dock={dock}>
      <PassPanel data={LevelPassPortData.GetInstance()} hero="H001" ref={(view) => screen.views.push(view)} />
      <PassPanel data={StagePassPortData.GetInstance()} hero="H002" ref={(view) => screen.views.push(view)} />
    </PassScreen>
  )
}

export function LevelPassPort() {
  const screen = part(SinglePassUI, { entry: ModuleDefine.LevelPassPortUI })
  return (
    <PassScreen name="LevelPassPortUI" screen={screen}>
      <PassPanel data={LevelPassPortData.GetInstance()} hero="H001" ref={(view) => (screen.view = view)} />
    </PassScreen>
  )
}

export function StagePassPort() {
  const screen = part(SinglePassUI, { entry: ModuleDefine.StagePassPortUI })
  return (
    <PassScreen name="StagePassPortUI" screen={screen}>
      <PassPanel data={StagePassPortData.GetInstance()} hero="H002" ref={(view) => (screen.view = view)} />
    </PassScreen>
  )
}

interface TabProps {
  text: string
  icon: string
  x: number
  onClick: () => void
  ref: (tab: ActivityTabItem) => void
}

function Tab({ text, icon, x, onClick, ref }: TabProps) {
  const tab = new ActivityTabItem()
  ref(tab)
  const size = { w: 248, h: 124 }
  return (
    <SoundButton name="tab" x={x} y={66} {...size} pressScale={1} onClick={onClick} parts={[tab]}>
      <Sprite frame="mission/tab" {...size} ref={(face) => (tab.face = face)} />
      <node y={-16}>
        <Sprite frame={icon} w={60} h={60} ref={(sprite) => (tab.icon = sprite.node)} />
      </node>
      <Text text={text} y={-34} shrink w={220} h={36} ref={(label) => (tab.label = label)} />
      <RedDot x={112} y={50} ref={(dot) => (tab.redPoint = dot)} />
    </SoundButton>
  )
}
