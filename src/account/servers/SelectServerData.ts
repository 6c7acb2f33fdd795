/*
 * Keeps what the login server tells about game servers, by id, and answers the lists and rows that
 * show them. Both message handlers fill the same map, while the tabs' ids come from the
 * configuration. Ids that are not in the map have no name and count as under maintenance.
 */
import { Singleton } from '../../../common/Singleton'
import type { common } from '../../../protocol/generated/schema'
import { serverState } from './SelectServerConst'
import { SelectServerDBData } from './SelectServerDBData'

const NEW_SERVER = 2

interface ServerList {
  readonly gsInfos: readonly common.gs_info[]
}

/** The game servers that the login server has named in this run. */
export class SelectServerData extends Singleton {
  private readonly servers = new Map<number, common.gs_info>()

  onGSListRet({ gsInfos }: ServerList): void {
    // Entries are merged: a known id is overwritten, and a server absent from a later message
    // stays.
    for (const server of gsInfos) this.servers.set(server.serverID, server)
  }

  onUpdateGDListRet(list: ServerList): void {
    this.onGSListRet(list)
  }

  getGSData(id: number): common.gs_info | undefined {
    return this.servers.get(id)
  }

  /** The servers of a tab that the login server knows. */
  getGSList(tabIndex: number): { serverId: number }[] {
    // An index without a tab gives an empty list. The configured order is kept: ids [3, 1, 2] with
    // only 1 and 3 known give 3, then 1.
    const ids = SelectServerDBData.GetSelectServerConfig()[tabIndex]?.server_id_list ?? []
    return ids.filter((id) => this.servers.has(id)).map((serverId) => ({ serverId }))
  }

  getServerName(id: number): string {
    return this.servers.get(id)?.serverName ?? ''
  }

  getServerState(id: number): serverState {
    const server = this.servers.get(id)
    // Unknown comes first, so any other result means that getGSData finds the server. State 0 with
    // recommend 2 is still Maintenance; state 1 with recommend 2 is New.
    if (!server || server.state <= 0) return serverState.Maintenance
    return server.recommend === NEW_SERVER ? serverState.New : serverState.Normal
  }
}
