/*
 * Sends the fruit machine's requests and takes in the server's messages. Each message handler
 * pairs a method of FruitMachineData, which stores the message, with the notification that stands
 * for it. Callers of the send methods therefore learn the outcome from a notification, not from a
 * return value.
 */
import { MsgDef } from '../../../protocol/messages'
import { CardRequest } from '../../inventory/CardRequest'
import { GameNetWork } from '../../net/GameNetWork'
import { NetMsg } from '../../net/NetMsg'
import { OpenRequest } from '../../net/OpenRequest'
import { FruitMachineData } from './FruitMachineData'
import { FruitMachineNotification } from './FruitMachineNotification'

const { cl2gs } = MsgDef
const News = FruitMachineNotification

/** Speaks with the game server about the fruit machine. Prizes, goods and costs reach the bag by its own messages. */
export class FruitMachineNetMsg extends NetMsg {
  private readonly data = FruitMachineData.GetInstance()
  /**
   * Purchases and spins each have a request object of their own, so what is open for one is not
   * mixed up with the other.
   */
  private readonly openPurchase = new CardRequest()
  private readonly openSpin = new OpenRequest()

  /** Answers whether a spin is on its way now. */
  sendFruitMachineStart(): boolean {
    return this.openSpin.send(cl2gs.cs_fruit_machine_start, {})
  }

  /**
   * The milestone is named by its number of spins, so times is a key here and not an amount.
   */
  sendFruitMachineTakeAward(times: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_fruit_machine_accumulate_award, { times })
  }

  sendFruitMachineBuyItem(index: number): void {
    this.openPurchase.send(cl2gs.cs_fruit_machine_buy_item, { index })
  }

  /**
   * These handlers are fields, so answer() runs for each of them while the object is built.
   */
  readonly onFruitMachineData = this.answer(cl2gs.sc_fruit_machine_sync_data, (message) => this.data.onFruitMachineData(message), News.ON_FRUIT_MACHINE_DATA)
  readonly onFruitMachineStartRet = this.answer(cl2gs.sc_fruit_machine_start_ret, (message) => this.data.onFruitMachineStartRet(message), News.ON_FRUIT_MACHINE_START_RET)
  readonly onFruitMachineTimesAwardRet = this.answer(cl2gs.sc_fruit_machine_accumulate_award_ret, (message) => this.data.onFruitMachineTimesAwardRet(message), News.ON_FRUIT_MACHINE_TIMES_AWARD_RET)
  readonly onFruitMachineBuyItemRet = this.answer(cl2gs.sc_fruit_machine_buy_item_ret, (message) => this.data.onFruitMachineBuyItemRet(message), News.ON_FRUIT_MACHINE_BUY_ITEM_RET)
}
