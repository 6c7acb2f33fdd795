/*
 * Plays boards through their fights and checks that what is drawn follows the board's data. The
 * tests share one player, so a test that enters a fight also ends it and plays on before the next
 * one starts its own board. player.rows gives the roles as text, two characters to a place, and
 * player.picture is compared with it.
 */
import { beforeAll, expect, test } from 'vitest'
import { RoleProperties, RoleStateEnum } from '../../common/battle/FighterConst'
import { addMonster } from '../support/battle/duel'
import { ENDLESS } from '../support/battle/lab'
import { BoardPlayer } from '../support/board/battle'
import { board } from '../support/board/boards'
import { type Client, createClient } from '../support/client'

let player: BoardPlayer<Client>
beforeAll(async () => {
  player = await BoardPlayer.create(await createClient())
})

test('cells raise and lower their roles before every fight, and slow those who stand on them', async () => {
  const { CalculatUtils } = await import('../../src/battle/fighters/CalculatUtils')
  // The upper corners lower, 20 and 21 raise, 7 and 10 slow; 8, 9 and 22 are ice.
  const fightRoleList = board('b2c0d0b0c0d0', 'c0a0%%%%d0b0', 'a0d0a0d0b0c0', 'b0c0d0a5%%d0', 'c0d0b0c0d0b0', 'd0b0c0d0b0c0').toSave()
  const ofStage = fightRoleList.map((cell) => ({ ...cell, girdTypeData: null }))
  player.start({ stageId: 11, mazeStageData: { fightRoleList: ofStage, heroHp: 0, heroMaxHp: 0 } })
  player.until()
  const pauses = (...places: number[]) => places.map((place) => CalculatUtils.calcCd(player.ui.cells.at(place)!.role!, 1, 0))
  const [a, c] = pauses(12, 1)
  // Place 7 holds an a0 and 6 a c0, so the same roles at 12 and 1 give the plain pauses to measure
  // by. After the swap the doubling has stayed with cell 7.
  expect(pauses(7, 6)).toEqual([2 * a!, c])
  player.swap(7, 6)
  player.until()
  expect(pauses(7, 6)).toEqual([2 * c!, a])

  // Two fights lead from b2 to b0 and from d0 to d2. The d0 in the other upper corner cannot sink
  // below 0 and the a5 on 21 is at its highest, so one role rises per fight.
  for (const [sinking, rising] of [['b1', 'd1'], ['b0', 'd2']]) {
    player.enterFight()
    expect([player.rows[0], player.rows[3]]).toEqual([`${sinking}c0d0b0c0d0`, `b0c0${rising}a5%%d0`])
    // Only who has risen is proud of it.
    expect(player.ui.talkRootNode.children).toHaveLength(1)
    player.client.run(0.5)
    expect(player.picture).toEqual(player.rows)
    player.field.endFight()
    player.until()
  }
})

const rows = ['b0c1d0b2c0d1', 'c0a0b0c0d0b0', 'a0d3a0d0b0c0', 'b0c0d0b1c0d0', 'c0d0b4c0d0b0', 'd0b0c0d0b0c0']
const rolesOf = (texts: readonly string[]) => texts.join('').match(/../g)!
/**
 * Masks roles of level 1 and up: b0c1 becomes b0??, which leaves the level 0 roles to compare.
 */
const hideFighters = (text: string) => text.replace(/.[1-9]/g, '??')

/** The places whose roles are seen in a state. */
function placesIn(state: number): number[] {
  return player.ui.model.places().filter((place) => player.ui.cells.at(place)!.role!.getStateController().getStateList().includes(state))
}

test.each([
  ['takes a role away', { group: 23, y: -300, speed: 0, seconds: 5.7 }, () => {
    expect(rolesOf(player.rows).filter((role) => role === '..')).toHaveLength(1)
    // The spell, over the middle of the board.
    expect(player.ui.upEffectNode.children.map(({ x, y }) => [x, y])).toEqual([[210, -210]])
  }],
  ['shuffles those who fight', { group: 25, y: -300, speed: 0, seconds: 6.3 }, () => {
    expect(player.rows).not.toEqual(rows)
    // The masked rows show that no level 0 role has moved, the sorted ones that nobody was lost or
    // altered.
    expect(player.rows.map(hideFighters)).toEqual(rows.map(hideFighters))
    expect(rolesOf(player.rows).toSorted()).toEqual(rolesOf(rows).toSorted())
  }],
  ['stuns those who fight in its way', { group: 21, y: 60, speed: 600, seconds: 0.8 }, () => {
    // Fighters also stand at 1, 5 and 13, out of the boss's way.
    expect(placesIn(RoleStateEnum.Vertigo)).toEqual([3, 21, 26])
  }],
])('a boss %s, and the board shows it', (_skill, { group, y, speed, seconds }, check) => {
  player.start({ rows })
  player.enterFight()
  const boss = addMonster(player, 245, y, group)
  boss.setPropValue(RoleProperties.hp, ENDLESS)
  boss.setPropValue(RoleProperties.move_speed, speed)
  player.client.run(seconds)
  check()
  expect(player.picture).toEqual(player.rows)
  player.field.endFight()
  player.until()
  player.client.run(0.5)
  expect(player.picture).toEqual(player.rows)
})

test('a role swallows those beside it and nobody else, and others come the next day', () => {
  player.start({ rows })
  player.enterFight()
  const { role } = player.ui.cells.at(0)!
  for (let meal = 0; meal < 3; meal++) player.ui.swallowRole(role!)
  // The role at 0 has two neighbours, 1 and 6, so the third meal finds nobody. The second c0 of
  // the lower row must survive, and replace touches the first alone.
  expect(player.rows.slice(0, 2)).toEqual([rows[0].replace('c1', '..'), rows[1].replace('c0', '..')])
  expect(player.picture).toEqual(player.rows)
  player.field.endFight()
  player.until()
  player.client.run(0.5)
  expect(player.picture).toEqual(player.rows)
})
