/*
 * Checks the plan that says when, where and on which path the monsters of a day appear, and the
 * paths themselves. placeGroup plans a single group and getPointList a whole day with its
 * repetitions; getMovePath then turns a starting point and a path type into positions. Random
 * choices come from randomFrom with a fixed seed, so that each run sees the same ones, and no
 * battle has to run.
 */
import { describe, expect, it, vi } from 'vitest'
import { randomFrom } from '../../common/battle/random'
import { getMovePath } from '../../common/battle/spawn/monsterPath'
import { getPointList, placeGroup } from '../../common/battle/spawn/spawnPlan'
import { DBData } from '../../common/DBData'
import { brushGroupId } from '../../common/stages/MonsterBrushGroupConfig'
import { MonsterBrushType, MonsterMovePathType as Path } from '../../common/stages/MonsterConfig'
import type { MonsterGroup } from '../../common/stages/monsters'

const { SameTime, UniformSpeed } = MonsterBrushType
const stage = DBData.getStageConfig(1)!.get(1)!
/**
 * The centres of the six columns, 70 apart. The board thus reaches from 0 to 420, the two edges
 * between which the zig-zag path runs.
 */
const columns = [35, 105, 175, 245, 315, 385]

describe('the plan of a day', () => {
  const place = (group: MonsterGroup, total: number, way: MonsterBrushType, roles: readonly number[] = [], row_pos = 1) => {
    return placeGroup({ row_pos, brush_group_id: brushGroupId(group, total, way) }, 1, 1, roles, randomFrom(5))
  }

  it('lets a group come through one hole, one monster after the other', () => {
    const { records, end } = place(1, 4, UniformSpeed)
    expect(records).toMatchObject([{ time: 1, total: 4, interval: 0.5 }])
    // One record stands for the whole group. It ends after four intervals of half a second: 1 + 4
    // × 0.5 = 3.
    expect(end).toBe(3)
  })

  it('spreads a group over all columns, on the first day over those with roles', () => {
    const everywhere = place(1, 6, SameTime).records
    expect(everywhere.map(({ point }) => point.x).sort((a, b) => a - b)).toEqual(columns)
    expect(everywhere.every(({ time }) => time === 1)).toBe(true)
    const { records, end } = place(1, 5, SameTime, [35, 245])
    // Two columns have to take five monsters, so they come in pairs half a second apart, and the
    // fifth comes alone at 2 s.
    expect(records.map(({ time }) => time)).toEqual([1, 1, 1.5, 1.5, 2])
    expect(new Set(records.map(({ point }) => point.x))).toEqual(new Set([35, 245]))
    expect(end).toBe(2)
  })

  it('brings some from the side, at the height of a row', () => {
    const left = place(13, 1, SameTime).records[0]
    expect([left.point.x, left.pathType]).toEqual([-105, Path.LeftInside])
    // Heights of rows are the same numbers as the columns, but below zero, so one list serves for
    // both.
    expect(columns).toContain(-left.point.y)
    expect(place(13, 1, SameTime, [], 9).records[0]).toMatchObject({ point: { x: 455 }, pathType: Path.RightInside })
  })

  it('starts each repetition two seconds after the end of the one before', () => {
    const day = { level: 1, repeat_times: 2, point_id_list: [70010002] }
    const plan = getPointList({ ...stage, days_list: [day] }, 1, [], randomFrom(1))
    // The first round starts groups at 1 and 2 s and ends at 3 s. Two seconds later, at 5 s, the
    // second begins with the same spacing.
    expect([...new Set(plan.map(({ time }) => time))]).toEqual([1, 2, 5, 6])
  })

  it('puts one boss into an inner column, and two apart from each other', () => {
    // Fifty seeds are tried so that each permitted column turns up at least once. The outer
    // columns 35 and 385 must not appear.
    const xs = Array.from({ length: 50 }, (_, seed) => getPointList(stage, 10, [], randomFrom(seed)).map(({ point }) => point.x))
    expect([...new Set(xs.flat())].sort((a, b) => a - b)).toEqual([105, 175, 245, 315])
    const plan = stage.days_list[9]
    const twice = { ...plan, point_id_list: [...plan.point_id_list, ...plan.point_id_list] }
    // The plan of the tenth day is moved to the first, so day_is_boss has to mark that first day
    // as well.
    const pair = getPointList({ ...stage, days_list: [twice], day_is_boss: [1] }, 1, [], randomFrom(1))
    expect(pair.map(({ point }) => point.x)).toEqual([105, 315])
  })

  it('goes on without points that do not exist', () => {
    const day = { level: 1, repeat_times: 1, point_id_list: [1, 70010001] }
    const errors = vi.spyOn(console, 'error').mockImplementation(() => {})
    expect(getPointList({ ...stage, days_list: [day] }, 1, [], randomFrom(1))).toHaveLength(5)
    expect(getPointList(undefined, 1, [], randomFrom(1))).toEqual([])
    // Only the unknown point is reported. A stage that is undefined gives an empty plan without a
    // message.
    expect(errors.mock.calls).toEqual([['There is no spawn point 1']])
  })
})

describe('paths', () => {
  const path = (type: Path, x: number, y: number) => getMovePath(type, { x, y }, randomFrom(3)).map(({ position }) => position)

  it('end at the line of the hero', () => {
    for (const type of Object.values(Path)) expect(path(type, 105, 385).at(-1)!.y).toBe(-570)
  })

  it('zig-zag from edge to edge, the nearer one first', () => {
    const points = path(Path.MoveRepeat, 100, 400)
    const drop = points[2].y - points[1].y
    // The first position is the start and the last the end of the path, so only the turns between
    // them are compared. From x = 100 the edge at 0 is nearer than the one at 420.
    expect(points.slice(1, -1).map(({ x }) => x)).toEqual(points.slice(1, -1).map((_, index) => (index % 2 === 0 ? 0 : 420)))
    expect(points[3].y - points[2].y).toBeCloseTo(drop)
    // The first leg crosses only 100 of the 420 units of a full one and must go down by the same
    // share, so that the slope is the same throughout.
    expect((points[1].y - 400) / drop).toBeCloseTo(100 / 420)
  })
})
