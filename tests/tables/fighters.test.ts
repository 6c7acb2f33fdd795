/*
 * Checks how DBData turns cards and fight type ids into fighter configurations, what it returns
 * when the tables have no match, and which cards a new player starts with. A card and a fight type
 * id are two ways to the same configuration, so several tests compare one with the other.
 */
import { expect, test } from 'vitest'
import { DBData } from '../../common/DBData'
import { CommonDBData } from '../../common/inventory/CommonDBData'
import { StageType } from '../../common/stages/StageConst'

/**
 * Builds the smallest item record that the lookups need: 1001 holds the type id, 3003 the level
 * and 3004 the quality.
 */
const card = (typeId: number, quality: number, level = 0) => ({ 1001: typeId, 3003: level, 3004: quality })

test.each([
  // The ratio is applied in double precision: 200 × 1.1 lies just above 220.
  ['a role at quality 2', DBData.getRoleConfig(card(10000001, 2, 1)), 1020010001, { 1002: 221, 2001: 40, 1008: 1 }],
  ['a role at its cap', DBData.getRoleConfig(card(10000001, 3, 40)), 1030010040, { 1002: 4863, 2001: 44 }],
  ['a card without a level', DBData.getRoleConfig(card(10000001, 1)), 1010010001, { 1002: 200 }],
  ['a hero, whose hit points do not scale', DBData.getHeroConfig(card(30000002, 2, 1)), 3020020001, { 1000: 1000, 1002: 175, 2001: 270 }],
  ['a boss by its fight type id', DBData.getMonsterConfigById(2030190040), 2030190040, { 1002: 400, 2004: 56, 1015: 1 }],
])('%s', (_, config, typeId, props) => {
  expect(config?.typeId).toBe(typeId)
  // The props come as a map and are made an object to be compared; props that are not listed are
  // ignored.
  expect(Object.fromEntries(config?.props ?? [])).toMatchObject(props)
})

test('a configuration is made once and cannot be changed', () => {
  const config = DBData.getRoleConfig(card(10000009, 2, 7))
  expect(config).not.toBeNull()
  // Looking up by card and by id must give the very same object, which is why it has to be frozen:
  // a change would reach each holder.
  expect(DBData.getRoleConfigById(1020090007)).toBe(config)
  expect(Object.isFrozen(config)).toBe(true)
})

test('what the tables do not have has no configuration', () => {
  expect(DBData.getRoleConfig(card(10000023, 1, 1))).toBeNull()
  // Group, level and quality each have limits of their own, and passing one is enough to get null
  // instead of an exception.
  expect(DBData.getRoleConfig(card(10000001, 1, 121))).toBeNull()
  expect(DBData.getRoleConfig(card(10000001, 16, 1))).toBeNull()
  expect(DBData.getHeroConfigById(3010060001)).toBeNull()
  expect(DBData.getRoleConfigById(99999999)?.name).toBe('金豆')
})

test('a fight type id comes apart into what it was made of', () => {
  const id = DBData.getRoleFightTypeId(41, 15, 260)
  // The parts sit at fixed places: 1 for a role, then 15, 041 and 0260, which is 1000000000 + 15 ×
  // 10000000 + 41 × 10000 + 260.
  expect(id).toBe(1150410260)
  expect(DBData.getCardInfoFromFightTypeId(id)).toEqual({ groupId: 41, quality: 15, level: 260 })
})

test('a level-up takes nine tenths of the day’s monsters, and on a boss day as much as on the day before', () => {
  const expOf = (type: number, stage: number) => [...(DBData.getLevelUpExpConfig(type).get(stage) ?? [])]
  expect(expOf(StageType.Main, 1).map(([, exp]) => exp)).toEqual([14, 27, 27, 33, 49, 33, 54, 57, 65, 65])
  // From the fifth entry on, the stage asks for one and the same amount.
  expect(new Set(expOf(StageType.Boss, 1).slice(4).map(([, exp]) => exp)).size).toBe(1)
  expect(expOf(StageType.Tower, 5)).toEqual([])
  expect(DBData.getStageConfig(StageType.None)).toBeUndefined()
  // An unknown type still gives an empty map here, so callers can ask it for a stage, whereas the
  // stage configuration above is undefined.
  expect(DBData.getLevelUpExpConfig(StageType.None).size).toBe(0)
})

test('a new player starts with a hero and four roles', () => {
  // The order is compared too, with the hero first.
  expect(CommonDBData.GetInitCardTypeGroup()).toEqual([30000001, 10000011, 10000009, 10000013, 10000016])
})
