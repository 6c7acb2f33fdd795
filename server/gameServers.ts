import type { common } from '../protocol/generated/schema'

/** The worlds a player can choose from; the last one is the newest and offered first. */
export const gameServers: readonly common.gs_info[] = [
  { serverID: 1, serverName: '晨光谷', state: 1, recommend: 1 },
  { serverID: 2, serverName: '星落原', state: 1, recommend: 2 },
]

export function findGameServer(id: number): common.gs_info | undefined {
  return gameServers.find(({ serverID }) => serverID === id)
}
