/*
 * Plays real boards through one BoardPlayer and compares the rows, the drawn picture and the steps
 * with what a pick should have done. The player is created once and shared, so each test first
 * calls start() with its own rows and picks, then lets the board come to rest with until() before
 * it moves a role.
 */
import { beforeAll, expect, test } from 'vitest'
import { BattleNotification } from '../../src/battle/BattleNotification'
import { startRecord } from '../support/battle/stages'
import { BoardPlayer } from '../support/board/battle'
import { quiet, types } from '../support/board/boards'
import { prop } from '../support/board/offers'
import { type Client, createClient } from '../support/client'

let player: BoardPlayer<Client>
beforeAll(async () => {
  player = await BoardPlayer.create(await createClient())
})

/** By what they are good for. */
const picks = { middleOfFive: 1013, beanOfFive: 1017, firstMatch: 1020, anyRole: 1024, comesGrown: 1026, newRow: 1029 } as const

test('a match of five gives all that was picked for it, and only the first match of a day raises one more', () => {
  const rows = ['a0a0c0a0a0b0', 'b0c0a0d0c0d0', 'c0b0d0c0b0c0', 'b0a0c0b0d0b0', 'a0d0a0c0a0d0', 'c0b0d0b0c0a0']
  player.start({ rows, studyPropList: [prop(picks.middleOfFive, 1), prop(picks.beanOfFive, 1), prop(picks.firstMatch, 1)] })
  player.until()
  // Places run six to a row, so 2 and 8 are the third column of the first two rows. The swap lines
  // up a0 on places 0 to 4; the middle one ends at a2.
  player.swap(2, 8)
  player.until()
  expect(player.rows[0]).toBe('o0a1a2a1a1b0')
  player.swap(19, 25)
  player.client.run(0.5)
  // The a0 from place 19 completes three at 24 to 26. Only the middle one is raised, and half a
  // second is too short for the gaps to fill.
  expect(player.rows[4]).toBe('..a1..c0a0d0')
})

test('roles that a pick has raised are seen so, and all of their kind come like them from then on', () => {
  player.start({ rows: quiet, studyPropList: [prop(picks.anyRole, 3)] })
  player.client.run(0.5)
  expect([player.rows.join('').match(/1/g)?.length, player.picture]).toEqual([3, player.rows])

  // Without gold beans no pick interrupts it.
  const { roleTypeIdList } = startRecord()
  player.start({ rows: quiet, roleTypeIdList, studyPropList: [prop(picks.comesGrown, types.a!)] })
  player.client.run(0.5)
  expect([player.rows, player.picture]).toEqual(Array(2).fill(quiet.map((row) => row.replaceAll('a0', 'a1'))))
  for (let gone = 0; gone < 8; gone++) {
    player.until()
    // Refilled in each round, so that eight drags cannot use up the steps.
    player.steps = 9
    player.drag(0, -60)
  }
  player.until()
  player.client.run(0.5)
  const kind = player.rows.join('').match(/a./g)!
  expect([kind.length > 3, kind.includes('a0')]).toEqual([true, false])
  expect(player.picture).toEqual(player.rows)
})

test('a match made while the board still rises for its new row is the player\'s own, and earns no steps', async () => {
  const { AppFacade } = await import('../../src/framework/AppFacade')
  player.start({ rows: quiet })
  player.until()
  // As after any match.
  player.ui.flow.isCascade = true
  player.field.getBattleGlobal().getPropController().onSelectPropItem(prop(picks.newRow, 1))
  AppFacade.ins.sendNotification(BattleNotification.ON_PROP_SELECT_UI_CLOSE)
  player.until()
  const { steps } = player
  player.swap(7, 13)
  player.client.run(1)
  // The swap costs its one step although isCascade was set beforehand.
  expect([player.steps, player.ui.model.rowNumber]).toEqual([steps - 1, 7])
})
