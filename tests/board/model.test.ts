/*
 * Checks the rules of the board on small boards written as text, without a screen. Runs are found
 * first, merging raises some of their roles and empties the other places, and a refill closes the
 * gaps; the later tests cover what else changes roles or cells. The functions under test change
 * the model they are given, so expectations read it back with textOf. Places count along the rows,
 * six to a row, which makes place 6 the first of the second row.
 */
import { describe, expect, test } from 'vitest'
import { randomFrom } from '../../common/battle/random'
import type { BoardModel } from '../../src/board/model/BoardModel'
import { applyLevelCells, killOne, raiseGroup, raiseRandom, shuffle, swallowBeside } from '../../src/board/model/changes'
import { GridLayout } from '../../src/board/model/GridLayout'
import { byLevel, getKeepPlaces, selectRoleByLevel } from '../../src/board/model/keepRoles'
import { mergeRuns, type MergeBonus, rewardOf } from '../../src/board/model/merge'
import { refill } from '../../src/board/model/refill'
import { findRuns } from '../../src/board/model/runs'
import { board, textOf, types } from '../support/board/boards'

const noBonus: MergeBonus = { isFirstMatch: false, fiveMatchUpgrade: 0, hasFiveMatchBean: false }

/**
 * The moved places are passed on twice: they limit which runs are found, and then decide which
 * role of a run rises.
 */
function merge(model: BoardModel, bonus: Partial<MergeBonus> = {}, moved?: number[]) {
  return mergeRuns(model, findRuns(model, moved), { ...noBonus, ...bonus }, moved)
}

/** Runs as "row 2: 0+3". */
function runsIn(model: BoardModel, moved?: number[]): string[] {
  return findRuns(model, moved).map((run) => `${run.isRow ? 'row' : 'column'} ${run.index}: ${run.startIndex}+${run.count}`)
}

describe('runs', () => {
  // A run takes five at most and needs three. Of eight equal roles the last three make a run of
  // their own, of seven the last two are left over. The filler rows alternate so that no other
  // column matches.
  test.each([
    ['six in a row are a run of five', ['a0a0a0a0a0a0'], ['row 0: 0+5']],
    ['eight in a column are five and three', Array(8).fill('a0b0c0b0c0b0').map((row: string, index) => (index % 2 ? row : 'a0c0b0c0b0c0')), ['column 0: 0+5', 'column 0: 5+3']],
    ['seven in a column are five', Array(7).fill('a0b0c0b0c0b0').map((row: string, index) => (index % 2 ? row : 'a0c0b0c0b0c0')), ['column 0: 0+5']],
    ['levels must be equal', ['a0a1a0a1a1a1'], ['row 0: 3+3']],
    ['the highest level never matches and parts the line', ['a0a0a5a0a0a0', 'a5a5a5b0c0d0'], ['row 0: 3+3']],
    ['beans match, boxes do not', ['o0o0o0o1o1o1'], ['row 0: 0+3']],
    ['blockers and missing roles part the line', ['a0a0##a0a0a0', 'b0b0..b0b0b0'], ['row 0: 3+3', 'row 1: 3+3']],
    ['a column crosses a row', ['a0a0a0b0c0d0', 'a0c0d0b0c0d0', 'a0d0b0c0d0b0'], ['row 0: 0+3', 'column 0: 0+3']],
  ])('%s', (_name, rows, expected) => {
    expect(runsIn(board(...rows))).toEqual(expected)
  })

  test('after a move only runs with a moved role count', () => {
    // Places 3 and 9 lie one above the other, as after a swap. The run of a0 touches neither, so
    // it is left out although it would match.
    expect(runsIn(board('a0a0a0b0b0b0', 'c0d0c0d0c0d0'), [3, 9])).toEqual(['row 0: 3+3'])
  })
})

describe('merges', () => {
  // The first match bonus goes to one run: with a0a0a0b0b0b0 the first keeps two roles, the second
  // just its middle one. Beans merge into a single box whose level grows with the run, o1 for
  // three, o2 for four and o3 for five, and the two bonuses tried on them change nothing.
  test.each([
    ['three raise the middle', ['a0a0a0b0c0d0'], {}, ['..a1..b0c0d0']],
    ['four raise the two in the middle', ['a0a0a0a0c0d0'], {}, ['..a1a1..c0d0']],
    ['five raise three', ['a0a0a0a0a0a0'], {}, ['..a1a1a1..a0']],
    ['five with a pick raise the middle further, up to its highest level', ['a3a3a3a3a3b0'], { fiveMatchUpgrade: 3 }, ['..a4a5a4..b0']],
    ['the first match raises one more', ['a0a0a0b0b0b0'], { isFirstMatch: true }, ['a1a1....b1..']],
    ['four and the first match', ['a0a0a0a0c0d0'], { isFirstMatch: true }, ['a1a1a1..c0d0']],
    ['five with every pick keep all cells', ['a0a0a0a0a0b0'], { isFirstMatch: true, hasFiveMatchBean: true }, ['o0a1a1a1a1b0']],
    ['three beans become a box', ['o0o0o0a0b0a0'], { isFirstMatch: true }, ['..o1..a0b0a0']],
    ['four beans', ['o0o0o0o0b0a0'], {}, ['..o2....b0a0']],
    ['five beans', ['o0o0o0o0o0a0'], { hasFiveMatchBean: true }, ['....o3....a0']],
  ])('%s', (_name, rows, bonus, expected) => {
    const model = board(...rows)
    merge(model, bonus)
    expect(textOf(model)).toEqual(expected)
  })

  test('after a swap the moved role rises', () => {
    const model = board('a0a0a0b0c0d0', 'o0o0o0o0c0d0')
    // Without a move the middle would rise, at place 1 in the first row. Here 0 and 6 rise
    // instead, each at the start of its run.
    merge(model, {}, [0, 6])
    expect(textOf(model)).toEqual(['a1....b0c0d0', 'o2......c0d0'])
  })

  test('where two runs cross, the corner rises once and its neighbour takes the second', () => {
    const model = board('a0a0a0b0c0d0', 'a0c0d0b0c0d0', 'a0d0b0c0d0b0')
    const { runs } = merge(model)
    expect(textOf(model)).toEqual(['a1....b0c0d0', 'a1c0d0b0c0d0', '..d0b0c0d0b0'])
    // Both runs contain place 0. The row raises it, so the column raises 6 and loses only 12.
    expect(runs.map(({ rising, vanishing }) => [rising, vanishing])).toEqual([[[0], [1, 2]], [[6], [12]]])
  })

  test('matches wear down the blockers beside them, two matches at once twice; stone stays', () => {
    const model = board('a0**b0c0d0c0', 'a0%%b0d0c0d0', 'a0##b0c0d0%%')
    // Places 1 and 7 each lie between the two matches. The first wear already opens 1, so it is
    // listed once, while 7 needs both. The stone at 13 is not listed at all.
    expect(merge(model).worn).toEqual([1, 7, 7])
    expect(textOf(model)).toEqual(['......c0d0c0', 'a1..b1d0c0d0', '..##..c0d0%%'])
  })
})

test('a cascade pays for each distinct run, the more the longer it goes on', () => {
  const apart = findRuns(board('a0a0a0b0b0b0', 'c0d0c0d0c0d0', 'a0a0a0b0c0d0'))
  // The second run lies on the same line as the first.
  expect(rewardOf(apart, 1).steps).toBe(2)
  const crossing = findRuns(board('a0a0a0b0c0d0', 'a0c0d0b0c0d0', 'a0d0b0c0d0b0'))
  // The two runs share their corner, so one of them counts, and 1 times 3 makes 3 steps. Above,
  // two counting runs times 1 made 2.
  expect(rewardOf(crossing, 3)).toEqual({ steps: 3, counting: [crossing[0]] })
})

test('roles move up past blockers, and new ones come in from below', () => {
  const model = board('..a0    ....', '##..    b0..', 'c0a1    ..d0')
  // New types depend on the column: columns 0, 1, 4 and 5 get e, f, f and g, and g alone comes in
  // at level 1.
  const moves = refill(model, (column) => types['efg'[column % 3]], (typeId) => (typeId === types['g'] ? 1 : 0))
  expect(textOf(model)).toEqual(['c0a0    b0d0', '##a1    f0g1', 'e0f0    f0g1'])
  // In column 0 the c0 passes the stone at 6 on its way from 12 to 0. The place it leaves is then
  // filled from outside the board, which a null from stands for.
  expect(moves.slice(0, 2)).toEqual([{ to: 0, from: 12 }, { to: 12, from: null }])
  expect(refill(model, () => types['a'], () => 0)).toEqual([])
})

describe('what else changes the board', () => {
  // The tests below draw from one sequence, so adding a draw shifts those after it. Their
  // expectations therefore hold whichever role is picked.
  const random = randomFrom(1)

  test('picks raise roles that can rise', () => {
    const model = board('a0o0a5b1##..')
    // Ten raises are asked for but two roles can rise, and each does so once. The bean, the a5,
    // the stone and the gap are passed over.
    raiseRandom(model, 10, random)
    expect(textOf(model)).toEqual(['a1o0a5b2##..'])
    raiseGroup(model, types['a'])
    expect(textOf(model)).toEqual(['a1o0a5b2##..'])
  })

  test('level cells change roles within their bounds', () => {
    // Three cells that raise, two that lower, one plain.
    const model = board('a0a5o0a0a1a1')
    const raising = new GridLayout({ row: 1, grid_info_list: [7, 7, 7, 8, 8, 2] })
    for (let place = 0; place < 6; place++) model.layout.set(place, raising.get(0, place)!)
    // Only real changes are reported. The a5 and the bean cannot rise and the a0 at 3 cannot sink,
    // so three of the five special cells do nothing.
    expect(applyLevelCells(model)).toEqual([{ place: 0, change: 1 }, { place: 4, change: -1 }])
    expect(textOf(model)).toEqual(['a1a5o0a0a0a1'])
  })

  test('the swallowed one stands beside, the killed one anywhere; both are missing until the refill', () => {
    const model = board('a0##b0c0..##', 'c0......##..')
    // Beside place 0 are a stone at 1 and a c0 at 6, so the first call has one choice and the
    // second none.
    expect(swallowBeside(model, 0, random)).toBe(6)
    expect(swallowBeside(model, 0, random)).toBeNull()
    expect([0, 2, 3]).toContain(killOne(model, random))
    expect(model.occupiedPlaces()).toHaveLength(2)
    expect(model.toSave().filter(({ fightTypeId }) => fightTypeId)).toHaveLength(2)
  })

  test('a shuffle moves fighting roles among themselves only', () => {
    const model = board('a1b0c2d0o0a3', 'b4##b0c0d0a0')
    const moves = shuffle(model, 10, random)
    // Asking for ten moves all four roles above level 0. A bare sort compares as text, which is
    // fine for places below 10.
    expect(moves.map(({ from }) => from).sort()).toEqual([0, 2, 5, 6])
    expect(model.occupiedPlaces().filter((place) => model.at(place)!.level > 0)).toEqual([0, 2, 5, 6])
  })
})

describe('keeping roles after a boss', () => {
  test('the highest levels first, and the types take turns', () => {
    const model = board('a3b3a2a2b2a1', 'c1d1a1b1o1o0')
    const kept = selectRoleByLevel(model, byLevel(model), 4)
    // Level 3 gives 0 and 1. At level 2 the a2 at 2 is followed by the b2 at 4, because it is b's
    // turn before the second a2 at 3.
    expect(kept).toEqual([0, 1, 2, 4])
  })

  test('they come back where roles can stand, along the list and then behind it', () => {
    const model = board('############', 'a0a0a0a0a0a0', 'b0b0b0b0b0b0')
    // Places 0 to 5 are stone, so the list yields four, 6 to 9. The two still wanted are taken
    // from behind it, 10 and 11.
    expect(getKeepPlaces(model, [0, 1, 2, 3, 4, 5, 6, 7, 8, 9], 6)).toEqual([6, 7, 8, 9, 10, 11])
  })
})

test('a growing board opens what was missing and leaves the rest', () => {
  const layout = new GridLayout({ row: 1, grid_info_list: [1, 4, 2, 2, 2, 2] })
  layout.wearDown(1)
  layout.grow({ row: 2, grid_info_list: [3, 4, 4, 2, 2, 2, 2, 2, 2, 2, 2, 1] })
  // Place 1 stays open because it was worn down before, though the new list repeats its 4, and
  // place 2 ignores its new 4. Place 6 lies in the added row.
  expect([0, 1, 2, 6, 11].map((place) => layout.isRoleCell(place))).toEqual([false, true, true, true, false])
  expect(layout.get(2, 0)).toBeNull()
})
