import { Animation } from '../../engine/Animation'
import { Layout } from '../../engine/Layout'
import type { Node } from '../../engine/Node'
import type { Particles } from '../../engine/Particles'
import { AppFacade } from '../../framework/AppFacade'
import { AudioDefine } from '../../framework/AudioConst'
import { CommonNotice } from '../../framework/CommonNotice'
import { GameVars } from '../../framework/GameVars'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase, UICacheType } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import type { Reward } from './RewardItem'
import type { RewardLayout } from './RewardLayout'

/** The most that one row holds. */
const ROW = 5
/** The most that finds room on the screen. */
const MOST = 5 * ROW
/** So few are shown larger. */
const FEW = 3
/** From row to row. */
const ROW_HEIGHT = 162
/** Where the hint stands below up to two rows: neither the hall's buttons nor its tabs shine through. */
const HINT_Y = -265

declare module '../../framework/ModuleDefine' {
  interface ScreenData { RewardUI: readonly Reward[] }
}

/** Celebrates what the player has just received. */
export class RewardUI extends UIBase<readonly Reward[]> {
  itemListView!: RewardLayout
  /** Plays the title's entrance. */
  animationNode!: Node
  confetti!: Particles
  closeHint!: Node

  protected override _cacheType: UICacheType = UICacheType.CACHE
  /** Those in view, then those that find no room beside them. */
  private rewards: readonly Reward[] = []

  /** What is still open is shown together with the new: it may have come a moment ago. */
  override onShow(rewards: readonly Reward[] = []): void {
    const isOpen = this.rewards.length > 0
    this.rewards = [...this.rewards, ...rewards]
    const shown = this.rewards.slice(0, MOST)
    this.ignoreTouches()
    this.layOut(shown.length)
    // Copies: the rewards may be the bag's own records, or rows of a table.
    this.itemListView.setDataList(shown.map((reward) => ({ ...reward, noTouch: true })), isOpen)
    GameVars.audio.playEffect(AudioDefine.EFFECT_RECV_AWARD)
    const animation = this.animationNode.get(Animation)
    animation?.stop()
    animation?.play(0)
    this.confetti.restart()
  }

  /** One row in the middle, or rows that grow downwards. */
  private layOut(count: number): void {
    const { node } = this.itemListView
    const layout = node.get(Layout)!
    const isGrid = count > ROW
    layout.kind = isGrid ? 'grid' : 'row'
    node.setAnchor(0.5, isGrid ? 1 : 0.5)
    node.setPosition(0, isGrid ? 200 : count > FEW ? 133 : 110)
    node.scale = count > FEW ? 1 : 1.4
    if (isGrid) node.width = 642
    else node.height = 134
    this.closeHint.y = Math.min(HINT_Y, 180 - Math.ceil(count / ROW) * ROW_HEIGHT)
  }

  /** What was in view has been seen. */
  override close(isAnimated?: boolean): void {
    this.rewards = this.rewards.slice(MOST)
    super.close(isAnimated)
  }

  /** Rewards that found no room, or came while the last ones were fading, are shown after them. */
  override onExitAnimationFinished(): void {
    const { rewards } = this
    super.onExitAnimationFinished()
    if (rewards.length > 0) UIManager.open(ModuleDefine.RewardUI, UIContainerType.topPopUIType, rewards)
  }

  override onClose(): void {
    this.rewards = []
    AppFacade.ins.sendNotification(CommonNotice.AWARD_UI_CLOSE)
  }
}
