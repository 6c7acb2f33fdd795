import type { cl2gs_mall } from '../../protocol/generated/schema'
import { MsgDef } from '../../protocol/messages'
import { packValues } from '../../protocol/values'
import { MallSubType } from '../../src/shop/MallConst'
import { ItemMallConfig, type ItemMallRow } from '../../src/tables/inventory/ItemMallConfig'
import { DiamondMallConfig } from '../../src/tables/shop/DiamondMallConfig'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { addToBag, payItems, showItems } from './bag'

const { cl2gs } = MsgDef

/** Today's purchases by the good's index on the item page. */
const mallPart = definePart('mall', () => ({ boughtItems: {} as Record<number, number> }))

function packGood(player: Player, { index, item, cost, buy_count = 0, hide_in_mall = 0 }: ItemMallRow): cl2gs_mall.mall_item_cfg {
  return {
    index,
    item: item.map(packValues),
    cost: cost.map(packValues),
    price: 0,
    // 0 stands for no limit.
    buyCount: buy_count,
    buyRecord: player.read(mallPart).boughtItems[index] ?? 0,
    hideInMall: hide_in_mall,
  }
}

function sendPages(player: Player): void {
  const commodities = ItemMallConfig.config.map((row) => packGood(player, row))
  player.send(cl2gs.sc_all_role_mall_data, { mallBase: [{ mallType: MallSubType.ITEM, name: '道具', order: 2, commodities }] })
}

/** The good, if the player may buy one more of it and has paid for it. */
function payGood(player: Player, mallType: number, index: number): ItemMallRow | undefined {
  const row = ItemMallConfig.config.find((row) => row.index === index)
  if (mallType !== MallSubType.ITEM || !row) return undefined
  const { buyCount, buyRecord } = packGood(player, row)
  const isLeft = buyCount === 0 || buyRecord < buyCount
  return isLeft && payItems(player, row.cost) ? row : undefined
}

/** The shop's item page: energy, tickets and materials for diamonds. */
export const mall: Feature = {
  name: 'mall',
  sells: Object.fromEntries(DiamondMallConfig.config.map((row) => [row.recharge_item_index, {}])),
  requests: {
    [cl2gs.cs_request_mall_data]: sendPages,

    [cl2gs.cs_mall_role_buy_item](player, { mallType, index }) {
      const row = payGood(player, mallType, index)
      // Who is refused sees something that is no longer so.
      if (!row) return sendPages(player)
      const { buyCount, buyRecord } = packGood(player, row)
      addToBag(player, row.item)
      player.change(mallPart).boughtItems[index] = buyRecord + 1
      player.send(cl2gs.sc_mall_role_buy_item_ret, { mallType, index, buyCount, buyRecord: buyRecord + 1 })
      showItems(player, row.item)
    },
  },

  newDay(player) {
    player.change(mallPart).boughtItems = {}
    sendPages(player)
  },

  show: sendPages,
}
