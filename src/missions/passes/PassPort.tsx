import { part } from '../../engine/jsxRuntime'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { LevelPassPortData } from './LevelPassPortData'
import { PassPanel } from './PassPanel'
import { PassPortUI } from './PassPortUI'
import { DockTab, PassScreen } from './PassScreen'
import { SinglePassUI } from './SinglePassUI'
import { StagePassPortData } from './StagePassPortData'

export function PassPort() {
  const screen = new PassPortUI()
  const tabs = [['等级通行证', 'icon/star'], ['关卡通行证', 'pass/flags']] as const
  const dock = tabs.map(([text, icon], index) => {
    return <DockTab text={text} icon={icon} x={index * 258 - 226} w={248} onClick={() => screen.switchTab(index + 1)} ref={(tab) => screen.tabs.push(tab)} />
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
