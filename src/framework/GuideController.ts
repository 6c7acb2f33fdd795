import { Component } from '../engine/Component'
import type { Node } from '../engine/Node'
import { GuideAnimaEnum, GuidePhase } from './GuideConst'
import type { GuideTarget } from './GuideManager'
import { GameVars } from './GameVars'

/** No hole is larger: where the whole screen can be touched, its middle will do. */
const LARGEST = { width: 680, height: 900 }

/** Inside a control: a step of the tutorial that is done there. */
export class GuideController extends Component implements GuideTarget {
  guidePhase: GuidePhase = GuidePhase.Unknow
  stepIndex = 0
  readonly guideAnima = GuideAnimaEnum.CLICK
  /** Says whether the control is the right one now. */
  isDue: () => boolean = () => true
  private remove: (() => void) | null = null

  get guideNode(): Node {
    return this.node.parent ?? this.node
  }

  override onEnable(): void {
    this.remove = GameVars.guideMgr?.addTarget(this) ?? null
  }

  override onDisable(): void {
    this.remove?.()
  }

  getArea() {
    if (!this.isDue()) return null
    const { guideNode: control } = this
    const { width, height, anchorX, anchorY } = control
    const from = control.toWorld(-anchorX * width, -anchorY * height)
    const to = control.toWorld((1 - anchorX) * width, (1 - anchorY) * height)
    const center = { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 }
    return { center, width: Math.min(LARGEST.width, to.x - from.x), height: Math.min(LARGEST.height, to.y - from.y) }
  }
}
