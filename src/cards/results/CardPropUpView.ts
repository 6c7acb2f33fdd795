import { Component } from '../../engine/Component'
import type { Label } from '../../engine/visuals'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import { growingProps } from '../details/CardInfoPropItem'
import type { LevelUpResult } from './CardLevelUpSuccessUI'

export interface PropRise {
  readonly name: string
  readonly addValue: number
}

/** What a card has gained, in words that float up. */
export class CardPropUpView extends Component {
  propUpList!: CustomLayout<PropRise>

  init({ lastLevelConfig, curLevelConfig }: LevelUpResult): void {
    const rises = growingProps(lastLevelConfig, curLevelConfig).map(({ name, value, nextValue = 0 }) => ({ name, addValue: nextValue - value }))
    this.propUpList.setDataList(rises.filter(({ addValue }) => addValue > 0))
  }
}

export class CardPropUpItem extends CustomLayoutItem<PropRise> {
  propUpText!: Label

  override initView({ name, addValue }: PropRise): void {
    this.propUpText.text = `${name}+${addValue}`
  }
}
