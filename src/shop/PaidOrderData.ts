import { MsgDef } from '../../protocol/messages'
import type { cl2gs_diamond_store } from '../../protocol/generated/schema'
import { unpackValues } from '../../protocol/values'
import { ModuleDefine } from '../framework/ModuleDefine'
import { PlayerData } from '../framework/PlayerData'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { isKnown } from '../inventory/isKnown'
import { GameNetWork } from '../net/GameNetWork'

/** Orders whose goods have come by themselves, perhaps while nobody played. The server names them until it hears that they were seen. */
export class PaidOrderData extends PlayerData {
  private unseen: readonly cl2gs_diamond_store.paid_order[] = []
  /** By their ids: the server may not have heard of it. */
  private readonly seen = new Set<string>()

  reset(): void {
    this.unseen = []
    this.seen.clear()
  }

  onUnseenOrders({ orders }: cl2gs_diamond_store.sc_unseen_orders): void {
    this.unseen = orders
  }

  /** Celebrates all that is new, together; false if nothing is. */
  celebrate(): boolean {
    const { unseen, seen } = this
    if (unseen.length === 0) return false
    this.unseen = []
    const goods = unseen.filter(({ id }) => !seen.has(id)).flatMap(({ items }) => items.map(({ values }) => unpackValues(values))).filter(isKnown)
    for (const { id } of unseen) seen.add(id)
    GameNetWork.GetInstance().sendMessage(MsgDef.cl2gs.cs_orders_seen, { ids: unseen.map(({ id }) => id) })
    if (goods.length > 0) UIManager.openUnasked(ModuleDefine.RewardUI, UIContainerType.topPopUIType, goods)
    return goods.length > 0
  }
}
