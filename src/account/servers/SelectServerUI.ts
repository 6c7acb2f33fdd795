/*
 * Shows the tabs of servers and, below the chosen one, its rows. Opening selects the last tab; a
 * click on a tab goes through selectTab, which marks it and then has showServers read the rows of
 * curTab. Notifications about the lists and about a clicked server run showServers alone, so the
 * tabs stay as they are.
 */
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { UIBase } from '../../framework/UIBase'
import { LoginNotification } from '../login/LoginConst'
import { SelectServerNotification } from './SelectServerConst'
import { SelectServerData } from './SelectServerData'
import { SelectServerDBData } from './SelectServerDBData'
import type { ServerRow } from './SelectServerItem'
import type { ServerTab } from './SelectServerTabItem'

const { ON_ALL_GS_LIST, ON_UPDATE_GS_LIST } = LoginNotification
const { CLICK_SELECT_SERVER, CLICK_SELECT_SERVER_TAB } = SelectServerNotification

/** The list of game servers, by tabs. */
export class SelectServerUI extends UIBase {
  scrollListTabView!: ScrollListView<ServerTab>
  scrollListView!: ScrollListView<ServerRow>
  private curTab = -1

  protected override readonly reactions = {
    [ON_ALL_GS_LIST]: this.showServers,
    [ON_UPDATE_GS_LIST]: this.showServers,
    [CLICK_SELECT_SERVER]: this.showServers,
    [CLICK_SELECT_SERVER_TAB]: this.selectTab,
  }

  override onShow(): void {
    // Without this, a second opening on the same last tab would stop at the check in selectTab and
    // leave old rows. With three tabs, selectTab gets 2; with none it gets -1 and returns at once.
    this.curTab = -1
    this.selectTab(SelectServerDBData.GetSelectServerConfig().length - 1)
  }

  private selectTab(index: number): void {
    if (index === this.curTab) return
    this.curTab = index
    const tabs = SelectServerDBData.GetSelectServerConfig()
    // The mark is part of the data, so a new choice needs the whole list set again.
    this.scrollListTabView.setDataList(tabs.map(({ name }, tab) => ({ name, isSelect: tab === index })))
    this.scrollListTabView.scrollToIndex(0)
    this.showServers()
  }

  private showServers(): void {
    this.scrollListView.setDataList(SelectServerData.GetInstance().getGSList(this.curTab))
    this.scrollListView.scrollToIndex(0)
  }
}
