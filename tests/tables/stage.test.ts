/*
 * Checks the stage tables from the monsters up to the awards, partly against known values and
 * partly by rules over whole tables. The central path runs from a stage row to its plan for a day,
 * from there to spawn point ids, through `spawnsOf` to the monsters released, and with the plan's
 * level into `hpOf`. Boards and awards are followed in the same way, from a stage to the ids it
 * names and on to their rows. The tests share no changing state, so their order does not matter.
 */
import { describe, expect, it } from 'vitest'
import { BattleGridType } from '../../common/battle/BattleConst'
import { RoleProperties } from '../../common/battle/FighterConst'
import { DBData } from '../../common/DBData'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { RoleQualityConfig } from '../../common/inventory/RoleQualityConfig'
import { range } from '../../common/range'
import { BattleGridConfig } from '../../common/stages/BattleGridConfig'
import { BattleGridIdConfig, type BattleGridIdRow } from '../../common/stages/BattleGridIdConfig'
import { MazeStageConfig } from '../../common/stages/maze/MazeStageConfig'
import { MonsterPathType, MonsterQualityType } from '../../common/stages/MonsterConfig'
import { MonsterLevelConfig } from '../../common/stages/MonsterLevelConfig'
import { MonsterPointConfig } from '../../common/stages/MonsterPointConfig'
import { MonsterTypeConfig } from '../../common/stages/MonsterTypeConfig'
import { RecommendCardGroup } from '../../common/stages/RecommendCardGroup'
import { StageAwardConfig } from '../../common/stages/StageAwardConfig'
import { StageAwardIDConfig } from '../../common/stages/StageAwardIDConfig'
import { mainStage } from '../../common/stages/StageConfig'
import { StageType } from '../../common/stages/StageConst'
import { StageDBData } from '../../common/stages/StageDBData'
import type { WaveRow } from '../../common/stages/waveRow'

/**
 * Turns a short spawn point number into its id, 10 into 70010010. point(0) is the base that
 * `pointsOf` subtracts to get the short number back.
 */
const point = (number: number) => 70010000 + number
/**
 * Gives undefined if the group, the level or the property is absent, so callers have to make a gap
 * fail instead of reading it as a number.
 */
const hpOf = (group: number, level: number) =>
  DBData.getMonsterLevelConfig().get(group)?.get(level)?.props.get(RoleProperties.hp)

/** What a spawn point releases, entry by entry. */
function spawnsOf(id: number) {
  // Broken references throw with the id of the spawn point. Returning a shorter list instead would
  // let the tests below pass over the missing monsters.
  const row = DBData.getMonsterPointConfig().get(id)
  if (!row) throw new Error(`No spawn point ${id}`)
  return row.list.map((entry) => {
    // Two different ids meet here: the entry names a spawn group, and that group's own group_id
    // names the monster. Quality, level and kind are all looked up by the second.
    const group = DBData.getMonsterBrushGroupConfig().get(entry.brush_group_id)
    if (!group) throw new Error(`Spawn point ${id} names no spawn group`)
    const kind = MonsterTypeConfig.config.find((row) => row.group_id === group.group_id)
    if (!kind) throw new Error(`Spawn point ${id} names no monster`)
    const path = kind.move_path_type
    const entersFromSide = path === MonsterPathType.InsideLine || path === MonsterPathType.InsideArc
    // A group without a quality row counts as no boss.
    const isBoss = DBData.getMonsterQualityConfig().get(group.group_id)?.quality === MonsterQualityType.BOSS
    return { ...entry, group: group.group_id, total: group.total, entersFromSide, isBoss }
  })
}

describe('monsters', () => {
  it('grow from level to level without a gap, through the known values', () => {
    const known = { 1: 320, 2: 464, 3: 608, 10: 1616, 11: 1765, 20: 3220, 40: 6482, 41: 6660, 60: 9836 }
    const late = { 100: 16749, 150: 25850, 200: 35554, 240: 43776 }
    // Object.entries hands the levels over as strings, while the level table is asked with
    // numbers.
    for (const [level, hp] of Object.entries({ ...known, ...late })) expect(hpOf(1, Number(level))).toBe(hp)
    expect([1, 11, 157].map((level) => hpOf(2, level))).toEqual([160, 883, 13592])

    // Each monster has exactly 240 levels, the range that the loop below walks and beyond which
    // there is no hp to look up.
    expect(MonsterLevelConfig.config).toHaveLength(MonsterTypeConfig.config.length * 240)
    for (const { group_id: group } of MonsterTypeConfig.config) {
      for (let level = 2; level <= 240; level++) {
        // With NaN in place of a missing lower level the comparison can't succeed, so a gap fails
        // just as a drop does. Equal hp on two neighbouring levels fails too.
        expect(hpOf(group, level)).toBeGreaterThan(hpOf(group, level - 1) ?? NaN)
      }
    }
  })

  it('bear short names of their own, and every boss tells how it fights', () => {
    const names = MonsterTypeConfig.config.map((row) => row.name)
    expect(new Set(names).size).toBe(names.length)
    for (const { name, desc, show_prefab: prefab } of MonsterTypeConfig.config) {
      expect(name).toMatch(/^\p{Script=Han}{2,4}$/u)
      // One line checks two rules. A prefab with '/B' needs a desc that opens with the monster's
      // name and a full-width comma; for any other the result must be undefined, which means that
      // it has no desc.
      expect(desc?.startsWith(`${name}，`)).toBe(prefab.includes('/B') ? true : undefined)
    }
  })
})

describe('spawn points', () => {
  it('release what the first days count on', () => {
    // Object.values follows the order in which an entry's columns are written, so the samples fix
    // that order too. [5.5, 2, 33] is time 5.5, place 2 and spawn group 33.
    const written = (number: number) =>
      DBData.getMonsterPointConfig().get(point(number))?.list.map((entry) => Object.values(entry))
    expect([1, 2, 3, 10, 50, 98].map(written)).toEqual([
      [[1, 1, 5]],
      [[1, 1, 5], [2, 1, 5]],
      [[1, 1, 5], [2, 1, 3], [3, 1, 18]],
      [[2, 1, 273]],
      [[1, 1, 99], [2, 2, 35], [3, 2, 100], [4, 1, 34], [5, 1, 100], [5.5, 2, 33]],
      [[1, 2, 22], [1.6, 2, 22], [2.2, 1, 22], [2.8, 1, 22], [3.5, 9, 185], [4, 2, 185]],
    ])
    const firstStage = DBData.getLevelUpExpConfig(StageType.Main).get(1)
    expect([...(firstStage?.values() ?? [])]).toEqual([14, 27, 27, 33, 49, 33, 54, 57, 65, 65])
  })

  it('start every monster where its path begins', () => {
    const ids = MonsterPointConfig.config.map((row) => row.type_id)
    // The ids have to run from 70010001 to 70010502 in table order, without a gap or a duplicate.
    expect(ids).toEqual(range(1, 502).map(point))
    for (const { type_id: id } of MonsterPointConfig.config) {
      const spawns = spawnsOf(id)
      expect(spawns.length, `${id}`).toBeGreaterThan(0)
      expect(spawns.length, `${id}`).toBeLessThanOrEqual(10)
      // Matching against a list of one also fixes the length: a boss is the only entry of its
      // point, comes once and starts at place 1.
      if (spawns.some((spawn) => spawn.isBoss)) expect(spawns, `${id}`).toMatchObject([{ total: 1, row_pos: 1 }])
      for (const { time, row_pos: place, entersFromSide } of spawns) {
        // Monsters that enter from the side may also start at 9 or 10 but not at 3; the others
        // have places 1 to 3.
        expect(entersFromSide ? [1, 2, 9, 10] : [1, 2, 3], `${id}`).toContain(place)
        // Times lie on a grid of tenths: 1.6 gives 16 and passes, 1.65 gives 16.5 and fails.
        expect(time >= 1 && time <= 11.5 && Number.isInteger(time * 10), `${id} at ${time}`).toBe(true)
      }
    }
  })
})

describe('waves', () => {
  const stage = (type: StageType, id: number) => DBData.getStageConfig(type)?.get(id) as WaveRow

  it.each([
    { name: 'Main', count: 100 },
    { name: 'Boss', count: 10 },
    { name: 'Coin', count: 10 },
    { name: 'Sunny', count: 10 },
    { name: 'GoldenPowder', count: 10 },
    { name: 'Maze', count: 36 },
    { name: 'Tower', count: 100 },
    { name: 'WorldBoss', count: 50 },
  ] as const)('$name: every day can be fought', ({ name, count }) => {
    const type = StageType[name]
    const stages = [...(DBData.getStageConfig(type)?.values() ?? [])]
    // Compares ids and order at once, so a missing, doubled or misplaced stage fails before its
    // days are looked at.
    expect(stages.map((row) => row.id)).toEqual(range(1, count))

    for (const row of stages) {
      const where = `${name} ${row.id}`
      expect(StageDBData.GetMapConfig().has(row.map_id), where).toBe(true)
      expect(row.days, where).toBeLessThanOrEqual(30)
      // toSorted works on a copy and leaves the shared table row untouched. The ascending order
      // proved here is what lets at(-1) below stand for the latest boss day.
      expect(row.day_is_boss, where).toEqual(row.day_is_boss.toSorted((a, b) => a - b))
      // Each reset day must also be a boss day; a stage without reset_days passes with an empty
      // list.
      expect(row.day_is_boss, where).toEqual(expect.arrayContaining([...(row.reset_days ?? [])]))
      // The last boss day has to be the final day. Stages without boss days are exempt, and so are
      // the first two of the maze.
      if (row.day_is_boss.length > 0 && !(type === StageType.Maze && row.id < 3)) {
        expect(row.day_is_boss.at(-1), where).toBe(row.days)
      }
      // The maze fights thirty days at every level.
      for (let day = 1; day <= (type === StageType.Maze ? 30 : row.days); day++) {
        // Days count from 1 and the list from 0, so day 1 is at index 0.
        const plan = row.days_list[day - 1]
        // Joins the monsters of all points of the day, so the rules below hold for the day as a
        // whole, even when two points run together.
        const spawns = plan.point_id_list.flatMap(spawnsOf)
        const isBossDay = row.day_is_boss.includes(day)
        const when = `${where} day ${day}`
        expect(plan.repeat_times, when).toBeGreaterThan(0)
        expect(spawns.length, when).toBeGreaterThan(0)
        // A boss day releases one entry in all, and that is the boss; on other days no entry may
        // be one. A boss accompanied by other monsters gives [true, false] and fails.
        expect(spawns.map((spawn) => spawn.isBoss), when).toEqual(isBossDay ? [true] : spawns.map(() => false))
        // Makes sure that each monster has hp at the level the plan asks for, so a plan level
        // above the table fails here.
        for (const { group } of spawns) expect(hpOf(group, plan.level), when).toBeGreaterThan(0)
        // On these first days monsters come down the roles' columns, which mean nothing beside the board.
        if (day === 1 && type <= StageType.GoldenPowder) {
          expect(spawns.some((spawn) => spawn.entersFromSide), where).toBe(false)
        }
      }
    }
  })

  it('play the points that are known', () => {
    const pointsOf = (type: StageType, id: number) => {
      const { days, days_list: plans } = stage(type, id)
      // Cuts the plans to the days that are played and gives one list of short point numbers per
      // day. The inner `id` is a spawn point and hides the stage id.
      return plans.slice(0, days).map((plan) => plan.point_id_list.map((id) => id - point(0)))
    }
    // Builds days with one point each: each(1, 10) is [[1], [2], …, [10]].
    const each = (from: number, to: number) => range(from, to).map((id) => [id])
    expect(pointsOf(StageType.Main, 1)).toEqual(each(1, 10))
    expect(pointsOf(StageType.Main, 2)).toEqual(each(21, 30))
    // The slice holds days 8 and 9, since the list starts with day 1 at index 0.
    expect(pointsOf(StageType.Main, 5).slice(7, 9)).toEqual([[10], [30]])

    const daysWithTwo = (id: number) =>
      pointsOf(StageType.Main, id).flatMap((ids, index) => (ids.length === 2 ? [index + 1] : []))
    expect([6, 7, 8, 9, 10].map(daysWithTwo)).toEqual([[], [12, 13, 14], [11, 12, 13, 14], [12, 14], []])

    const floors = [1, 5, 10, 34, 36].map((floor) => pointsOf(StageType.Tower, floor)[0])
    // Only the first day of each floor is compared. Floor 36 is the one here that plays two
    // points, 36 and 1.
    expect(floors).toEqual([[1], [10], [30], [34], [36, 1]])
    expect([1, 2, 3, 13].map((id) => pointsOf(StageType.WorldBoss, id)[0])).toEqual([[20], [44], [66], [20]])
    // Follows the first point of the first day to its first entry and gives that monster's group.
    const worldBoss = (id: number) => spawnsOf(stage(StageType.WorldBoss, id).days_list[0].point_id_list[0])[0].group
    expect([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 50].map(worldBoss)).toEqual([19, 20, 21, 22, 23, 24, 25, 26, 25, 28, 28])

    const mazePoints = MazeStageConfig.config.flatMap((row) => row.days_list.flatMap((plan) => plan.point_id_list))
    // The maze names 502 different points, as many as the spawn point table has rows.
    expect(new Set(mazePoints).size).toBe(502)
  })

  it('get tougher also where the monsters’ levels end', () => {
    // Effective hp is the stage's factor times the hp of monster group 1 at the level of the first
    // day. That level must still be in the monster table, or the product becomes NaN and fails.
    const toughness = (level: number) => {
      const { days_list: [first], hp_mul_list: factors } = mainStage(50, level)
      return factors.map((factor) => factor * hpOf(1, first.level)!)
    }
    const doubled = toughness(200).map((hp) => 2 * hp)
    // The ratio may differ from 1 by less than 0.05, so hp at 400 has to be about twice that at
    // 200, for each factor in the list.
    toughness(400).forEach((hp, index) => expect(hp / doubled[index]).toBeCloseTo(1, 1))
  })

  it('rise no more steeply in a new main stage than in the last ones', () => {
    // Stage 101 lies just past the 100 in the table and must get the same factors as stage 99 for
    // the same second argument.
    expect(mainStage(101, 200).hp_mul_list).toEqual(mainStage(99, 200).hp_mul_list)
  })

  it('end a main stage on the day of its last gift, under a title of its own', () => {
    const titles = new Set<string>()
    for (let id = 1; id <= 100; id++) {
      const { name, days } = stage(StageType.Main, id)
      const gifts = StageDBData.GetStageAwardConfig().get(StageType.Main)?.get(id)?.days_award ?? []
      // Without gifts the right side is undefined and the check fails, so each main stage needs at
      // least one. Reading the last one relies on the gifts being listed by day.
      expect(days, name).toBe(gifts.at(-1)?.day)
      // The title starts with the stage's own number and a point, followed by four or five Han
      // characters. Backslashes are doubled because the pattern is built from a string.
      expect(name).toMatch(new RegExp(`^${id}\\.\\p{Script=Han}{4,5}$`, 'u'))
      // The number is removed before comparing, since with it no two titles could ever be equal.
      titles.add(name.replace(/^\d+/, ''))
    }
    expect(titles.size).toBe(100)
  })
})

describe('boards', () => {
  // Goes from the cell to its info row, from there to the grid type and its is_role flag. A cell
  // without an info row is treated as NONE.
  const isRoleCell = (layout: BattleGridIdRow, cell: number) => {
    const info = StageDBData.GetBattleGridInfoConfig(layout.grid_info_list[cell])
    return StageDBData.GetBattleGridTypeConfig(info?.grid_type ?? BattleGridType.NONE)?.is_role === 1
  }

  it('hold the planned number of every kind of cell', () => {
    const cells = BattleGridIdConfig.config.flatMap((layout) => layout.grid_info_list)
    // Counts cells over all layouts by info number, from 1 to 12. Editing one cell moves two of
    // these numbers, and the 0 says that number 6 is not in use.
    const counts = range(1, 12).map((kind) => cells.filter((info) => info === kind).length)
    expect(counts).toEqual([1500, 8254, 576, 554, 636, 0, 296, 84, 183, 108, 187, 96])
    const mirrored = BattleGridIdConfig.config.filter(({ grid_info_list: cells }) =>
      cells.every((info, index) => info === cells[index - (index % 6) + 5 - (index % 6)]),
    )
    expect(mirrored).toHaveLength(210)
  })

  it('keep their drawn outlines', () => {
    const drawn = (id: number) => {
      const { grid_info_list: cells, keep_grid_id: keep } = StageDBData.GetBattleGridIdConfig(id) as BattleGridIdRow
      // Writes the layout as one string per row of six cells, with the keep list's id in front.
      const lines = Array.from({ length: cells.length / 6 }, (_, row) => cells.slice(row * 6, row * 6 + 6).join(' '))
      return [keep, ...lines]
    }
    const full = '2 2 2 2 2 2'
    expect(drawn(3)).toEqual([1, full, full, '2 9 2 2 9 2', full, full, full, full, full])
    expect(drawn(7)).toEqual([2, '1 1 2 2 1 1', '1 2 2 2 2 1', full, full, full, full, '1 2 2 2 2 1', '1 1 2 2 1 1'])
    expect(drawn(8)).toEqual([1, full, full, full, full, full, full, '1 2 2 2 2 1', '1 1 2 2 1 1'])
    const foot = ['5 2 2 2 2 5', '1 1 8 8 1 1', '1 1 5 5 1 1']
    expect(drawn(298)).toEqual([3, '1 1 3 3 1 1', '1 1 5 5 1 1', '7 2 2 2 2 7', ...foot])
    expect(drawn(299)).toEqual([1, '2 2 3 3 2 2', '2 2 5 5 2 2', '11 2 2 2 2 11', ...foot])
  })

  it('have room for ten carried roles and for a run of three, whatever has grown or melted', () => {
    for (const { stage_id: stage, grid_id_list: ids } of BattleGridConfig.config) {
      const layouts = ids.map((id) => StageDBData.GetBattleGridIdConfig(id) as BattleGridIdRow)
      for (const layout of layouts) {
        const keep = StageDBData.GetBattleGridKeepConfig(layout.keep_grid_id)
        // Continues after the highest kept cell up to cell 27. A keep list of 1 to 10 is followed
        // by 11 to 27, so no cell is counted twice unless the keep list itself repeats one.
        const later = Array.from({ length: 28 }, (_, cell) => cell).filter((cell) => cell > Math.max(...keep))
        const free = [...keep, ...later].filter((cell) => isRoleCell(layout, cell))
        expect(free.length, `layout ${layout.id}`).toBeGreaterThanOrEqual(10)
      }
      // Runs are looked for in the stage's first layout only, while the ten free cells are asked
      // of each one.
      const [first] = layouts
      const runs = first.grid_info_list.flatMap((_, cell) => {
        // A run across may start only in the first four columns. From cell 3 it covers 3, 4 and 5;
        // from cell 4 it would reach cell 6, which lies in the next row.
        const across = cell % 6 < 4 ? [[cell, cell + 1, cell + 2]] : []
        return [...across, [cell, cell + 6, cell + 12]].filter((run) => run.every((place) => isRoleCell(first, place)))
      })
      expect(runs.length, `stage ${stage}`).toBeGreaterThanOrEqual(8)
    }
  })

  it('fall back to the default board and keep list', () => {
    const defaultBoard = StageDBData.GetBattleGridConfig(StageType.None, 0)
    expect(defaultBoard?.grid_id_list).toEqual([1, 2, 3])
    // toBe asks for the very same object, so an unknown stage must get the default row itself and
    // not one with equal contents.
    expect(StageDBData.GetBattleGridConfig(StageType.Tower, 7)).toBe(defaultBoard)
    expect(StageDBData.GetBattleGridConfig(StageType.Main, 9999)).toBe(defaultBoard)
    expect(StageDBData.GetBattleGridConfig(StageType.Main, 3)?.grid_id_list).toEqual([7, 8, 9])
    expect(StageDBData.GetBattleGridKeepConfig(4)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10])
  })
})

describe('awards', () => {
  const { type_id: TYPE, count: COUNT, quality: QUALITY, level: LEVEL } = BagItemIdx
  /** Type, count and, for cards, quality of the items behind an award. */
  const itemsOf = (id = 0) => {
    // An absent award id becomes 0 through the default, and an id without an award gives
    // undefined. Dropping empty values leaves two numbers for plain items, as in [20001, 5], and
    // three for cards, as in [30000003, 1, 2].
    const award = StageDBData.GetStageAwardIdConfig().get(id)?.award
    return award?.map((item) => [item[TYPE], item[COUNT], item[QUALITY]].filter(Boolean))
  }

  it('exist for every stage that names them', () => {
    expect(StageAwardConfig.config).toHaveLength(290)
    expect(StageAwardIDConfig.config).toHaveLength(117)
    expect(StageDBData.GetStageAwardIdConfig().size).toBe(117)
    for (const { win_award_id: win, lose_award_id: loss, days_award: gifts } of StageAwardConfig.config) {
      // Win and loss awards are optional, so empty ids are dropped before the rest must lead to an
      // award.
      const named = [win, loss, ...gifts.map((gift) => gift.award_id)].filter(Boolean)
      for (const id of named) expect(itemsOf(id), `award ${id}`).toBeDefined()
    }
  })

  it.each([
    [StageType.Main, 7, [[20001, 5], [20002, 500], [20005, 200], [20010, 20], [20003, 5]], [[20003, 5], [20002, 100]]],
    [StageType.Boss, 3, [[20003, 5], [20002, 100]], [[20002, 100]]],
    [StageType.Coin, 10, [[20002, 10000]], [[20002, 2000]]],
    [StageType.GoldenPowder, 9, [[20010, 1250]], [[20010, 250]]],
    [StageType.Tower, 5, [[20001, 200], [20002, 2000], [30000003, 1, 2]], undefined],
    [StageType.Tower, 17, [[20002, 200], [20005, 100], [20023, 1]], undefined],
    [StageType.Tower, 55, [[20002, 1800], [20001, 100], [20008, 1]], undefined],
    [StageType.Tower, 100, [[20002, 5000], [20001, 200], [20009, 1]], undefined],
    [StageType.WorldBoss, 50, [[20002, 1000], [20005, 500], [20010, 250]], [[20002, 1000], [20005, 500], [20010, 250]]],
  ])('are right for stage type %i, stage %i', (type, id, win, loss) => {
    const row = StageDBData.GetStageAwardConfig().get(type)?.get(id)
    // Undefined in the samples means that there is no such award, as for losing in the tower.
    expect(itemsOf(row?.win_award_id)).toEqual(win)
    expect(itemsOf(row?.lose_award_id)).toEqual(loss)
  })

  it('ask for stronger roles from stage to stage, at levels that their quality allows', () => {
    const told = (stage: number) => {
      const cards = StageDBData.GetStageRecommendCardGroupConfig(stage)?.card_group ?? []
      // Returns the levels first and the qualities second, card by card in the same order.
      return [cards.map((card) => card[LEVEL]), cards.map((card) => card[QUALITY])]
    }
    expect([1, 3, 10, 11, 14, 15, 25, 26, 50, 51, 85, 90, 100].map(told)).toEqual([
      [[1, 1, 1, 1], [2, 2, 2, 2]],
      [[12, 10, 10, 10], [2, 2, 2, 2]],
      [[30, 25, 20, 20], [2, 2, 2, 2]],
      [[34, 29, 24, 24], [3, 2, 2, 2]],
      [[46, 41, 36, 36], [4, 4, 3, 3]],
      [[50, 40, 30, 30], [4, 3, 2, 2]],
      [[80, 75, 70, 70], [6, 6, 6, 6]],
      [[82, 77, 72, 72], [7, 6, 6, 6]],
      [[140, 135, 135, 135], [9, 9, 9, 9]],
      [[144, 139, 139, 139], [10, 9, 9, 9]],
      [[240, 235, 235, 235], [14, 14, 14, 14]],
      [[245, 245, 245, 245], [15, 15, 15, 15]],
      [[255, 255, 255, 255], [15, 15, 15, 15]],
    ])
    for (const { stageId, card_group: cards } of RecommendCardGroup.config) {
      // Stage ids start at 1 and rows at 0, so the stage before is at stageId - 2. For stage 1
      // that is index -1, which gives undefined and skips the comparison.
      const before = RecommendCardGroup.config[stageId - 2]?.card_group
      cards.forEach((card, index) => {
        // Qualities count from 1 too: a card of quality 15 takes its highest level from row 14.
        const cap = RoleQualityConfig.config[card[QUALITY] - 1].max_level
        expect(card[LEVEL], `stage ${stageId}`).toBeLessThanOrEqual(cap)
        // Stage 15 is left out because three of its cards ask for less than in stage 14: 40, 30
        // and 30 after 41, 36 and 36. Its levels are still held to the cap, and stage 16 is
        // compared with it again.
        if (!before || stageId === 15) return
        expect(card[LEVEL], `stage ${stageId}`).toBeGreaterThanOrEqual(before[index][LEVEL])
      })
    }
  })
})
