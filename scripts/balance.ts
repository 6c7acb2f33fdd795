// Plays all kinds of stages with a simple player and tells whether they are as hard as they should be.
// `--days` tells of each day. `--roles` compares the roles instead, `--picks` what they can learn; `--picks 9 11` of these.
// `--stages` finds how hard each later main stage is by itself, which takes hours; `--stages 38 39` of these.
import { range } from '../common/range'
import { climbMaze } from './balance/climbMaze'
import { climbModes } from './balance/climbModes'
import { comparePicks } from './balance/comparePicks'
import { compareRoles } from './balance/compareRoles'
import { findStageLevels } from './balance/findStageLevels'
import { keenLineUps, recommendedCards, starterCards, type LineUp } from './balance/lineUps'
import { playAccount } from './balance/playAccount'
import { describeDays, isAsPlanned, printCareers, printStages, type StageReport } from './balance/print'
import { Workers } from './balance/Workers'

const PROCESSES = 4
const RUNS = 10

/** A new player sees this stage after so many fights at the most. */
const GOAL = 5
const MOST_FIGHTS = 25
const ACCOUNTS = 5

interface Plan {
  readonly stage: number
  readonly cards: string
  readonly lineUp: LineUp
  readonly isCareless?: boolean
  readonly isWithoutPicks?: boolean
  /** Of ten runs. */
  readonly wins: readonly [least: number, most: number]
}

const plans: readonly Plan[] = [
  { stage: 1, cards: 'starter', lineUp: starterCards(), wins: [9, 10] },
  { stage: 1, cards: 'starter, careless', lineUp: starterCards(), isCareless: true, wins: [0, 8] },
  { stage: 10, cards: 'starter', lineUp: starterCards(), wins: [0, 1] },
  { stage: 10, cards: 'recommended, no picks', lineUp: recommendedCards(10), isWithoutPicks: true, wins: [0, 5] },
  ...[5, 10, 14].map((stage): Plan => ({ stage, cards: 'recommended', lineUp: recommendedCards(stage), wins: [8, 10] })),
  // A keen player has to try the last stage that he reaches with some cards more than once, and was not stuck before.
  ...keenLineUps.flatMap(({ stage, lineUp }) => Array.from({ length: 6 }, (_, index): Plan => {
    return { stage: stage - 5 + index, cards: `keen, for ${stage}`, lineUp, wins: index === 5 ? [4, 9] : [3, 10] }
  })),
]

const workers = new Workers(PROCESSES)
const has = (choice: string) => process.argv.includes(choice)
const numbers = process.argv.map(Number).filter((number) => number > 0)
if (has('--roles')) await compareRoles(workers)
else if (has('--stages')) await findStageLevels(workers, numbers)
else if (has('--picks')) await comparePicks(workers, numbers)
else process.exitCode = (await playAll()) ? 0 : 1
workers.close()

/** Whether all modes are as hard as planned. */
async function playAll(): Promise<boolean> {
  const reports = await Promise.all(plans.map(async ({ lineUp, ...plan }): Promise<StageReport> => {
    const seeds = range(1, RUNS)
    const runs = await Promise.all(seeds.map((seed) => workers.run('playStage', { ...plan, ...lineUp, seed })))
    return { ...plan, runs }
  }))
  printStages(reports)
  if (has('--days')) for (const report of reports) describeDays(report)

  const careers = await Promise.all(Array.from({ length: ACCOUNTS }, (_, account) => {
    return playAccount(GOAL, MOST_FIGHTS, (attempt) => workers.run('playStage', { ...attempt, seed: 100 * account + attempt.seed }))
  }))
  printCareers(careers, GOAL)
  const isMazeAsPlanned = await climbMaze(workers)
  const areModesAsPlanned = await climbModes(workers)
  return isMazeAsPlanned && areModesAsPlanned && reports.every(isAsPlanned) && careers.every(({ stage }) => stage >= GOAL)
}
