/*
 * Runs a spin from the tap to the prize. onClickOk checks, sends the request and starts the
 * playing state; the server's answer reaches onSpin, which sets the wheel going towards the drawn
 * slot, and the wheel's onStop leads to finish, which opens the reward window. New machine data or
 * a server that stays silent for too long end the spin through finish as well. FruitMachineUI
 * follows the playing state by the notification that setPlaying sends.
 */
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { item } from '../../../common/items'
import { FruitMachineDBData } from '../../../common/missions/FruitMachineDBData'
import type { Animation } from '../../engine/Animation'
import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { ViewBase } from '../../framework/ViewBase'
import { BagData } from '../../inventory/BagData'
import { BagNotification } from '../../inventory/BagNotification'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import type { Countdown } from '../../ui'
import { checkWeek } from './checkWeek'
import { FruitMachineData } from './FruitMachineData'
import type { FruitMachineLotteryView } from './FruitMachineLotteryView'
import { FruitMachineNetMsg } from './FruitMachineNetMsg'
import { FruitMachineNotification } from './FruitMachineNotification'
import type { FruitMachineTimesListView } from './FruitMachineTimesListView'

const { ON_FRUIT_MACHINE_DATA, ON_FRUIT_MACHINE_START_RET, ON_FRUIT_MACHINE_TIMES_AWARD_RET, ON_FRUIT_MACHINE_PLAYING_ANIMATION } = FruitMachineNotification
const { FRUIT_MACHINE_COIN, FRUIT_MACHINE_SCORE } = ItemTypeId
const price = [item(FRUIT_MACHINE_COIN, 1)]
/** Seconds after which nobody waits for the server any more. */
const PATIENCE = 10

/** The wheel, with what turns it and what it has brought. */
export class FruitMachineView extends ViewBase {
  totalTimesTxt!: Label
  leftTimeTxt!: Countdown
  costItemNumTxt!: Label
  awardItemNumTxt!: Label
  redPointNode!: Node
  timesList!: FruitMachineTimesListView
  wheel!: FruitMachineLotteryView
  /** Blink around the wheel, faster while it turns. */
  lamps!: Animation
  /** Shines behind the wheel while it turns. */
  rays!: Node
  private isPlaying = false
  /** The drawn slot; 0 until the server has answered. */
  private configId = 0
  private waited = 0

  protected override readonly reactions = {
    // Coins and score may change in the bag while the wheel still turns, which would give the
    // result away. Such an update is skipped, and finish reads the bag again.
    [BagNotification.ON_BAG_ITEMS_UPDATE]: () => { if (!this.isPlaying) this.showMeans() },
    [ON_FRUIT_MACHINE_START_RET]: this.onSpin,
    [ON_FRUIT_MACHINE_DATA]: this.onData,
    [ON_FRUIT_MACHINE_TIMES_AWARD_RET]: () => this.timesList.init(),
  }

  override initView(): void {
    this.wheel.onStop = () => this.finish()
    // A view that is set up again during a spin must not reset the turning wheel.
    if (!this.isPlaying) this.wheel.init()
    this.showMeans()
    this.showTimes()
    this.leftTimeTxt.countTo(FruitMachineData.GetInstance().getEndTime())
  }

  /** What the wheel brings is seen when it stands. */
  private showMeans(): void {
    const bag = BagData.GetInstance()
    this.costItemNumTxt.text = String(bag.getItemCount(FRUIT_MACHINE_COIN))
    this.awardItemNumTxt.text = String(bag.getItemCount(FRUIT_MACHINE_SCORE))
    this.redPointNode.active = bag.getItemCount(FRUIT_MACHINE_COIN) > 0
  }

  private showTimes(): void {
    this.totalTimesTxt.text = `累计抽取：${FruitMachineData.GetInstance().getTotalTimes()}`
    this.timesList.init()
  }

  onClickOk(): void {
    // A running spin is tested first, so a tap during it brings no tip about the week.
    if (this.isPlaying || !checkWeek()) return
    // The request goes out only if the price can be paid, and the wheel counts as playing only if
    // sending succeeded.
    if (ItemGlobal.CheckCost(price, true) && FruitMachineNetMsg.GetInstance().sendFruitMachineStart()) this.setPlaying(true)
  }

  private setPlaying(isPlaying: boolean): void {
    this.isPlaying = isPlaying
    this.rays.active = isPlaying
    this.lamps.getState()!.speed = isPlaying ? 6 : 1
    // Both start and end clear the answer and the waiting time, so no spin inherits them from the
    // one before.
    this.configId = 0
    this.waited = 0
    AppFacade.ins.sendNotification(ON_FRUIT_MACHINE_PLAYING_ANIMATION, isPlaying)
  }

  private onSpin({ id }: { id: number }): void {
    // Kept before the branch below, because finish finds the prize by it, also when the answer
    // comes after the waiting has ended.
    this.configId = id
    const lamp = FruitMachineDBData.GetFruitMachineConfigIdx(id)
    // Who waits no longer sees only the prize.
    if (!this.isPlaying || lamp === undefined) this.finish()
    else this.wheel.playAnimation(lamp)
  }

  /** All is new: a spin ends at once. */
  private onData(): void {
    // If the answer was already there, finish still opens its prize before the wheel is set up
    // anew.
    if (this.isPlaying) this.finish()
    this.wheel.init()
    this.showTimes()
    this.leftTimeTxt.countTo(FruitMachineData.GetInstance().getEndTime())
  }

  override update(dt: number): void {
    // The clock runs only between request and answer. Once configId is set, the wheel may turn
    // longer than PATIENCE, since its onStop ends the spin.
    if (!this.isPlaying || this.configId) return
    this.waited += dt
    if (this.waited >= PATIENCE) this.finish()
  }

  private finish(): void {
    // Looked up before setPlaying(false), which puts configId back to 0. After a timeout the id is
    // still 0, and a lookup without a result opens no window.
    const prize = FruitMachineDBData.GetFruitMachineConfigById(this.configId)
    this.setPlaying(false)
    if (prize) UIManager.open(ModuleDefine.RewardUI, UIContainerType.topPopUIType, prize.item)
    this.showMeans()
    this.showTimes()
  }
}
