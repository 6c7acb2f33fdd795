import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { stopTweens, tween } from '../../engine/tween'
import type { Sprite } from '../../engine/visuals'
import type { HallMidButton } from './HallMidButton'

/** Of the first button, and from each to the next. */
const FIRST_Y = -57.5
const STEP = 105
const BUTTON_HEIGHT = 85
const GAP = 20
const MARGINS = 35
const FOLD_HEIGHT = 24
/** From the last button in sight to the handle below it. */
const FOLD_GAP = 85.5
const FOLDED_COUNT = 2
/** Seconds. */
const FOLD_TIME = 0.3

/** A column of buttons; the lower ones fold away. */
export class HallMidSetBtnList extends Component {
  readonly buttons: HallMidButton[] = []
  /** Both are as high as the buttons in sight need. */
  bgNode!: Node
  maskNode!: Node
  btnOpNode!: Node
  btnOpSprite!: Sprite
  btnOpRedPointNode!: Node
  private isUnfolded = false

  /** Places the buttons that are there now. */
  updateData(): void {
    const shown = this.activeButtons()
    this.node.active = shown.length > 0
    for (const target of [this.bgNode, this.maskNode, this.btnOpNode]) stopTweens(target)
    this.bgNode.height = this.maskNode.height = this.measure()
    this.settle()
  }

  onClickOp(): void {
    this.isUnfolded = !this.isUnfolded
    const height = this.measure()
    this.activeButtons().forEach(({ node, face }, place) => {
      node.y = slotY(place)
      if (this.isUnfolded && place >= FOLDED_COUNT) dropOut(face, (place - FOLDED_COUNT) * 0.06)
    })
    for (const target of [this.bgNode, this.maskNode]) {
      stopTweens(target)
      tween(target, { to: { height }, time: FOLD_TIME, ease: 'quadOut' })
    }
    stopTweens(this.btnOpNode)
    tween(this.btnOpNode, { to: { y: GAP + FOLD_HEIGHT / 2 - height }, time: FOLD_TIME, ease: 'quadOut' }, { call: () => this.settle() })
  }

  private activeButtons(): HallMidButton[] {
    return this.buttons.filter(({ node }) => node.active)
  }

  private countInSight(): number {
    const { length } = this.activeButtons()
    return this.isUnfolded ? length : Math.min(length, FOLDED_COUNT)
  }

  private measure(): number {
    const inSight = this.countInSight()
    const isFoldable = this.activeButtons().length > FOLDED_COUNT
    return MARGINS + BUTTON_HEIGHT * inSight + GAP * (isFoldable ? inSight : inSight - 1) + (isFoldable ? FOLD_HEIGHT : 0)
  }

  private settle(): void {
    const inSight = this.countInSight()
    const shown = this.activeButtons()
    // What is folded away lies lower, where the mask hides all of it.
    shown.forEach(({ node }, place) => { node.y = slotY(place) - (place < inSight ? 0 : BUTTON_HEIGHT) })
    this.btnOpNode.active = shown.length > FOLDED_COUNT
    this.btnOpNode.y = slotY(inSight - 1) - FOLD_GAP
    this.btnOpSprite.frame = this.isUnfolded ? 'ui/fold_up' : 'ui/fold_down'
    this.btnOpRedPointNode.active = shown.slice(inSight).some(({ redPoint }) => redPoint.active)
  }
}

function slotY(place: number): number {
  return FIRST_Y - place * STEP
}

function dropOut(face: Node, wait: number): void {
  stopTweens(face)
  face.scale = 0.3
  tween(face, { wait }, { to: { scale: 1 }, time: 0.25, ease: 'backOut' })
}
