/*
 * Puts pass panels into dock screens: one screen with a tab for each pass, and two that show a
 * single pass. All take their data from the same singletons, so a pass has one state wherever it
 * is shown.
 */
import { DockScreen, DockTab } from '../activity/DockScreen'
import { LevelPassPortData } from './LevelPassPortData'
import type { PassData } from './PassData'
import { PassPanel } from './PassPanel'
import { PassPortUI } from './PassPortUI'
import { SinglePassUI } from './SinglePassUI'
import { StagePassPortData } from './StagePassPortData'

export function PassPort() {
  const screen = new PassPortUI()
  // In the order of screen.passes, as are the tabs and views pushed below.
  const icons = ['icon/star', 'pass/flags']
  const dock = screen.passes.map(({ base }, index) => {
    // switchTab counts from 1, the index from 0. The tabs stand at -226 and 32, which leaves 10
    // between widths of 248.
    return <DockTab text={base.title} icon={icons[index]} x={index * 258 - 226} w={248} onClick={() => screen.switchTab(index + 1)} ref={(tab) => screen.tabs.push(tab)} />
  })
  return (
    <DockScreen name="PassPortUI" screen={screen} dock={dock}>
      {screen.passes.map((data) => <PassPanel data={data} ref={(view) => screen.views.push(view)} />)}
    </DockScreen>
  )
}

function SinglePass({ name, data }: { name: string; data: PassData }) {
  const screen = new SinglePassUI()
  return (
    <DockScreen name={name} screen={screen}>
      <PassPanel data={data} ref={(view) => (screen.view = view)} />
    </DockScreen>
  )
}

export const LevelPassPort = () => <SinglePass name="LevelPassPortUI" data={LevelPassPortData.GetInstance()} />
export const StagePassPort = () => <SinglePass name="StagePassPortUI" data={StagePassPortData.GetInstance()} />
