import { range } from '../range'
import { makeTable } from '../table'
import { evenLevels, FIRST_EVEN_STAGE } from './evenLevels'
import { interpolate } from './interpolate'
import { mazePoints } from './maze/mazePlan'
import { MAX_MONSTER_LEVEL } from './MonsterLevelConfig'
import { mainStageGifts } from './StageAwardConfig'
import { mainStages, stageTitle } from './stageTitles'
import { padDays, type WaveRow } from './waveRow'

interface StageSeed {
  readonly step: number
  readonly map_id: number
  /** The last one ends the stage. */
  readonly bossDays: readonly number[]
  readonly multipliers: readonly number[]
  /** The monsters' level in each block of ten days. */
  readonly levels: readonly number[]
}

/** The stages that teach the game, from stage 1 on. */
const firstStages: readonly StageSeed[] = [
  { step: 8, map_id: 1, bossDays: [10], multipliers: [1, 2, 4, 10, 20], levels: [1] },
  { step: 8, map_id: 2, bossDays: [10], multipliers: [1, 2, 4, 10, 20], levels: [1] },
  { step: 12, map_id: 3, bossDays: [5, 10], multipliers: [1, 2, 4, 10, 20], levels: [3] },
  { step: 12, map_id: 4, bossDays: [5, 10], multipliers: [1, 4, 5, 20, 30], levels: [4] },
  { step: 12, map_id: 4, bossDays: [8, 9, 10], multipliers: [1, 4, 5, 20, 30], levels: [5] },
  { step: 12, map_id: 4, bossDays: [5, 10, 15], multipliers: [1, 4, 5, 20, 30], levels: [6, 7] },
  { step: 12, map_id: 3, bossDays: [5, 10, 15], multipliers: [1, 4, 5, 20, 30], levels: [7, 8] },
  { step: 12, map_id: 1, bossDays: [5, 10, 15], multipliers: [1, 4, 5, 20, 30], levels: [8, 9] },
  { step: 8, map_id: 1, bossDays: [5, 10, 15], multipliers: [1, 4, 5, 20, 30], levels: [9, 10] },
  { step: 8, map_id: 4, bossDays: [11, 12, 13, 14, 15], multipliers: [1, 4, 5, 10, 12], levels: [10, 12] },
  { step: 8, map_id: 2, bossDays: [5, 10], multipliers: [1, 4, 10, 20, 30], levels: [14] },
  { step: 12, map_id: 1, bossDays: [5, 10], multipliers: [1, 4, 10, 20, 30], levels: [15] },
  { step: 12, map_id: 2, bossDays: [5, 10], multipliers: [1, 5, 10, 20, 30], levels: [16] },
  { step: 12, map_id: 4, bossDays: [5, 10], multipliers: [1, 5, 10, 20, 30], levels: [17] },
]

/** Two stages gather bosses of earlier stages, day after day and without a board reset. */
const bossParades: Readonly<Record<number, readonly number[]>> = {
  5: [70010010, 70010030, 70010146],
  10: [70010066, 70010146, 70010224, 70010318, 70010369],
}

/** The stage at which the measuring team wins half of its runs. */
const TEAMS_STAGE = 65

/** Players get stronger on their way: what the later stages ask for grows with the square of their number. */
function levelOf(id: number): number {
  return Math.round(evenLevels[id - FIRST_EVEN_STAGE] * (id / TEAMS_STAGE) ** 2)
}

/** The hit-point multipliers of the later stages after the first boss, and after the second. */
const secondAnchors = [[15, 4], [30, 8], [100, 8]] as const
const thirdAnchors = [[15, 5], [24, 9], [30, 16], [100, 16]] as const

/**
 * Later stages end with their last gift and meet a boss on each gift day. Every fifth one is longer, and steeper. Beyond
 * the last level that monsters have, their hit points go on.
 */
function laterStage(id: number, level: number): StageSeed {
  const isSteep = id % 5 === 0 && id > 15
  const rises = isSteep ? [0, 2, 4] : [0, 1, 2]
  const [second, third] = [secondAnchors, thirdAnchors].map((anchors) => Math.round(interpolate(anchors, id)))
  const first = Math.min(level, MAX_MONSTER_LEVEL - 4)
  return {
    step: 12,
    map_id: ((id - 15) % 4) + 1,
    bossDays: mainStageGifts(id).map((gift) => gift.day),
    multipliers: [1, second, isSteep ? Math.round(third * 1.25) : third, 20, 30].map((factor) => (factor * level) / first),
    levels: rises.map((rise) => first + rise),
  }
}

const MAZE_ROWS = 12
/** From one day of a later stage to the next, in rows; each twelve stages have a step of their own. */
const rowSteps = [1, 5, 7, 11, 2, 10, 3, 9]

/** Whose day a stage plays. The first ten stages own their rows, the next four borrow theirs, then each day comes from another. */
function sourceOf(id: number, day: number): number {
  if (id <= 10) return id
  if (id <= firstStages.length) return id - 8
  return 1 + ((id + day * rowSteps[Math.floor(id / MAZE_ROWS) - 1]) % MAZE_ROWS)
}

function pointsOf(id: number, day: number, bossDays: readonly number[]): readonly number[] {
  const boss = bossDays.indexOf(day)
  if (boss >= 0) return id in bossParades ? [bossParades[id][boss]] : mazePoints(sourceOf(id, day), 10 * (boss + 1))
  // Every tenth day of the source has a boss: an ordinary tenth day is a breather with the points of day 5 of its ten.
  return mazePoints(sourceOf(id, day), day % 10 === 0 ? day - 5 : day).slice(0, 2)
}

/** A main stage. The monsters of the later ones may begin at another level. */
export function mainStage(id: number, level?: number): WaveRow {
  const { step, map_id, bossDays, multipliers, levels } = firstStages[id - 1] ?? laterStage(id, level ?? levelOf(id))
  const days = Math.max(...bossDays)
  const plans = range(1, days).map((day) => ({
    level: levels[Math.floor((day - 1) / 10)],
    repeat_times: bossDays.includes(day) ? 1 : 3,
    point_id_list: pointsOf(id, day, bossDays),
  }))
  return {
    id,
    name: stageTitle(id),
    step,
    map_id,
    days,
    day_is_boss: bossDays,
    reset_days: id in bossParades ? [] : bossDays,
    hp_mul_list: multipliers,
    days_list: padDays(plans, 40),
  }
}

export const StageConfig = makeTable('StageConfig', () => mainStages.map((id) => mainStage(id)))
