import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import type { CardProp } from '../details/CardInfoPropItem'

/** What a higher quality makes of a property. */
export class CardQualityUpPropItem extends ListViewItem<CardProp> {
  /** Some layouts have none. */
  propIcon: Sprite | null = null
  nameTxt!: Label
  valueTxt!: Label
  nextValueTxt!: Label
  upArrowNode!: Node

  override initView({ name, icon, value, nextValue }: CardProp): void {
    if (this.propIcon) {
      this.propIcon.node.active = Boolean(icon)
      if (icon) CCHelper.LoadSpriteFrame(this.propIcon, icon)
    }
    this.nameTxt.text = name
    this.valueTxt.text = String(value)
    const isRising = nextValue !== undefined && nextValue > Number(value)
    this.nextValueTxt.node.active = this.upArrowNode.active = isRising
    this.nextValueTxt.text = String(nextValue)
  }
}
