import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { CCHelper } from '../../framework/CCHelper'
import { GameVars } from '../../framework/GameVars'

/** Points at the start button until the player has pressed it once after the tutorial. */
export class StartFightWeakGuideController extends Component {
  fingerGuideNode!: Node

  override onEnable(): void {
    this.showWeakGuide()
  }

  showWeakGuide(): void {
    this.fingerGuideNode.active = GameVars.guideMgr.checkShowStartFightWeakGuide()
    if (this.fingerGuideNode.active) CCHelper.PlayAnimation(this.fingerGuideNode, 'guide_click')
  }
}
