import { BattleConfig } from '../../../common/battle/BattleConst'
import { StageType } from '../../../common/stages/StageConst'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { GameVars } from '../../framework/GameVars'
import { GuideAnimaEnum, GuidePhase, GuidePhaseEndStep, GuideTextTipDefine } from '../../framework/GuideConst'
import type { GuideTarget } from '../../framework/GuideManager'
import type { BattleUI } from '../grid/BattleUI'
import { HandleState } from '../grid/BoardFlow'
import { placeAt } from '../model/places'

/** The moves that are taught, by the numbers that the server knows. */
const BattleGuideStep = { Three: 2, Four: 3, Five_First: 4, Five_Second: 5, Five_Third: 6, Open_Box: 7, Study_Skill: 8 } as const
type BattleGuideStep = (typeof BattleGuideStep)[keyof typeof BattleGuideStep]
const { Three, Four, Five_First, Five_Second, Five_Third, Open_Box, Study_Skill } = BattleGuideStep

interface Lesson {
  /** Middle and size of the hole, in cells from the upper left corner of the board. */
  readonly x: number
  readonly y: number
  readonly width: number
  readonly height: number
  /** The role that is moved, and where to; nowhere is off the board. */
  readonly from: number
  readonly to?: number
  readonly anima: GuideAnimaEnum
  readonly tip: number
}

const up = (row: number): Omit<Lesson, 'tip'> => {
  return { x: 2.5, y: -row, width: 1, height: 2, from: placeAt(row, 2), to: placeAt(row - 1, 2), anima: GuideAnimaEnum.DOWN_TO_UP }
}
const lessons: Readonly<Partial<Record<BattleGuideStep, Lesson>>> = {
  [Three]: { x: 1, y: -5.5, width: 2, height: 1, from: placeAt(5, 0), to: placeAt(5, 1), anima: GuideAnimaEnum.LEFT_TO_RIGHT, tip: 2 },
  [Four]: { x: 6, y: -2.5, width: 2, height: 1, from: placeAt(2, 5), anima: GuideAnimaEnum.LEFT_TO_RIGHT, tip: 3 },
  [Five_First]: { ...up(5), tip: 4 },
  [Five_Second]: { ...up(4), tip: 4 },
  [Five_Third]: { ...up(3), tip: 4 },
  [Open_Box]: { ...up(1), tip: 5 },
}
/** A cell on the screen. */
const CELL = 100
/** Until the words about the long press. */
const REST = 1

/** Teaches the moves on the board of the first battle: only the one that is asked for counts. */
export class BattleGuideController extends Component implements GuideTarget {
  readonly guidePhase = GuidePhase.Battle
  ui!: BattleUI
  private guideStep: BattleGuideStep = Three
  private isRunning: boolean | null = null
  /** The player has gone his own way: no lesson fits the board any more. */
  private isFree = false

  override onEnable(): void {
    if (GameVars.guideMgr) this.untilDisabled(GameVars.guideMgr.addTarget(this))
  }

  /** Whether this board teaches the moves; asked first when it is filled. */
  checkShowGuide(): boolean {
    return (this.isRunning ??= GameVars.guideMgr.checkShowGuide(GuidePhase.Battle) && this.isFirstDay())
  }

  private isFirstDay(): boolean {
    const global = this.ui.battleField.getBattleGlobal()
    const isFirstDay = global.getCurStageType() === StageType.Main && global.getCurStageId() === 1 && global.getCurDay() <= 1
    // Who has come further by himself knows the moves.
    if (!isFirstDay) this.report(Study_Skill)
    return isFirstDay
  }

  // As a step on the screen

  get stepIndex(): number {
    return this.guideStep
  }

  get guideAnima(): GuideAnimaEnum {
    return lessons[this.guideStep]?.anima ?? GuideAnimaEnum.CLICK
  }

  get tipsText(): string {
    return GuideTextTipDefine[GuidePhase.Battle][lessons[this.guideStep]?.tip ?? 0] ?? ''
  }

  get guideNode(): Node {
    return this.node
  }

  getArea() {
    const lesson = lessons[this.guideStep]
    if (!this.isRunning || this.isFree || !lesson || this.ui.flow.state !== HandleState.None) return null
    const { gridRootNode, cells } = this.ui
    const size = BattleConfig.BATTLE_GRID_SIZE
    const probe = cells.at(lesson.from)?.node.toWorld()
    return {
      center: gridRootNode.toWorld(lesson.x * size, lesson.y * size),
      width: lesson.width * CELL,
      height: lesson.height * CELL,
      ...(probe && { probe }),
    }
  }

  // The moves

  /** Whether the board is as the lessons have it. */
  private get isOnCourse(): boolean {
    return this.checkShowGuide() && !this.isFree
  }

  /** Whether only the lesson counts. */
  private get isTeaching(): boolean {
    return this.isOnCourse && !GameVars.guideMgr.checkLetGo(this)
  }

  /** Whether a move counts: from one place to another, or off the board. */
  checkMove(from: number, to: number | null): boolean {
    return !this.isTeaching || this.isLesson(from, to)
  }

  /** Where no move is taught, any may be made. */
  private isLesson(from: number, to: number | null): boolean {
    const lesson = lessons[this.guideStep]
    if (!lesson) return true
    const end = lesson.to ?? null
    return (from === lesson.from && to === end) || (from === end && to === lesson.from)
  }

  /** Whether a resting finger removes a role. */
  checkSupportLongPress(): boolean {
    return !this.isTeaching
  }

  /** After a move: whether it was the lesson's. Who was let go may have made another one. */
  private wasLesson(from: number, to: number | null): boolean {
    this.isFree ||= !this.isLesson(from, to)
    return this.isOnCourse
  }

  onHandleExchangeGrid(from: number, to: number): void {
    if (!this.wasLesson(from, to)) return
    if (this.guideStep === Three) this.report(Three, Four)
    else if (this.guideStep === Five_First) this.guideStep = Five_Second
    else if (this.guideStep === Five_Second) this.guideStep = Five_Third
    else if (this.guideStep === Five_Third) this.report(Five_Third, Open_Box)
  }

  onHandleDragOut(from: number): void {
    if (this.wasLesson(from, null) && this.guideStep === Four) this.report(Four, Five_First)
  }

  /** No lesson asks for that. */
  onHandleLongPressRemove(): void {
    this.isFree = true
  }

  /** Three gold beans have become a box. */
  onGoldBeanUpToBox(): void {
    if (this.isOnCourse && this.guideStep === Open_Box) this.report(Open_Box, Study_Skill)
  }

  /** The first pick was taken, on whatever way: the player knows enough. */
  onHandleStudySkill(): void {
    const wasTaught = this.checkShowGuide()
    this.report(Study_Skill)
    if (wasTaught) this.scheduleOnce(() => GameVars.guideMgr.showHint(GuidePhase.Battle, 7), REST)
  }

  /** A fight is over; after the first one nothing is taught any more. */
  closeHeroAttackGuide(): void {
    this.report(Study_Skill)
  }

  private report(step: BattleGuideStep, next = step): void {
    const isEnd = step === GuidePhaseEndStep[GuidePhase.Battle]
    this.guideStep = next
    if (isEnd) this.isRunning = false
    GameVars.guideMgr.onHandleGuideStep(GuidePhase.Battle, step, isEnd)
  }
}
