import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import type { CardProp } from '../details/CardInfoPropItem'

/** What a higher quality makes of a property. */
export class CardQualityUpPropItem extends ListViewItem<CardProp> {
  nameTxt!: Label
  valueTxt!: Label
  nextValueTxt!: Label
  upArrowNode!: Node

  override initView({ name, value, nextValue }: CardProp): void {
    this.nameTxt.text = name
    this.valueTxt.text = String(value)
    const isRising = nextValue !== undefined && nextValue > Number(value)
    this.nextValueTxt.node.active = this.upArrowNode.active = isRising
    this.nextValueTxt.text = String(nextValue)
  }
}
