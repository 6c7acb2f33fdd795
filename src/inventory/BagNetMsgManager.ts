import { BagType } from '../../common/inventory/BagConst'
import { Singleton } from '../../common/Singleton'
import { MsgDef, type Message } from '../../protocol/messages'
import { unpackValues } from '../../protocol/values'
import { AppFacade } from '../framework/AppFacade'
import { ModuleDefine } from '../framework/ModuleDefine'
import { PopOutManager } from '../framework/PopOutManager'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { GameNetWork } from '../net/GameNetWork'
import { OpenRequest } from '../net/OpenRequest'
import { BagData } from './BagData'
import { BagNotification } from './BagNotification'
import { Card } from './Card'

const { cl2gs } = MsgDef

/** Keeps the bag as the server tells it, and celebrates what it has granted. */
export class BagNetMsgManager extends Singleton {
  private readonly openFusion = new OpenRequest(() => BagData.GetInstance().awaitCards())

  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_send_bag_items, this, this.onSendBagItems)
    network.addSocketCallback(cl2gs.sc_clear_bag_item, this, this.onClearBagItems)
    network.addSocketCallback(cl2gs.sc_update_bag_item, this, this.onUpdateBagItem)
    network.addSocketCallback(cl2gs.sc_update_bag_item_values, this, this.onUpdateBagItemValues)
    network.addSocketCallback(cl2gs.sc_send_board_items, this, this.onBoardItems)
  }

  onSendBagItems(message: Message<typeof cl2gs.sc_send_bag_items>): void {
    console.log('onSendBagItems: ', message)
    BagData.GetInstance().setBagItems(message.bagType, message.items)
    Card.OnReceivedBagAllItems()
    AppFacade.ins.sendNotification(BagNotification.ON_BAG_ITEMS_UPDATE, message)
    if (message.bagType === BagType.TYPE_CARD) {
      AppFacade.ins.sendNotification(BagNotification.ON_ALL_CARDS_UPDATE)
      this.showAwaitedCards()
    }
    PopOutManager.GetInstance().report(cl2gs.sc_send_bag_items)
  }

  /** The player has paid for them, and the answer got lost with the connection. */
  private showAwaitedCards(): void {
    const cards = BagData.GetInstance().takeAwaitedCards()
    if (cards.length > 0) UIManager.open(ModuleDefine.RewardUI, UIContainerType.topPopUIType, cards)
  }

  onClearBagItems(message: Message<typeof cl2gs.sc_clear_bag_item>): void {
    console.log('onClearBagItems: ', message)
    const bag = BagData.GetInstance()
    Card.OnBeforeClearBagItem(bag.getItem(message.itemID))
    bag.clearBagItem(message.bagType, message.itemID)
    AppFacade.ins.sendNotification(BagNotification.ON_BAG_ITEMS_UPDATE, message)
  }

  onUpdateBagItem(message: Message<typeof cl2gs.sc_update_bag_item>): void {
    console.log('onUpdateBagItem: ', message)
    const bag = BagData.GetInstance()
    if (message.item) Card.OnBagItemUpdate(bag.getItem(bag.updateBagItem(message.bagType, message.item)))
    AppFacade.ins.sendNotification(BagNotification.ON_BAG_ITEMS_UPDATE, message)
  }

  onUpdateBagItemValues(message: Message<typeof cl2gs.sc_update_bag_item_values>): void {
    console.log('onUpdateBagItemValues: ', message)
    const bag = BagData.GetInstance()
    bag.updateBagItemValues(message.bagType, message.itemID, message.values)
    Card.OnBagItemUpdate(bag.getItem(message.itemID))
    AppFacade.ins.sendNotification(BagNotification.ON_BAG_ITEMS_UPDATE, message)
  }

  /** What was granted; the bag has changed before. */
  onBoardItems(message: Message<typeof cl2gs.sc_send_board_items>): void {
    console.log('on boardi: ', message)
    this.openFusion.end()
    BagData.GetInstance().takeAwaitedCards()
    UIManager.open(ModuleDefine.RewardUI, UIContainerType.topPopUIType, message.items.map(({ values }) => unpackValues(values)))
  }

  /** Fuses chips of one stack into so many cards. */
  sendChipFusion(chipID: number, count: number): void {
    this.openFusion.send(cl2gs.cs_chip_fusion, { chipID, count })
  }
}
