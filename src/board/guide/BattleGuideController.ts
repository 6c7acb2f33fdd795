import type { Point } from '../../engine/Node'
import { Component } from '../../engine/Component'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'

/** The tutorial of the first battle as the board sees it: it says which moves count, and hears what was done. */
export class BattleGuideController extends Component {
  private isShown: boolean | null = null

  /** Whether this board teaches the moves. */
  checkShowGuide(): boolean {
    return (this.isShown ??= GameVars.guideMgr.checkShowGuide(GuidePhase.Battle))
  }

  /** Whether a release at a world position counts. */
  checkHitGuideArea(position: Point): boolean {
    return GameVars.guideMgr.checkHitGuideArea(position)
  }

  /** Whether a resting finger removes a role. */
  checkSupportLongPress(): boolean {
    return GameVars.guideMgr.checkSupportLongPress()
  }

  onShowBattleUI(): void {}
  onHandleExchangeGrid(): void {}
  onHandleDragOut(): void {}
  onHandleLongPressRemove(): void {}
  /** Three gold beans have become a box. */
  onGoldBeanUpToBox(): void {}
  onHandleStudySkill(): void {}
  closeHeroAttackGuide(): void {}
}
