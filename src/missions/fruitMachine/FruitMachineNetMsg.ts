import { Singleton } from '../../../common/Singleton'
import { MsgDef, type Message } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { GameNetWork } from '../../net/GameNetWork'
import { OpenRequest } from '../../net/OpenRequest'
import { FruitMachineData } from './FruitMachineData'
import { FruitMachineNotification } from './FruitMachineNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about the fruit machine. Prizes, goods and costs reach the bag by its own messages. */
export class FruitMachineNetMsg extends Singleton {
  private readonly openPurchase = new OpenRequest()

  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_fruit_machine_sync_data, this, this.onFruitMachineData)
    network.addSocketCallback(cl2gs.sc_fruit_machine_start_ret, this, this.onFruitMachineStartRet)
    network.addSocketCallback(cl2gs.sc_fruit_machine_accumulate_award_ret, this, this.onFruitMachineTimesAwardRet)
    network.addSocketCallback(cl2gs.sc_fruit_machine_buy_item_ret, this, this.onFruitMachineBuyItemRet)
  }

  /** False when it could not go out. */
  sendFruitMachineStart(): boolean {
    return GameNetWork.GetInstance().sendRequest(cl2gs.cs_fruit_machine_start, {})
  }

  sendFruitMachineTakeAward(times: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_fruit_machine_accumulate_award, { times })
  }

  sendFruitMachineBuyItem(index: number): void {
    this.openPurchase.send(cl2gs.cs_fruit_machine_buy_item, { index })
  }

  onFruitMachineData(message: Message<typeof cl2gs.sc_fruit_machine_sync_data>): void {
    console.log('fruit machine: ', message)
    FruitMachineData.GetInstance().onFruitMachineData(message)
    AppFacade.ins.sendNotification(FruitMachineNotification.ON_FRUIT_MACHINE_DATA, message)
  }

  onFruitMachineStartRet(message: Message<typeof cl2gs.sc_fruit_machine_start_ret>): void {
    console.log('fruit machine spin: ', message)
    FruitMachineData.GetInstance().onFruitMachineStartRet(message)
    AppFacade.ins.sendNotification(FruitMachineNotification.ON_FRUIT_MACHINE_START_RET, message)
  }

  onFruitMachineTimesAwardRet(message: Message<typeof cl2gs.sc_fruit_machine_accumulate_award_ret>): void {
    console.log('fruit machine milestone: ', message)
    FruitMachineData.GetInstance().onFruitMachineTimesAwardRet(message)
    AppFacade.ins.sendNotification(FruitMachineNotification.ON_FRUIT_MACHINE_TIMES_AWARD_RET, message)
  }

  onFruitMachineBuyItemRet(message: Message<typeof cl2gs.sc_fruit_machine_buy_item_ret>): void {
    console.log('fruit machine good: ', message)
    this.openPurchase.end()
    FruitMachineData.GetInstance().onFruitMachineBuyItemRet(message)
    AppFacade.ins.sendNotification(FruitMachineNotification.ON_FRUIT_MACHINE_BUY_ITEM_RET, message)
  }
}
