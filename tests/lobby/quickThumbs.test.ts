/*
 * Plays hasty touches on lists and checks that the tap that was meant still counts, with RewardUI
 * as the sign that it was heard. Before each test a new account gets passed stages, a level and
 * plenty of currency, so that no purchase or sweep fails for lack of means. The gestures use
 * either raw touches at fixed coordinates, after a drag by the draw helper, or hurried taps placed
 * relative to a button.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { StageType } from '../../common/stages/StageConst'
import { addToBag } from '../../server/features/bag'
import { setValues } from '../../server/features/playerValues'
import type { Node } from '../../src/engine/Node'
import type { Client } from '../support/client'
import { WEDNESDAY } from '../support/days'
import { enterGame, findPlayerId } from '../support/login'
import { playOn } from '../support/playOn'
import { passStages } from '../support/stages/passStages'
import { TestServer } from '../support/TestServer'

const { COIN, DIAMOND } = ItemTypeId
const server = await TestServer.start({ now: WEDNESDAY, random: () => 0.5 })
afterAll(() => server.close())

let client: Client
let account = 0
beforeEach(async () => {
  // A new number for each test keeps what one player bought or used up away from the next.
  client = await enterGame(server, { account: String(++account) }, { utcOffset: 0 })
  await server.edit(await findPlayerId(), (player) => {
    passStages(player, 10)
    passStages(player, 6, StageType.Maze)
    setValues(player, { [UserPropIds.level]: 20 })
    addToBag(player, [item(DIAMOND, 1e5), item(COIN, 1e6)])
  })
  await playOn(client, 4)
})

/**
 * Gives the live nodes of that name in the order of the walk, or an empty list if there are none.
 */
async function all(name: string): Promise<Node[]> {
  const { liveRoot } = await import('../../src/engine/Node')
  return [...liveRoot!.walk()].filter((node) => node.live && node.name === name)
}

/** Draws upwards for 0.4 s, looks at what lies there with the thumb at rest, and lets go. */
async function draw(x: number, from: number, way: number, roll = 0): Promise<void> {
  const { touchStart, touchMove, touchEnd } = await import('../../src/engine/touch')
  touchStart(x, from)
  // One move and one frame for each of 24 steps: a way of 600 goes 25 further in every frame.
  for (let step = 1; step <= 24; step++) {
    touchMove(x, from + (way * step) / 24)
    client.frame()
  }
  await playOn(client, 1)
  // No frame runs between this last small move and the lift, so both reach the list together.
  if (roll > 0) touchMove(x, from + way + roll)
  touchEnd(x, from + way + roll)
}

test('a good that was drawn under the thumb, and looked at, is bought by the tap that follows', async () => {
  client.tap('tab_商城')
  await playOn(client, 1)
  // From 210 by 600 the thumb ends at 810, exactly where the following tap lands.
  await draw(360, 210, 600)
  await playOn(client, 0.4)
  const { touchStart, touchEnd } = await import('../../src/engine/touch')
  touchStart(360, 810)
  touchEnd(360, 810)
  await playOn(client, 0.5)
  expect(client.screen('RewardUI')).not.toBeNull()
})

test('who has tapped beside a button in a list is heard when he corrects himself, too', async () => {
  for (const name of ['way_资源', 'mode_6']) {
    client.tap(name)
    await playOn(client, 1.5)
  }
  client.drag('btn_fight', 0, -300)
  await playOn(client, 1.5)
  const sweep = (await all('btn_sweep'))[0]!
  // Counted from the middle, the edge lies at minus half the height. For a height of 60 this tap
  // is at -38, 8 outside, and the next one at -10, 20 inside.
  client.hurriedTap(sweep, 0, -sweep.height / 2 - 8)
  await playOn(client, 0.4)
  client.hurriedTap(sweep, 0, 20 - sweep.height / 2)
  await playOn(client, 0.5)
  expect(client.screen('RewardUI')).not.toBeNull()
})

test('a finger that rolls a little as it leaves a drawn list takes no tap from the other thumb', async () => {
  client.tap('tab_商城')
  await playOn(client, 1)
  // The roll of 1 lifts the thumb at 811 instead of 810; the other thumb then taps in another
  // column at 582.
  await draw(360, 210, 600, 1)
  await playOn(client, 0.2)
  const { touchStart, touchEnd } = await import('../../src/engine/touch')
  touchStart(582, 810)
  touchEnd(582, 810)
  await playOn(client, 0.5)
  expect(client.screen('RewardUI')).not.toBeNull()
})
