/*
 * Checks the bonuses for owning a whole group of roles. CardCollectionData reads the best card of
 * each role from the bag to decide which of the group's three levels are reached. It keeps apart
 * which awards were taken, and this affects the red points but not the bonus of the formation.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { RoleQuality } from '../../common/battle/FighterConst'
import { CardCollectionData } from '../../src/cards/CardCollectionData'
import { BagData } from '../../src/inventory/BagData'
import { card, putCards } from '../support/items'

const ATTACK = 1003
const SPEED = 2002
const GROUP = 1
/** The roles of the first group. */
const roles = [10000002, 10000001, 10000006, 10000008]

const bag = BagData.GetInstance()
const collections = CardCollectionData.GetInstance()
beforeEach(() => {
  bag.clearAll()
  collections.reset()
})

const own = (quality: number, level: number) => putCards(bag, ...roles.map((typeId, index) => card(index + 1, typeId, quality, level)))
/**
 * A formation without a bonus may give no map at all, which becomes an empty record here.
 */
const bonus = (typeIds = roles) => Object.fromEntries(collections.getFightCardGroupPropInc(typeIds) ?? [])
const litLevels = () => [1, 2, 3].filter((level) => collections.getCardGroupLevelRedPoint(GROUP, level))

describe('a whole group of cards', () => {
  // The levels are reached independently: 1 by owning, 2 by quality, 3 by level 40, so 3 can be
  // active without 2. Levels 1 and 3 each add 5 to the attack.
  test.each([
    ['owned', RoleQuality.Rare, 39, [1], { [ATTACK]: 5 }],
    ['of good quality', RoleQuality.Rare_Plus, 39, [1, 2], { [ATTACK]: 5, [SPEED]: 5 }],
    ['of a high level', RoleQuality.Rare, 40, [1, 3], { [ATTACK]: 10 }],
    ['of both', RoleQuality.Rare_Plus, 40, [1, 2, 3], { [ATTACK]: 10, [SPEED]: 5 }],
  ])('%s makes the formation stronger', (_, quality, level, active, gain) => {
    own(quality, level)
    expect([litLevels(), bonus()]).toEqual([active, gain])
    // All roles are still owned, but one of them is missing from the formation, so nothing is
    // gained.
    expect(bonus([...roles.slice(1), 10000003])).toEqual({})
  })

  test('counts the best card of each role', () => {
    own(RoleQuality.Rare, 40)
    // Quality outranks level when the best card is chosen. The first role now counts with level 1,
    // which loses group level 3, while the others lack the quality for 2.
    putCards(bag, card(9, roles[0], RoleQuality.Rare_Plus, 1))
    expect(litLevels()).toEqual([1])
  })

  test('gives nothing while one is missing', () => {
    putCards(bag, ...roles.slice(1).map((typeId, index) => card(index + 1, typeId, 3, 40)))
    expect([litLevels(), bonus(), collections.getRedPoint()]).toEqual([[], {}, false])
  })
})

test('an award that was taken lights no red point, but its bonus stays', () => {
  own(RoleQuality.Rare_Plus, 1)
  collections.onAwardRet({ cardGroupID: GROUP, cardGroupLevel: 1 })
  expect([litLevels(), bonus()]).toEqual([[2], { [ATTACK]: 5, [SPEED]: 5 }])
  collections.onCardCollectionData({ cardCollectDatas: [{ cardGroupID: GROUP, cardGroupLevel: [1, 2] }] })
  expect(collections.getRedPoint()).toBe(false)
  // The server's list replaces what was known, so an empty one makes both awards open again.
  collections.onCardCollectionData({ cardCollectDatas: [] })
  expect(litLevels()).toEqual([1, 2])
})

test('the bonus is told line by line', () => {
  expect(collections.getAddDescList(3, 3)).toEqual([
    ['组合内所有角色攻击力增加', 10, '%'],
    ['组合内所有角色攻击速度增加', 10, '%'],
  ])
  expect(collections.getAddDescList(9, 1)).toEqual([])
})
