import { DBData } from '../../DBData'
import {
  MonsterBrushColumnIndexList,
  MonsterBrushInterval,
  MonsterBrushType,
  MonsterPathType,
  MonsterRandomBrushInterval,
} from '../../stages/MonsterConfig'
import type { MonsterPointEntry } from '../../stages/MonsterPointConfig'
import { StageModes } from '../../stages/StageModes'
import type { WaveRow } from '../../stages/waveRow'
import { BattleConfig } from '../BattleConst'
import { type Random, randomIndex } from '../random'
import { reportOnce } from '../reportOnce'
import { getMonsterMovePathType } from './monsterPath'
import type { Point } from './Point'
import type { SpawnRecord } from './SpawnRecord'

const CELL = BattleConfig.BATTLE_GRID_SIZE

/** Seconds between the end of one repetition and the start of the next. */
const PAUSE = 2

/** Seconds after which a full row of monsters is followed by the next one. */
const NEXT_ROW = 0.1

/** The centres of the second and the fifth column, where two bosses come. */
const BOSS_PAIR = [105, 315] as const

/** On the first day, monsters come where roles fight; a fight of a single day knows no first one. */
export function isFirstDay(stageType: number, day: number): boolean {
  return day === 1 && !StageModes[stageType]?.isOneDay
}

/**
 * Who comes on a day, when and where. `roleColumns` are the x positions of the columns in which monsters must come,
 * or none for any column.
 */
export function getPointList(
  stage: WaveRow | undefined,
  day: number,
  roleColumns: readonly number[],
  random: Random,
): SpawnRecord[] {
  const plan = stage?.days_list[day - 1]
  if (!plan) return []
  const records: SpawnRecord[] = []
  let end = 0
  for (let round = 0; round < plan.repeat_times; round++) {
    const start = end
    for (const entry of plan.point_id_list.flatMap(entriesOf)) {
      const placed = placeGroup(entry, plan.level, start + entry.time, roleColumns, random)
      records.push(...placed.records)
      end = Math.max(end, placed.end + PAUSE)
    }
  }
  return stage.day_is_boss.includes(day) ? placeBosses(records, random) : records
}

function entriesOf(pointId: number): readonly MonsterPointEntry[] {
  const point = DBData.getMonsterPointConfig().get(pointId)
  if (!point) reportOnce(`There is no spawn point ${pointId}`)
  return point?.list ?? []
}

interface Placed {
  readonly records: readonly SpawnRecord[]
  /** Fight time at which the last monster has come. */
  readonly end: number
}

/** Places the monsters of one entry of a spawn point. */
export function placeGroup(
  { row_pos, brush_group_id }: Omit<MonsterPointEntry, 'time'>,
  level: number,
  start: number,
  roleColumns: readonly number[],
  random: Random,
): Placed {
  const group = DBData.getMonsterBrushGroupConfig().get(brush_group_id)
  const monsterTypeId = group ? DBData.getMonsterFightTypeId(group.group_id, level) : 0
  const kind = DBData.getMonsterConfigById(monsterTypeId)?.move_path_type
  if (!group || !kind) {
    reportOnce(`Spawn group ${brush_group_id} cannot come at level ${level}`)
    return { records: [], end: start }
  }

  const { total, brush_type } = group
  const slots = MonsterBrushColumnIndexList[kind].map((index) => CELL * index + CELL / 2)
  const pool = new Pool(roleColumns.length > 0 ? roleColumns : slots, random)
  const record = (slot: number, time: number, count: number, interval: number): SpawnRecord => {
    const point = pointOf(kind, row_pos, slot)
    return { time, monsterTypeId, total: count, point, interval, pathType: getMonsterMovePathType(kind, point.x) }
  }

  if (brush_type === MonsterBrushType.UniformSpeed) {
    const interval = MonsterBrushInterval
    return { records: [record(pool.draw(), start, total, interval)], end: start + interval * total }
  }
  const draws = Array.from({ length: total }, () => ({ slot: pool.draw(), round: pool.rounds }))
  if (brush_type === MonsterBrushType.RandomPos) {
    const interval = MonsterRandomBrushInterval
    return { records: draws.map(({ slot }) => record(slot, start, 1, interval)), end: start + interval * total }
  }
  const pause = roleColumns.length > 0 ? MonsterBrushInterval : NEXT_ROW
  return { records: draws.map(({ slot, round }) => record(slot, start + pause * round, 1, 0)), end: start + pause * pool.rounds }
}

/** A slot is a column for those who come from above, and a height for those who come from the side. */
function pointOf(kind: MonsterPathType, row: number, slot: number): Point {
  const isFromSide = kind === MonsterPathType.InsideLine || kind === MonsterPathType.InsideArc
  return isFromSide ? { x: (row - 2) * CELL - CELL / 2, y: -slot } : { x: slot, y: (6 - row + 0.5) * CELL }
}

/** Places from which one is drawn after the other; when all are used up it starts anew. */
class Pool {
  /** How often all of them have been used up. */
  rounds = 0
  private left: number[]

  constructor(private readonly slots: readonly number[], private readonly random: Random) {
    this.left = [...slots]
  }

  draw(): number {
    if (this.left.length === 0) {
      this.left = [...this.slots]
      this.rounds += 1
    }
    return this.left.splice(randomIndex(this.random, this.left.length), 1)[0]
  }
}

/** One boss comes in one of the inner columns, two come apart from each other. */
function placeBosses(records: SpawnRecord[], random: Random): SpawnRecord[] {
  const total = records.reduce((sum, record) => sum + record.total, 0)
  const at = (record: SpawnRecord, x: number): SpawnRecord => ({ ...record, point: { ...record.point, x } })
  const [first, second] = records
  if (total === 1) return [at(first!, CELL * (1 + randomIndex(random, 4)) + CELL / 2)]
  if (total !== 2) return records
  return [at({ ...first!, total: 1 }, BOSS_PAIR[0]), at({ ...(second ?? first!), total: 1 }, BOSS_PAIR[1])]
}
