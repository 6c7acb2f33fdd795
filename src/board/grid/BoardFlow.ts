import { BattleProperties, SkillPropSelectType } from '../../../common/battle/BattleConst'
import { AudioDefine } from '../../framework/AudioConst'
import { GameVars } from '../../framework/GameVars'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { isBox, isGoldBean } from '../model/BoardModel'
import { type Merge, mergeRuns, rewardOf } from '../model/merge'
import { refill } from '../model/refill'
import { findRuns, type Run } from '../model/runs'
import type { BattleUI } from './BattleUI'

/** What the board is doing. */
export const HandleState = {
  /** Waits for a touch. */
  None: 0,
  /** A finger holds a role. */
  Handling: 1,
  /** Looks for matches next, then for a box, then for spent steps. */
  Checking: 2,
  /** A match is shown; empty cells are filled next. */
  Anamation: 3,
  Fighting: 4,
  AddRow: 5,
  /** A box opens, or its pick is open. */
  OpenBox: 6,
  /** A role slides to its new place, or back. */
  Exchange: 7,
  /** The kept roles are laid anew after a boss. */
  Select_Role: 8,
  /** A role is blown up. */
  Removing: 9,
} as const
export type HandleState = (typeof HandleState)[keyof typeof HandleState]

/** Seconds between two looks at the board. */
const POLL_TIME = 0.3

/** Leads the board from a move to the next one: matches, cascades, boxes, and the fight when the steps are spent. */
export class BoardFlow {
  state: HandleState = HandleState.None
  isSkillEditor = false
  /** The kept roles stand: the next day begins when the board is full again. */
  isSelectKeepRoleEnd = false
  /** Rounds of the running cascade that have earned steps. */
  continueTimes = 0
  /** Whether the next matches belong to a cascade. */
  isCascade = false
  private sincePoll = 0
  private isPaused = false
  /** What was due during the pause. */
  private readonly dueSteps: (() => void)[] = []

  constructor(private readonly ui: BattleUI) {}

  private get global() {
    return this.ui.battleField.getBattleGlobal()
  }

  // The pause

  readonly pause = (): void => {
    this.isPaused = true
  }

  readonly resume = (): void => {
    this.isPaused = false
    for (const step of this.dueSteps.splice(0)) step()
  }

  /** Takes the battle a step further: at once, after the pause, or not any more when it is over. */
  proceed(step: () => void): void {
    if (this.ui.battleField.checkIsOver()) return
    if (this.isPaused) this.dueSteps.push(step)
    else step()
  }

  // The round

  /** Nothing moves: a finger can take a role. */
  get isStill(): boolean {
    return this.state === HandleState.None || this.state === HandleState.Checking
  }

  /** Roles are on their way to their places. */
  get isMoving(): boolean {
    return this.state === HandleState.Exchange || this.state === HandleState.Anamation
  }

  /** The next look comes after a full interval. */
  restartPoll(): void {
    this.sincePoll = 0
  }

  /** Fills the board, then goes on with its matches. */
  fill(): void {
    this.state = HandleState.Anamation
    this.restartPoll()
  }

  /** Looks for matches; roles that are missing come first. */
  check(): void {
    if (this.isSkillEditor) this.state = HandleState.None
    else this.state = this.ui.model.hasGaps() ? HandleState.Anamation : HandleState.Checking
  }

  update(dt: number): void {
    this.sincePoll += dt
    if (this.sincePoll < POLL_TIME) return
    this.sincePoll -= POLL_TIME
    this.look()
  }

  /** Takes the board a step further, unless something holds the battle up. */
  look(): void {
    const { battleField } = this.ui
    if (this.isSkillEditor || this.isPaused || battleField.checkIsOver() || battleField.checkIsHeroDead()) return
    if (this.state === HandleState.Handling) this.ui.touch.checkLongPress()
    else if (this.state === HandleState.Checking) this.checkBoard()
    else if (this.state === HandleState.Anamation && !this.onFillGrids()) this.onFilled()
  }

  private checkBoard(): void {
    if (this.onCheckDelGrids()) return
    if (!this.onCheckGoldBeanBox()) this.settle()
  }

  /** Nothing matches any more: the next move, or the fight. */
  settle(): void {
    if (this.global.getPropValue(BattleProperties.Step) <= 0 && !this.isSkillEditor) {
      this.ui.startEnterFight()
      return
    }
    this.state = HandleState.None
    this.continueTimes = 0
  }

  private onFilled(): void {
    this.state = HandleState.Checking
    if (!this.isSelectKeepRoleEnd) return
    this.isSelectKeepRoleEnd = false
    this.ui.battleField.onSelectKeepRoleEnd()
  }

  // Matches

  /** Merges what matches; after a move only matches of the moved places, which earn no steps. False when there are none. */
  onCheckDelGrids(moved?: readonly number[]): boolean {
    const { model } = this.ui
    const runs = this.isSkillEditor ? [] : findRuns(model, moved)
    if (runs.length === 0) return false
    const merge = mergeRuns(model, runs, {
      isFirstMatch: this.global.checkFirstMatchAdd(),
      fiveMatchUpgrade: this.global.getPropValue(BattleProperties.Five_Match_Upgrade),
      hasFiveMatchBean: this.global.checkFiveMatchGoldBean(),
    }, moved)
    if (merge.isFirstMatchSpent) this.global.updateFirstMatchAdd(false)
    if (this.isCascade && !moved) this.addStep(runs)
    this.show(merge)
    if (runs.some((run) => isGoldBean(run) && run.count === 3)) this.ui.battleGuideCtrl.onGoldBeanUpToBox()
    this.isCascade = true
    this.fill()
    return true
  }

  private show(merge: Merge): void {
    this.ui.display.playMerge(merge)
    // The longer the cascade, the higher it sounds.
    const pitch = Math.min(this.continueTimes + 1, 6)
    GameVars.audio.playEffect(AudioDefine.EFFECT_ROLE_MIX + (pitch > 1 ? `_${pitch}` : ''))
  }

  /** A cascade pays for itself, more with each round. */
  private addStep(runs: readonly Run[]): void {
    this.continueTimes += 1
    const { steps, counting } = rewardOf(runs, this.continueTimes)
    this.global.changePropValue(BattleProperties.Step, steps)
    this.ui.display.showAddStepAnimation(counting, this.continueTimes)
  }

  // Boxes

  /** Opens the first gold bean that has become a box. */
  onCheckGoldBeanBox(): boolean {
    const { model, cells } = this.ui
    const place = model.occupiedPlaces().find((candidate) => isBox(model.at(candidate)!))
    if (place === undefined) return false
    const { level } = model.at(place)!
    this.state = HandleState.OpenBox
    GameVars.audio.playEffect(AudioDefine.EFFECT_RECV_AWARD)
    cells.at(place)!.playOpenBoxAnimation(() => {
      model.hide(place)
      this.proceed(() => this.showPropSelectUI(level))
    })
    return true
  }

  private showPropSelectUI(boxLevel: number): void {
    const propList = this.global.getPropController().getOpenBoxPropSelection(boxLevel)
    UIManager.open(ModuleDefine.PropSelectUI, UIContainerType.hudUIType, { propList, type: SkillPropSelectType.BOX, boxLevel })
  }

  // New roles

  /** False when the board was full. */
  onFillGrids(): boolean {
    const moves = refill(
      this.ui.model,
      (column) => this.ui.getFillTypeId(column),
      (typeId) => this.global.getRoleEnterFightLevel(typeId),
    )
    this.ui.cells.onFillGrids(moves)
    return moves.length > 0
  }
}
