import { UserPropIds } from '../../common/account/UserConst'
import { MsgDef } from '../../protocol/messages'
import { packValues } from '../../protocol/values'
import type { Feature } from '../Feature'
import { findGameServer } from '../gameServers'
import { definePart } from '../Part'
import type { Player } from '../Player'

const { cl2gs } = MsgDef

/** Seconds after which the time online is added up, so that no more is forgotten when the server is killed. */
const INTERVAL = 300

const valuesPart = definePart('values', (): Record<number, number> => ({}))

export function getValue(player: Player, id: UserPropIds): number {
  return player.read(valuesPart)[id] ?? 0
}

/** Changes some of the player's values and tells him. */
export function setValues(player: Player, values: Readonly<Partial<Record<UserPropIds, number>>>): void {
  Object.assign(player.change(valuesPart), values)
  player.send(cl2gs.sc_update_role_values, { allValue: false, role: { values: packValues(values) } })
}

/** How long the player has been online today. */
export function onlineSeconds(player: Player): number {
  return getValue(player, UserPropIds.total_online_time) + player.now - getValue(player, UserPropIds.online_time)
}

/** His client, which counts from the login on, need not hear of it. */
function addUpOnlineTime(player: Player): void {
  const total = onlineSeconds(player)
  Object.assign(player.change(valuesPart), { [UserPropIds.total_online_time]: total, [UserPropIds.online_time]: player.now })
}

/** The player's own values. The client opens the hall when it gets the whole set. */
export const playerValues: Feature = {
  name: 'playerValues',
  create(player) {
    Object.assign(player.change(valuesPart), {
      [UserPropIds.account_id]: player.row.account,
      [UserPropIds.id]: player.id,
      [UserPropIds.create_time]: player.now,
      [UserPropIds.online_time]: player.now,
      [UserPropIds.level]: 1,
      [UserPropIds.energy_recover_time]: 0,
      [UserPropIds.stage_id]: 0,
      [UserPropIds.stage_type]: 0,
      [UserPropIds.revive_times]: 0,
      [UserPropIds.rename_count]: 0,
      [UserPropIds.online_award_index]: 0,
      [UserPropIds.total_online_time]: 0,
      [UserPropIds.daily_total_recharge]: 0,
    })
  },

  hears: {
    clockSetBack(player, { seconds }) {
      const [start, total] = [UserPropIds.online_time, UserPropIds.total_online_time].map((id) => getValue(player, id))
      setValues(player, { [UserPropIds.online_time]: start - seconds, [UserPropIds.total_online_time]: total })
    },
  },

  /** Whoever is online counts from midnight on. */
  newDay(player) {
    if (getValue(player, UserPropIds.create_time) > player.now) setValues(player, { [UserPropIds.create_time]: player.now })
    setValues(player, {
      [UserPropIds.online_time]: Math.max(player.midnight, getValue(player, UserPropIds.online_time)),
      [UserPropIds.total_online_time]: 0,
    })
  },

  enter(player) {
    player.change(valuesPart)[UserPropIds.online_time] = player.now
    const { server } = player.row
    player.send(cl2gs.sc_update_role_values, {
      allValue: true,
      role: {
        name: player.name,
        serverID: server,
        serverName: findGameServer(server)?.serverName,
        values: packValues(player.read(valuesPart)),
      },
    })
  },

  settle(player) {
    // Between his visits nothing is counted.
    if (!player.isHallShown) return
    const next = () => getValue(player, UserPropIds.online_time) + INTERVAL
    if (player.now >= next()) addUpOnlineTime(player)
    player.wakeAt(next())
  },

  leave(player) {
    addUpOnlineTime(player)
    setValues(player, { [UserPropIds.offline_time]: player.now })
  },
}
