/*
 * Frames the tabs of the fruit machine and keeps their red dots and the hall's top view in step
 * with the spin. FruitMachineView announces the start and the end of a spin by a notification with
 * a boolean body, which setPlaying turns into blocked touches, a held top view and dots that stand
 * still. At the end both are refreshed, so news that came in during the spin shows only then.
 */
import { TaskModule } from '../../../common/missions/TaskConst'
import type { Node } from '../../engine/Node'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { HallNotification } from '../../hall/HallNotification'
import type { HallTopView } from '../../hall/HallTopView'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import { BagNotification } from '../../inventory/BagNotification'
import type { TabData } from '../activity/ActivityTabItem'
import { TabbedUI } from '../activity/TabbedUI'
import { onOwnMissions } from '../onOwnMissions'
import { RoundActiveNotification } from '../RoundActiveNotification'
import { checkWeek } from './checkWeek'
import { FruitMachineData, FruitMachineTab } from './FruitMachineData'
import { FruitMachineNotification } from './FruitMachineNotification'

declare module '../../framework/ModuleDefine' {
  interface ScreenData {
    /** The tab that is to be shown. */
    FruitMachineUI: TabData | undefined
  }
}

/** The fruit machine with its four tabs. */
export class FruitMachineUI extends TabbedUI {
  /** Keeps touches away while the wheel turns. */
  blockTouchNode!: Node
  hallTopView!: HallTopView
  private isPlaying = false

  protected override readonly reactions = {
    [HallNotification.SHOW_HALL_SCENE_MODULE]: () => this.closeSelf(),
    [FruitMachineNotification.ON_FRUIT_MACHINE_PLAYING_ANIMATION]: this.setPlaying,
    ...onOwnMissions((module) => module === TaskModule.WeekActivity, {
      // onOwnMissions calls these as plain functions and without the message, so they are arrows:
      // a bare method would lose its this.
      CLOSE_TASK_UI: () => this.onClickClose(),
      UPDATE_ALL_TASK_DATA: () => this.setRedPoint(),
      UPDATE_ONE_TASK_DATA: () => this.setRedPoint(),
    }),
    [RoundActiveNotification.UPDATE_ROUND_ACTIVE_DATA]: this.setRedPoint,
    [BagNotification.ON_BAG_ITEMS_UPDATE]: this.setRedPoint,
    [FruitMachineNotification.ON_FRUIT_MACHINE_BUY_ITEM_RET]: this.setRedPoint,
    [FruitMachineNotification.ON_FRUIT_MACHINE_DATA]: this.setRedPoint,
    [FruitMachineNotification.ON_FRUIT_MACHINE_TIMES_AWARD_RET]: this.setRedPoint,
  }

  override onShow(data?: TabData): void {
    // A screen that is shown again starts unlocked, whatever state an earlier spin left behind.
    this.setPlaying(false)
    super.onShow(data)
  }

  clickTab(tab: number): void {
    // Only the gift tab asks checkWeek, so a tap on another tab never brings the tip that the week
    // is over.
    if (tab !== FruitMachineTab.Gift || checkWeek()) this.switchTab(tab)
  }

  /** What the wheel will bring must not be seen before it stands. */
  private setPlaying(isPlaying: boolean): void {
    // Set before setRedPoint is called below, which returns at once while this is true.
    this.isPlaying = isPlaying
    this.blockTouchNode.active = isPlaying
    this.hallTopView.isHeld = isPlaying
    if (isPlaying) return
    this.hallTopView.init(this.getMediatorName())
    this.setRedPoint()
  }

  private setRedPoint(): void {
    if (this.isPlaying) return
    // The place in tabs is also the index the data is asked for, so both must keep the same order.
    this.tabs.forEach((tab, place) => { tab.redPoint.active = FruitMachineData.GetInstance().getRedPointByIdx(place) })
  }

  override onClose(): void {
    tellPopupClosed(ModuleDefine.FruitMachineUI)
  }
}
