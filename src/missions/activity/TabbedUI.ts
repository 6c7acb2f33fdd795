import { UIBase } from '../../framework/UIBase'
import type { ViewBase } from '../../framework/ViewBase'
import type { ActivityTabItem, TabData } from './ActivityTabItem'

/** A screen with a view for each tab on its lower bar. */
export abstract class TabbedUI extends UIBase<TabData> {
  /** In the order of the tabs, as the views. */
  readonly tabs: ActivityTabItem[] = []
  readonly views: ViewBase[] = []
  private curTab = 0

  override onShow(data?: TabData): void {
    this.curTab = 0
    this.switchTab(data?.index || 1)
  }

  /** Counted from 1. */
  switchTab(index: number): void {
    if (index === this.curTab) return
    this.curTab = index
    this.tabs.forEach((tab, place) => tab.select(place + 1 === index))
    this.views.forEach((view, place) => { view.node.active = place + 1 === index })
    // Of two views by the same name only the first would hear what happens.
    this.views[index - 1]?.init(`${this.getMediatorName()}_${index}`)
  }
}
