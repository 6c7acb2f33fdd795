/*
 * Checks the rules of the maze without a server or a screen: which cells can be opened, what kills
 * are worth, how the configured floors are built and what a skill box may offer. For the boxes,
 * boxCandidates gives the pools, drawOffer draws from them, and acceptPick decides whether a pick
 * could have come from them. An offer and its pick must translate into each other through pickOf
 * and offerOf.
 */
import { describe, expect, it, test } from 'vitest'
import { roleSkillOffers } from '../../../common/battle/picks/SkillOfferRules'
import { randomFrom } from '../../../common/battle/random'
import { DBData } from '../../../common/DBData'
import { acceptPick, boxCandidates, drawOffer, offerOf, pickOf, type MazePick, type MazeTeam } from '../../../common/stages/maze/MazeBoxRules'
import { MazeFloorConfig } from '../../../common/stages/maze/MazeFloorConfig'
import { canOpen, fightAward, killBoxes, killsNeeded } from '../../../common/stages/maze/MazeRules'
import { MazeGridState, MazeGridType } from '../../../common/stages/maze/MazeStageConst'
import { MazeStageDBData } from '../../../common/stages/maze/MazeStageDBData'
import { MazeStageData } from '../../../src/stages/maze/MazeStageData'

const { UNOPEN, OPEN, COMPLETED } = MazeGridState
const MONSTER = 25
const [PLAIN, GOOD] = [21, 22].map((id) => MazeStageDBData.GetMazeGridConfigById(id)!)

/** A floor of closed cells without anything but one monster. */
function floorWith(monster: number, state: number) {
  return Array.from({ length: 30 }, (_, cell) => (cell === monster ? { id: MONSTER, state } : { id: 1, state: UNOPEN }))
}

test('a monster in sight keeps the cells around it closed, but none on the other side of the floor', () => {
  // Lists the cells that cannot be opened. The monster's own cell is left out, since it is closed
  // to opening for another reason and is checked separately below.
  const blockedBy = (monster: number, state: number) => {
    const cells = floorWith(monster, state)
    return cells.flatMap((_, cell) => (cell === monster || canOpen(cells, cell) ? [] : [cell]))
  }
  // The 30 cells lie in rows of five. Cell 6 is in the second row and second column and so has all
  // eight neighbours.
  expect(blockedBy(6, OPEN)).toEqual([0, 1, 2, 5, 7, 10, 11, 12])
  // Cell 5 begins the second row. Cell 4 is next to it by number but ends the row above, at the
  // other side, and stays free; the same holds the other way round for a monster on 4.
  expect(blockedBy(5, OPEN)).toEqual([0, 1, 6, 10, 11])
  expect(blockedBy(4, OPEN)).toEqual([3, 8, 9])
  // Cell 27 is in the last row: the cells below it would be 31 to 33, which do not exist.
  expect(blockedBy(27, OPEN)).toEqual([21, 22, 23, 26, 28])
  expect([...blockedBy(6, COMPLETED), ...blockedBy(6, UNOPEN)]).toEqual([])
  expect(canOpen(floorWith(6, OPEN), 6)).toBe(false)
  // 30 is one past the last cell, and must give false instead of an error.
  expect(canOpen(floorWith(6, OPEN), 30)).toBe(false)
})

test('kills open the exits and the boxes', () => {
  expect([1, 2, 3].map((floor) => killsNeeded(7, floor))).toEqual([5, 10, 15])
  expect([10, 11].map((stage) => killBoxes(stage).map(({ condition }) => condition))).toEqual([[3, 6, 9, 12, 15], [5, 10, 15]])
  // Each award has two items, so the pairs are two amounts of the same day: 2 and 200 on day 19, 5
  // and 500 on day 20.
  expect([19, 20].map((day) => fightAward(3, day).map((item) => item[3002]))).toEqual([[2, 200], [5, 500]])
})

test('a pick that is told twice counts once', () => {
  const maze = MazeStageData.GetInstance()
  maze.setMazeData({ stageID: 1, floor: 1, grids: [{ id: PLAIN.id, state: OPEN }], killCount: 0, skillData: [], dayAwards: [], runID: 1 })
  const reply = { gridID: 0, state: COMPLETED, skillData: { id: 1001, isSkill: 0, value: 5, skillBaseID: 0 }, isEnd: false }
  for (let times = 0; times < 2; times++) maze.updateMazeGridState(reply)
  expect(maze.getPicks()).toEqual([reply.skillData])
})

test('every floor can be played', () => {
  for (const [index, { floor_id, grids }] of MazeFloorConfig.config.entries()) {
    const contents = grids.map((id) => MazeStageDBData.GetMazeGridConfigById(id)!)
    const ofType = (type: number) => contents.filter((content) => content.type === type)
    // The floors go in threes whose days start at 1, 11 and 21. Index 4, for example, gives 1 + 10
    // * 1 = 11, and its monsters may have the days 11 to 19.
    const firstDay = 1 + 10 * (index % 3)
    const days = ofType(MazeGridType.MONSTER).map(({ day }) => day!).sort((a, b) => a - b)
    // Day 10 is taken out because it occurs on each floor, whatever its range. Five different days
    // of which four remain here mean that it was among them.
    const others = days.filter((day) => day !== 10)
    expect(grids, `floor ${floor_id}`).toHaveLength(30)
    expect(new Set(days).size, `floor ${floor_id}`).toBe(5)
    expect(others, `floor ${floor_id}`).toHaveLength(4)
    expect(others.every((day) => day >= firstDay && day < firstDay + 9), `floor ${floor_id}: ${days}`).toBe(true)
    expect(ofType(MazeGridType.NEXT), `floor ${floor_id}`).toHaveLength(1)
    expect(ofType(MazeGridType.BOX).length, `floor ${floor_id}`).toBeGreaterThan(0)
  }
})

describe('a skill box', () => {
  const roles = [9, 11, 13, 16].map((group) => DBData.getRoleFightTypeId(group, 4, 40))
  const team: MazeTeam = { roles, heroSkills: [] }
  const prop = (id: number, value: number): MazePick => ({ id, isSkill: 0, value, skillBaseID: 0 })
  // The ids of everything the box could offer after these picks, not of one draw, so the checks
  // with `has` do not depend on chance.
  const names = (box: typeof PLAIN, picks: MazePick[] = []) => new Set(boxCandidates(box, team, picks).flatMap(({ items }) => items.map(({ typeId }) => typeId)))
  const [ROW, STRONGER, GROWN, FIVE] = [1029, 1001, 1026, 1013]

  it('offers three different things, and takes each of them', () => {
    // A fixed seed makes the 200 rounds the same in each run, so a failure can be repeated.
    const random = randomFrom(5)
    for (let round = 0; round < 200; round++) {
      const offer = drawOffer(GOOD, team, [], random)
      expect(new Set(offer.map(({ typeId }) => typeId)).size).toBe(3)
      for (const item of offer) {
        expect(acceptPick(GOOD, team, [], pickOf(item))).toEqual(pickOf(item))
        expect(offerOf(pickOf(item))).toEqual(item)
      }
    }
  })

  it('keeps to the days and the times of its props', () => {
    expect([PLAIN, GOOD].map((box) => names(box).has(ROW))).toEqual([false, true])
    expect(names(PLAIN).has(FIVE)).toBe(true)
    // One pick of this prop uses it up, while the box offered it before.
    expect(names(PLAIN, [prop(FIVE, 1)]).has(FIVE)).toBe(false)
  })

  it('teaches better skills once, and some only after another one', () => {
    const skills = roleSkillOffers(roles)
    // A skill that needs another one first. A missing row or a missing predecessor counts as 0 and
    // is passed over.
    const later = skills.find(({ typeId }) => (DBData.getAllSkillTypeConfig().get(typeId)?.pre_skilltype_id ?? 0) > 0)!
    const earlier = skills.find(({ typeId }) => typeId === DBData.getAllSkillTypeConfig().get(later.typeId)!.pre_skilltype_id)!
    const [green, blue] = [1, 2].map((quality) => skills.find((skill) => skill.quality === quality)!)
    expect(names(PLAIN).has(later.typeId)).toBe(false)
    expect(names(PLAIN, [pickOf(earlier)]).has(later.typeId)).toBe(true)
    // The skill of quality 1 is still offered after it was picked, the one of quality 2 is not.
    expect([green, blue].map((skill) => names(PLAIN, [pickOf(skill)]).has(skill.typeId))).toEqual([true, false])
  })

  it('raises each role once, and knows it again when its card has grown', () => {
    // For this prop the value is the id of the role it raises. Skills are left out because their
    // ids are numbers of another kind and could coincide.
    const raised = (picks: MazePick[]) => boxCandidates(GOOD, team, picks).flatMap(({ items }) => items.flatMap((item) => (item.typeId === GROWN && !item.isSkill ? [item.propValue] : [])))
    // The same card group as `roles[1]` with lower figures, and therefore another id: the role as
    // it was before its card grew.
    const younger = DBData.getRoleFightTypeId(11, 3, 30)
    expect(raised([])).toEqual(roles)
    expect(raised([prop(GROWN, younger)])).toEqual([roles[0], roles[2], roles[3]])
    // The pick with the former id is accepted but comes back with the present one, so the result
    // may differ from what was sent.
    expect(acceptPick(GOOD, team, [], prop(GROWN, younger))).toEqual(prop(GROWN, roles[1]))
    expect(acceptPick(GOOD, team, [prop(GROWN, younger)], prop(GROWN, roles[1]))).toBeUndefined()
  })

  // All of these must give undefined, not a corrected pick: 6 is not cut down to the highest
  // value, and 3.5 is not rounded.
  it.each([
    ['a value beyond its bounds', prop(STRONGER, 6)],
    ['a value between whole numbers', prop(STRONGER, 3.5)],
    ['a role that does not fight', prop(GROWN, DBData.getRoleFightTypeId(1, 4, 40))],
    ['a prop that is in none of its pools', prop(1016, 11)],
    ['a prop as a skill', { ...prop(STRONGER, 3), isSkill: 1 }],
    ['something unknown', prop(9999, 1)],
  ])('refuses %s', (_, pick) => {
    expect(acceptPick(PLAIN, team, [], pick)).toBeUndefined()
  })
})
