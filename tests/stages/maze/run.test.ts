/*
 * Plays runs through the maze with a client against a running server, and disturbs them: lost
 * answers, cut connections, reloads, hasty taps and other devices. Each test has a MazePlayer of
 * its own on the shared server; `start` leaves him inside a run, `enter` before the gates. What
 * happens on another device is done with `edit`, which calls the server's request handlers for the
 * owner past the client. `run` tells the state of the run, or null when there is none, and most
 * tests compare it with what the client shows.
 */
import { afterAll, describe, expect, test, vi } from 'vitest'
import { BattlePropEffectType } from '../../../common/battle/BattleConst'
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { item } from '../../../common/items'
import { MazeGridState, MazeGridType } from '../../../common/stages/maze/MazeStageConst'
import { StageType } from '../../../common/stages/StageConst'
import { MsgDef } from '../../../protocol/messages'
import { addToBag } from '../../../server/features/bag'
import { maze } from '../../../server/features/maze'
import { WEDNESDAY } from '../../support/days'
import { cutBefore, cutConnection } from '../../support/login'
import { MazePlayer } from '../../support/stages/MazePlayer'
import { passStages } from '../../support/stages/passStages'
import { replaceFighters } from '../../support/stages/replaceFighters'
import { TestServer } from '../../support/TestServer'

const server = await TestServer.start({ now: WEDNESDAY })
afterAll(() => server.close())

const { cl2gs } = MsgDef
const { ITEM, MONSTER, BOX, NEXT } = MazeGridType
const { OPEN, COMPLETED } = MazeGridState
const { COIN, DIAMOND, MAZE_TICKET } = ItemTypeId

/**
 * The question in the hall: a run is unfinished and would be lost with all its progress, does the
 * player want to return to it? Its two answers are 继 续 and 放 弃.
 */
const unfinishedRun = '有未完成的地牢迷宫，现在放弃将失去所有进度，是否返回迷宫？'

test('a run leads over three floors to the next gate', async () => {
  const player = await MazePlayer.start(server)
  const { client } = player
  // One ticket is left after a start that has been paid. Later tests expect the same number, which
  // shows that a mishap did not cost a second one.
  expect(await player.amountOf(MAZE_TICKET)).toBe(1)
  for (const cell of await player.cells(ITEM)) await player.take(cell)
  for (const cell of await player.cells(BOX)) {
    await player.openBox(cell)
    client.tap('item_01')
    await player.until(cell, COMPLETED)
    // Gives the closing selection time to go before the next cell is tapped.
    client.run(1)
  }
  const [exit] = await player.cells(NEXT) as [number]
  await player.open(exit)
  // The exit can be uncovered while monsters are left, but a tap on it just brings the message
  // that they must be beaten first.
  player.tapChild('cells', exit)
  expect(client.find('打败所有怪物才可前往下一层')).not.toBeNull()
  // Read after the finds and boxes have been taken, so that the difference below comes from the
  // fights alone.
  const coins = await player.amountOf(COIN)
  await player.winAll(MONSTER)
  // A box on the bar shows what it holds until it is reached.
  player.tapChild('boxes', 1)
  client.screen('RewardPopUI')!.closeSelf(false)
  const diamonds = await player.amountOf(DIAMOND)
  // The first box on the bar has been reached by now, so the same kind of tap that showed the
  // contents of the second one hands out the reward here.
  player.tapChild('boxes', 0)
  await player.closeRewards()
  // The floor has five monsters: four wins at 200 coins and one at 500 make 1300. The 50 diamonds
  // come from the box on the bar.
  expect([await player.amountOf(COIN), await player.amountOf(DIAMOND)]).toEqual([coins + 4 * 200 + 500, diamonds + 50])

  // In the first round the monsters of floor 1 are already beaten and its exit lies open, so the
  // tap on the exit is what is new there.
  for (const floor of [1, 2, 3]) {
    await player.winAll(MONSTER)
    const [way] = await player.cells(NEXT) as [number]
    await player.open(way)
    player.tapChild('cells', way)
    // The children count from 0, so on floor 1 index 1 is the second floor, whose face grows when
    // it becomes the current one. After floor 3 there is none to wait for.
    if (floor < 3) await client.until(() => client.get('floors').children[floor].child('face')!.scaleX > 1, 'the next floor')
  }
  await player.closeRewards()
  await player.reach('btn_fight')
  // The first gate in view is now the second one.
  expect(client.texts().find((text) => /^第\d+层$/.test(text))).toBe('第2层')
  expect(client.screen('MazeStageFloorUI')).toBeNull()
})

describe.each(['connection is cut', 'page is reloaded'])('when the %s, the run goes on where it was', (mishap) => {
  const isReload = mishap === 'page is reloaded'

  /** `lostMessage` is the answer that the client does not get any more, `answers` are his taps in the hall after a reload. */
  async function suffer(player: MazePlayer, lostMessage?: number, ...answers: readonly string[]): Promise<void> {
    // With a lost message the line is cut before that answer arrives, in both variants: the server
    // has acted, but the client has not heard of it. A reload without one needs no cut.
    if (lostMessage) await cutBefore(player.client, lostMessage)
    else if (!isReload) await cutConnection(player.client)
    // The reload ends with the answer to go on. Other questions that the hall asks earlier must be
    // named in `answers`, in the order in which they come.
    await (isReload ? player.reload(...answers, '继 续') : player.comeBack())
  }

  test('before an open cell', async () => {
    const player = await MazePlayer.start(server)
    const [first, second] = await player.cells(ITEM) as [number, number]
    await player.open(first)
    // The whole run is kept, so that the comparison after the mishap covers every part of it and
    // not just the open cell.
    const known = await player.run()
    await suffer(player)
    expect(await player.run()).toEqual(known)
    await player.take(first)
    await player.open(second)
    player.tapChild('cells', second)
    await suffer(player, cl2gs.sc_finish_maze_ret)
    // What was taken is not there any more.
    expect((await player.run())!.grids[second].state).toBe(COMPLETED)
    expect(await player.amountOf(MAZE_TICKET)).toBe(1)
  })

  test('before an open box, which still offers the same', async () => {
    const player = await MazePlayer.start(server)
    const [first, second] = await player.cells(BOX) as [number, number]
    const offer = await player.openBox(first)
    await suffer(player)
    // The selection stays on the screen when the connection is cut, but is gone after a reload.
    // The box must then be opened again, and must not draw anew.
    if (isReload) expect(await player.openBox(first)).toEqual(offer)
    player.client.tap('item_02')
    await player.until(first, COMPLETED)
    player.client.run(1)
    await player.openBox(second)
    player.client.tap('item_01')
    await suffer(player, cl2gs.sc_finish_maze_ret)
    // One pick from each box: the second was made just before its answer was lost, and has neither
    // vanished nor been counted twice.
    expect((await player.run())!.skillData).toHaveLength(2)
  })

  test('in a fight', async () => {
    const player = await MazePlayer.start(server)
    const [first, second] = await player.cells(MONSTER) as [number, number]
    await player.enterFight(first)
    await suffer(player)
    await player.reach('BattleUI')
    await player.endFight(true)
    await player.leaveResult('board')
    expect(await player.run()).toMatchObject({ killCount: 1 })

    // The server has settled it, and the client does not know.
    await player.enterFight(second)
    await player.endFight(true)
    // After a reload the hall first tells of the win, and then asks about the run. With a cut
    // connection the result is still on the screen and is left in the usual way.
    await suffer(player, cl2gs.sc_end_fight_result, '恭喜获得')
    if (!isReload) await player.leaveResult('board')
    expect(player.client.screen('MazeStageFloorUI')).not.toBeNull()
    // The question must not be left standing behind the floor once it has been answered.
    expect(player.client.texts()).not.toContain('继 续')
    expect(await player.run()).toMatchObject({ killCount: 2 })
  })

  test('at the exit', async () => {
    const player = await MazePlayer.start(server)
    await player.winAll(MONSTER)
    const [exit] = await player.cells(NEXT) as [number]
    await player.open(exit)
    await suffer(player)
    player.tapChild('cells', exit)
    await suffer(player, cl2gs.sc_finish_maze_ret)
    // The kills of the first floor are carried over: the count goes on from 5 and does not begin
    // again at 0.
    expect(await player.run()).toMatchObject({ floor: 2, killCount: 5 })
    expect(player.client.screen('MazeStageFloorUI')).not.toBeNull()
  })
})

test('who does not want his fight back is asked about the run', async () => {
  const player = await MazePlayer.start(server)
  const [monster] = await player.cells(MONSTER) as [number]
  await player.enterFight(monster)
  // The first answer gives up the fight, the second goes on with the run: refusing the one must
  // not give up the other.
  await player.reload('放 弃', '继 续')
  // No kill is counted, and the monster is still there to be beaten, as the next step does.
  expect(await player.run()).toMatchObject({ killCount: 0 })
  await player.win(monster)
  // Without answers the reload stops in the hall, so that the question can be awaited and refused
  // by hand.
  await player.reload()
  await player.reach(unfinishedRun)
  player.client.tap('放 弃')
  // Taps on the hall have to wait until the question no longer lies over it.
  await player.client.until(() => player.client.find(unfinishedRun) === null)
  player.client.tap('way_资源')
  player.client.run(0.5)
  player.client.tap('mode_6')
  await player.reach('btn_fight')
})

test('a fight that waits on one device goes on after the player has taken something on another', async () => {
  const player = await MazePlayer.start(server)
  const [monster] = await player.cells(MONSTER) as [number]
  const [find] = await player.cells(ITEM) as [number]
  await player.open(find)
  await player.enterFight(monster)
  // The server gets a find of the same run while this device has a fight stored. The run has moved
  // on, but not at the monster's cell, so the stored fight remains valid.
  await player.edit((owner) => maze.requests![cl2gs.cs_finish_maze]!(owner, { gridID: find, skillData: null }))
  await player.reload('继 续')
  await player.reach('BattleUI')
  await player.endFight(true)
  await player.leaveResult('board')
  expect(await player.run()).toMatchObject({ killCount: 1 })
})

test('a run that was begun on another device has nothing of the last one on this device', async () => {
  const player = await MazePlayer.start(server)
  const [first, second] = await player.cells(MONSTER) as [number, number]
  const [box] = await player.cells(BOX) as [number]
  await player.win(first)
  await player.openBox(box)
  // Closed without a pick, so that this device has drawn an offer that is still unused when the
  // other run begins.
  player.client.screen('PropSelectUI')!.closeSelf(false)
  await player.enterFight(second)
  await player.edit((owner) => {
    // The new run opens the same cell as the fight stored here. The cell number alone therefore
    // cannot tell that the fight belongs to the former run.
    maze.requests![cl2gs.cs_start_maze]!(owner, { stageID: 1 })
    maze.requests![cl2gs.cs_light_up_maze]!(owner, { gridID: second, skillData: null })
  })
  await player.reload()
  await player.reach(unfinishedRun)
  player.client.tap('继 续')
  await player.reach('board')
  const { MazeStageData } = await import('../../../src/stages/maze/MazeStageData')
  const { MazeSkillBoxPropController } = await import('../../../src/stages/maze/MazeSkillBoxPropController')
  // What was kept of the last battle must be gone, or the first fight of the new run would begin
  // with the state of the old one.
  expect(MazeStageData.GetInstance().getBattleFieldData()).toBeNull()
  // Watches whether an offer is really drawn. One remembered for the same cell would also open the
  // screen, but would not call this method.
  const drawn = vi.spyOn(MazeSkillBoxPropController.GetInstance(), 'getOpenBoxSelection')
  await player.openBox(box)
  expect(drawn).toHaveBeenCalled()
})

test('a lost fight leads to the gates, and asks before it is given up', async () => {
  const player = await MazePlayer.start(server)
  const { client } = player
  await player.enterFight((await player.cells(MONSTER))[0])
  client.tap('Pause')
  client.run(0.5)
  client.tap('btn_home')
  client.run(0.5)
  // `btn_home` alone does not leave the battle; the player has to confirm first.
  expect(client.screen('BattleUI')).not.toBeNull()
  client.tap('btn_sure')
  await player.leaveResult('btn_fight')
  // A lost fight ends the whole run, not just the fight: the floor is closed and the server has no
  // run any more.
  expect([client.screen('MazeStageFloorUI'), await player.run()]).toEqual([null, null])
  expect(await player.amountOf(MAZE_TICKET)).toBe(1)
})

test('a fight that the server does not believe leaves the run as it was', async () => {
  const player = await MazePlayer.start(server)
  const [monster] = await player.cells(MONSTER) as [number]
  await player.enterFight(monster)
  // The 0 makes this a win that the server refuses, after which the client offers the way back to
  // the hall.
  await player.endFight(true, 0)
  await player.reach('返回大厅')
  player.client.tap('返回大厅')
  await player.reach('board')
  // The cell is still open and not completed, so the same monster can be fought again, this time
  // with a win that counts.
  expect((await player.run())!.grids[monster].state).toBe(OPEN)
  await player.win(monster)
})

test('a run is given up only when the server hears of it', async () => {
  const player = await MazePlayer.start(server)
  const { client } = player
  const giveUp = () => {
    client.tap('btn_close')
    client.run(0.5)
    client.tap('btn_sure')
    client.run(0.5)
  }
  await cutConnection(client)
  // The same taps are made twice. Without a connection they must leave the floor on the screen,
  // since the server would still have the run; with one they lead to the gates.
  giveUp()
  expect(client.screen('MazeStageFloorUI')).not.toBeNull()
  await player.comeBack()
  giveUp()
  await player.reach('btn_fight')
  expect(client.screen('MazeStageFloorUI')).toBeNull()
})

test('who has given up his run is not asked about it again before the next fight', async () => {
  const player = await MazePlayer.start(server)
  const { client } = player
  client.tap('btn_close')
  client.run(0.5)
  client.tap('btn_sure')
  client.run(0.5)
  // The server has still to answer.
  const { StageManager } = await import('../../../src/stages/StageManager')
  // The client must know by itself that the run is over. If it relied on the answer, it would ask
  // about the run here and the battle would not open.
  StageManager.GetInstance().startFight(StageType.Main, 1)
  await player.reach('BattleUI')
})

test('a run whose start was not confirmed is paid once', async () => {
  const player = await MazePlayer.enter(server)
  // The start is tapped, and its answer cut off: the server has begun the run and taken the
  // ticket. What follows must lead into that run instead of paying for another.
  player.client.tap('btn_fight')
  await cutBefore(player.client, cl2gs.sc_maze_data)
  await player.reach('board')
  expect(await player.amountOf(MAZE_TICKET)).toBe(1)
})

test('the next fight begins with the cards as they are now, and with what the hero has been healed by since', async () => {
  const player = await MazePlayer.start(server)
  const [first, second] = await player.cells(MONSTER) as [number, number]
  await player.win(first)
  const { MazeStageData } = await import('../../../src/stages/maze/MazeStageData')
  const { CardData } = await import('../../../src/inventory/CardData')
  const { DBData } = await import('../../../common/DBData')
  const { BattleFieldManager } = await import('../../../src/battle/field/BattleFieldManager')
  const maze = MazeStageData.GetInstance()
  const roles = CardData.GetInstance().getRoleFightTypeIdList()
  // Gives the same card group with other figures, and so another id for each role, as after an
  // upgrade between two fights.
  const grown = (id: number) => {
    const { groupId } = DBData.getCardInfoFromFightTypeId(id)
    return DBData.getRoleFightTypeId(groupId, 2, 9)
  }
  vi.spyOn(CardData.GetInstance(), 'getRoleFightTypeIdList').mockReturnValue(roles.map(grown))
  const state = maze.getBattleFieldData()!
  // Leaves the hero with 30 of 100, so that there is room for the healing to show.
  maze.setBattleFieldData({ ...state, heroHp: 30, heroMaxHp: 100 })
  const { id, prop_min_value: hp } = [...DBData.getPropTypeConfig().values()].find(({ effect_type }) => effect_type === BattlePropEffectType.Recover_Hero_HP)!
  // Cell -1 is not on the floor, so the pick is added without completing a cell.
  maze.updateMazeGridState({ gridID: -1, state: 0, skillData: { id, isSkill: 0, value: hp, skillBaseID: 0 }, isEnd: false })
  // However often the run is told.
  for (let times = 0; times < 2; times++) maze.setMazeData(structuredClone(maze.getMazeData()!))
  expect(maze.getBattleFieldData()).toMatchObject({ heroHp: Math.min(100, 30 + hp) })
  await player.enterFight(second)
  const board = BattleFieldManager.GetInstance().getCurShowBattleField()!.getBattleUI().getCurFightRoleList()
  // Places without a role have no id and are dropped.
  const onBoard = board.flatMap(({ fightTypeId }) => fightTypeId ?? [])
  // The length is checked as well, because `every` is true for an empty list and would accept a
  // board without roles.
  expect(onBoard.length > 0 && onBoard.every((typeId) => roles.map(grown).includes(typeId))).toBe(true)
})

test('a new hero has in his own form what the former one has picked in the run', async () => {
  const player = await MazePlayer.start(server)
  const { MazeStageData } = await import('../../../src/stages/maze/MazeStageData')
  const { TempleData } = await import('../../../src/cards/TempleData')
  const { CardData } = await import('../../../src/inventory/CardData')
  const { BattleFieldManager } = await import('../../../src/battle/field/BattleFieldManager')
  TempleData.GetInstance().onTempleSkillData({ attrSkillLevel: 0, heroSkillLevel: 2 })
  // A skill picked by the hero whom the player has at the start. The check at the end looks up
  // another id, that of the form which belongs to the new hero.
  const skillData = { id: 93101013, isSkill: 1, value: 0, skillBaseID: 3093101013 }
  MazeStageData.GetInstance().updateMazeGridState({ gridID: -1, state: 0, skillData, isEnd: false })
  await player.edit((owner) => replaceFighters(owner, 30000003))
  // The change is made on the server, and the fight must not begin before the client has heard of
  // it.
  await player.client.until(() => CardData.GetInstance().getFightingHeroGroupId() === 3, 'the new hero')
  await player.enterFight((await player.cells(MONSTER))[0])
  const global = BattleFieldManager.GetInstance().getCurShowBattleField()!.getBattleGlobal()
  // Both sides are looked at: the multiplier that works in the battle, and the skill that is
  // listed as learnt. Of the latter just the name is compared.
  expect([global.getBulletDamageMul(53003001), global.getPropController().getStudiedProp()]).toMatchObject([10, [{ name: '加料月光' }]])
})

test('no other fight takes the place of a run before the player has agreed', async () => {
  const player = await MazePlayer.start(server)
  const { StageManager } = await import('../../../src/stages/StageManager')
  player.client.run(1)
  StageManager.GetInstance().startFight(StageType.Main, 1)
  await player.reach('btn_cancel')
  player.client.tap('btn_cancel')
  // Time has to pass before the next call, because a start within a second of the last one is
  // ignored.
  player.client.run(1)
  // Refusing costs nothing: no battle has opened, and the run is still on its first floor.
  expect([player.client.screen('BattleUI'), (await player.run())?.floor]).toEqual([null, 1])
  StageManager.GetInstance().startFight(StageType.Main, 1)
  await player.reach('btn_sure')
  player.client.tap('btn_sure')
  await player.reach('BattleUI')
})

test('who does not hear that he is through the last exit finds the next gate open, and can sweep the first', async () => {
  const player = await MazePlayer.start(server)
  const { client } = player
  for (const floor of [1, 2, 3]) {
    await player.winAll(MONSTER)
    const [way] = await player.cells(NEXT) as [number]
    await player.open(way)
    player.tapChild('cells', way)
    // On the last floor the answer is lost: the server has ended the run, while the client still
    // shows it.
    if (floor === 3) await cutBefore(client, cl2gs.sc_finish_maze_ret)
    else await client.until(() => client.get('floors').children[floor].child('face')!.scaleX > 1, 'the next floor')
  }
  await player.comeBack()
  await player.closeRewards()
  await player.reach('btn_fight')
  expect(client.screen('MazeStageFloorUI')).toBeNull()
  // After the return the list stands at the next gate; the drag brings back the first, which is
  // the one to be swept.
  client.drag('btn_fight', 0, -300)
  client.run(1)
  await player.edit((owner) => addToBag(owner, [item(MAZE_TICKET, 2)]))
  const coins = await player.amountOf(COIN)
  const tickets = await player.amountOf(MAZE_TICKET)
  // Two taps in a row must pay for one sweep: below, one ticket is missing and not two.
  for (let taps = 0; taps < 2; taps++) client.tap('btn_sweep')
  await player.closeRewards()
  expect(await player.amountOf(MAZE_TICKET)).toBe(tickets - 1)
  expect(await player.amountOf(COIN)).toBeGreaterThan(coins)
})

test('a run that has ended elsewhere leads back to the gates', async () => {
  const player = await MazePlayer.start(server)
  await cutConnection(player.client)
  // Given up while this client is offline, so that it learns of the end when it comes back, and
  // must leave the floor by itself.
  await player.edit((owner) => maze.requests![cl2gs.cs_give_up_maze]!(owner, {}))
  await player.comeBack()
  await player.reach('btn_fight')
  expect([player.client.screen('MazeStageFloorUI'), player.client.screen('BattleUI')]).toEqual([null, null])
})

test('who waits in vain for the end of a fight goes back to the hall, hears there that he has won, and goes on with the run', async () => {
  const player = await MazePlayer.start(server)
  const { client } = player
  const [monster] = await player.cells(MONSTER) as [number]
  await player.enterFight(monster)
  const { GameNetWork } = await import('../../../src/net/GameNetWork')
  const network = GameNetWork.GetInstance()
  // The true tells the client that its message has gone out, although nothing is sent. It goes on
  // waiting for an answer that cannot come.
  const send = vi.spyOn(network, 'sendMessage').mockImplementation(() => true)
  await player.endFight(true)
  // After twelve seconds of waiting the way back to the hall is on the screen.
  client.run(12)
  client.tap('返回大厅')
  // Put back before the hall is reached, so that the win can be sent from there.
  send.mockRestore()
  // The order matters: the win is told first, and the question about the run comes after it.
  for (const text of ['恭喜获得', '继 续']) {
    await player.reach(text)
    client.tap(text)
  }
  await player.reach('board')
  expect((await player.run())!.grids[monster].state).toBe(COMPLETED)
  expect(await player.run()).toMatchObject({ killCount: 1 })
})

// The win is stored on this device and arrives late. It still counts if the other device took
// something elsewhere, but not if it went to the same monster, which begins that fight anew.
// `test.for` hands over the pair as one argument, so it is taken apart in the parameter list.
test.for([['takes something', 1], ['goes to the same monster', 0]] as const)('a win that never arrived, and another device that %s: %i is counted', async ([deed, kills]) => {
  const player = await MazePlayer.start(server)
  const [monster] = await player.cells(MONSTER) as [number]
  const [find] = await player.cells(ITEM) as [number]
  await player.open(find)
  await player.enterFight(monster)
  const { GameNetWork } = await import('../../../src/net/GameNetWork')
  // Silences the socket itself, so that nothing leaves this client, while the calls above it
  // behave as usual.
  vi.spyOn(GameNetWork.GetInstance().ws!, 'send').mockImplementation(() => {})
  await player.endFight(true)
  const gridID = deed === 'takes something' ? find : monster
  // Finishing an item cell takes the find; finishing a monster's cell is the request with which
  // its fight begins.
  await player.edit((owner) => maze.requests![cl2gs.cs_finish_maze]!(owner, { gridID, skillData: null }))
  server.advance(600)
  await player.reload()
  await player.reach(kills > 0 ? '恭喜获得' : '继 续')
  expect((await player.run())!.killCount).toBe(kills)
  // With a counted win the test is over. In the other case the old fight is still offered, and
  // must not be offered again after it has been given up.
  if (kills > 0) return
  // Once is enough.
  player.client.tap('放 弃')
  player.client.run(5)
  expect(player.client.find('放 弃')).toBeNull()
})

test('a watched advert draws a new offer for a box, and its pick counts', async () => {
  const player = await MazePlayer.start(server)
  await player.edit((owner) => addToBag(owner, [item(ItemTypeId.SKIP_AD, 1)]))
  const [box] = await player.cells(BOX) as [number]
  await player.openBox(box)
  const { MazeSkillBoxPropController } = await import('../../../src/stages/maze/MazeSkillBoxPropController')
  // Set up after the box has been opened, so that its first offer is not among the calls.
  const drawn = vi.spyOn(MazeSkillBoxPropController.GetInstance(), 'getOpenBoxSelection')
  player.client.tap('btn_refresh')
  await player.client.until(() => drawn.mock.calls.length > 0, 'a new offer')
  player.client.run(1)
  player.client.tap('item_01')
  await player.until(box, COMPLETED)
  // One pick for one box: the offer that was replaced leaves nothing behind.
  expect((await player.run())!.skillData).toHaveLength(1)
})

test('the second of two quick taps neither fights what the first has found, nor opens a box again', async () => {
  const player = await MazePlayer.start(server)
  const { client } = player
  const [monster] = await player.cells(MONSTER) as [number]
  const [box] = await player.cells(BOX) as [number]
  const { MazeStageNetMsg } = await import('../../../src/stages/maze/MazeStageNetMsg')
  const finish = vi.spyOn(MazeStageNetMsg.GetInstance(), 'sendFinishMazeGrid')
  player.tapChild('cells', monster)
  await player.until(monster, OPEN)
  // Follows at once on the uncovering. If the tap counted, the player would be in a fight he did
  // not choose; the finish request would show it.
  client.tap(`cells ${monster}`)
  expect(finish).not.toHaveBeenCalled()
  await player.open(box)
  // Two taps, each followed by 0.35 s, make 0.7 s in which no selection may appear. It comes with
  // the second that is run afterwards.
  for (let taps = 0; taps < 2; taps++) {
    player.tapChild('cells', box)
    client.run(0.35)
    expect(client.screen('PropSelectUI'), 'before the box has burst').toBeNull()
  }
  client.run(1)
  client.tap('item_01')
  // Just 0.3 s after the pick the box is tapped again, while the cell may still be waiting for its
  // answer. Once that has come, no second selection may open.
  client.run(0.3)
  client.tap(`cells ${box}`)
  await player.until(box, COMPLETED)
  client.run(1)
  expect(client.screen('PropSelectUI')).toBeNull()
})

test('who picks while the line is cut finds the box there again, with the same offer', async () => {
  const player = await MazePlayer.start(server)
  const { client } = player
  const [box] = await player.cells(BOX) as [number]
  const offer = await player.openBox(box)
  await cutConnection(client)
  // The pick cannot reach the server, so the box must not stay empty on the screen.
  client.tap('item_01')
  await player.comeBack()
  const figure = [...client.get(`cells ${box}`).walk()].find(({ name }) => name === 'Pos')!
  // Waits until the figure has grown back to nearly full size; before that a tap would come too
  // early.
  await client.until(() => figure.live && figure.scaleX > 0.9, 'the box')
  expect(await player.openBox(box)).toEqual(offer)
})

test('a box makes no offer over the question whether to give up, and can be opened after it', async () => {
  const player = await MazePlayer.start(server)
  const { client } = player
  const [box] = await player.cells(BOX) as [number]
  await player.open(box)
  player.tapChild('cells', box)
  // The question is opened while the box is still bursting. Two seconds are more than the box
  // needs, and yet no selection may lie over the question.
  client.tap('btn_close')
  client.run(2)
  expect(client.screen('PropSelectUI')).toBeNull()
  client.tap('btn_cancel')
  client.run(1)
  // The interrupted opening must not leave the box blocked.
  await player.openBox(box)
})

test('nothing that is tapped while a fight is on its way takes its place', async () => {
  const player = await MazePlayer.start(server)
  const { client } = player
  const [monster, other] = await player.cells(MONSTER) as [number, number]
  const [box] = await player.cells(BOX) as [number]
  const [find] = await player.cells(ITEM) as [number]
  const cells = [box, monster, other, find]
  // All four are uncovered beforehand, so that the taps that follow come without a pause and each
  // would have an effect of its own.
  for (const cell of cells) await player.open(cell)
  for (const cell of cells) player.tapChild('cells', cell)
  client.run(3)
  expect(client.screen('PropSelectUI')).toBeNull()
  await player.reach('BattleUI')
  await player.endFight(true)
  await player.leaveResult('board')
  // Of the four tapped cells the monster alone is completed: neither the box before it nor the two
  // cells after it got through.
  expect((await player.run())!.grids.filter(({ state }) => state === COMPLETED)).toHaveLength(1)
  // One that is lost with its connection holds nothing back.
  player.tapChild('cells', other)
  // The request is under way when the line is cut. If it went on counting as pending, the find and
  // the monster below could not be tapped any more.
  await cutBefore(client, cl2gs.sc_finish_maze_ret)
  await player.comeBack()
  await player.take(find)
  await player.win(other)
})

test('the gates stay where the player has moved them when there is news of them', async () => {
  const player = await MazePlayer.enter(server)
  const { client } = player
  // Position and visible gates together: a list that was built anew at the same height, but with
  // other gates in view, would differ too.
  const gates = () => [client.get('content').y, ...client.texts().filter((text) => /^第\d+层$/.test(text))]
  client.drag('stages', 0, 900)
  client.run(5)
  const moved = gates()
  // Makes sure that the drag has moved the list. Otherwise the comparison at the end would hold
  // without proving anything.
  expect(moved).not.toContain('第1层')
  await player.edit((owner) => passStages(owner, 1, StageType.Maze))
  const { StageData } = await import('../../../src/stages/StageData')
  // Waits for the data and then runs a moment more, so that the screen has had its chance to react
  // before it is compared.
  await client.until(() => StageData.GetInstance().checkStagePassed(StageType.Maze, 1), 'the news')
  client.run(0.1)
  expect(gates()).toEqual(moved)
})
