import { part } from '../../engine/jsxRuntime'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { DockScreen, DockTab } from '../activity/DockScreen'
import { LevelPassPortData } from './LevelPassPortData'
import { PassPanel } from './PassPanel'
import { PassPortUI } from './PassPortUI'
import { SinglePassUI } from './SinglePassUI'
import { StagePassPortData } from './StagePassPortData'

export function PassPort() {
  const screen = new PassPortUI()
  const tabs = [['等级通行证', 'icon/star'], ['关卡通行证', 'pass/flags']] as const
  const dock = tabs.map(([text, icon], index) => {
    return <DockTab text={text} icon={icon} x={index * 258 - 226} w={248} onClick={() => screen.switchTab(index + 1)} ref={(tab) => screen.tabs.push(tab)} />
  })
  return (
    <DockScreen name="PassPortUI" screen={screen} dock={dock}>
      <PassPanel data={LevelPassPortData.GetInstance()} hero="H001" ref={(view) => screen.views.push(view)} />
      <PassPanel data={StagePassPortData.GetInstance()} hero="H002" ref={(view) => screen.views.push(view)} />
    </DockScreen>
  )
}

export function LevelPassPort() {
  const screen = part(SinglePassUI, { entry: ModuleDefine.LevelPassPortUI })
  return (
    <DockScreen name="LevelPassPortUI" screen={screen}>
      <PassPanel data={LevelPassPortData.GetInstance()} hero="H001" ref={(view) => (screen.view = view)} />
    </DockScreen>
  )
}

export function StagePassPort() {
  const screen = part(SinglePassUI, { entry: ModuleDefine.StagePassPortUI })
  return (
    <DockScreen name="StagePassPortUI" screen={screen}>
      <PassPanel data={StagePassPortData.GetInstance()} hero="H002" ref={(view) => (screen.view = view)} />
    </DockScreen>
  )
}
