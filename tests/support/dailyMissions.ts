/*
 * Moves one player's mission progress on the server itself, partly by real bag changes and partly
 * by told events with no box or fight behind them.
 */
import type { Item } from '../../common/inventory/Bag'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { addToBag, payItems } from '../../server/features/bag'
import type { Player } from '../../server/Player'

const { COIN, ENERGY } = ItemTypeId

/** Does what the day's missions ask for, enough of them to fill its box. */
export function doDailyMissions(player: Player): void {
  // Half of these coins cover the payment below; the 30 energy must already be his.
  addToBag(player, [item(COIN, 10_000)])
  payItems(player, [item(COIN, 5000), item(ENERGY, 30)])
  player.tell('boxesOpened', { boxLevel: 1, count: 1 })
  player.tell('fightEnded', { stageType: 1, stageID: 1, isWin: false, kills: 2000, formation: [], damage: new Map() })
  for (let i = 0; i < 10; i++) player.tell('cardLevelUp', { card: {} as Item })
}
