import { RoleProperties } from '../../../common/battle/FighterConst'
import { Component } from '../../engine/Component'
import type { Label } from '../../engine/visuals'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import type { LevelUpResult } from './CardLevelUpSuccessUI'

export interface PropRise {
  readonly name: string
  readonly addValue: number
}

/** What a card has gained, in words that float up. */
export class CardPropUpView extends Component {
  propUpList!: CustomLayout<PropRise>

  init({ lastLevelConfig, curLevelConfig }: LevelUpResult): void {
    const riseOf = (prop: number) => (curLevelConfig.props.get(prop) ?? 0) - (lastLevelConfig.props.get(prop) ?? 0)
    const rises = [
      { name: '攻击力', addValue: riseOf(RoleProperties.attack) },
      { name: '攻击速度', addValue: riseOf(RoleProperties.attack_speed) },
    ]
    this.propUpList.setDataList(rises.filter(({ addValue }) => addValue > 0))
  }
}

export class CardPropUpItem extends CustomLayoutItem<PropRise> {
  propUpText!: Label

  override initView({ name, addValue }: PropRise): void {
    this.propUpText.text = `${name}+${addValue}`
  }
}
