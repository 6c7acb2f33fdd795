/*
 * Gives up twelve battles at random moments and notes what is left after each. The notes go into a
 * set as text, so rounds that end alike fall together and a count that grows shows up as a second
 * entry.
 */
import { expect, test } from 'vitest'
import { randomFrom } from '../../common/battle/random'
import { BoardPlayer } from '../support/board/battle'
import { createClient } from '../support/client'

test('a battle that is given up at whatever moment leaves no screen, timer, listener or sound', async () => {
  const client = await createClient()
  const { AppFacade } = await import('../../src/framework/AppFacade')
  const { countTimers } = await import('../../src/engine/timers')
  const player = await BoardPlayer.create(client, { goesOn: true })
  const random = randomFrom(5)

  const left = new Set<string>()
  for (let round = 0; round < 12; round++) {
    player.start({ seed: round })
    let frames = Math.floor(random() * 3000)
    // The countdown runs on below zero, so a round that reaches it while a pick is open waits
    // until that screen has closed.
    player.playUntil(() => frames-- <= 0 && client.screen('PropSelectUI') === null)
    client.tap('Pause')
    client.run(random())
    client.tap('返回首页')
    client.run(1)
    client.tap('btn_ok')
    client.run(1)
    // After many picks the player may keep one; until he has, it would lie over the next battle.
    client.screen('SkillKeepUI')?.closeSelf(false)
    client.run(1)
    const { length } = client.sounds
    client.run(3)
    const screens = (['BattleUI', 'BattleInfoUI', 'FightPauseUI', 'PropSelectUI', 'BattleSettlementLoseUI'] as const).filter((key) => client.screen(key))
    left.add(JSON.stringify([screens, client.sounds.slice(length), AppFacade.ins.countMediators(), countTimers()]))
  }
  // Screens and new sounds must be empty; the mediator and timer counts need only be the same in
  // all rounds.
  expect([...left]).toEqual([expect.stringMatching(/^\[\[\],\[\],/)])
})
