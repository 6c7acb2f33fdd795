import { Animation } from '../../engine/Animation'
import { Layout } from '../../engine/Layout'
import type { Node } from '../../engine/Node'
import type { Particles } from '../../engine/Particles'
import { AppFacade } from '../../framework/AppFacade'
import { AudioDefine } from '../../framework/AudioConst'
import { CommonNotice } from '../../framework/CommonNotice'
import { GameVars } from '../../framework/GameVars'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase, UICacheType, UIOpenState } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import type { Reward } from './RewardItem'
import type { RewardLayout } from './RewardLayout'

/** The most that one row holds. */
const ROW = 5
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
  private rewards: readonly Reward[] = []

  override onShow(rewards: readonly Reward[] = []): void {
    this.rewards = rewards
    this.ignoreTouches()
    this.layOut(rewards.length)
    // Copies: the rewards may be the bag's own records, or rows of a table.
    this.itemListView.setDataList(rewards.map((reward) => ({ ...reward, noTouch: true })))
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

  /** Rewards that came while the last ones were fading are shown after them. */
  override onExitAnimationFinished(): void {
    const hasMore = this.getUIOpenState() === UIOpenState.SHOW
    super.onExitAnimationFinished()
    if (hasMore) UIManager.open(ModuleDefine.RewardUI, UIContainerType.topPopUIType, this.rewards)
  }

  override onClose(): void {
    super.onClose()
    AppFacade.ins.sendNotification(CommonNotice.AWARD_UI_CLOSE)
  }
}
