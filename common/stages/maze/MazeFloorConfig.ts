import { randomFrom, randomIndex, type Random } from '../../battle/random'
import { range } from '../../range'
import { makeTable } from '../../table'
import { MazeStageExtraConfig } from './MazeStageExtraConfig'

/** What each of the 30 cells of a floor holds. */
export interface MazeFloorRow {
  readonly floor_id: number
  readonly grids: readonly number[]
}

const CELLS = 30
const EMPTY = 1
const EXIT = 24
/** The boxes, the better one last. */
const [PLAIN, GOOD, BEST] = [21, 22, 23]
/** The content of day 0: those of the monsters follow it. */
const MONSTERS = 24
/** The boss of each floor. */
const BOSS_DAY = 10
const DAYS = 4

/** By floor of a stage: the boxes. */
const boxes = [[PLAIN, PLAIN, GOOD], [PLAIN, GOOD, GOOD], [GOOD, GOOD, BEST]]
/** Every fifth stage has far stronger monsters, and helps against them. */
const HARD_STAGE = 5
const moreBoxes = [[GOOD, BEST], [GOOD, BEST], [BEST]]
/** By floor of a stage: two of these. The last one may have a key. */
const gifts = [range(2, 6), range(7, 11), [...range(12, 16), 19]]
/** Small finds: the first and the last content of a kind, its amounts rising. */
const finds = [[55, 74], [75, 83], [84, 88], [89, 98], [99, 108]]

function shuffle<Value>(values: readonly Value[], random: Random): Value[] {
  const shuffled = [...values]
  for (let last = shuffled.length - 1; last > 0; last--) {
    const other = randomIndex(random, last + 1)
    const value = shuffled[last]
    shuffled[last] = shuffled[other]
    shuffled[other] = value
  }
  return shuffled
}

function makeFloor(floor_id: number, stage: number, floor: number): MazeFloorRow {
  const random = randomFrom(floor_id)
  const firstDay = 10 * floor - 9
  const isHard = stage % HARD_STAGE === 0
  // Later days are harder.
  const days = shuffle(range(firstDay, firstDay + (isHard ? DAYS - 1 : 8)), random).slice(0, DAYS)
  const contents = [
    EXIT,
    ...[...days, BOSS_DAY].map((day) => MONSTERS + day),
    ...boxes[floor - 1],
    ...(isHard ? moreBoxes[floor - 1] : []),
    ...shuffle(gifts[floor - 1], random).slice(0, 2),
    // Later stages hold more.
    ...finds.map(([first, last]) => first + Math.round(((last - first) * (stage - 1 + floor / 3)) / 30)),
  ]
  const empty = Array.from({ length: CELLS - contents.length }, () => EMPTY)
  return { floor_id, grids: shuffle([...contents, ...empty], random) }
}

export const MazeFloorConfig = makeTable<MazeFloorRow>(
  'MazeFloorConfig',
  MazeStageExtraConfig.config.flatMap(({ stage_id, floor_list }) => {
    return floor_list.map(({ floor_id }, index) => makeFloor(floor_id, stage_id, index + 1))
  }),
  'MazeStageConfig',
)
