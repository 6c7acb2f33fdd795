import { Animation } from '../engine/Animation'
import { guarded } from '../engine/guard'
import type { Node } from '../engine/Node'
import { AudioDefine } from './AudioConst'
import { GameVars } from './GameVars'
import type { ScreenEntry } from './ModuleDefine'
import { UIBaseSuper } from './UIBaseSuper'
import { UIManager } from './UIManager'

export const UIOpenState = {
  /** Made, not shown yet. */
  NONE: 0,
  ENTER_ANIMA: 1,
  SHOW: 2,
  EXIT_ANIMA: 3,
  /** Hidden, or about to be hidden or destroyed. */
  CLOSE: 4,
} as const
export type UIOpenState = (typeof UIOpenState)[keyof typeof UIOpenState]

export const UICacheType = {
  /** A closed screen is hidden and shown again at the next opening. */
  CACHE: 0,
  /** A closed screen is destroyed. */
  DESTROY: 1,
} as const
export type UICacheType = (typeof UICacheType)[keyof typeof UICacheType]

/**
 * The component on a screen's root node. An `Animation` beside it plays clip 0 when the screen appears
 * and clip 1 when it leaves.
 */
export class UIBase<Data = unknown> extends UIBaseSuper {
  /** It passes by itself and covers nothing that can be pressed: for whoever taps or waits below, it is not there. */
  readonly isPassing: boolean = false
  protected _openState: UIOpenState = UIOpenState.NONE
  protected _cacheType: UICacheType = UICacheType.DESTROY
  protected _moduleConfig: ScreenEntry | null = null

  /** Once, before the screen joins its layer. */
  init(): void {}

  /** Called by the screen manager alone. */
  show(entry: ScreenEntry, isAnimated: boolean, data?: Data): void {
    this._moduleConfig = entry
    this.registerMediator()
    if (isAnimated) {
      this._openState = UIOpenState.ENTER_ANIMA
      this.node.isTouchWall = false
      this.playEnterAnimation()
    } else {
      this._openState = UIOpenState.SHOW
    }
    guarded(() => this.onShow(data))
  }

  /** Called by the screen manager alone. */
  close(isAnimated = true): void {
    this.unregisterMediator()
    this.unschedule(this.takeTouches)
    if (isAnimated) {
      this._openState = UIOpenState.EXIT_ANIMA
      // A second tap on what closes the screen must neither act again nor reach what lies below.
      this.node.isTouchWall = true
      this.playExitAnimation()
    } else {
      this.finishExit()
    }
  }

  /** For a moment no touch counts: the second of two quick taps was not meant for what has come in between. */
  ignoreTouches(seconds = 0.4): void {
    this.node.isTouchWall = true
    this.scheduleOnce(this.takeTouches, seconds)
  }

  private readonly takeTouches = (): void => {
    this.node.isTouchWall = false
  }

  hide(): void {
    this.node.active = false
    guarded(() => this.onHide())
    this.endShow()
  }

  destroyUI(): void {
    this.endShow()
    this.node.destroy()
  }

  /** From its last hook on it hears no more news. */
  private endShow(): void {
    if (this.isRegisterMediator) this.unregisterMediator()
    guarded(() => this.onClose())
  }

  getUIOpenState(): UIOpenState {
    return this._openState
  }

  setUIOpenState(state: UIOpenState): void {
    this._openState = state
  }

  getUICacheType(): UICacheType {
    return this._cacheType
  }

  setUICacheType(type: UICacheType): void {
    this._cacheType = type
  }

  playEnterAnimation(): void {
    this.playAnimationByIndex(this.node, 0, () => this.onEnterAnimationFinished(), () => this.playEnterAudioEffect())
  }

  playExitAnimation(): void {
    this.playAnimationByIndex(this.node, 1, () => {
      guarded(() => this.onExitAnimationFinished())
      // One that has failed there would lie over the game for ever.
      if (this._openState === UIOpenState.EXIT_ANIMA) this.finishExit()
    })
  }

  private finishExit(): void {
    this._openState = UIOpenState.CLOSE
    UIManager.close(this._moduleConfig)
  }

  /** Plays a clip of a node in place of all others; without that clip it is finished at once. */
  playAnimationByIndex(node: Node, index: number, onFinish: () => void, onStart?: () => void): void {
    const animation = node.get(Animation)
    animation?.finished.clear()
    animation?.stop()
    if (!animation?.getState(index)) {
      onFinish()
      return
    }
    animation.finished.once(onFinish)
    animation.play(index)
    onStart?.()
  }

  playEnterAudioEffect(): void {
    GameVars.audio.playEffect(AudioDefine.EFFECT_POP_UI)
  }

  onEnterAnimationFinished(): void {
    this._openState = UIOpenState.SHOW
  }

  onExitAnimationFinished(): void {
    this.finishExit()
  }

  closeSelf(isAnimated = true): void {
    UIManager.close(this._moduleConfig, isAnimated)
  }

  /** At every showing, with what was passed to `open`. */
  onShow(_data?: Data): void {}

  /** At every hiding, and before the screen is destroyed. */
  onClose(): void {}

  onHide(): void {}

  /** The handler of close buttons. */
  onClickClose(): void {
    this.closeSelf()
  }
}
