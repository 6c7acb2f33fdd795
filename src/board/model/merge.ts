import { BattleConfig } from '../../../common/battle/BattleConst'
import { type BoardModel, isGoldBean, maxLevelOf } from './BoardModel'
import { neighboursOf } from './places'
import { placeIn, placesOf, type Run } from './runs'

const { GOLD_BEAN_TYPE_ID } = BattleConfig

/** What the battle's picks add to matches. */
export interface MergeBonus {
  /** The day's first match raises one role more. */
  readonly isFirstMatch: boolean
  /** Further levels for the middle of a match of five. */
  readonly fiveMatchUpgrade: number
  /** A match of five also yields a gold bean. */
  readonly hasFiveMatchBean: boolean
}

/** What becomes of one run. */
export interface MergedRun {
  readonly run: Run
  readonly rising: readonly number[]
  readonly vanishing: readonly number[]
  /** Says a word when it has risen. */
  readonly talking: number | null
}

export interface Merge {
  readonly runs: readonly MergedRun[]
  /** Blockers that were worn down, twice when two runs lie beside them. */
  readonly worn: readonly number[]
  /** The bonus for the day's first match has been spent. */
  readonly isFirstMatchSpent: boolean
}

/** Merges runs that were just found: some of their roles rise, the others vanish, and blockers beside them wear down. */
export function mergeRuns(board: BoardModel, runs: readonly Run[], bonus: MergeBonus, moved: readonly number[] = []): Merge {
  return new Merging(board, runs, bonus, moved).merge()
}

class Merging {
  private readonly risen = new Set<number>()
  private isFirstMatch: boolean
  /** The role of the run in hand that will speak. */
  private talking: number | null = null

  constructor(
    private readonly board: BoardModel,
    private readonly runs: readonly Run[],
    private readonly bonus: MergeBonus,
    private readonly moved: readonly number[],
  ) {
    this.isFirstMatch = bonus.isFirstMatch
  }

  merge(): Merge {
    const worn: number[] = []
    const raised = this.runs.map((run) => {
      const risenBefore = this.risen.size
      this.talking = null
      if (isGoldBean(run)) this.raiseBeans(run)
      else this.raiseRoles(run)
      worn.push(...this.wearDownBeside(run))
      return { run, rising: [...this.risen].slice(risenBefore), talking: this.talking }
    })
    const gone = new Set<number>()
    const merged = raised.map((result) => {
      const vanishing = placesOf(result.run).filter((place) => !this.risen.has(place) && !gone.has(place))
      for (const place of vanishing) {
        gone.add(place)
        this.board.hide(place)
      }
      return { ...result, vanishing }
    })
    return { runs: merged, worn, isFirstMatchSpent: this.isFirstMatch !== this.bonus.isFirstMatch }
  }

  private raiseRoles(run: Run): void {
    const start = run.startIndex
    if (run.count === 3) {
      const middle = this.movedCoordinate(run) ?? this.getIntersectionIndex(run) ?? start + 1
      const first = this.raise(run, middle)
      this.talking = this.isFirstMatch ? this.raiseFirstMatch(run, middle) : first
    } else if (run.count === 4) {
      this.raise(run, start + 2)
      const second = this.raise(run, start + 1)
      if (this.isFirstMatch) this.raiseFirstMatch(run, start + 1)
      else this.talking = second
    } else {
      this.raise(run, start + 3)
      this.raiseMiddle(run, start + 3)
      this.raise(run, start + 3)
      if (this.bonus.hasFiveMatchBean) this.makeBean(run, start)
      if (this.isFirstMatch) this.raiseFirstMatch(run, start + 1)
    }
  }

  /** Beans become a box, the better the more there are. */
  private raiseBeans(run: Run): void {
    const place = run.startIndex + (run.count === 5 ? 2 : 1)
    const crossing = run.count === 3 ? this.getIntersectionIndex(run) : null
    this.raise(run, this.movedCoordinate(run) ?? crossing ?? place, run.count - 2)
  }

  private raiseMiddle(run: Run, at: number): void {
    const place = this.pick(run, at)
    const role = place === null ? null : this.board.at(place)
    if (!role) return
    const levels = Math.min(1 + this.bonus.fiveMatchUpgrade, maxLevelOf(role) - role.level)
    role.level += levels
    if (levels > 1) this.talking = place
  }

  private raiseFirstMatch(run: Run, at: number): number | null {
    this.isFirstMatch = false
    return this.raise(run, at)
  }

  private raise(run: Run, at: number, levels = 1): number | null {
    const place = this.pick(run, at)
    if (place !== null) this.board.at(place)!.level += levels
    return place
  }

  private makeBean(run: Run, at: number): void {
    const place = this.pick(run, at)
    if (place !== null) this.board.put(place, GOLD_BEAN_TYPE_ID)
  }

  /** Takes the nearest place of the run that has not risen yet, first towards its beginning. */
  private pick(run: Run, at: number): number | null {
    const before = Array.from({ length: at - run.startIndex + 1 }, (_, step) => at - step)
    const after = Array.from({ length: run.startIndex + run.count - at - 1 }, (_, step) => at + 1 + step)
    const coordinate = [...before, ...after].find((candidate) => !this.risen.has(placeIn(run, candidate)))
    if (coordinate === undefined) return null
    const place = placeIn(run, coordinate)
    this.risen.add(place)
    return place
  }

  /** Where the role that the player has moved lies in the run; the dragged one first. */
  private movedCoordinate(run: Run): number | null {
    const places = placesOf(run)
    const place = this.moved.find((candidate) => places.includes(candidate))
    return place === undefined ? null : run.startIndex + places.indexOf(place)
  }

  /** Where the run crosses another one. */
  private getIntersectionIndex(run: Run): number | null {
    const places = placesOf(run)
    for (const other of this.runs) {
      if (other === run) continue
      const crossing = placesOf(other).find((place) => places.includes(place))
      if (crossing !== undefined) return run.startIndex + places.indexOf(crossing)
    }
    return null
  }

  private wearDownBeside(run: Run): number[] {
    const { layout, rowNumber } = this.board
    return placesOf(run).flatMap((place) => neighboursOf(place, rowNumber).filter((beside) => {
      const isBreakable = layout.isBreakable(beside)
      if (isBreakable) layout.wearDown(beside)
      return isBreakable
    }))
  }
}

/** How many steps runs earn in a cascade that has gone on for so many rounds, and which runs count. */
export function rewardOf(runs: readonly Run[], round: number): { steps: number; counting: readonly Run[] } {
  const counting = runs.filter((run, index) => !runs.slice(0, index).some((earlier) => isRepeat(run, earlier)))
  return { steps: counting.length * round, counting }
}

/** Lies on the same line, or shares a place. */
function isRepeat(run: Run, earlier: Run): boolean {
  if (run.isRow === earlier.isRow) return run.index === earlier.index
  const places = placesOf(earlier)
  return placesOf(run).some((place) => places.includes(place))
}
