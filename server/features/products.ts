import { UserPropIds } from '../../common/account/UserConst'
import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { PurchaseResult } from '../../common/shop/MallConst'
import { MallDBData } from '../../common/shop/MallDBData'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { addToBag, packItem, showItems } from './bag'
import { getValue, setValues } from './playerValues'
import { receiptTable, settleOnce } from './receipts'

const { cl2gs } = MsgDef
const { BOUGHT, NO_PAYMENT, NOT_ON_SALE } = PurchaseResult
/** They say what was bought and have no picture to show. */
const marks: readonly number[] = [ItemTypeId.FIRST_RECHARGE_1, ItemTypeId.FIRST_RECHARGE_2, ItemTypeId.FIRST_RECHARGE_3]

/** Purchases by product, since its limit was last renewed. */
const purchasesPart = definePart('purchases', () => ({ counts: {} as Record<number, number> }))

/** Goods of paid orders, until his client has told that he sees them: he may be away, and any message can get lost. */
const unseenOrdersPart = definePart('unseenOrders', () => ({ orders: [] as { id: string, items: Item[] }[] }))

function sendUnseenOrders(player: Player): void {
  const orders = player.read(unseenOrdersPart).orders.map(({ id, items }) => ({ id, items: items.map(packItem) }))
  if (orders.length > 0) player.send(cl2gs.sc_unseen_orders, { orders })
}

export function boughtTimes(player: Player, itemIndex: number): number {
  return player.read(purchasesPart).counts[itemIndex] ?? 0
}

/** A new day, season or round of what is sold begins: its products can be bought again. */
export function renewProducts(player: Player, itemIndexes: readonly number[]): void {
  const { counts } = player.change(purchasesPart)
  for (const index of itemIndexes) delete counts[index]
}

/** Sells a product and answers the client. `goods`: what the player is to see of it. */
function buy(player: Player, itemIndex: number, isPaid: boolean): { result: PurchaseResult, goods: Item[] } {
  const product = MallDBData.GetDiamondStoreConfig().get(itemIndex)
  const sale = player.findSale(itemIndex)
  const times = boughtTimes(player, itemIndex)
  const answer = (result: PurchaseResult, goods: Item[] = []) => {
    player.send(cl2gs.sc_diamond_store_buy_item_ret, { itemIndex, buyRecord: boughtTimes(player, itemIndex), result })
    return { result, goods }
  }
  if (!product || !sale || times >= (product.buy_count ?? Infinity) || sale.isOpen?.(player, itemIndex) === false) return answer(NOT_ON_SALE)
  if (!isPaid) return answer(NO_PAYMENT)

  const items = [...product.item, ...(times === 0 && product.first_gift ? [product.first_gift] : [])]
  player.change(purchasesPart).counts[itemIndex] = times + 1
  addToBag(player, items)
  const sold = answer(BOUGHT, items.filter((item) => !marks.includes(item[BagItemIdx.type_id])))
  sale.bought?.(player, itemIndex)
  setValues(player, { [UserPropIds.daily_total_recharge]: getValue(player, UserPropIds.daily_total_recharge) + product.price })
  player.tell('productBought', { itemIndex, price: product.price })
  return sold
}

/**
 * Delivers an order that the side of the SDK reports as paid, never the client. Each order counts once, however often it is
 * told. For one that is answered otherwise than by `BOUGHT` the player has got nothing, and his money belongs to him. He sees
 * the goods when he can: now, after his fight, or after his next login.
 */
export function deliverOrder(player: Player, orderId: string, itemIndex: number): PurchaseResult {
  return settleOnce(player, 'order', orderId, () => {
    const { result, goods } = buy(player, itemIndex, true)
    if (goods.length > 0) {
      player.change(unseenOrdersPart).orders.push({ id: orderId, items: goods })
      if (player.isHallShown) sendUnseenOrders(player)
    }
    return result
  })
}

/** The one road on which products are bought for money, whichever feature sells them. */
export const products: Feature = {
  name: 'products',
  tables: receiptTable,
  requests: {
    [cl2gs.cs_diamond_store_buy_item](player, { itemIndex }) {
      const { goods } = buy(player, itemIndex, player.buysForFree)
      if (goods.length > 0) showItems(player, goods)
    },

    [cl2gs.cs_orders_seen](player, { ids }) {
      const seen = new Set(ids)
      const part = player.change(unseenOrdersPart)
      part.orders = part.orders.filter(({ id }) => !seen.has(id))
    },
  },

  newDay(player) {
    setValues(player, { [UserPropIds.daily_total_recharge]: 0 })
  },

  show: sendUnseenOrders,
}
