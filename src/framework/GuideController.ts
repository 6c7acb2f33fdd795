import { Component } from '../engine/Component'
import type { Node } from '../engine/Node'
import { GuideAnimaEnum, GuidePhase } from './GuideConst'
import type { GuideTarget } from './GuideManager'
import { areaOf } from './GuideView'
import { GameVars } from './GameVars'

/** Inside a control: a step of the tutorial that is done there. */
export class GuideController extends Component implements GuideTarget {
  guidePhase: GuidePhase = GuidePhase.Unknow
  stepIndex = 0
  readonly guideAnima = GuideAnimaEnum.CLICK
  /** Says whether the control is the right one now. */
  isDue: () => boolean = () => true

  get guideNode(): Node {
    return this.node.parent ?? this.node
  }

  override onEnable(): void {
    if (GameVars.guideMgr) this.untilDisabled(GameVars.guideMgr.addTarget(this))
  }

  getArea() {
    return this.isDue() ? areaOf(this.guideNode) : null
  }
}
