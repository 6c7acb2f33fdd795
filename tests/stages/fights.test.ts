/*
 * Takes fights from their start to their result and loses an answer, a connection or the whole
 * page on the way. A test starts with a new account, mostly through startStage1. Losses are made
 * by loseMessage, cutConnection, a socket whose send does nothing, or another enterGame with the
 * first client's storage. The coins on the server and the energy and diamonds in the client's bag
 * then show that nothing was paid or rewarded twice. The fight in the client's storage decides
 * what is offered after a reload, so several tests look there too.
 */
import { afterAll, describe, expect, test, vi } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { RoleProperties } from '../../common/battle/FighterConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { FightResult, StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import { revive } from '../../server/features/fights'
import { getFormation } from '../../server/features/formation'
import type { BattleUI } from '../../src/board/grid/BattleUI'
import { HandleState } from '../../src/board/grid/BoardFlow'
import type { ReviveUI } from '../../src/board/popups/ReviveUI'
import { winBattle } from '../support/battle/winBattle'
import type { Client } from '../support/client'
import { cutConnection, enterGame, findPlayerId } from '../support/login'
import { leaveResult } from '../support/stages/leaveResult'
import { playBattle } from '../support/stages/playBattle'
import { replaceFighters } from '../support/stages/replaceFighters'
import { loseMessage, modules, resultOf, startStage1 as enterStage1 } from '../support/stages/stage1'
import { TestServer } from '../support/TestServer'

const { cl2gs } = MsgDef

const server = await TestServer.start()
afterAll(() => server.close())

/**
 * ++account makes a new player, and account alone is the latest one again. A reload therefore has
 * to come before the next fight is started.
 */
let account = 100
/**
 * The storage key of the running fight. While something is kept there, the player can be asked
 * whether he wants to go on.
 */
const SAVE = 'BATTLE_DATA'
const startStage1 = () => enterStage1(server, String(++account))

test('stage 1 is fought, won and rewarded once, and opens the next one', async () => {
  const { client, coins, unlocked, StageData } = await startStage1()
  expect(await playBattle(client, server)).toMatchObject({ days: 10, result: FightResult.WIN })
  expect((await resultOf(client)).items).toBeDefined()
  // A player has 15,000 coins before his first fight, so one win is worth 500.
  expect([await coins(), await unlocked(), StageData.GetInstance().getMaxUnlockedStageId(StageType.Main)]).toEqual([15_500, 2, 2])
  await leaveResult(client)
  await client.until(() => client.screen('HallUI'), 'the hall')
  expect(client.screen('BattleUI')).toBeNull()
})

test.for(['on the board', 'in the fight'])('who loses the connection %s plays on, and is rewarded once there is one again', async (place) => {
  const { client, coins, field, win } = await startStage1()
  const board = client.screen<BattleUI>('BattleUI')!
  if (place === 'in the fight') board.startEnterFight()
  // Waits for the state that the case is about, so that the cut finds either a board at rest or a
  // fight under way.
  await client.until(() => field.checkInFighting() === (place === 'in the fight'))
  await cutConnection(client)
  client.run(0.5)
  // Half a second without a connection has neither stopped the fight nor begun one.
  expect(field.checkInFighting()).toBe(place === 'in the fight')
  win()
  expect((await resultOf(client)).items).toBeDefined()
  // The board is compared by identity: the screen that was open before the cut is still the one
  // behind the result.
  expect([await coins(), client.screen('BattleUI')]).toEqual([15_500, board])
})

test('a result whose confirmation was lost with the connection comes again, and its reward does not', async () => {
  const { client, coins, win, LocalStorageHelper } = await startStage1()
  win()
  await loseMessage(client, cl2gs.sc_end_fight_result)
  expect(await coins()).toBe(15_500)
  // The win is already paid here. With the next connection the client sends its result again, and
  // the server has to answer it without a second 500.
  await cutConnection(client)
  await resultOf(client)
  expect([await coins(), LocalStorageHelper.GetItem(SAVE)]).toEqual([15_500, null])
})

test('who hears nothing of his result for ten seconds may wait on or leave', async () => {
  const { client, coins, win } = await startStage1()
  win()
  await loseMessage(client, cl2gs.sc_end_fight_result)
  client.run(10)
  // Choosing to wait is enough to get the result, although its first confirmation is gone for good
  // and the test cuts no connection.
  client.tap('继续等待')
  await resultOf(client)
  expect(await coins()).toBe(15_500)

  // The other choice needs a new player, since the first one has been paid and has seen his
  // result.
  const next = await startStage1()
  next.win()
  await loseMessage(next.client, cl2gs.sc_end_fight_result)
  next.client.run(10)
  next.client.tap('返回大厅')
  await next.client.until(() => next.client.screen('HallUI'), 'the hall')
  expect(next.client.screen('BattleUI')).toBeNull()
  expect(await next.coins()).toBe(15_500)
})

test('a refused result is told, and neither the fight nor its save stays', async () => {
  const { client, coins, field, LocalStorageHelper } = await startStage1()
  // Nobody wins on the first day.
  field.gameOver(true)
  await client.until(() => client.find('战斗结果未被服务器接受，本次没有奖励。'))
  // While the refusal is on the screen the save is still there; it goes with the tap that leads
  // back to the hall.
  expect(LocalStorageHelper.GetItem(SAVE)).not.toBeNull()
  client.tap('返回大厅')
  await client.until(() => client.screen('HallUI'), 'the hall')
  expect([LocalStorageHelper.GetItem(SAVE), await coins()]).toEqual([null, 15_000])
})

test.for(['the connection ends', 'the player taps again after ten seconds'])('a fight whose confirmation was lost begins when %s, and is paid once', async (event) => {
  const client = await enterGame(server, { account: String(++account) })
  const { StageManager, BagData } = await modules()
  StageManager.GetInstance().startFight(StageType.Main, 1)
  // The server has begun the fight and taken the energy, but the client does not know it.
  await loseMessage(client, cl2gs.sc_start_fight_result)
  if (event === 'the connection ends') await cutConnection(client)
  else {
    client.run(10)
    StageManager.GetInstance().startFight(StageType.Main, 1)
  }
  await client.until(() => client.screen('BattleUI'), 'the board')
  // A fight costs 5 of 30 energy. A start that was asked for again and charged again would leave
  // 20.
  expect(BagData.GetInstance().getItemCount(ItemTypeId.ENERGY)).toBe(25)
})

/** A player whose taps reach nobody, as after a long sleep or in another network. */
async function tapInVain(taps: number) {
  const client = await enterGame(server, { account: String(++account) })
  const { StageManager, BagData, GameNetWork } = await modules()
  // The socket stays open and swallows what it is given, so the client has no sign that its line
  // is dead. The spy sits on this one socket; that of the next connection sends as usual.
  const send = vi.spyOn(GameNetWork.GetInstance().ws!, 'send').mockImplementation(() => {})
  for (let tap = 0; tap < taps; tap++) {
    StageManager.GetInstance().startFight(StageType.Main, 1)
    client.run(1.1)
  }
  // Three taps 1.1 s apart make one message, because a start is still waiting for its answer.
  expect(send).toHaveBeenCalledTimes(1)
  return { client, StageManager, GameNetWork, energy: () => BagData.GetInstance().getItemCount(ItemTypeId.ENERGY) }
}

test('who taps on a dead line gets his fight with the next connection, and pays once, however often he taps', async () => {
  const { client, energy } = await tapInVain(3)
  await cutConnection(client)
  await client.until(() => client.screen('BattleUI'), 'the board')
  expect([energy(), client.find('无法进行挑战')]).toEqual([25, null])
})

test('a fight begins by itself neither long after the tap nor at a third attempt', async () => {
  const { client, StageManager, GameNetWork, energy } = await tapInVain(1)
  // Asleep: no frame passes.
  client.now += 30_000
  // The tap is thirty seconds old when the new connection comes. It has to be given up with a
  // message and not turned into a fight.
  await cutConnection(client)
  await client.until(() => client.find('无法进行挑战'))
  client.run(3)

  // Returns true although nothing goes out, so each attempt passes for sent and remains without an
  // answer.
  const start = vi.spyOn(GameNetWork.GetInstance(), 'sendRequest').mockReturnValue(true)
  StageManager.GetInstance().startFight(StageType.Main, 1)
  await cutConnection(client)
  // The first call is the tap, the second the next connection. The cut that follows makes no third
  // call but the message.
  await client.until(() => start.mock.calls.length === 2, 'the second attempt')
  await cutConnection(client)
  await client.until(() => client.find('无法进行挑战'))
  // No attempt reached the server, so the energy is still at 30.
  expect([start.mock.calls.length, energy()]).toEqual([2, 30])
})

test('who loads the page anew while he waits for his fight is asked whether he still wants it, and pays once', async () => {
  const name = String(++account)
  // Replaced at each reload: ask works on the current client, and its storage is handed on to the
  // next.
  let client = await enterGame(server, { account: name })
  const ask = async () => {
    const { StageManager } = await modules()
    StageManager.GetInstance().startFight(StageType.Main, 1)
    await loseMessage(client, cl2gs.sc_start_fight_result)
  }
  const isAskedAfterReload = async () => {
    client = await enterGame(server, { account: name }, { storage: client.storage })
    client.run(0.5)
    return client.find('有未完成的战斗，是否继续？') !== null
  }
  await ask()
  // The elements are evaluated in order, so client is already the reloaded one when its screen is
  // read. The question alone opens no board.
  expect([await isAskedAfterReload(), client.screen('BattleUI')]).toEqual([true, null])
  client.tap('放 弃')
  expect(await isAskedAfterReload()).toBe(false)

  // The server still holds that fight open: a new one that it refuses must not bring it back.
  const { StageManager, GameNetWork } = await modules()
  // Keeps the new start from the server, so the refusal can be handed in below as null.
  vi.spyOn(GameNetWork.GetInstance().ws!, 'send').mockImplementation(() => {})
  StageManager.GetInstance().startFight(StageType.Main, 1)
  StageManager.GetInstance().onStartFightResult(null)
  expect(await isAskedAfterReload()).toBe(false)

  await ask()
  // The answer to this start was lost as well, but nobody has given the fight up, so the question
  // is back.
  expect(await isAskedAfterReload()).toBe(true)
  client.tap('继 续')
  await client.until(() => client.screen('BattleUI'), 'the board')
  const { BagData, LocalStorageHelper } = await modules()
  // Two starts reached the server, 30 - 2 * 5 = 20. The refused one, the reloads and going on cost
  // nothing. Once the board is open, no start is remembered any more.
  expect([BagData.GetInstance().getItemCount(ItemTypeId.ENERGY), LocalStorageHelper.GetItem('ASKED_FIGHT')]).toEqual([20, null])
})

test('a fight that the server does not hold shows its result at once, and brings nothing', async () => {
  const { client, field, coins, UserData } = await startStage1()
  // Makes the client's own data say that no fight is open. Its result is then shown without items,
  // as there is no server answer to wait for.
  UserData.GetInstance().updateUserInfoById(UserPropIds.stage_id, 0)
  field.gameOver(true)
  expect((await resultOf(client)).items).toBeUndefined()
  expect(await coins()).toBe(15_000)
})

// A row gives its label, the way of paying, the diamonds left of 50 and the share of hit points.
// The second row calls revive on the server directly, since no advert is played here.
test.each<[price: string, pay: (client: Client) => unknown, diamonds: number, share: number]>([
  ['diamonds', (client) => client.tap('btn_diamond'), 20, 1],
  ['an advert, with half of his hit points', async () => server.edit(await findPlayerId(), (player) => revive(player, true)), 50, 0.5],
])('a fallen hero lives again for %s, and the day begins anew', async (_price, pay, diamonds, share) => {
  const { client, field, BagData } = await fall()
  const board = client.screen<BattleUI>('BattleUI')!
  await pay(client)
  // Waits until the fight has stopped and the board is at rest, because the hero and the day are
  // read right after it.
  await client.until(() => !field.checkInFighting() && board.flow.state === HandleState.None, 'the board')
  expect([BagData.GetInstance().getItemCount(ItemTypeId.DIAMOND), field.getBattleGlobal().getCurDay()]).toEqual([diamonds, 1])
  const hero = field.getHero()!
  expect(hero.getPropValue(RoleProperties.hp)).toBe(hero.getMaxHp() * share)
  // Once is all that a fight allows.
  field.onHeroDead()
  await client.until(() => client.screen('BattleSettlementLoseUI'), 'the result')
})

/**
 * Starts a fight, lets the hero fall and hands on the whole fight. As a function declaration it
 * can be used by the tests above it too.
 */
async function fall() {
  const fight = await startStage1()
  await fight.fall()
  return fight
}

test('a hero whose life was paid stands up although the answer was lost', async () => {
  const { client, field, BagData } = await fall()
  client.tap('btn_diamond')
  // The request got through and only its answer is dropped, so the diamonds are gone while the
  // hero still lies there.
  await loseMessage(client, cl2gs.sc_revive)
  await cutConnection(client)
  await client.until(() => !client.screen('BattleReviveUI'), 'the hero')
  client.run(3)
  expect([field.checkIsOver(), BagData.GetInstance().getItemCount(ItemTypeId.DIAMOND)]).toEqual([false, 20])
})

test('a life that was asked for in vain is asked for again with the next connection', async () => {
  const { client, field, GameNetWork, BagData } = await fall()
  const { leftTimeLabel } = client.screen<ReviveUI>('BattleReviveUI')!
  // Here the request itself is lost, unlike in the test before: the server has neither taken
  // diamonds nor given a life.
  vi.spyOn(GameNetWork.GetInstance().ws!, 'send').mockImplementation(() => {})
  client.tap('btn_diamond')
  client.run(5)
  // Five seconds after the tap the count still stands at 10. If it ran on while the answer is due,
  // the fight could be lost during the wait.
  expect([leftTimeLabel.text, field.checkIsOver()]).toEqual(['10', false])
  await cutConnection(client)
  await client.until(() => !client.screen('BattleReviveUI'), 'the hero')
  // Three more seconds, in which a fight that was to end late after all would be seen to be over.
  client.run(3)
  expect([field.checkIsOver(), BagData.GetInstance().getItemCount(ItemTypeId.DIAMOND)]).toEqual([false, 20])
})

describe('who closes the game in front of his fallen hero', () => {
  type Fight = Awaited<ReturnType<typeof fall>>
  // A new page with the old storage, for the player whom fall has just made.
  const reload = ({ client: { storage } }: Fight) => enterGame(server, { account: String(account) }, { storage })

  /** `before` is what happens until the game is closed and opened again. */
  async function fallAndReload(before?: (fight: Fight) => Promise<void>) {
    const fight = await fall()
    await before?.(fight)
    const client = await reload(fight)
    // Taken after the reload, so that they belong to the page that is looked at.
    const { BattleFieldManager, UserData } = await modules()
    await client.until(() => client.find('继 续'), 'the question')
    client.tap('继 续')
    await client.until(() => client.screen('BattleUI'), 'the board')
    // A number of lives is noted when the hero falls and is gone when he stands, so undefined
    // means that he is up.
    const isUp = () => BattleFieldManager.GetInstance().getCurShowBattleField()!.getBattleGlobal().getReviveTimesAtFall() === undefined
    const revives = () => UserData.GetInstance().getUserPropValue(UserPropIds.revive_times)
    return { client, isUp, revives }
  }

  test('is asked again', async () => {
    const { client, isUp, revives } = await fallAndReload()
    await client.until(() => client.screen('BattleReviveUI'), 'the hero')
    // The fall has outlived the reload: going on does not put the hero on his feet for nothing.
    expect(isUp()).toBe(false)
    client.tap('btn_diamond')
    await client.until(isUp, 'the day')
    expect([revives(), client.screen('BattleReviveUI')]).toEqual([1, null])
  })

  test('finds him on his feet when his life was paid', async () => {
    // The storage still tells of the fall, while the server has already counted the life. The
    // reloaded client has to stand the hero up without asking or paying again.
    const { client, isUp, revives } = await fallAndReload(async ({ client }) => {
      client.tap('btn_diamond')
      await loseMessage(client, cl2gs.sc_revive)
    })
    await client.until(isUp, 'the day')
    expect([revives(), client.screen('BattleReviveUI')]).toEqual([1, null])
  })

  test('has lost when no life was left', async () => {
    const fight = await fall()
    const { client, field, GameNetWork, coins } = fight
    client.tap('btn_diamond')
    // The first life has to be in use before the socket is silenced, or its own request would be
    // lost instead of the end of the fight.
    await client.until(() => field.getBattleGlobal().getReviveTimesAtFall() === undefined, 'the day')
    // The end of the fight never reaches the server.
    vi.spyOn(GameNetWork.GetInstance().ws!, 'send').mockImplementation(() => {})
    field.onHeroDead()
    const again = await reload(fight)
    await again.until(() => again.find('战斗已结算'))
    // A lost fight brings 100 coins, so it was settled as lost after the reload, and there is
    // nothing left to go on with.
    expect([await coins(), again.find('继 续')]).toEqual([15_100, null])
  })
})

test('a fight that is taken up again is fought, learned for and told by those who have begun it, whoever has taken their places since', async () => {
  const { client: { storage } } = await startStage1()
  // edit hands back what the callback returns: the fighter at index 1, read before others take the
  // places. The damage list at the end has to name him.
  const panda = await server.edit(await findPlayerId(), (player) => {
    const [, first] = getFormation(player)
    replaceFighters(player, 30000003, 10000017)
    return first
  })
  const client = await enterGame(server, { account: String(account) }, { storage })
  const { BattleFieldManager } = await modules()
  const { TempleData } = await import('../../src/cards/TempleData')
  TempleData.GetInstance().onTempleSkillData({ attrSkillLevel: 0, heroSkillLevel: 2 })
  await client.until(() => client.find('继 续'), 'the question')
  client.tap('继 续')
  await client.until(() => client.screen('BattleUI'), 'the board')
  const field = BattleFieldManager.GetInstance().getCurShowBattleField()!
  const global = field.getBattleGlobal()
  const picks = global.getPropController()
  // One selection shows only a few offers, so 300 are put together to see each group that can come
  // up.
  const skills = Array.from({ length: 300 }, () => picks.getLevelUpSelection()).flat().filter((offer) => offer.isSkill === true)
  // The two digits before the last three are the group: 93101013 gives 93101, and 93101 % 100 = 1.
  const groups = skills.filter(({ isHero }) => !isHero).map(({ typeId }) => Math.floor(typeId / 1000) % 100)
  // Sets ignore order and repetition but not strangers, so a skill of a fighter who came later
  // would fail here.
  expect(new Set(groups)).toEqual(new Set([9, 11, 13, 16]))
  // The hero has what he is offered: his own bullet does more damage.
  picks.onSelectPropItem(skills.find(({ typeId }) => typeId === 93101013))
  expect([global.getBulletDamageMul(53001001), global.getCardGroupPropInc(RoleProperties.attack_mul)]).toEqual([10, 5])
  // Damage is noted under the type of the card, while the result has to name the item that began
  // the fight.
  global.addDamageCount(10000011, 700)
  server.advance(60)
  winBattle(field)
  const { damageCount, items } = await resultOf(client)
  // anything() takes whatever is not null or undefined: the fight was rewarded, whatever the items
  // are.
  expect([damageCount[0], items]).toEqual([{ itemID: panda, damage: 700 }, expect.anything()])
})

test('what becomes of a fight in a window that was thrown out brings back none that another window has given up, and touches none that it has begun since', async () => {
  const { client: { storage }, field } = await startStage1()
  // The manager of the first window, taken before the second login because modules() is asked
  // again for the new one.
  const first = (await modules()).StageManager.GetInstance()
  const client = await enterGame(server, { account: String(account) }, { storage })
  await client.until(() => client.find('放 弃'), 'the question')
  client.tap('放 弃')
  const { StageManager, LocalStorageHelper } = await modules()
  // The field belongs to the window that was thrown out. Its next day may not write back the save
  // that the other window has just given up.
  field.getBattleGlobal().startNextDay()
  expect(LocalStorageHelper.GetItem(SAVE)).toBeNull()
  StageManager.GetInstance().startFight(StageType.Main, 1)
  await client.until(() => client.screen('BattleUI'), 'the board')
  // The save of the new fight, kept to be compared after the old window has played on, lost and
  // received a late answer.
  const save = LocalStorageHelper.GetItem(SAVE)
  field.getBattleGlobal().startNextDay()
  field.onHeroDead()
  field.gameOver(false)
  first.onEndFightResult({ returnCode: 0, stageType: StageType.Main, stageID: 1, items: [] })
  // The old fight does end within its own window; only the storage that both windows share stays
  // as it was.
  expect([field.checkIsOver(), LocalStorageHelper.GetItem(SAVE)]).toEqual([true, save])
  // One more page shows that the newer fight can still be taken up, so the old window has not
  // ended it on the server either.
  const again = await enterGame(server, { account: String(account) }, { storage })
  await again.until(() => again.find('继 续'), 'the question')
})

test('a kept pick goes into the next main stage, and only into that', async () => {
  const client = await enterGame(server, { account: String(++account) })
  const { StageData, StageManager, BattleFieldManager, LocalStorageHelper } = await modules()
  const { DBData } = await import('../../common/DBData')
  // The spread makes a new object, so the value of 3 does not get into the shared table.
  StageData.GetInstance().setKeepSkillData({ ...DBData.getPropTypeConfig().get(1001)!, propValue: 3 })
  // Without a replacement the spy only records, so the battles open as usual.
  const show = vi.spyOn(BattleFieldManager.GetInstance(), 'showBattleField')
  // The order carries the test: the boss stage has to leave the pick alone, the first main stage
  // takes it, and the second finds none.
  for (const stageType of [StageType.Boss, StageType.Main, StageType.Main]) {
    const answer = { returnCode: 0, stageType, stageID: 1, items: [] }
    StageManager.GetInstance().onStartFightResult(answer)
    // It comes again, and finds the player in the fight.
    StageManager.GetInstance().onStartFightResult(answer)
    client.settle()
    BattleFieldManager.GetInstance().leaveBattleField()
  }
  // Exactly three calls for six answers, so the repeated ones opened no battle. The pick shows up
  // in the second call only.
  expect(show.mock.calls.map(([record]) => record.studyPropList?.length)).toEqual([undefined, 1, undefined])
  expect(show.mock.calls[0][0].roleTypeIdList).toEqual([1020110001, 1020090001, 1020130001, 1020160001, 99999999])
  expect(LocalStorageHelper.GetItem('KEEP_SKILL_DATA')).toBeNull()
})

test('a kept pick waits for a main stage in which it is of use', async () => {
  const client = await enterGame(server, { account: String(++account) })
  const { StageData, StageManager, BattleFieldManager } = await modules()
  const { DBData } = await import('../../common/DBData')
  const { roleSkillOffers } = await import('../../common/battle/picks/SkillOfferRules')
  const { CardData } = await import('../../src/inventory/CardData')
  const show = vi.spyOn(BattleFieldManager.GetInstance(), 'showBattleField')
  // Hands in the server's answer directly, leaves the battle again, and returns the picks with
  // which it was opened.
  const begin = (stageID: number) => {
    StageManager.GetInstance().onStartFightResult({ returnCode: 0, stageType: StageType.Main, stageID, items: [] })
    client.settle()
    BattleFieldManager.GetInstance().leaveBattleField()
    return show.mock.lastCall![0].studyPropList
  }
  // Another role's skill.
  const stranger = DBData.getRoleFightTypeId(1, 1, 1)
  // The role is not in the player's team, so stage 1 has no use for its skill and has to keep it.
  const skill = roleSkillOffers([stranger])[0]
  StageData.GetInstance().setKeepSkillData(skill)
  expect(begin(1)).toBeUndefined()
  // With the role in the team the same pick goes in, which also shows that the first try had not
  // thrown it away.
  const team = vi.spyOn(CardData.GetInstance(), 'getRoleFightTypeIdList').mockReturnValue([stranger])
  expect(begin(1)).toEqual([skill])
  // The second half needs the player's own team again.
  team.mockRestore()
  // One role more after a boss: after the only boss of the first stage the board is not laid anew.
  const carry = { ...DBData.getPropTypeConfig().get(1023)!, propValue: 1 }
  StageData.GetInstance().setKeepSkillData(carry)
  // Run from left to right: stage 1 leaves the pick, the first stage 3 uses it up, and the second
  // finds nothing. map also passes an index, which begin ignores.
  expect([1, 3, 3].map(begin)).toEqual([undefined, [carry], undefined])
})
