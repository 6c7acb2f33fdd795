import { Component } from '../engine/Component'
import { SECOND_TAP } from '../engine/lastChange'
import type { Node, Point } from '../engine/Node'
import { isInside, listenTouch, nodeUnder, type Touch } from '../engine/touch'
import { AppFacade } from './AppFacade'
import { CommonNotice } from './CommonNotice'
import { registerReset } from './features'
import { GameVars } from './GameVars'
import { GuideAnimaEnum, GuideLocalKey, GuidePhase, GuidePhaseEndStep, GuideTextTipDefine } from './GuideConst'
import { areaOf, type Area, type GuideView, HOLE_MARGIN } from './GuideView'
import { LocalStorageHelper } from './LocalStorageHelper'
import { services } from './services'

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
  /** Null while there is nothing to be done. `probe`: where it is touched, if not in the middle. */
  getArea(): (Area & { probe?: Point }) | null
}

const { Battle, Keep_Skill, Card_Up, Finished } = GuidePhase
/** Seconds between a done step and the next one in which no touch counts. */
const PAUSE = 1.2
/** Seconds after which a control is pointed at again when nothing has come of it: its request was refused or lost. */
const SECOND_TRY = 4
/** After so many seconds of refused touches, or without an answer, the player is let go. */
const PATIENCE = 10
/** Seconds after which a refused touch is forgotten when none follows: who taps on the words only wants to go on. */
const FORGETTING = 7

/**
 * Leads a new player by the hand. Its steps lie on the screens' controls; the one that is due and can be touched shows.
 * Whatever happens in between, nobody is locked in: where no step can be touched, everything is free.
 */
export class GuideManager extends Component {
  /** Tells the server that a step is done. */
  sendGuideData: (phase: GuidePhase, step: number) => void = () => {}
  private view: GuideView | null = null
  private readonly targets = new Set<GuideTarget>()
  private finishedPhase: GuidePhase = GuidePhase.Unknow
  /** The last step that was done, and its phase. */
  private last: GuideRecord = { moduleType: 0, step: 0 }
  /** The step that was touched last, its age in seconds, and those of them in which no answer was due: something must come of it. */
  private touched: { target: GuideTarget; step: number; place: Point; age: number; since: number } | null = null
  /** Where a finger was let through last. */
  private lastPlace: Point = { x: 0, y: 0 }
  private isReceived = false
  /** What the server knew at the login, and everything that it was told in this run, in order. */
  private records: readonly GuideRecord[] = []
  private readonly reports: GuideRecord[] = []
  private shown: GuideTarget | null = null
  private shownStep = 0
  /** Words without a step, for some seconds, and what they are about. */
  private hint: { seconds: number; node: Node | null } | null = null
  private pause = 0
  /** Seconds since the last touch that was refused, and for which touches have been refused again and again. */
  private sinceRefusal = Infinity
  private refusedFor = 0
  /** The step at which the player could not go on: there he may do what he likes. */
  private released: { target: GuideTarget; step: number } | null = null

  override onLoad(): void {
    registerReset(() => this.reset())
  }

  useView(view: GuideView): void {
    this.view = view
    listenTouch(view.root, { start: (touch) => this.onTouch(touch) }, { isOpenAt: (place) => this.isOpenAt(place) })
  }

  private reset(): void {
    this.finishedPhase = GuidePhase.Unknow
    this.last = { moduleType: 0, step: 0 }
    this.touched = this.released = null
    this.isReceived = false
    this.records = []
    this.reports.length = 0
    this.closeGuide()
  }

  addTarget(target: GuideTarget): () => void {
    this.targets.add(target)
    return () => void this.targets.delete(target)
  }

  // Progress

  checkGuideFinished(): boolean {
    return !GameVars.isGuide || this.finishedPhase >= Finished - 1
  }

  /** Whether it is known what the player has still to learn: a battle that begins earlier would teach nothing. */
  get isReady(): boolean {
    return !GameVars.isGuide || this.isReceived
  }

  /** Whether the steps of a phase are to be shown. */
  checkShowGuide(phase: number): boolean {
    return GameVars.isGuide && this.isReceived && phase === this.finishedPhase + 1 && !this.checkGuideFinished()
  }

  getCurFinishedGuidePhase(): GuidePhase {
    return this.finishedPhase
  }

  /** Whether a step was ever done, in this run or before. */
  checkStepDone(phase: GuidePhase, step: number): boolean {
    return [...this.records, ...this.reports].some((record) => record.moduleType === phase && record.step >= step)
  }

  /**
   * A step was done. Only what belongs to the present phase counts, and after the growth of a card its last words: who
   * leaves the card before has learnt nothing by that. A finished phase is never lost.
   */
  onHandleGuideStep(phase: GuidePhase, step: number, isFinished = false): void {
    if (this.checkGuideFinished() || !this.isReceived) return
    const isLastWord = phase === Card_Up && step > GuidePhaseEndStep[phase]
    if (phase !== (isLastWord ? this.finishedPhase : this.finishedPhase + 1)) return
    this.last = { moduleType: phase, step }
    this.touched = this.released = null
    this.waitToNext()
    if (isFinished && !isLastWord) this.finishedPhase = phase
    this.report(this.last)
    AppFacade.ins.sendNotification(CommonNotice.GUIDE_STEP_COMPLETED, { guidePhase: phase, stepIndex: step })
  }

  private report(record: GuideRecord): void {
    this.reports.push(record)
    this.sendGuideData(record.moduleType as GuidePhase, record.step)
  }

  /** The rest of the present phase cannot be done: it is passed over. */
  endGuide(phase: GuidePhase): void {
    if (!this.checkShowGuide(phase)) return
    this.closeGuide()
    this.onHandleGuideStep(phase, GuidePhaseEndStep[phase], true)
  }

  /** The server's view after a login. What it lacks of this run is told again; only where it is further it leads. */
  onRecvAllGuideData({ guideData }: { readonly guideData: readonly GuideRecord[] }): void {
    const none: GuideRecord = { moduleType: 0, step: 0 }
    const last = guideData.reduce((best, record) => (record.moduleType > best.moduleType ? record : best), none)
    const isWhole = last.step >= (GuidePhaseEndStep[last.moduleType] ?? Infinity)
    const known = (isWhole ? last.moduleType : last.moduleType - 1) as GuidePhase
    const isFirst = !this.isReceived
    this.isReceived = true
    this.records = guideData
    if (known > this.finishedPhase) {
      this.finishedPhase = known
      // The answer was lost with the connection: he goes on from where he is.
      if (!isFirst) this.last = last
    }
    for (const { moduleType, step } of this.reports) {
      const isKnown = guideData.some((record) => record.moduleType === moduleType && record.step >= step)
      if (!isKnown) this.sendGuideData(moduleType as GuidePhase, step)
    }
    // Whoever has left after the first battle meets no wheel any more.
    if (isFirst && this.finishedPhase === Battle) this.onHandleGuideStep(Keep_Skill, 1, true)
  }

  // The finger on the start button, after the tutorial

  checkShowStartFightWeakGuide(): boolean {
    return GameVars.isGuide && this.checkGuideFinished() && !LocalStorageHelper.GetItem(GuideLocalKey.WEAK_GUIDE_START_FIGHT)
  }

  // What is shown

  /** The step that the finger points at. */
  get current() {
    const area = this.shown?.getArea()
    return this.shown && area ? { phase: this.shown.guidePhase, step: this.shown.stepIndex, gesture: this.shown.guideAnima, ...area } : null
  }

  /** Whether the finger points at a node. */
  pointsAt(node: Node): boolean {
    return this.shown !== null && isInside(node, this.shown.guideNode)
  }

  /** The control was touched. For a moment no touch counts: the next step is on its way. */
  waitToNext(): void {
    if (this.shown) {
      this.pause = PAUSE
      this.touched = { target: this.shown, step: this.shownStep, place: this.lastPlace, age: 0, since: 0 }
    }
    this.hide()
  }

  /** Words that ask for nothing, about a control or none: the next touch, or some seconds, end them. */
  showHint(phase: GuidePhase, step: number, seconds = 8, node: Node | null = null): void {
    if (!GameVars.isGuide || !this.view || this.shown) return
    this.hide()
    this.pause = 0
    this.hint = { seconds, node }
    this.view.say(GuideTextTipDefine[phase]?.[step] ?? '')
    if (node) this.view.point(GuideAnimaEnum.CLICK)
  }

  /** Whether the player could not go on at this step, as it is now: he may do what he likes there. */
  checkLetGo(target: GuideTarget): boolean {
    return this.released?.target === target && this.released.step === target.stepIndex
  }

  private letGo(target: GuideTarget): void {
    this.released = { target, step: target.stepIndex }
  }

  closeGuide(): void {
    this.pause = 0
    this.hide()
  }

  private hide(): void {
    this.shown = null
    this.hint = null
    this.sinceRefusal = Infinity
    this.refusedFor = 0
    this.view?.hide(this.pause > 0)
  }

  override update(dt: number): void {
    if (!this.view) return
    if (this.hint) {
      this.hint.seconds -= dt
      if (this.hint.seconds <= 0) this.hide()
      else if (this.hint.node) this.view.follow(areaOf(this.hint.node), false)
      return
    }
    if (this.checkGuideFinished() && !this.shown && this.pause <= 0) return
    this.passTime(dt)
    const target = this.findTarget()
    const area = target?.getArea()
    if (!target || !area || this.isSecondTapDue(area)) {
      if (this.shown || this.pause <= 0) this.hide()
      return
    }
    if (target !== this.shown || target.stepIndex !== this.shownStep) this.show(target)
    this.view.follow(area, !this.checkLetGo(target))
    this.sinceRefusal += dt
    this.refusedFor = this.sinceRefusal < FORGETTING ? this.refusedFor + dt : 0
    if (this.refusedFor >= PATIENCE) this.letGo(target)
  }

  /** While the answer to a touched step is on its way, nothing goes on: who left its screen would not see that it is done. */
  private passTime(dt: number): void {
    const { touched } = this
    const isWaiting = touched !== null && services.isAnswerDue()
    if (touched) touched.age += dt
    if (touched && !isWaiting) touched.since += dt
    if (!isWaiting || touched.age > PATIENCE) this.pause = Math.max(0, this.pause - dt)
  }

  /** Whether the next step lies where the last one was touched a moment ago: the second of two quick taps is not meant for it. */
  private isSecondTapDue(area: Area): boolean {
    return this.touched !== null && this.touched.age < SECOND_TAP && isInHole(area, this.touched.place)
  }

  /** The next step that can be touched; else the last one of those that were done, from which the way goes on. */
  private findTarget(): GuideTarget | null {
    const ready = [...this.targets].filter((target) => this.checkReady(target))
    const lastWords = ready.find(({ guidePhase, stepIndex }) => this.isLastWord(guidePhase, stepIndex))
    if (lastWords) return lastWords
    const steps = ready.filter(({ guidePhase }) => this.checkShowGuide(guidePhase)).sort((a, b) => placeOf(a) - placeOf(b))
    const done = this.last.moduleType === this.finishedPhase + 1 ? this.last.step : 0
    const next = steps.find((step) => placeOf(step) > done) ?? steps.at(-1) ?? null
    const { target, step, since } = this.touched ?? {}
    if (!next || next !== target || next.stepIndex !== step) return next
    if (since! < SECOND_TRY) return null
    this.letGo(next)
    return next
  }

  /** What is said of a grown card when its phase is over already. */
  private isLastWord(phase: GuidePhase, step: number): boolean {
    const { moduleType, step: done } = this.last
    return phase === Card_Up && this.finishedPhase === Card_Up && moduleType === Card_Up && step > Math.max(done, GuidePhaseEndStep[phase])
  }

  private checkReady(target: GuideTarget): boolean {
    if (!this.checkShowGuide(target.guidePhase) && !this.isLastWord(target.guidePhase, target.stepIndex)) return false
    const area = target.guideNode.live ? target.getArea() : null
    if (!area) return false
    const { x, y } = area.probe ?? area.center
    const reached = nodeUnder(x, y, this.view!.root)
    return reached !== null && (isInside(reached, target.guideNode) || isInside(target.guideNode, reached))
  }

  private show(target: GuideTarget): void {
    this.hide()
    this.shown = target
    this.shownStep = target.stepIndex
    this.pause = 0
    this.view!.say(target.tipsText ?? GuideTextTipDefine[target.guidePhase]?.[target.stepIndex] ?? '')
    this.view!.point(target.guideAnima)
  }

  /** Only touches in the hole reach the screens. */
  private isOpenAt(place: Point): boolean {
    const area = this.shown?.getArea()
    return (area && isInHole(area, place)) || (this.shown ? this.checkLetGo(this.shown) : this.pause <= 0)
  }

  private onTouch(touch: Touch): void {
    if (this.isOpenAt(touch)) this.lastPlace = { x: touch.x, y: touch.y }
    else this.sinceRefusal = 0
    if (this.hint) this.hide()
  }
}

function isInHole({ center, width, height }: Area, { x, y }: Point): boolean {
  return Math.abs(x - center.x) <= (width + HOLE_MARGIN) / 2 && Math.abs(y - center.y) <= (height + HOLE_MARGIN) / 2
}

/** Where a step stands in its phase. What follows the end of an open phase is only a way out, where no other step is left. */
function placeOf({ guidePhase, stepIndex }: GuideTarget): number {
  return stepIndex > GuidePhaseEndStep[guidePhase] ? 0 : stepIndex
}
