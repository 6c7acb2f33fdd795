import { CardInfoPropIcon } from '../../../common/inventory/CardConst'
import { type CardConfig, levelCap } from '../../../common/inventory/CardRules'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { type CardProp, growingProps } from '../details/CardInfoPropItem'

/** What grows with a card's quality, and what the next one makes of it if there is one. */
export function propsOfQuality(config: CardConfig, next: CardConfig | null): CardProp[] {
  const cap = { name: '等级上限', icon: CardInfoPropIcon.levelLimit, value: levelCap(config), nextValue: next ? levelCap(next) : undefined }
  return [cap, ...growingProps(config, next)]
}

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
