/*
 * Turns the results of balance runs into console tables. Each of the printing functions builds
 * rows of numbers and texts, the head first, and hands them to printTable, which alone decides the
 * column widths. The values of several runs are reduced to means or to the shortest, middle and
 * longest before they are rounded for print.
 */
import type { Career } from './playAccount'
import type { DayRun, StageRun } from './playStage'

export interface StageReport {
  readonly stage: number
  readonly cards: string
  readonly wins: readonly [least: number, most: number]
  readonly runs: readonly StageRun[]
}

/** Prints rows in columns; the first row is the head. */
export function printTable(rows: readonly (readonly (string | number)[])[]): void {
  // Cells become text first, because widths are counted in characters. The head decides how many
  // columns are aligned, so a row needs at least as many cells as the head, and there must be a
  // head.
  const texts = rows.map((row) => row.map(String))
  const widths = texts[0].map((_, column) => Math.max(...texts.map((row) => row[column].length)))
  for (const row of texts) console.log(row.map((text, column) => text.padEnd(widths[column])).join('  '))
  console.log()
}

/**
 * Without values this is 0 / 0, so NaN, which would show up in the table as it is.
 */
export function average(values: readonly number[]): number {
  return values.reduce((sum, value) => sum + value, 0) / values.length
}

function winsOf({ runs }: StageReport): number {
  return runs.filter((run) => run.isWon).length
}

/**
 * Both ends of the planned range count: with wins of [3, 5], three and five wins pass, two and six
 * do not.
 */
export function isAsPlanned(report: StageReport): boolean {
  const [least, most] = report.wins
  const wins = winsOf(report)
  return wins >= least && wins <= most
}

export function printStages(reports: readonly StageReport[]): void {
  printTable([
    ['', 'stage', 'cards', 'wins', 'planned', 'days', 'hp left', 'fights (s)', 'damage: hero and roles (%)'],
    ...reports.map((report) => {
      const { stage, cards, runs } = report
      // The fights of all runs are pooled, and the next line needs them in ascending order because
      // it picks by position. With four fights it takes the indexes 0, 2 and 3, as 1.5 is rounded
      // up.
      const fights = runs.flatMap((run) => run.days.map((day) => day.fightTime)).sort((a, b) => a - b)
      const [shortest, middle, longest] = [0, 0.5, 1].map((share) => fights[Math.round((fights.length - 1) * share)].toFixed(0))
      // Each run is turned into shares before the mean is taken, so a run with much damage weighs
      // no more than another. Damage of [30, 10] and [1, 1] gives 0.75 and 0.5 for the hero, so
      // 62.5 percent.
      const total = runs[0].damage.map((_, index) => average(runs.map((run) => run.damage[index] / run.damage.reduce((a, b) => a + b))))
      return [
        isAsPlanned(report) ? '✓' : '✗',
        stage,
        cards,
        `${winsOf(report)}/${runs.length}`,
        report.wins.join('-'),
        average(runs.map((run) => run.dayCount)).toFixed(1),
        average(runs.map((run) => run.days.at(-1)!.hp)).toFixed(0),
        `${shortest}-${middle}-${longest}`,
        total.map((share) => (100 * share).toFixed(0)).join(' '),
      ]
    }),
  ])
}

export function printCareers(careers: readonly Career[], goal: number): void {
  printTable([
    ['', 'new account', 'stage', `fights up to stage ${goal}`, 'levels: hero and roles', 'played (min)', 'without energy (min)'],
    ...careers.map(({ stage, fights, levels, played, waited }, index) => {
      return [stage >= goal ? '✓' : '✗', index + 1, stage, `${fights.length}: ${fights}`, levels.join(' '), played.toFixed(0), waited.toFixed(0)]
    }),
  ])
}

/** One line a day, averaged over the runs that got so far. */
export function describeDays({ stage, cards, runs }: StageReport): void {
  console.log(`Stage ${stage}, ${cards}`)
  // The longest run sets the number of rows. Sorting a copy leaves the runs of the report in their
  // order.
  const longest = runs.toSorted((a, b) => b.days.length - a.days.length)[0].days
  printTable([
    ['day', 'runs', 'moves', 'picks', 'board (s)', 'fight (s)', 'advance (%)', 'hp'],
    ...longest.map((_, index) => {
      // A run that ended earlier has nothing at this index and drops out of the means. With runs
      // of three and five days, the rows for days four and five average a single run.
      const days = runs.map((run) => run.days[index]).filter((day) => day !== undefined)
      const mean = (value: (day: DayRun) => number) => average(days.map(value))
      return [
        index + 1,
        days.length,
        mean((day) => day.moves).toFixed(1),
        mean((day) => day.picks).toFixed(1),
        mean((day) => day.boardTime).toFixed(0),
        mean((day) => day.fightTime).toFixed(1),
        mean((day) => 100 * day.advance).toFixed(0),
        mean((day) => day.hp).toFixed(0),
      ]
    }),
  ])
}
