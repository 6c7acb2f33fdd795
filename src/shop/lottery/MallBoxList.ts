import { BagItemIdx } from '../../../common/inventory/BagConst'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { AppFacade } from '../../framework/AppFacade'
import { BagData } from '../../inventory/BagData'
import { MallData } from '../MallData'
import { MallNotification } from '../MallNotification'
import type { DrawCost } from './DrawCost'
import { freeDrawScene } from './LotteryRoad'

const { type_id, count } = BagItemIdx

/** A box's button. */
export interface BoxButton {
  readonly boxLevel: number
  cost: DrawCost
  adIcon: Node
  /** The looks of a button that opens for free, that opens ten times or once with keys, and that costs money. */
  setKind(kind: 'primary' | 'secondary' | 'price'): void
}

/** The three boxes that always stand there. */
export class MallBoxList extends Component {
  readonly boxes: BoxButton[] = []

  showBoxInfo(): void {
    for (const box of this.boxes) this.showBox(box)
  }

  private showBox({ boxLevel, cost, adIcon, setKind }: BoxButton): void {
    const once = MallData.GetInstance().getLotteryCost(boxLevel)
    const held = BagData.GetInstance().getItemCount(once[type_id])
    const isFree = freeDrawScene(boxLevel) !== undefined
    adIcon.active = isFree
    cost.icon.node.active = !isFree
    setKind(isFree ? 'primary' : held > 0 ? 'secondary' : 'price')
    if (isFree) cost.write('', true, '免费')
    else if (this.timesOf(boxLevel) === 10) {
      cost.showIcon(once[type_id])
      cost.write('开十次')
    } else cost.show(once)
  }

  /** Ten at once, if there are keys for that. */
  private timesOf(boxLevel: number): number {
    const ten = MallData.GetInstance().getLotteryCost(boxLevel, 10)
    return BagData.GetInstance().getItemCount(ten[type_id]) >= ten[count] ? 10 : 1
  }

  onClickOpenBox(boxLevel: number): void {
    AppFacade.ins.sendNotification(MallNotification.ON_CLICK_LOTTERY, { boxLevel, times: this.timesOf(boxLevel) })
  }
}
