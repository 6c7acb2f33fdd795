import type { Label, Sprite } from '../../engine/visuals'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'

/** The number of a floor; the player's own stands out. */
export class MazeFloorNumItem extends CustomLayoutItem<number> {
  bgSprite!: Sprite
  floorTxt!: Label
  /** The way from the floor before. */
  wayNode!: { active: boolean }

  override initView(floor: number): void {
    this.floorTxt.text = String(floor)
    this.wayNode.active = floor > 1
  }

  override setSelecting(isCurrent: boolean): void {
    this.bgSprite.frame = isCurrent ? 'ui/maze/floor_current' : 'ui/maze/floor'
    this.bgSprite.node.scale = isCurrent ? 1.2 : 1
  }
}
