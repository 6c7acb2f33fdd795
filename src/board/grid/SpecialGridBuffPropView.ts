/*
 * Turns the data of a bonus cell into the path of its sign: the changed property chooses the icon,
 * the direction of the change its ending, and the picture is then loaded into the sprite.
 */
import { BattleGridType, SpecialGridImagePath } from '../../../common/battle/BattleConst'
import { RoleProperties } from '../../../common/battle/FighterConst'
import type { GridTypeData } from '../../battle/board'
import { Component } from '../../engine/Component'
import type { Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'

/** Each has an ending for more and one for less. */
const icons: Readonly<Record<number, string | undefined>> = {
  [RoleProperties.attack_mul]: 'icon_gongjl_',
  [RoleProperties.attack_speed_mul]: 'icon_gongjsud_',
  [RoleProperties.fight_level]: 'icon_lv_',
}

/** The sign of what a bonus cell changes. */
export class SpecialGridBuffPropView extends Component {
  img!: Sprite

  init({ gridType, propId = 0, propValue = 0 }: GridTypeData): void {
    // A fight-level cell is known by its grid type alone, so its propId is not looked at.
    const icon = icons[gridType === BattleGridType.FIGHT_LEVEL ? RoleProperties.fight_level : propId]
    this.img.node.active = icon !== undefined
    // An attack_mul of 10 gives 'icon_gongjl_jia'; 0 or a missing value counts as less and gives
    // 'jian'.
    if (icon) CCHelper.LoadSpriteFrame(this.img, `${SpecialGridImagePath}${icon}${propValue > 0 ? 'jia' : 'jian'}`)
  }
}
