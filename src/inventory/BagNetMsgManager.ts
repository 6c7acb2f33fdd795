/*
 * Applies the server's bag messages to BagData, tells Card about the changes and opens the reward
 * popup for what was granted. New cards reach that popup in two ways: with a board message, or, if
 * they are still awaited, by comparing a full card list with the cards already seen. BagData's
 * note of seen cards is shared by both ways and keeps a card from being shown twice.
 */
import { BagType } from '../../common/inventory/BagConst'
import { MsgDef } from '../../protocol/messages'
import { unpackValues } from '../../protocol/values'
import { AppFacade } from '../framework/AppFacade'
import { GameUtils } from '../framework/GameUtils'
import { ModuleDefine } from '../framework/ModuleDefine'
import { PopOutManager } from '../framework/PopOutManager'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { NetMsg } from '../net/NetMsg'
import { BagData } from './BagData'
import { BagNotification } from './BagNotification'
import { Card } from './Card'
import { CardRequest } from './CardRequest'
import { isKnown } from './isKnown'

const { cl2gs } = MsgDef

/** Keeps the bag as the server tells it, and celebrates what it has granted. */
export class BagNetMsgManager extends NetMsg {
  private readonly openFusion = new CardRequest()

  readonly onSendBagItems = this.answer(cl2gs.sc_send_bag_items, (message) => {
    BagData.GetInstance().setBagItems(message.bagType, message.items)
    Card.OnReceivedBagAllItems()
    AppFacade.ins.sendNotification(BagNotification.ON_BAG_ITEMS_UPDATE, message)
    if (message.bagType === BagType.TYPE_CARD) {
      AppFacade.ins.sendNotification(BagNotification.ON_ALL_CARDS_UPDATE)
      this.showAwaitedCards()
    }
    PopOutManager.GetInstance().report(cl2gs.sc_send_bag_items)
  }, null, 'onSendBagItems: ')

  /** The player has paid for them, and the answer got lost with the connection. */
  private showAwaitedCards(): void {
    // If the player had cards 1 and 2 when he asked and the list now holds 1, 2 and 3, only 3
    // comes back. Taking them also ends the waiting, so the next full list opens no popup; with
    // nothing awaited the result is empty.
    const cards = BagData.GetInstance().takeAwaitedCards()
    if (cards.length > 0) UIManager.open(ModuleDefine.RewardUI, UIContainerType.topPopUIType, cards)
  }

  readonly onClearBagItems = this.answer(cl2gs.sc_clear_bag_item, (message) => {
    const bag = BagData.GetInstance()
    // Has to run before the clearing, because afterwards getItem no longer finds the record. Card
    // gets undefined for an id that the bag does not hold.
    Card.OnBeforeClearBagItem(bag.getItem(message.itemID))
    bag.clearBagItem(message.bagType, message.itemID)
  }, BagNotification.ON_BAG_ITEMS_UPDATE, 'onClearBagItems: ')

  readonly onUpdateBagItem = this.answer(cl2gs.sc_update_bag_item, (message) => {
    const bag = BagData.GetInstance()
    if (!message.item) return
    const itemId = bag.updateBagItem(message.bagType, message.item)
    Card.OnBagItemUpdate(bag.getItem(itemId))
    // BagData sets aside a card that this page does not know, and getItem does not find it. The
    // tip tells the player to reopen the game to see it.
    if (bag.checkIsUnseen(itemId)) GameUtils.PopCenterTips('新伙伴到家啦，重新打开游戏就能见到它')
  }, BagNotification.ON_BAG_ITEMS_UPDATE, 'onUpdateBagItem: ')

  readonly onUpdateBagItemValues = this.answer(cl2gs.sc_update_bag_item_values, (message) => {
    const bag = BagData.GetInstance()
    // For an item already held, the new values are merged into the same record: values that were
    // not sent stay, and whoever holds the record sees the change.
    bag.updateBagItemValues(message.bagType, message.itemID, message.values)
    Card.OnBagItemUpdate(bag.getItem(message.itemID))
  }, BagNotification.ON_BAG_ITEMS_UPDATE, 'onUpdateBagItemValues: ')

  /** What was granted, nothing for a fusion that was refused; the bag has changed before. */
  readonly onBoardItems = this.answer(cl2gs.sc_send_board_items, (message) => {
    // The popup is about to show the grant, so all cards now in the bag count as seen. Without
    // this, a full list that comes while a request still waits would show them a second time.
    BagData.GetInstance().noteSeenCards()
    const items = message.items.map(({ values }) => unpackValues(values)).filter(isKnown)
    if (items.length > 0) UIManager.open(ModuleDefine.RewardUI, UIContainerType.topPopUIType, items)
  }, null, 'on boardi: ')

  /** Fuses chips of one stack into so many cards. */
  sendChipFusion(chipID: number, count: number): void {
    this.openFusion.send(cl2gs.cs_chip_fusion, { chipID, count })
  }
}
