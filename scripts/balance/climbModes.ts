import { DBData } from '../../common/DBData'
import { StageType } from '../../common/stages/StageConst'
import { recommendedCards } from './lineUps'
import { average, printTable } from './print'
import type { Workers } from './Workers'

/** How often a player tries a stage before he gives up. */
const TRIES = 3

/** The main stages whose recommended cards fight. */
const climbers = [4, 9, 14, 24] as const

/** Each mode, with what the weakest cards should reach. */
const modes = [
  { name: 'tower', type: StageType.Tower, least: 4 },
  { name: 'boss, days', type: StageType.Boss, least: 5 },
  { name: 'coins', type: StageType.Coin, least: 3 },
  { name: 'sunny', type: StageType.Sunny, least: 1 },
  { name: 'golden powder', type: StageType.GoldenPowder, least: 1 },
] as const

/** Climbs each mode with better and better cards, and tells whether none of them stop earlier than weaker ones. */
export async function climbModes(workers: Workers): Promise<boolean> {
  const climbs = await Promise.all(modes.map(async ({ name, type, least }) => {
    const reached = await Promise.all(climbers.map((cards) => climb(workers, type, cards)))
    return { name, reached, isAsPlanned: reached.every((height, index) => height >= (reached[index - 1] ?? least)) }
  }))
  printTable([
    ['', 'reached with the cards of stage', ...climbers],
    ...climbs.map(({ name, reached, isAsPlanned }) => [isAsPlanned ? '✓' : '✗', name, ...reached.map((height) => +height.toFixed(1))]),
  ])
  return climbs.every((climb) => climb.isAsPlanned)
}

/** The highest stage won, one after another; against the bosses of the day, the days held out on average. */
async function climb(workers: Workers, type: StageType, cards: number): Promise<number> {
  const stages = [...DBData.getStageConfig(type)!.keys()]
  const lineUp = recommendedCards(cards)
  const play = (stage: number, seed: number) => workers.run('playStage', { ...lineUp, type, stage, seed })
  if (type === StageType.Boss) {
    const runs = await Promise.all(stages.map((stage) => play(stage, stage)))
    return average(runs.map((run) => run.dayCount))
  }
  for (const stage of stages) {
    let isWon = false
    for (let seed = 1; seed <= TRIES && !isWon; seed++) isWon = (await play(stage, seed)).isWon
    if (!isWon) return stage - 1
  }
  return stages.length
}
