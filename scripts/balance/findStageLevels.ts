import { evenLevels, FIRST_EVEN_STAGE } from '../../common/stages/evenLevels'
import { measuringLineUp } from './lineUps'
import { printTable } from './print'
import type { Workers } from './Workers'

const RUNS = 40
/** Half as tough monsters are beaten four times of five, twice as tough ones once: chance has a hand in every fight. */
const STEEPNESS = 2
/** Every level that is thought of, each a fiftieth above the one before. */
const levels = Array.from({ length: 350 }, (_, index) => 4 * 1.02 ** index)

/** Prints for each later main stage, or for these, the monsters' level at which one and the same team wins half of its runs. */
export async function findStageLevels(workers: Workers, stages: readonly number[]): Promise<void> {
  const all = stages.length > 0 ? stages : evenLevels.map((_, index) => FIRST_EVEN_STAGE + index)
  const rows = await Promise.all(all.map(async (stage) => {
    const known = evenLevels[stage - FIRST_EVEN_STAGE]
    // A new stage has no number yet.
    const found = await findLevel(known ?? evenLevels.at(-1), async (level, seed) => {
      return (await workers.run('playStage', { ...measuringLineUp, stage, level, seed })).isWon
    })
    return [stage, Math.round(found), known]
  }))
  printTable([['stage', 'even at level', 'in the table'], ...rows])
}

/** Plays each run at the level that seems to be the one after all before it. */
async function findLevel(known: number, isWon: (level: number, seed: number) => Promise<boolean>): Promise<number> {
  let beliefs = levels.map((level) => Math.exp(-(Math.log(level / known) ** 2) / 2))
  const middle = () => {
    const total = beliefs.reduce((sum, belief) => sum + belief)
    return Math.exp(levels.reduce((sum, level, index) => sum + Math.log(level) * beliefs[index], 0) / total)
  }
  for (let seed = 1; seed <= RUNS; seed++) {
    const level = Math.round(middle())
    const won = await isWon(level, seed)
    beliefs = beliefs.map((belief, index) => {
      const chance = 1 / (1 + (level / levels[index]) ** STEEPNESS)
      return belief * (won ? chance : 1 - chance)
    })
  }
  return middle()
}
