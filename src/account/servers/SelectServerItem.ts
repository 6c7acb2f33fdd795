/*
 * Draws one server as a row and turns a tap on it into the player's choice. The row keeps only the
 * id; name and state are looked up in SelectServerData, the choice in LoginManager. A tap does not
 * redraw the row, so the highlight moves only when initView runs again.
 */
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { LoginManager } from '../login/LoginManager'
import { CLOSED_SERVER_TIP, SelectServerNotification, serverState, stateFrames } from './SelectServerConst'
import { SelectServerData } from './SelectServerData'

export interface ServerRow {
  serverId: number
}

/** One server of the list. */
export class SelectServerItem extends ListViewItem<ServerRow> {
  nameTxt!: Label
  newNode!: Node
  iconState!: Sprite
  bgSprite!: Sprite
  stateSpriteFrame: readonly string[] = stateFrames
  /** Of a server that is not chosen, and of the chosen one. */
  bgSpriteFrame: readonly [string, string] = ['ui/card', 'ui/card_selected']

  override initView({ serverId }: ServerRow): void {
    const servers = SelectServerData.GetInstance()
    const state = servers.getServerState(serverId)
    this.nameTxt.text = servers.getServerName(serverId)
    this.newNode.active = state === serverState.New
    // The state is itself the index, so stateSpriteFrame must keep the order of serverState.
    this.iconState.frame = this.stateSpriteFrame[state]
    this.bgSprite.frame = this.bgSpriteFrame[isChosen(serverId) ? 1 : 0]
  }

  onClickItem(): void {
    const { serverId } = this._data
    const servers = SelectServerData.GetInstance()
    // Checked before the state: a tap on the chosen server does nothing, even when it is under
    // maintenance.
    if (isChosen(serverId)) return
    if (servers.getServerState(serverId) === serverState.Maintenance) {
      GameUtils.PopCenterTips(CLOSED_SERVER_TIP)
      return
    }
    // The server surely exists here, since an unknown one counts as Maintenance and has returned
    // above. The choice is handed over before the notification, so listeners hear of it
    // afterwards.
    LoginManager.GetInstance().chooseServer(servers.getGSData(serverId)!)
    AppFacade.ins.sendNotification(SelectServerNotification.CLICK_SELECT_SERVER, serverId)
  }
}

function isChosen(serverId: number): boolean {
  return LoginManager.GetInstance().curSelectGSInfo?.serverID === serverId
}
