import { Animation } from '../engine/Animation'
import { Component } from '../engine/Component'
import type { Node, Point } from '../engine/Node'
import { listenTouch, nodeUnder, type Touch } from '../engine/touch'
import type { HoleMask, Label } from '../engine/visuals'
import { AppFacade } from './AppFacade'
import { CommonNotice } from './CommonNotice'
import { registerReset } from './features'
import { GuideAnimaDefine, type GuideAnimaEnum, GuideLocalKey, GuidePhase, GuidePhaseEndStep, GuideTextTipDefine } from './GuideConst'
import { LocalStorageHelper } from './LocalStorageHelper'

export interface GuideRecord {
  readonly moduleType: number
  readonly step: number
}

/** A step of the tutorial on the screen: what is to be done, and where. */
export interface GuideTarget {
  readonly guidePhase: GuidePhase
  readonly stepIndex: number
  readonly guideAnima: GuideAnimaEnum
  /** In place of the words of its step. */
  readonly tipsText?: string
  /** The control itself: a touch at the middle of `getArea` must reach it or something in it. */
  readonly guideNode: Node
  /** In world coordinates; null while there is nothing to be done. */
  getArea(): { center: Point; width: number; height: number; probe?: Point } | null
}

/** What lies over all screens: the veil with its hole, the finger, and the hero with his words. */
export interface GuideOverlay {
  readonly root: Node
  readonly mask: HoleMask
  readonly finger: Node
  readonly tip: Node
  readonly tipText: Label
}

const { Battle, Card_Up, Finished } = GuidePhase
/** Seconds between a done step and the next one in which no touch counts. */
const PAUSE = 1.2
/** After so many seconds of refused touches the player is let go. */
const PATIENCE = 10
const MARGIN = 8
/** The finger stays in sight at the right edge. */
const FINGER = 150
/** Of the words, from the middle of the hole: below it, or above where there is no room. */
const TIP_DISTANCE = 260
const LOWEST_TIP = 170

/**
 * Leads a new player by the hand. Its steps lie on the screens' controls; the one that is due and can be touched shows.
 * Whatever happens in between, nobody is locked in: where no step can be touched, everything is free.
 */
export class GuideManager extends Component {
  /** Tells the server that a step is done. */
  sendGuideData: (phase: GuidePhase, step: number) => void = () => {}
  /** Whether the tutorial is switched on, and the player in the game. */
  isOn = false
  private overlay: GuideOverlay | null = null
  private readonly targets = new Set<GuideTarget>()
  private finishedPhase: GuidePhase = GuidePhase.Unknow
  /** The last step that was done, and its phase. */
  private step = 0
  private stepPhase: GuidePhase = GuidePhase.Unknow
  private isReceived = false
  /** How far each phase had come in this run. */
  private readonly done = new Map<number, number>()
  private shown: GuideTarget | null = null
  private shownStep = 0
  /** Seconds for which words stand alone, without a veil. */
  private hint = 0
  private pause = 0
  private isRefusing = false
  private refusedFor = 0
  private isReleased = false

  override onLoad(): void {
    registerReset(() => this.reset())
  }

  useOverlay(overlay: GuideOverlay): void {
    this.overlay = overlay
    listenTouch(overlay.root, { start: (touch) => this.filter(touch) })
  }

  private reset(): void {
    this.finishedPhase = this.stepPhase = GuidePhase.Unknow
    this.step = 0
    this.isReceived = false
    this.done.clear()
    this.closeGuide()
  }

  addTarget(target: GuideTarget): () => void {
    this.targets.add(target)
    return () => void this.targets.delete(target)
  }

  // Progress

  checkGuideFinished(): boolean {
    return !this.isOn || this.finishedPhase >= Finished - 1
  }

  /** Whether the steps of a phase are to be shown. */
  checkShowGuide(phase: number): boolean {
    return this.isOn && this.isReceived && phase === this.finishedPhase + 1 && !this.checkGuideFinished()
  }

  getCurGuideStep(): number {
    return this.step
  }

  getCurFinishedGuidePhase(): GuidePhase {
    return this.finishedPhase
  }

  /**
   * A step was done. Only what belongs to the present phase counts, and after the growth of a card its last words.
   * A finished phase is never lost.
   */
  onHandleGuideStep(phase: GuidePhase, step: number, isFinished = false, _isWaiting = false): void {
    if (this.checkGuideFinished() || !this.isReceived) return
    const isLastWord = phase === this.finishedPhase && phase === Card_Up && step > GuidePhaseEndStep[phase]!
    if (phase !== this.finishedPhase + 1 && !isLastWord) return
    this.step = step
    this.stepPhase = phase
    this.waitToNext()
    if (isFinished && !isLastWord) this.finishedPhase = phase
    this.report(phase, step)
    AppFacade.ins.sendNotification(CommonNotice.GUIDE_STEP_COMPLETED, { guidePhase: phase, stepIndex: step })
  }

  private report(phase: GuidePhase, step: number): void {
    this.done.set(phase, Math.max(step, this.done.get(phase) ?? 0))
    this.sendGuideData(phase, step)
  }

  /** Ends the tutorial here, after this phase, and lets the server know. */
  endGuide(phase: number): void {
    if (this.checkGuideFinished()) return
    this.finishedPhase = phase as GuidePhase
    this.report(this.finishedPhase, GuidePhaseEndStep[phase] ?? 0)
    this.closeGuide()
  }

  /** The server's view after a login. What it lacks of this run is told again; only where it is further it leads. */
  onRecvAllGuideData({ guideData }: { readonly guideData: readonly GuideRecord[] }): void {
    const last = guideData.reduce<GuideRecord>((best, record) => (record.moduleType > best.moduleType ? record : best), { moduleType: 0, step: 0 })
    const isWhole = last.step >= (GuidePhaseEndStep[last.moduleType] ?? Infinity)
    const known = (isWhole ? last.moduleType : last.moduleType - 1) as GuidePhase
    const isFirst = !this.isReceived
    this.isReceived = true
    if (known > this.finishedPhase) {
      this.finishedPhase = known
      this.step = 0
    }
    for (const [phase, step] of [...this.done].sort(([a], [b]) => a - b)) {
      if (step > (guideData.find(({ moduleType }) => moduleType === phase)?.step ?? 0)) this.sendGuideData(phase as GuidePhase, step)
    }
    if (isFirst && last.moduleType === Card_Up && !isWhole) Object.assign(this, { step: last.step, stepPhase: Card_Up })
    // Whoever has left after the first battle has nothing to keep any more.
    if (isFirst && this.finishedPhase === Battle) this.onHandleGuideStep(GuidePhase.Keep_Skill, 1, true)
  }

  // The finger on the start button, after the tutorial

  checkShowStartFightWeakGuide(): boolean {
    return this.isOn && this.checkGuideFinished() && !LocalStorageHelper.GetItem(GuideLocalKey.WEAK_GUIDE_START_FIGHT)
  }

  // What is shown

  /** The step that the finger points at. */
  get current() {
    const area = this.shown?.getArea()
    return this.shown && area ? { phase: this.shown.guidePhase, step: this.shown.stepIndex, gesture: this.shown.guideAnima, ...area } : null
  }

  /** For a moment no touch counts: the next step is on its way. */
  waitToNext(): void {
    if (this.shown) this.pause = PAUSE
    this.hide()
  }

  /** Words that ask for nothing: the next touch, or some seconds, end them. */
  showHint(phase: GuidePhase, step: number, seconds = 8): void {
    if (!this.isOn || !this.overlay || this.shown) return
    const { root, tip, tipText } = this.overlay
    this.hint = seconds
    this.pause = 0
    root.active = tip.active = true
    tipText.text = GuideTextTipDefine[phase]?.[step] ?? ''
    tip.y = LOWEST_TIP - root.height / 2
  }

  /** The player could not go on where the finger pointed: he may do what he likes. */
  get isLetGo(): boolean {
    return this.isReleased
  }

  closeGuide(): void {
    this.pause = 0
    this.hide()
  }

  private hide(): void {
    this.shown = null
    this.hint = 0
    this.isRefusing = this.isReleased = false
    this.refusedFor = 0
    if (this.overlay) this.overlay.root.active = this.pause > 0
    this.showParts(false)
  }

  private showParts(isShown: boolean): void {
    if (!this.overlay) return
    this.overlay.mask.node.active = this.overlay.finger.active = isShown
    if (!isShown) this.overlay.tip.active = false
  }

  override update(dt: number): void {
    if (!this.overlay || (this.checkGuideFinished() && !this.shown && this.pause <= 0 && this.hint <= 0)) return
    if (this.hint > 0) {
      this.hint -= dt
      if (this.hint <= 0) this.hide()
      return
    }
    this.pause = Math.max(0, this.pause - dt)
    const target = this.findTarget()
    if (!target) {
      if (this.shown || this.pause <= 0) this.hide()
      return
    }
    if (target !== this.shown || target.stepIndex !== this.shownStep) this.show(target)
    this.follow(target)
    this.refusedFor = this.isRefusing ? this.refusedFor + dt : 0
    if (this.refusedFor >= PATIENCE) this.isReleased = true
  }

  /** The next step that can be touched; else the last one of those that were done, from which the way goes on. */
  private findTarget(): GuideTarget | null {
    const ready = [...this.targets].filter((target) => this.checkReady(target))
    const lastWords = ready.find(({ guidePhase, stepIndex }) => this.isLastWord(guidePhase, stepIndex))
    if (lastWords) return lastWords
    const steps = ready.filter(({ guidePhase }) => this.checkShowGuide(guidePhase)).sort((a, b) => a.stepIndex - b.stepIndex)
    const done = this.stepPhase === this.finishedPhase + 1 ? this.step : 0
    return steps.find(({ stepIndex }) => stepIndex > done) ?? steps.at(-1) ?? null
  }

  /** What is said of a grown card when its phase is over already. */
  private isLastWord(phase: GuidePhase, step: number): boolean {
    return phase === Card_Up && this.finishedPhase === Card_Up && this.stepPhase === Card_Up && step > GuidePhaseEndStep[phase]! && step === this.step + 1
  }

  private checkReady(target: GuideTarget): boolean {
    if (!this.checkShowGuide(target.guidePhase) && !this.isLastWord(target.guidePhase, target.stepIndex)) return false
    const area = target.guideNode.live ? target.getArea() : null
    if (!area) return false
    const { x, y } = area.probe ?? area.center
    const reached = nodeUnder(x, y, this.overlay!.root)
    return reached !== null && (isInside(reached, target.guideNode) || isInside(target.guideNode, reached))
  }

  private show(target: GuideTarget): void {
    const { root, finger, tip, tipText } = this.overlay!
    this.hide()
    this.shown = target
    this.shownStep = target.stepIndex
    this.pause = 0
    root.active = true
    this.showParts(true)
    finger.get(Animation)?.play(GuideAnimaDefine[target.guideAnima])
    const words = target.tipsText ?? GuideTextTipDefine[target.guidePhase]?.[target.stepIndex] ?? ''
    tip.active = words !== ''
    tipText.text = words
  }

  /** The control may move, and the window change. */
  private follow(target: GuideTarget): void {
    const area = target.getArea()
    if (!area) return
    const { root, mask, finger, tip } = this.overlay!
    const { x, y } = root.toLocal(area.center.x, area.center.y)
    Object.assign(mask, { holeX: x, holeY: y, holeWidth: area.width + MARGIN, holeHeight: area.height + MARGIN, alpha: this.isReleased ? 0 : 0.62 })
    finger.setPosition(Math.min(x, root.width / 2 - FINGER), y)
    const below = y - area.height / 2 - TIP_DISTANCE
    const isRoomBelow = below > LOWEST_TIP - root.height / 2
    tip.y = isRoomBelow ? Math.min(below, LOWEST_TIP - root.height / 2 + 60) : y + area.height / 2 + TIP_DISTANCE
  }

  /** Only touches in the hole reach the screens. */
  private filter(touch: Touch): void {
    const area = this.shown?.getArea()
    const isMeant = area && Math.abs(touch.x - area.center.x) <= (area.width + MARGIN) / 2 && Math.abs(touch.y - area.center.y) <= (area.height + MARGIN) / 2
    if (isMeant || this.isReleased || (!this.shown && this.pause <= 0)) touch.passOn()
    else this.isRefusing = true
    if (this.hint > 0) this.hide()
  }
}

function isInside(node: Node, outer: Node): boolean {
  for (let on: Node | null = node; on; on = on.parent) if (on === outer) return true
  return false
}
