/*
 * Plays the maze stage against a running server and checks both what the player is told and what
 * he owns afterwards. One server serves the whole suite, while a maze client is entered anew
 * before each test, and its `run` holds the floor as the client knows it. A cell is opened and
 * then finished; a monster must after that be survived before the end of its fight is reported.
 * Tests of refused or repeated requests take a snapshot with `all`, send the request and expect
 * the same snapshot again.
 */
import { afterAll, beforeEach, describe, expect, test } from 'vitest'
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { TaskType } from '../../../common/missions/TaskConst'
import { canOpen } from '../../../common/stages/maze/MazeRules'
import { MazeGridState, MazeGridType } from '../../../common/stages/maze/MazeStageConst'
import { FightResult, StageType } from '../../../common/stages/StageConst'
import { MsgDef } from '../../../protocol/messages'
import { countOf } from '../../../server/features/missionCounts'
import { unlockedStages } from '../../../server/features/stageProgress'
import { WEDNESDAY } from '../../support/days'
import { passStages } from '../../support/stages/passStages'
import { RawMaze, story } from '../../support/stages/RawMaze'
import { find, TestServer } from '../../support/TestServer'

const server = await TestServer.start({ now: WEDNESDAY })
afterAll(() => server.close())

const { cl2gs } = MsgDef
const { Maze, Main } = StageType
const { ITEM, MONSTER, BOX, NEXT } = MazeGridType
const { WIN, FAIL } = FightResult
const { COIN, DIAMOND, KEY_03, MAZE_TICKET } = ItemTypeId

let maze: RawMaze
beforeEach(async () => { maze = await RawMaze.enter(server) })

/**
 * The order counts, because the tests compare and unpack the result by position: coins, diamonds,
 * keys, then tickets.
 */
const wealth = () => Promise.all([COIN, DIAMOND, KEY_03, MAZE_TICKET].map((type) => maze.amountOf(type)))
const unlocked = () => maze.edit((player) => unlockedStages(player, Maze))
const wins = () => maze.edit((player) => countOf(player, String(TaskType.FightWin)))
/** All that a repeated or refused request must leave as it is. */
const all = async () => [await wealth(), await maze.openFight(), await unlocked(), await maze.edit(({ id, store }) => {
  // The stored text is compared as it stands, so a change to the saved run shows even if no
  // message tells of it. A player without such a row gives undefined, which still compares equal
  // before and after.
  return (store.sql("SELECT state FROM parts WHERE player = ? AND name = 'maze'").get(id) as { state: string } | undefined)?.state
})]
/**
 * Without an end message the code is undefined, so silence counts as a refusal just as a code
 * other than 0 does.
 */
const isAnswered = (answers: Awaited<ReturnType<RawMaze['ask']>>) => find(answers, cl2gs.sc_end_fight_result)?.returnCode === 0

test('a run goes over three floors, brings all its awards once and opens the next stage', async () => {
  const diamonds = await maze.amountOf(DIAMOND)
  expect(story(await maze.start())).toEqual(['values', 'bag', 'stages', 'run', 'start'])
  expect([await maze.openFight(), await maze.amountOf(MAZE_TICKET)]).toEqual([[Maze, 1], 1])

  await maze.clearFloor()
  expect(maze.run).toMatchObject({ stageID: 1, floor: 1, killCount: 5, dayAwards: [] })
  expect(maze.run!.skillData).toHaveLength(3)
  expect(find(await maze.ask(cl2gs.cs_maze_day_award, { boxIndex: 1 }), cl2gs.sc_maze_day_award_ret)).toEqual({ dayAwards: [1] })
  expect(story(await maze.leave())).toEqual(['finished', 'run'])
  // Kills, skills and the award already taken go along to the next floor; only the floor number
  // moves on.
  expect(maze.run).toMatchObject({ floor: 2, killCount: 5, dayAwards: [1] })
  expect(maze.run!.skillData).toHaveLength(3)
  await maze.clearFloor()
  await maze.leave()
  await maze.clearFloor()
  const keys = await maze.amountOf(KEY_03)
  const found = await maze.amountOf(DIAMOND)

  // The boxes that he has not taken come with the last exit.
  const end = await maze.leave()
  expect(story(end)).toEqual(['bag', 'items shown', 'stages', 'values', 'finished'])
  expect(find(end, cl2gs.sc_finish_maze_ret)?.isEnd).toBe(true)
  expect(find(end, cl2gs.sc_fight_data)?.stageData.map(({ stageID }) => stageID)).toEqual([1, 2])
  // Two boxes of 50 diamonds are left for the exit, since the first was taken on floor one.
  expect([await maze.amountOf(KEY_03), await maze.amountOf(DIAMOND)]).toEqual([keys + 2, found + 100])
  // More than that first box's 50 must have come in before the exit, so the floors themselves give
  // diamonds too. A test that measures only the boxes has to take its count after clearing the
  // floor.
  expect(found).toBeGreaterThan(diamonds + 50)
  // No fight is open any more, stage 2 is unlocked, and the whole run counts as a single win.
  expect([await maze.openFight(), await unlocked(), await wins()]).toEqual([[0, 0], 2, 1])
})

test('a won fight pays for its day and counts its kills, but is no won stage', async () => {
  await maze.start()
  const coins = await maze.amountOf(COIN)
  const [first, ...others] = maze.cells(MONSTER) as [number, ...number[]]
  expect(story(await maze.fight(first))).toEqual(['bag', 'end', 'run'])
  expect([maze.run?.killCount, maze.run?.grids[first]?.state]).toEqual([1, MazeGridState.COMPLETED])
  for (const cell of others) await maze.fight(cell)
  // Four days at 200 coins, one boss at 500.
  expect([await maze.amountOf(COIN), await wins()]).toEqual([coins + 1300, 0])
})

test('a lost fight ends the run, and the boxes that were reached are given', async () => {
  await maze.start()
  // Four wins are one short of the five kills that reach the first box, so the defeat that follows
  // must pay nothing.
  for (let fights = 0; fights < 4; fights++) await maze.fight(maze.cells(MONSTER)[0])
  const [last] = maze.cells(MONSTER) as [number]
  const before = await wealth()
  expect(story(await maze.fight(last, FAIL))).toEqual(['values', 'end'])
  expect([await wealth(), await maze.openFight(), await unlocked()]).toEqual([before, [0, 0], 1])
  // Told again because the answer was lost, it is answered alike, also after a new login.
  expect(isAnswered(await maze.end(last, FAIL))).toBe(true)
  await maze.reconnect()
  expect([maze.run, isAnswered(await maze.end(last, FAIL))]).toEqual([undefined, true])

  // This run spends the second ticket. Its five kills on floor one reach the box, so a defeat on
  // floor two brings the 50 diamonds although the award was never asked for.
  await maze.start()
  await maze.clearFloor()
  await maze.leave()
  const diamonds = await maze.amountOf(DIAMOND)
  await maze.fight(maze.cells(MONSTER)[0], FAIL)
  expect(await maze.amountOf(DIAMOND)).toBe(diamonds + 50)
})

test.each([
  ['given up', () => maze.ask(cl2gs.cs_give_up_maze)],
  ['left for a fight of another kind', () => maze.ask(cl2gs.cs_start_fight, { stageType: Main, stageID: 1 })],
  ['begun anew', () => maze.start()],
])('a run that is %s brings the boxes that were reached', async (_, end) => {
  await maze.start()
  await maze.clearFloor()
  const diamonds = await maze.amountOf(DIAMOND)
  await end()
  expect(await maze.amountOf(DIAMOND)).toBe(diamonds + 50)
  // Giving up once more closes the run that a new start has left open, and shows that the 50
  // diamonds are not paid a second time.
  await maze.ask(cl2gs.cs_give_up_maze)
  await maze.reconnect()
  expect([await maze.amountOf(DIAMOND), maze.run]).toEqual([diamonds + 50, undefined])
})

test('a fight that nobody fights cannot end', async () => {
  await maze.start()
  await maze.fight(maze.cells(MONSTER)[0])
  const before = await all()
  // A false defeat matters as much as a false win, because an accepted defeat would close the run.
  for (const result of [FAIL, WIN]) expect(isAnswered(await maze.end(-1, result))).toBe(false)
  expect(await all()).toEqual(before)
})

test('a passed stage can be swept for a ticket', async () => {
  const sweep = () => maze.ask(cl2gs.cs_maze_quick_pass, { stageID: 1 })
  const [coins, diamonds, keys] = await wealth() as [number, number, number]
  // The stage is not passed yet, so the sweep is refused. The one ticket left after the next
  // sweep, out of two, shows that this refusal cost none.
  expect(story(await sweep())).toEqual(['stages'])
  await maze.edit((player) => passStages(player, 1, Maze))
  expect(story(await sweep()).slice(0, 3)).toEqual(['bag', 'items shown', 'stages'])
  // Fifteen fights, three of them with a boss, and three boxes.
  expect(await wealth()).toEqual([coins + 3900, diamonds + 150, keys + 2, 1])
  expect([await wins(), await maze.openFight()]).toEqual([1, [0, 0]])
  // This takes the last ticket, so the sweep after it is refused and the wins stay at 2.
  await sweep()
  expect(story(await sweep())).toEqual(['stages'])
  expect(await wins()).toBe(2)
})

test('whoever loses the connection finds the run where it was, and what he asks again is not given twice', async () => {
  await maze.start()
  const [monster] = maze.cells(MONSTER) as [number]
  const [item] = maze.cells(ITEM) as [number]
  const [box] = maze.cells(BOX) as [number]
  await maze.open(item)
  await maze.open(box)
  const [pick] = await maze.offer(box)
  // The order matters: the monster is opened, engaged, survived and only then beaten. The item and
  // the box are already open, so finishing them can be tried as steps of their own.
  const steps = [
    () => maze.open(monster),
    () => maze.finish(monster),
    () => maze.survive(monster),
    () => maze.end(monster, WIN),
    () => maze.finish(item),
    () => maze.finish(box, pick),
  ]
  for (const step of steps) {
    await step()
    // A copy, so that nothing done to the run later can alter what the run after the new login is
    // compared with.
    const known = structuredClone(maze.run)
    const before = await all()
    // The hall opens with the player's values: it must know the run by then.
    expect(story(await maze.reconnect()).slice(0, 2)).toEqual(['run', 'values'])
    expect(maze.run).toEqual(known)
    await step()
    expect(await all()).toEqual(before)
  }
  expect(maze.run).toMatchObject({ killCount: 1, skillData: [pick] })
  expect(isAnswered(await maze.end(monster, WIN))).toBe(true)

  for (const cell of maze.cells(MONSTER)) await maze.fight(cell)
  await maze.ask(cl2gs.cs_maze_day_award, { boxIndex: 1 })
  // The exit's number is kept from the first floor. Sent again on the second, it must not carry
  // the player on to the third.
  const [exit] = maze.cells(NEXT) as [number]
  await maze.leave()
  await maze.reconnect()
  const before = await all()
  await maze.finish(exit)
  await maze.ask(cl2gs.cs_maze_day_award, { boxIndex: 1 })
  // A cell of the last floor is none of this one.
  expect(isAnswered(await maze.end(monster, WIN))).toBe(false)
  expect(await all()).toEqual(before)
})

test('a run goes on over midnight, in the middle of a fight', async () => {
  await maze.start()
  const [monster] = maze.cells(MONSTER) as [number]
  await maze.open(monster)
  await maze.finish(monster)
  // 86,400 seconds are one day, passed here between the start of the fight and its end. The run
  // stays open while the tickets go from the 1 left after the start to 2.
  server.advance(86_400)
  await maze.survive(monster)
  expect(isAnswered(await maze.end(monster, WIN))).toBe(true)
  expect([maze.run?.killCount, await maze.openFight(), await maze.amountOf(MAZE_TICKET)]).toEqual([1, [Maze, 1], 2])
})

describe('a lying client changes nothing', () => {
  test.each([0, 2, 31, -1])('by starting stage %i', async (stageID) => {
    const before = await all()
    // A missing answer would satisfy this line as well; the snapshot is what proves that nothing
    // was started or spent.
    expect(find(await maze.start(stageID), cl2gs.sc_start_fight_result)?.returnCode).not.toBe(0)
    expect(await all()).toEqual(before)
  })

  test('by a start without a ticket', async () => {
    // The second start replaces the first run and spends the last ticket. The third must be
    // refused before it touches the open run, or the snapshot would differ.
    for (const _ of [1, 2]) await maze.start()
    const before = await all()
    expect(find(await maze.start(), cl2gs.sc_start_fight_result)?.returnCode).not.toBe(0)
    expect(await all()).toEqual(before)
  })

  test('on a floor', async () => {
    await maze.start()
    const [monster, other] = maze.cells(MONSTER) as [number, number]
    const [item] = maze.cells(ITEM) as [number]
    const [box] = maze.cells(BOX) as [number]
    const [exit] = maze.cells(NEXT) as [number]
    for (const cell of [box, exit, monster]) await maze.open(cell)
    // A closed cell that the rules do not let the player open yet. If there were none, this would
    // be -1 and the first lie would merely repeat the second.
    const beside = maze.run!.grids.findIndex(({ state }, cell) => state === MazeGridState.UNOPEN && !canOpen(maze.run!.grids, cell))
    // The monster is engaged but not survived, so a claimed win over it is tested on the missing
    // fight and not on a closed cell.
    await maze.finish(monster)
    const before = await all()
    const lies = [
      () => maze.open(beside),
      () => maze.open(-1),
      () => maze.open(30),
      () => maze.finish(item),
      () => maze.finish(-1),
      () => maze.finish(exit),
      () => maze.finish(box),
      () => maze.finish(box, { id: 1001, isSkill: 0, value: 50, skillBaseID: 0 }),
      () => maze.finish(box, { id: 1016, isSkill: 0, value: 20, skillBaseID: 0 }),
      () => maze.finish(box, { id: 1, isSkill: 1, value: 0, skillBaseID: 1 }),
      () => maze.end(other, WIN),
      () => maze.end(other, FAIL),
      // Not even fought.
      () => maze.end(monster, WIN),
      () => maze.ask(cl2gs.cs_maze_day_award, { boxIndex: 1 }),
      () => maze.ask(cl2gs.cs_maze_day_award, { boxIndex: 0 }),
      () => maze.ask(cl2gs.cs_end_fight, { stageType: Maze, stageID: 1, stageDay: 20, result: WIN, killCount: 0, roleDamage: [] }),
      () => maze.ask(cl2gs.cs_end_fight, { stageType: Maze, stageID: 1, stageDay: 0, result: FAIL, killCount: 0, roleDamage: [] }),
      () => maze.ask(cl2gs.cs_start_fight, { stageType: Maze, stageID: 1 }),
      () => maze.ask(cl2gs.cs_quick_pass, { stageType: Maze, stageID: 1 }),
      () => maze.ask(cl2gs.cs_one_wave_end, { stageType: Maze, stageID: 1, wave: 30 }),
    ]
    // One snapshot serves for the whole list: as long as no lie changes anything, each starts from
    // the same state, and the index names the first that fails.
    for (const [index, lie] of lies.entries()) {
      await lie()
      expect(await all(), `lie ${index}`).toEqual(before)
    }
  })

  test('by a victory in no time', async () => {
    await maze.start()
    const [monster] = maze.cells(MONSTER) as [number]
    await maze.open(monster)
    await maze.finish(monster)
    await maze.survive(monster, 0)
    expect(isAnswered(await maze.end(monster, WIN))).toBe(false)
    // The refusal must not cost him the fight: given its time, the same one can still be won.
    await maze.survive(monster)
    expect(isAnswered(await maze.end(monster, WIN))).toBe(true)
  })
})
