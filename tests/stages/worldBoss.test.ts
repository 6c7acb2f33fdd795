/*
 * Covers the boss whom many players wound together, from two sides: some tests play through a full
 * client, others send raw messages with damage of their own choice. A fight goes by start, time on
 * the server's clock and report; the time matters, because the damage that counts is limited by
 * it. The boss lies in the server's store and outlives a test, so the tests either set him there
 * or compare with what they found before.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { FightResult, StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import { getFormation } from '../../server/features/formation'
import { getValue } from '../../server/features/playerValues'
import { WEDNESDAY } from '../support/days'
import { cutConnection } from '../support/login'
import { endFight, enterHub } from '../support/stages/hub'
import { passStages } from '../support/stages/passStages'
import { find, type TestClient, TestServer } from '../support/TestServer'

const server = await TestServer.start({ now: WEDNESDAY })
afterAll(() => server.close())

const { cl2gs } = MsgDef
const { WorldBoss } = StageType
const { WORLD_BOSS_TICKET } = ItemTypeId

/**
 * Logs in without any screens. The cards are copied from the formation on the server, because a
 * report that names a strange card is refused.
 */
async function attacker(account: number): Promise<TestClient & { cards: readonly number[] }> {
  const client = await server.logIn({ account: String(account), password: 'x', server: 1 })
  const cards = await server.edit(client.playerId, (player) => {
    passStages(player, 4)
    return [...getFormation(player)]
  })
  return Object.assign(client, { cards })
}

const bossOf = async (client: TestClient) => find(await client.ask(cl2gs.cs_require_world_boss_data), cl2gs.sc_require_world_boss_data_ret)!
const start = (client: TestClient, stageID: number) => client.ask(cl2gs.cs_require_world_boss_start_fight, { stageType: WorldBoss, stageID })
/**
 * The result is a loss without kills whatever the damage, so nothing but the damage can make a
 * difference.
 */
const report = (client: TestClient, stageID: number, roleDamage: { itemID: number; damage: number }[]) => {
  return client.ask(cl2gs.cs_require_world_boss_end_fight, { stageType: WorldBoss, stageID, stageDay: 0, result: FightResult.FAIL, killCount: 0, roleDamage })
}

test('a ticket buys a fight with the boss of all, whose wounds stay', async () => {
  const { client, amountOf } = await enterHub(server)
  client.tap('mode_8')
  await client.until(() => client.read('hpShare') === '100.00%', 'the boss')
  client.tap('btn_fight')
  await endFight(client, server, false, 'btn_rank')
  expect(await amountOf(WORLD_BOSS_TICKET)).toBe(9)
  await client.until(() => client.screen('WorldBossUI'), 'the way back to him')
})

test('who meets the boss without a connection sees him as he is once there is one again', async () => {
  const { client } = await enterHub(server)
  await cutConnection(client)
  const { WorldBossData } = await import('../../src/stages/worldBoss/WorldBossData')
  // What the client already knows of the boss could otherwise be shown at once and hide the case.
  WorldBossData.GetInstance().reset()
  client.tap('mode_8')
  expect(client.read('hpShare')).not.toBe('100.00%')
  await client.until(() => client.read('hpShare') === '100.00%', 'the boss')
})

/** Lets the first role of the open fight have done so much damage. */
async function hurt(damage: number): Promise<void> {
  const { BattleFieldManager } = await import('../../src/battle/field/BattleFieldManager')
  const { CardData } = await import('../../src/inventory/CardData')
  const { DBData } = await import('../../common/DBData')
  const [role] = CardData.GetInstance().getRoleFightTypeIdList()
  const counts = BattleFieldManager.GetInstance().getCurShowBattleField()!.getBattleGlobal().getDamageCountMap() as Map<number, number>
  // This replaces the count of the role and does not add to it. The map goes by type_id and not by
  // the id from the role list, hence the way through the config.
  counts.set(DBData.getRoleConfigById(role!)!.type_id, damage)
}

test('the damage of a fight counts for the player and against the boss; after the last boss he waits for the next day', async () => {
  const { client, edit, amountOf } = await enterHub(server)
  const coins = await amountOf(ItemTypeId.COIN)
  client.tap('mode_8')
  await client.until(() => client.find('100.00%'), 'the boss')
  client.tap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the board')
  await hurt(125_000)
  // 125,000 of 500,000 are gone, which leaves 75%.
  await endFight(client, server, false, '75.00%')
  expect([client.read('totalDamage'), await amountOf(ItemTypeId.COIN)]).toEqual(['125K', coins + 200])

  // The others have beaten all up to the last one, and him nearly: who wants to fight another sees that one first.
  await edit((player) => player.store.sql('UPDATE world_bosses SET id = 10, damage = ?').run(500_000 * 4 ** 9 - 1000))
  // This tap only brings the new boss into view; it starts no fight and costs no ticket.
  client.tap('btn_fight')
  await client.until(() => client.read('bossName') === '臭脸魔王', 'the last boss')
  expect(await amountOf(WORLD_BOSS_TICKET)).toBe(9)
  client.run(1.1)
  client.tap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the board')
  await hurt(1000)
  await endFight(client, server, false, '0.00%')
  client.tap('btn_fight')
  expect(client.find('等待领主刷新')).not.toBeNull()
  // Neither his screen nor the way to it calls for a fight.
  const calls = () => [client.get('btn_fight').find('redDot'), client.get('mode_8').find('go/redDot')].map((point) => point!.active)
  expect(calls()).toEqual([false, false])

  // He comes by himself to who waits for him, though the news of the new day comes at the same moment.
  server.advance(86_400 - (server.now % 86_400) - 10)
  const { HeartBeat } = await import('../../src/net/HeartBeat')
  // The client must have taken over this time before the last ten seconds pass in one step.
  await client.until(() => HeartBeat.GetInstance().serverTime >= server.now)
  server.advance(10)
  // The second half ends the wait once the client's clock is 60 seconds further, so a boss who
  // stays away shows up as a wrong name below.
  await client.until(() => client.find('100.00%') ?? HeartBeat.GetInstance().serverTime > server.now + 60, 'the next boss')
  expect([client.read('bossName'), ...calls()]).toEqual(['瞪眼大王', true, true])
})

test('the boss is seen as the others leave him, and the server is asked for it only while he is seen', async () => {
  const { client, edit, amountOf } = await enterHub(server)
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  const network = GameNetWork.GetInstance()
  const sent = vi.spyOn(network, 'sendMessage')
  // Writes straight into the store, so the client learns of it only by asking. The row carries the
  // current day number, which is the whole part of the seconds divided by 86,400.
  const wound = (id: number, damage: number) => edit((player) => {
    player.store.sql('INSERT OR REPLACE INTO world_bosses (server, id, damage, day) VALUES (?, ?, ?, ?)').run(player.row.server, id, damage, Math.floor(player.now / 86_400))
  })
  /** How often the server is asked in such a time, from a moment on in which nobody waits for it. */
  const questionsIn = async (seconds: number) => {
    await client.until(() => !network.isAnswerDue)
    sent.mockClear()
    client.run(seconds)
    return sent.mock.calls.filter(([id]) => id === cl2gs.cs_require_world_boss_data).length
  }
  await wound(1, 0)
  client.tap('mode_8')
  await client.until(() => client.read('hpShare') === '100.00%', 'the boss')
  await wound(1, 250_000)
  // One question in five seconds is the measure for the zeros further down: 12 or 6 seconds of
  // silence are then no accident of a short wait.
  expect(await questionsIn(5)).toBe(1)
  await client.until(() => client.read('hpShare') === '50.00%', 'his wounds')
  await wound(2, 0)
  expect(await questionsIn(5)).toBe(1)
  await client.until(() => client.read('hpShare') === '100.00%', 'the next one')
  expect(client.read('bossName')).not.toBe('瞪眼大王')

  client.tap('btn_rank')
  expect(await questionsIn(12), 'below another screen').toBe(0)
  client.screen('RankUI')!.closeSelf(false)
  const { usePlatform } = await import('../../src/engine/platform')
  usePlatform({ isHidden: () => true })
  expect(await questionsIn(6), 'in the background').toBe(0)
  usePlatform({ isHidden: () => false })
  await cutConnection(client)
  expect(await questionsIn(6), 'without a connection').toBe(0)
  await client.until(() => network.checkInGame(false), 'the way back')

  // What only moves the bar takes no tap from the button.
  await wound(2, 1_000_000)
  expect(await questionsIn(5)).toBe(1)
  await client.until(() => client.read('hpShare') === '50.00%', 'his wounds')
  client.hurriedTap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the board')
  expect(await amountOf(WORLD_BOSS_TICKET)).toBe(9)
  expect(await questionsIn(12), 'in a fight').toBe(0)
})

test('many who strike at once never wound the boss twice, and he changes once', async () => {
  const attackers: Awaited<ReturnType<typeof attacker>>[] = []
  // First logins take a while each.
  while (attackers.length < 200) attackers.push(...await Promise.all(Array.from({ length: 20 }, (_, index) => attacker(1000 + attackers.length + index))))
  const [first] = attackers
  const before = await bossOf(first!)
  await Promise.all(attackers.map((client) => start(client, before.id)))
  // Without this time the reports would count for nothing, as the last test shows for zero
  // seconds.
  server.advance(120)
  // Half of them are enough for the first boss; the rest strike one who is beaten already.
  const answers = await Promise.all(attackers.map((client) => report(client, before.id, [{ itemID: client.cards[1], damage: 500_000 / 100 }])))
  expect(answers.every((answer) => find(answer, cl2gs.sc_end_fight_result)?.returnCode === 0)).toBe(true)
  // hp is a share, so 1 is full health: damage beyond the end of one boss is not carried over to
  // the next.
  expect(await bossOf(first!)).toEqual({ id: before.id + 1, hp: 1 })
})

test('a raw client gains nothing by a lie', async () => {
  const client = await attacker(2000)
  const { id, hp } = await bossOf(client)
  const tickets = () => server.amountOf(client.playerId, WORLD_BOSS_TICKET)
  expect(find(await start(client, id + 1), cl2gs.sc_start_fight_result)?.returnCode).not.toBe(0)
  // The common messages neither begin nor end such a fight.
  await client.ask(cl2gs.cs_start_fight, { stageType: WorldBoss, stageID: id })
  expect(await tickets()).toBe(10)
  await start(client, id)
  server.advance(60)
  // Claims a win by the common message. The fight has to stay open all the same, since the true
  // report below must still count for it.
  await client.ask(cl2gs.cs_end_fight, { stageType: WorldBoss, stageID: id, stageDay: 1, result: FightResult.WIN, killCount: 0, roleDamage: [] })
  const [, card] = client.cards
  // Each would bend the sum in its own way: a negative amount, an endless one, a card that is not
  // in the formation, and one card counted twice.
  const lies = [
    [{ itemID: card!, damage: -5 }], [{ itemID: card!, damage: Infinity }],
    [{ itemID: 99999, damage: 5 }], [{ itemID: card!, damage: 5 }, { itemID: card!, damage: 5 }],
  ]
  for (const lie of lies) expect(find(await report(client, id, lie), cl2gs.sc_end_fight_result)?.returnCode).not.toBe(0)
  expect(await bossOf(client)).toEqual({ id, hp })
  expect(await tickets()).toBe(9)
  // The truth is paid once, however often it is told.
  const damage = () => server.edit(client.playerId, (player) => getValue(player, UserPropIds.world_boss_total_damage))
  for (let told = 0; told < 2; told++) {
    const answer = find(await report(client, id, [{ itemID: card!, damage: 1000.5 }]), cl2gs.sc_end_fight_result)
    // The second report gets the same answer as the first, so sending it again is no error. Only
    // the total tells that it was paid once: 1000.5, not 2001.
    expect(answer).toEqual({ returnCode: 0, stageType: WorldBoss, stageID: id, items: [] })
  }
  expect(await damage()).toBe(1000.5)
})

test('of a fight counts no more than its cards can have done by then', async () => {
  const client = await attacker(3000)
  const { id } = await bossOf(client)
  // Gives the growth of the player's total, since the total itself runs on from fight to fight.
  const damageAfter = async (seconds: number) => {
    const total = () => server.edit(client.playerId, (player) => getValue(player, UserPropIds.world_boss_total_damage))
    const before = await total()
    await start(client, id)
    server.advance(seconds)
    await report(client, id, [{ itemID: client.cards[1], damage: 1e10 }])
    return (await total()) - before
  }
  // New cards do some 20,000 in a fight.
  expect(await damageAfter(0)).toBe(0)
  // Even a whole hour does not let 10,000,000,000 through. The bounds are 10 and 100 times the
  // 20,000 of a usual fight, which leaves room for changes to the cards.
  const most = await damageAfter(3600)
  expect(most).toBeGreaterThan(200_000)
  expect(most).toBeLessThan(2_000_000)
})
