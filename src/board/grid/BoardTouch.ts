import { BattleProperties } from '../../../common/battle/BattleConst'
import { BattleNotification } from '../../battle/BattleNotification'
import type { Point } from '../../engine/Node'
import { listenTouch, ROLL, type Touch } from '../../engine/touch'
import { AppFacade } from '../../framework/AppFacade'
import { AudioDefine } from '../../framework/AudioConst'
import { GameVars } from '../../framework/GameVars'
import { type BoardRole, canRise } from '../model/BoardModel'
import { findRuns, isEqual } from '../model/runs'
import type { BattleUI } from './BattleUI'
import { HandleState } from './BoardFlow'
import type { GridInfo } from './GridInfo'
import type { RoleGridView } from './RoleGridView'

/** How far a role can be dragged, in units of the screen like all that follow. */
const LONGEST_DRAG = 90
/** A role that is let go so near on both axes stays in its cell. */
const HALF_CELL = 35
/** A thumb draws arcs: the axis on which its way is so many times longer than on the other is meant alone. */
const CLEARLY_LONGER = 1.5
/** After the neighbours have made way or come back, the finger must go so far until they do it again: they would tremble under it. */
const STEADY = 10
const SLIDE_TIME = 0.25
/** A neighbour makes way in this time. */
const YIELD_TIME = 0.12
const LEAVING_OPACITY = 150

/** Seconds of rest after which a held role shows that it is about to go, and goes. */
const LONG_PRESS = { warn: 1, remove: 3 }

/** The role under the player's finger: tapped, swapped, dragged off the board or pressed until it bursts. */
export class BoardTouch {
  private held: RoleGridView | null = null
  /** The role that was touched, and where, while others still moved. It is held afterwards if it is still there. */
  private early: { readonly role: BoardRole | null; readonly place: number } | null = null
  /** The way of the finger, as far as the role follows it. */
  private drag: Point = { x: 0, y: 0 }
  /** Run time at which the finger came to rest; none once it has moved. */
  private restingSince: number | null = null
  /** Where the role goes when it is let go, as the board shows it already; null when it stays. */
  private target: GridInfo | null = null
  /** The way of the finger when that changed last. */
  private turn: Point = { x: 0, y: 0 }
  /** The neighbour that makes way. */
  private yielding: RoleGridView | null = null

  constructor(private readonly ui: BattleUI) {}

  listenTo(view: RoleGridView): void {
    listenTouch(
      view.node,
      {
        start: () => this.onGridTouchStart(view),
        move: (touch) => this.onGridTouchMove(view, touch),
        end: () => this.onGridTouchEnd(view),
        cancel: (touch) => this.onGridTouchEnd(view, touch.isLost),
      },
      { isTarget: () => this.held === view || this.ui.flow.isStill },
    )
  }

  private onGridTouchStart(view: RoleGridView): void {
    const { flow, model } = this.ui
    const { place } = view.info
    this.ui.display.hush()
    // The finger need not wait until the next look is due.
    if (flow.state === HandleState.Checking) flow.look()
    this.early = flow.isMoving ? { role: model.at(place), place } : null
    if (flow.state !== HandleState.None || this.ui.battleField.checkIsOver()) return
    flow.state = HandleState.Handling
    this.held = view
    this.drag = this.turn = { x: 0, y: 0 }
    this.target = null
    this.restingSince = GameVars.timer.getRunTime()
    view.lift()
    GameVars.audio.playEffect(AudioDefine.EFFECT_CLICK_SCREEN)
  }

  /** The role stays under the finger. */
  private onGridTouchMove(view: RoleGridView, touch: Touch): void {
    const { early } = this
    if (early && !this.ui.flow.isMoving) {
      this.early = null
      if (this.ui.model.at(early.place) === early.role) this.onGridTouchStart(view)
      touch.isHolding = view === this.held
    }
    if (view !== this.held || (touch.dx === 0 && touch.dy === 0)) return
    const way = { x: touch.x - touch.startX, y: touch.y - touch.startY }
    if (Math.hypot(way.x, way.y) > ROLL) {
      this.restingSince = null
      view.hideLongPressEffect()
    }
    const share = Math.min(1, LONGEST_DRAG / Math.hypot(way.x, way.y))
    this.drag = { x: way.x * share, y: way.y * share }
    const { scale } = this.ui.battleUIRootNode
    view.node.setPosition(view.info.posX + this.drag.x / scale, view.info.posY + this.drag.y / scale)
    const target = this.findTarget(view)
    if (target !== this.target && Math.hypot(this.drag.x - this.turn.x, this.drag.y - this.turn.y) > STEADY) this.aimAt(view, target)
  }

  /** Shows what a release will do: the neighbour slides to where the role comes from, or the role is about to go. */
  private aimAt(view: RoleGridView, target: GridInfo | null): void {
    this.target = target
    this.turn = this.drag
    const isLeaving = target !== null && this.isOutside(target)
    view.node.opacity = isLeaving ? LEAVING_OPACITY : 255
    this.yielding?.slideTo(this.yielding.info, YIELD_TIME)
    this.yielding = target && !isLeaving ? this.ui.cells.at(target.place)! : null
    this.yielding?.slideTo(view.info, YIELD_TIME)
  }

  /** A touch that was lost means no move. */
  private onGridTouchEnd(view: RoleGridView, isLost = false): void {
    this.early = null
    if (view !== this.held) return
    this.held = null
    this.restingSince = null
    view.hideLongPressEffect()
    view.putDown()
    if (isLost) this.refuse(view)
    else this.onHandleEnd(view)
    this.yielding = null
  }

  /** The position that the role is dragged to; null when it stays. */
  private findTarget({ info }: RoleGridView): GridInfo | null {
    const { x, y } = this.drag
    if (Math.abs(x) <= HALF_CELL && Math.abs(y) <= HALF_CELL) return null
    const isSlash = this.ui.battleField.getBattleGlobal().checkSlashExchange()
    const meant = (way: number, other: number) => (isSlash || Math.abs(other) < Math.abs(way) * CLEARLY_LONGER ? way : 0)
    const target = this.ui.getGridInfoByPos(info.posX + meant(x, y), info.posY + meant(y, x))
    const isDiagonal = target.gridX !== info.gridX && target.gridY !== info.gridY
    const isLeaving = this.isOutside(target)
    const isBlocked = !isLeaving && !target.girdTypeData!.isRole
    if ((isDiagonal && !isSlash) || isBlocked) return null
    const isAllowed = this.ui.battleGuideCtrl.checkMove(info.place, isLeaving ? null : target.place)
    return isAllowed ? target : null
  }

  private isOutside({ girdTypeData, place }: GridInfo): boolean {
    return girdTypeData === null || this.ui.model.layout.isNone(place)
  }

  /** Decides what the release means. */
  private onHandleEnd(view: RoleGridView): void {
    const { target } = this
    if (Math.hypot(this.drag.x, this.drag.y) <= ROLL) this.onTap(view)
    else if (!target) this.refuse(view)
    else if (this.isOutside(target)) this.onDragOut(view)
    else this.onSwap(view, target)
  }

  private refuse(view: RoleGridView): void {
    this.yielding?.slideTo(this.yielding.info, YIELD_TIME)
    this.slide(view, view.info)
  }

  /** Shows all that are like the tapped one. */
  private onTap(view: RoleGridView): void {
    const { model, cells, flow } = this.ui
    const tapped = model.at(view.info.place)!
    for (const place of model.occupiedPlaces()) {
      if (isEqual(model.at(place)!, tapped)) cells.at(place)!.showSelectFlash()
      else cells.at(place)!.cancelSelectFlash()
    }
    if (flow.isSkillEditor && canRise(tapped)) {
      tapped.level += 1
      this.ui.display.raise([view.info.place])
    }
    this.slide(view, view.info)
  }

  private onDragOut(view: RoleGridView): void {
    this.ui.model.hide(view.info.place)
    this.ui.display.playPuff(view)
    view.onDragOut()
    this.spendStep()
    this.ui.flow.isCascade = false
    this.ui.flow.fill()
    this.ui.battleGuideCtrl.onHandleDragOut(view.info.place)
  }

  private onSwap(view: RoleGridView, target: GridInfo): void {
    const { cells, model } = this.ui
    const { info } = view
    const other = cells.at(target.place)!
    this.spendStep()
    model.swap(info.place, target.place)
    cells.arrange([target.place, info.place], [view, other])
    other.updateGridInfo(info, true, SLIDE_TIME)
    const moved = [target.place, info.place]
    this.slide(view, target, moved)
    const runs = findRuns(model, moved)
    this.ui.display.announce(runs)
    if (runs.length === 0 && !this.ui.flow.isSkillEditor) AppFacade.ins.sendNotification(BattleNotification.STEP_WASTED)
    this.ui.battleGuideCtrl.onHandleExchangeGrid(info.place, target.place)
  }

  private spendStep(): void {
    if (!this.ui.flow.isSkillEditor) this.ui.battleField.getBattleGlobal().changePropValue(BattleProperties.Step, -1)
  }

  /** The role slides to its place and snaps in; then matches of the moved places count. */
  private slide(view: RoleGridView, to: GridInfo, moved: readonly number[] = []): void {
    const { flow } = this.ui
    flow.state = HandleState.Exchange
    view.node.opacity = 255
    const arrive = () => flow.proceed(() => {
      // The fight may have been started meanwhile.
      if (flow.state === HandleState.Exchange && !flow.onCheckDelGrids(moved)) flow.settle()
    })
    view.updateGridInfo(to, true, SLIDE_TIME, arrive, 'backOut')
  }

  /** A finger that rests on a role removes it. */
  checkLongPress(): void {
    const { held, restingSince } = this
    if (!held || restingSince === null || !this.ui.battleGuideCtrl.checkSupportLongPress()) return
    const time = GameVars.timer.getRunTime() - restingSince
    if (time >= LONG_PRESS.remove) this.onHandleLongPress(held)
    else if (time >= LONG_PRESS.warn) held.showLongPressEffect()
  }

  private onHandleLongPress(view: RoleGridView): void {
    const { flow, model } = this.ui
    this.held = null
    flow.state = HandleState.Removing
    view.putDown()
    GameVars.audio.playEffect(AudioDefine.EFFECT_ROLE_GONE)
    view.onLongPressRemove(() => {
      model.hide(view.info.place)
      flow.isCascade = false
      this.spendStep()
      flow.fill()
      this.ui.battleGuideCtrl.onHandleLongPressRemove()
    })
  }
}
