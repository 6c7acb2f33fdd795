/*
 * Fills the panel of the limited box from MallData and turns its two draw buttons into
 * notifications. The first fill and the one in onEnd both go through init, which reads the box
 * data once and passes its values to the labels, costs, figure and countdown. A tap draws nothing
 * here: it sends ON_CLICK_LOTTERY with the box level and the number of draws, and MallUI opens the
 * lottery from that.
 */
import { DBData } from '../../../common/DBData'
import { nameOfCard } from '../../../common/inventory/CardRules'
import { getRolePrefabPath } from '../../../common/prefabPaths'
import { LotteryBoxLevel } from '../../../common/shop/MallConst'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import { FigureSlot } from '../../inventory/faces/FigureSlot'
import type { Countdown } from '../../ui'
import { MallData } from '../MallData'
import { MallNotification } from '../MallNotification'
import type { DrawCost } from './DrawCost'

/** The step of the tutorial at the ten draws. */
const TEN_DRAWS_STEP = 2

/** The box that stands there for a time, with the card that it is about. */
export class MallLimitBoxView extends Component {
  cardName!: Label
  figureRoot!: Node
  onceCost!: DrawCost
  tenCost!: DrawCost
  protectTimesTxt!: Label
  leftTimeTxt!: Countdown
  private readonly slot = new FigureSlot()

  init(): void {
    const data = MallData.GetInstance().getLimitLotteryData()
    // Without data nothing is cleared: the labels and the figure stay as they were.
    if (!data) return
    this.showCard(data.cardTypeID)
    this.onceCost.show(data.cost)
    this.tenCost.show(data.costTenTimes)
    this.showProtectDesc()
    this.leftTimeTxt.countTo(data.endTime)
  }

  private showCard(typeId: number): void {
    this.cardName.text = nameOfCard(typeId)
    // A type without a role row still gets its name, but the figure slot is left untouched.
    const role = DBData.getRoleTypeConfig().get(typeId)
    if (role) this.slot.show(this.figureRoot, getRolePrefabPath(role.group_id, 0))
  }

  private showProtectDesc(): void {
    const mall = MallData.GetInstance()
    // With 50 protected draws and 47 counted, 3 is shown; with 52 counted the difference is -2 and
    // the label shows 0.
    const left = mall.getLimitLotteryProtectTimes() - mall.getLotteryProtectOpenTimes(LotteryBoxLevel.Limit)
    this.protectTimesTxt.text = String(Math.max(0, left))
  }

  /** The server moves the end on before it comes. */
  onEnd(): void {
    // The box is hidden if the lottery has closed; otherwise init restarts the countdown with the
    // new end.
    this.node.active = MallData.GetInstance().isLimitLotteryOpen
    if (this.node.active) this.init()
  }

  onClickOnce(): void {
    AppFacade.ins.sendNotification(MallNotification.ON_CLICK_LOTTERY, { boxLevel: LotteryBoxLevel.Limit, times: 1 })
  }

  onClickTenTimes(): void {
    // Reported on every tap, before the draw is asked for; this method does not check whether a
    // tutorial runs.
    GameVars.guideMgr.onHandleGuideStep(GuidePhase.Lottery, TEN_DRAWS_STEP)
    AppFacade.ins.sendNotification(MallNotification.ON_CLICK_LOTTERY, { boxLevel: LotteryBoxLevel.Limit, times: 10 })
  }
}
