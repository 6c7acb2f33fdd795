/*
 * Checks what the player reads around the board during a battle: speed, steps, experience, skills,
 * the boss, the wave strip and the panel for developers. A BoardPlayer starts and steers real
 * battles, while the client finds the nodes by name and reads or taps them. Both are shared, so
 * each test that needs a battle starts its own.
 */
import { beforeAll, describe, expect, test } from 'vitest'
import { BattleConfig, BattleProperties } from '../../../common/battle/BattleConst'
import { DBData } from '../../../common/DBData'
import { StageType } from '../../../common/stages/StageConst'
import type { BattleInfoUI } from '../../../src/board/hud/BattleInfoUI'
import { shareOfDays } from '../../../src/board/hud/waveStrip'
import { BoardPlayer } from '../../support/board/battle'
import { skill } from '../../support/board/offers'
import { type Client, createClient } from '../../support/client'

/**
 * Read at module level because test.each below needs it while the tests are being collected,
 * before beforeAll has run.
 */
const [bossDay] = DBData.getStageConfig(StageType.Main)!.get(1)!.day_is_boss

let client: Client
let player: BoardPlayer<Client>
beforeAll(async () => {
  client = await createClient()
  player = await BoardPlayer.create(client)
})

test('the speed button goes from one speed to the next and back', () => {
  player.start()
  // The label is read before the tap and the speed after it, so X1 stands beside 1.5, the speed
  // that the tap switched to.
  const shown = [0, 1, 2].map(() => {
    const text = client.read('SpeedMul')
    client.tap('SpeedMul')
    return [text, player.field.getBattleGlobal().getCurFightSpeed()]
  })
  expect(shown).toEqual([['X1', 1.5], ['X2', 1], ['X1', 1.5]])
})

test('steps never read below 0', () => {
  player.start()
  const shown = [7, 0, -3].map((steps) => {
    player.field.getBattleGlobal().setPropValue(BattleProperties.Step, steps)
    return client.read('step')
  })
  expect(shown).toEqual(['7', '0', '0'])
})

test('a fight shows experience and the first four skills of the hero', () => {
  const { HERO_INS_ID } = BattleConfig
  player.start()
  expect([client.find('exp') === null, client.find('skills') === null, client.find('steps') !== null]).toEqual([true, true, true])
  player.enterFight()
  expect(client.find('steps')).toBeNull()
  const hero = player.field.getHero()!
  const spells = [53105001, 53105002, 53105003, 53002001]
  for (const typeId of spells) player.field.addSkill(typeId, HERO_INS_ID, HERO_INS_ID)
  // Four were added to the one that the hero brings along, so one more than the row has slots for.
  expect(hero.getSkillController().getSkillTypeIdList()).toHaveLength(5)
  const slots = client.get('skills').children.map((slot) => slot.children[0])
  expect(slots.map(({ active }) => active)).toEqual([true, true, true, true])

  player.field.getBattleGlobal().setBulletLevel(spells[0], 3)
  // Only the slot of the first spell may show the new level.
  expect(client.texts().filter((text) => text === '3')).toHaveLength(1)
  player.until(() => player.field.getBattleGlobal().getCurLevelExp() > 0)
  // Gives the bar time to follow the experience just gained.
  client.run(0.5)
  expect(client.get('exp').child('fill')!.width).toBeGreaterThan(0)
})

test('a fight begins with the share of what its own day asks for', () => {
  player.start({ days: 4 })
  const global = player.field.getBattleGlobal()
  global.setCurLevelExp(21)
  player.winDay()
  player.enterFight()
  client.run(0.3)
  // The 21 points were set on day 4, but the need is read after the next fight has begun. The bar
  // must show the share of the new day's need, not of the old one.
  expect(client.screen<BattleInfoUI>('BattleInfoUI')!.expProgress.progress).toBeCloseTo(21 / global.getNextLevelUpExp()!)
})

test.each([
  ['on a boss day', { days: bossDay }, String(bossDay)],
  ['in the maze', { stageType: StageType.Maze, days: 3 }, '1'],
])('%s there is no experience to be gained', (_when, record, day) => {
  player.start(record)
  // The maze reads 1 although its record stands at day 3.
  expect(client.read('day')).toBe(day)
  player.enterFight()
  expect([client.find('exp') === null, client.find('skills') !== null]).toEqual([true, true])
})

describe('a boss who comes out', () => {
  // The pause button stands in the upper row, so its parent's opacity tells whether the row has
  // stepped back.
  const rowShown = () => client.get('Pause').parent!.opacity
  // Starts on the first boss day of the stage and waits for the boss's health bar; the last 0.3
  // seconds let the row finish its fade.
  const meetBoss = (stageId: number) => {
    player.start({ stageId, days: DBData.getStageConfig(StageType.Main)!.get(stageId)!.day_is_boss[0] })
    player.enterFight()
    player.until(() => client.find('BossHP') !== null)
    client.run(0.3)
  }

  test.each([
    ['his head is below it', () => client.run(3)],
    ['the fight ends', () => player.field.endFight()],
  ])('behind the upper row lets it step back until %s', (_what, go) => {
    meetBoss(3)
    expect(rowShown()).toBeLessThan(100)
    go()
    client.run(0.3)
    expect(rowShown()).toBe(255)
  })

  test('below it leaves it as it is', () => {
    meetBoss(1)
    expect(rowShown()).toBe(255)
  })
})

describe('the wave strip', () => {
  test('its bar passes the first three waves and the last two', () => {
    // The first wave stands at 78 / 526, about 0.148. Two steps of 0.25 lead to 0.648 at wave 3,
    // where the bar rests through wave 8; 9 and 10 take it to 0.75 and 1.
    const first = 78 / 526
    const bar = [1, 2, 3, 4, 8, 9, 10].map((day) => shareOfDays(day, 10))
    expect(bar).toEqual([first, first + 0.25, first + 0.5, first + 0.5, first + 0.5, 0.75, 1])
  })

  test('shows two seconds of every new day, with the waves around it, however late', () => {
    player.start({ stageId: 40, days: 20 })
    expect(player.field.getBattleGlobal().getMaxDay()).toBe(25)
    expect(client.find('waves')).toBeNull()
    player.field.getBattleGlobal().setCurDay(21)
    client.run(1.5)
    const strip = client.get('strip')
    const seen = client.texts().filter((text) => /^第\d+波$/.test(text))
    expect(seen.toSorted()).toEqual(expect.arrayContaining([19, 20, 21, 22, 23].map((day) => `第${day}波`)))
    // The stage has 25 waves, so the strip must not make a node for each of them.
    expect(strip.children.filter(({ name }) => name === 'wave').length).toBeLessThan(10)
    // 2.1 seconds since the new day, just past the two that the strip stays.
    client.run(0.6)
    expect(client.find('waves')).toBeNull()
  })
})

describe("the developers' panel", () => {
  test('is not there for players', () => {
    player.start()
    expect(client.find('TestNode')).toBeNull()
  })

  test('steers the running battle', async () => {
    const { GameVars } = await import('../../../src/framework/GameVars')
    GameVars.isTestEnv = true
    player.start()
    // Needed only while the battle starts; put back at once, so that later battles come without
    // the panel.
    GameVars.isTestEnv = false
    player.until()
    const { field } = player
    client.tap('设置波数')
    // With nothing typed in, the button must leave the day as it is.
    expect(client.read('day')).toBe('1')
    const [, day, learned] = client.get('TestNode').children.map((line) => line.child('input')!)
    // The inputs share one name and the client types by name, so these two get names of their own.
    day!.name = 'input_day'
    learned!.name = 'input_skill'
    client.type('input_day', '3')
    client.tap('设置波数')
    expect(client.read('day')).toBe('3')
    client.type('input_skill', String(skill.typeId))
    client.tap('学角色技能')
    expect(field.getBattleGlobal().getPropController().checkStudySkill(skill.typeId)).toBe(true)
    client.tap('关闭合成')
    // The same button now offers the opposite.
    expect([player.ui.isSkillEditor, client.find('开启合成') !== null]).toEqual([true, true])
    client.tap('开始战斗')
    player.until(() => field.checkInFighting())
    client.tap('通关')
    player.until(() => field.getBattleGlobal().getCurDay() === 4)
  })
})
