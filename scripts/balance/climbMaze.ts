import { recommendedCards } from './lineUps'
import type { MazeRun } from './playMaze'
import { average, printTable } from './print'
import type { Workers } from './Workers'

/** The main stages for which the cards are meant, the weakest first. */
const cards = [4, 9, 14, 20, 30]
/** Of each five stages an easy one and the hard one. */
const stages = [1, 3, 5, 8, 10, 13, 15, 18, 20, 23, 25, 28, 30]
const RUNS = 3

interface Climb {
  readonly cards: number
  /** Each stage that was played, up to the first one that most runs lose. */
  readonly stages: readonly { readonly stage: number, readonly runs: readonly MazeRun[] }[]
}

function isPassed(runs: readonly MazeRun[]): boolean {
  return runs.filter((run) => run.isWon).length * 2 > runs.length
}

async function climb(workers: Workers, cards: number): Promise<Climb> {
  const played: { stage: number, runs: MazeRun[] }[] = []
  for (const stage of stages) {
    const seeds = Array.from({ length: RUNS }, (_, index) => 1 + 100 * index)
    const runs = await Promise.all(seeds.map((seed) => workers.run('playMaze', { ...recommendedCards(cards), stage, seed })))
    played.push({ stage, runs })
    if (!isPassed(runs)) break
  }
  return { cards, stages: played }
}

/** Goes through the maze with better and better cards, and tells whether none of them stop earlier than weaker ones. */
export async function climbMaze(workers: Workers): Promise<boolean> {
  const climbs = await Promise.all(cards.map((cards) => climb(workers, cards)))
  const heights = climbs.map(({ stages }) => stages.filter(({ runs }) => isPassed(runs)).length)
  const isAsPlanned = (index: number) => heights.slice(0, index).every((height) => height <= heights[index])
  printTable([
    ['', 'maze with cards of stage', 'passed', 'lost', 'monsters there', 'run (min)'],
    ...climbs.map(({ cards, stages }, index) => {
      const lost = stages.find(({ runs }) => !isPassed(runs))
      return [
        isAsPlanned(index) ? '✓' : '✗',
        cards,
        stages.filter(({ runs }) => isPassed(runs)).map(({ stage }) => stage).join(' '),
        lost?.stage ?? '',
        lost ? average(lost.runs.map((run) => run.kills)).toFixed(0) : '',
        (average(stages[0].runs.map((run) => run.time)) / 60).toFixed(0),
      ]
    }),
  ])
  return climbs.every((_, index) => isAsPlanned(index))
}
