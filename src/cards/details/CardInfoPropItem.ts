import { RoleProperties } from '../../../common/battle/FighterConst'
import { CardInfoPropIcon } from '../../../common/inventory/CardConst'
import type { CardConfig } from '../../../common/inventory/CardRules'
import { stopTweens, tween } from '../../engine/tween'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { emphasize, type RollingNumber, textStyles } from '../../ui'

/** Keeps the lines of one sentence apart from those of the next. */
const GAP = 6

/** One thing that a card's details tell. */
export interface CardProp {
  readonly name: string
  readonly icon?: string
  readonly value: number | string
  /** The sentence that the number stands in, where the number alone would say little. */
  readonly sentence?: string
  /** What the next level makes of it. */
  readonly nextValue?: number
  /** Room for it. */
  readonly height?: number
}

/** What grows with a card's level and quality, and what a higher one makes of it if there is one. */
export function growingProps(config: CardConfig, next: CardConfig | null) {
  const lineOf = (name: string, icon: string, prop: number) => ({ name, icon, value: config.props.get(prop) ?? 0, nextValue: next?.props.get(prop) })
  return [
    lineOf('攻击力', CardInfoPropIcon.attack, RoleProperties.attack),
    lineOf('攻击速度', CardInfoPropIcon.attackSpeed, RoleProperties.attack_speed),
  ]
}

/** A line of a card's details, with what the next level adds. */
export class CardInfoPropItem extends ListViewItem<CardProp> {
  propIcon!: Sprite
  nameTxt!: Label
  valueTxt!: Label
  valueNumber!: RollingNumber
  addValueTxt!: Label

  override onLoad(): void {
    UIEffectHelper.FadeInAndOut(this.addValueTxt.node)
  }

  override initView({ name, icon, value, sentence, nextValue, height = 40 }: CardProp): void {
    this.propIcon.node.active = Boolean(icon)
    if (icon) CCHelper.LoadSpriteFrame(this.propIcon, icon)
    this.nameTxt.text = name
    this.valueTxt.size = (sentence ? textStyles.body : textStyles.heading).size
    // Long sentences take two lines close to each other rather than smaller letters.
    this.valueTxt.lineHeight = sentence ? 29 : 0
    this.valueTxt.node.height = sentence ? height - GAP : height
    if (typeof value === 'number' && !sentence) this.showNumber(value)
    else this.valueTxt.text = sentence ? emphasize(sentence) : String(value)
    const rise = typeof value === 'number' && nextValue !== undefined ? nextValue - value : 0
    this.addValueTxt.node.active = rise > 0
    this.addValueTxt.text = `+${rise}`
  }

  /** A number that has grown swells. */
  private showNumber(value: number): void {
    const { node } = this.valueTxt
    if (this.valueNumber.isRise(value)) {
      stopTweens(node)
      tween(node, { to: { scale: 1.3 }, time: 0.1 }, { to: { scale: 1 }, time: 0.3, ease: 'smooth' })
    }
    this.valueNumber.show(value)
  }
}
