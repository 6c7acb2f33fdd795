/*
 * Checks that a quick second tap, or a finger that is down while the screen changes, does not set
 * off what has just come under it. beforeEach logs in a new, rich player, go leads him to the
 * spot, hurriedTap makes the first tap and tapAgain repeats it after a chosen time. wallet reads
 * his goods from the server, and two readings that are equal mean that nothing was paid. The
 * variables client and playerId are set anew for each test, and the helpers work on them.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { RecommendItemSceneID } from '../../common/inventory/RecommendItemConst'
import { item } from '../../common/items'
import { TaskModule } from '../../common/missions/TaskConst'
import { StageType } from '../../common/stages/StageConst'
import { MallSubType } from '../../common/shop/MallConst'
import { addToBag, bagOf, payItems } from '../../server/features/bag'
import { ownsGoldPass } from '../../server/features/passes'
import { getValue, setValues } from '../../server/features/playerValues'
import type { Player } from '../../server/Player'
import type { BattleUI } from '../../src/board/grid/BattleUI'
import type { Node } from '../../src/engine/Node'
import type { Client } from '../support/client'
import { WEDNESDAY } from '../support/days'
import { enterGame, findPlayerId } from '../support/login'
import { playOn } from '../support/playOn'
import { finishFight } from '../support/stages/hub'
import { passStages } from '../support/stages/passStages'
import { TestServer } from '../support/TestServer'

const { COIN, DIAMOND, ENERGY, SUNNY, FRUIT_MACHINE_COIN } = ItemTypeId
const { Main, Sunny, Maze } = StageType
const { type_id, id } = BagItemIdx
const { TYPE_PROP, TYPE_CHIP, TYPE_CARD } = BagType
const [PANDA, CAT_CHIP] = [10000011, 50015]
const TOP = 3

/**
 * The day, the round and the random value are given, so that the ways meet the same goods at each
 * run.
 */
const server = await TestServer.start({ now: WEDNESDAY, weekRound: 2, random: () => 0.5 })
afterAll(() => server.close())

let client: Client
let playerId = 0
let account = 0
/**
 * Hands back what the work returns, so it serves for reading, as in wallet, as well as for
 * changing.
 */
const edit = <Result>(work: (player: Player) => Result) => server.edit(playerId, work)

/** A player who has come far and can pay for everything. */
beforeEach(async () => {
  // An account for each test, so that what one test buys is not there in the next.
  client = await enterGame(server, { account: String(++account) }, { utcOffset: 0 })
  playerId = await findPlayerId()
  await edit((player) => {
    passStages(player, 10)
    for (const type of [Sunny, Maze]) passStages(player, 1, type)
    setValues(player, { [UserPropIds.level]: 20 })
    // Plenty of everything, so that a payment does not fail for want of means. Otherwise the calm
    // tap at the end of a way would change nothing.
    addToBag(player, [item(DIAMOND, 1e5), item(COIN, 1e6), item(SUNNY, 1e5), item(FRUIT_MACHINE_COIN, 10), item(CAT_CHIP, 1000), item(PANDA, 2, 2)])
  })
  // Time for the client to take in all that the server has just changed, before a test looks for
  // buttons.
  await playOn(client, 4)
})

/** All that he owns, by its ids, and the fight that is open. */
const wallet = () => edit((player) => {
  // Each row is copied, so an earlier reading does not change along with the bag, and the key
  // joins type and id to keep rows of one type apart. Pass and open fight are read too, since some
  // ways end in a gold pass or a new fight and not in goods.
  const items = [TYPE_PROP, TYPE_CHIP, TYPE_CARD].flatMap((type) => bagOf(player).getItemList(type))
  const pass = ownsGoldPass(player, TaskModule.LevelPassport)
  return { pass, fight: getValue(player, UserPropIds.stage_type), ...Object.fromEntries(items.map((each) => [`${each[type_id]} ${each[id]}`, { ...each }])) }
})

/** Taps one after the other, at ease. */
async function go(...names: string[]): Promise<void> {
  // A second between taps is twice the longest hurried time of 0.5 s, so these taps do count.
  for (const name of names) {
    client.tap(name)
    await playOn(client, 1)
  }
}

/** All that is there of this name, with this text in it if one is named; of a list its first row first. */
async function all(name: string, text?: string): Promise<Node[]> {
  // Fetched at each call, because the tree of nodes is that of the present client.
  const { liveRoot } = await import('../../src/engine/Node')
  const { Label } = await import('../../src/engine/visuals')
  // Name and text have to match in full. Without a text, every live node of the name passes.
  return [...liveRoot!.walk()].filter((node) => node.live && node.name === name && (!text || node.getBelow(Label)?.text === text))
}

/** Shows what was got where the player is. */
async function celebrate(): Promise<void> {
  // The coin is only for show: it is handed to the screen and not added to the bag.
  client.open('RewardUI', [item(COIN, 1)], TOP)
  await playOn(client, 1)
}

async function celebrateOver(...screen: Parameters<Client['open']>): Promise<void> {
  // The order makes the way: the award comes second and lies on top, so the first tap closes it
  // and leaves the finger over a button of this screen.
  client.open(...screen)
  await playOn(client, 1)
  await celebrate()
}

/** Ends the fight that has just begun, and looks at the result. */
async function lookAtResult(isWin: boolean): Promise<void> {
  await finishFight(client, server, isWin)
  await playOn(client, 1)
}

interface Way {
  /** What the first tap is meant for, and what it brings under the finger. */
  way: string
  /** From the hall to the first tap. */
  go: () => Promise<unknown>
  /**
   * A name will do where one node bears it. A function picks one of several, and runs only after
   * go, when the screen is there.
   */
  tap: string | (() => Promise<Node | undefined>)
  /** How far from its middle the finger comes down. */
  beside?: readonly [dx: number, dy: number]
  /** What comes by itself just then. */
  meanwhile?: () => Promise<unknown>
}

/**
 * In each way the second target has to cost or bring something that wallet can see, or the calm
 * tap fails. The offsets in beside put the finger where first and second target overlap, as their
 * middles can lie apart.
 */
const ways: readonly Way[] = [
  {
    way: 'a link to the shop, then a box there',
    go: () => go('btnTask', 'tab1'),
    // Many rows can have a btn_ok; the text 前往, "go there", marks those that lead elsewhere.
    tap: async () => (await all('btn_ok', '前往'))[0],
  },
  {
    way: 'a fight without energy, then energy for diamonds',
    async go() {
      // Pays away whatever energy there is, so that the tap on the fight brings the offer of
      // energy and no battle.
      await edit((player) => void payItems(player, [item(ENERGY, bagOf(player).getItemCount(ENERGY))]))
      await playOn(client, 0.1)
    },
    tap: 'btn_fight',
    beside: [-60, -50],
  },
  {
    way: 'the result of a fight, then the next fight',
    async go() {
      await go('way_领主', 'btn_fight')
      await lookAtResult(true)
    },
    tap: 'btn_ok',
    beside: [0, 38],
  },
  {
    way: 'the result of a fight, then the piggy bank',
    async go() {
      await edit((player) => {
        // Three wins are only reported to the server and not played, which saves time. The real
        // win after them is the one whose result is looked at.
        for (let fights = 0; fights < 3; fights++) player.tell('fightEnded', { stageType: Main, stageID: 1, isWin: true, kills: 0, formation: [], damage: new Map() })
      })
      await go('btn_fight')
      await lookAtResult(true)
    },
    tap: 'btn_ok',
    beside: [0, 30],
  },
  {
    way: 'the result at the boss of all, then the next ticket',
    async go() {
      await go('way_资源', 'mode_8', 'btn_fight')
      await lookAtResult(false)
    },
    tap: 'btn_ok',
    beside: [0, 30],
  },
  {
    way: 'the board, then a new life for the fallen hero',
    async go() {
      await go('btn_fight')
      // The battle has to be running before a hero can fall in it.
      client.screen<BattleUI>('BattleUI')!.startEnterFight()
      await playOn(client, 5)
    },
    tap: 'BattleUI',
    beside: [-140, -176],
    // Runs right after the first tap, so the offer of a new life comes up under a finger that was
    // meant for the board.
    async meanwhile() {
      const { BattleFieldManager } = await import('../../src/battle/field/BattleFieldManager')
      BattleFieldManager.GetInstance().getCurShowBattleField()!.onHeroDead()
    },
  },
  { way: 'the plus beside the tickets, then one for diamonds', go: () => go('way_资源', 'mode_8'), tap: 'btn_add' },
  { way: 'the gold half of a pass, then money for it', go: () => go('btnLevelPassPort'), tap: async () => (await all('btn_gold', '领取'))[2], beside: [-50, 0] },
  { way: 'what explains a task, then the fight below', go: () => go('way_领主', 'task1'), tap: 'btn_fight' },
  { way: 'a fighter, then his next level', go: async () => {}, tap: 'fighter2', beside: [0, 60] },
  {
    way: 'the choice of cards, then their loss',
    async go() {
      await go('fighter1', 'tab1', 'costCard')
      // The nodes themselves are tapped, since all cards to choose from share the name pick and
      // the name would not tell them apart.
      for (const pick of (await all('pick')).slice(0, 2)) client.tap(pick)
    },
    tap: 'btn_sure',
  },
  { way: 'an award, then energy for diamonds', go: () => celebrateOver('BuyAPUI', { sceneID: RecommendItemSceneID.AddAP }), tap: 'btn_buy' },
  { way: 'an award, then a ticket for diamonds', go: () => celebrateOver('BuyItemUI', { sceneId: RecommendItemSceneID.AddMazeTicket }), tap: 'btn_buy' },
  { way: 'an award, then more of it for diamonds', go: () => celebrateOver('IdleQuickGetUI'), tap: 'btn_buy' },
  {
    way: 'an award, then the next sweep of a stage',
    async go() {
      // Opens beyond the one Sunny stage that beforeEach has passed; btn_previous then leads back
      // to it, for the sweep.
      client.open('SpecialStageSelectLevelUI', Sunny)
      await go('btn_previous')
      await celebrate()
    },
    tap: 'btn_sweep',
  },
  {
    way: 'an award, then the next sweep of the maze',
    async go() {
      await go('way_资源', 'mode_6')
      // The gate that was passed lies above the next one.
      client.drag('btn_fight', 0, -300)
      await celebrate()
    },
    tap: 'btn_sweep',
  },
  { way: 'an award, then the next spin of the wheel', go: () => celebrateOver('FruitMachineUI', { index: 1 }), tap: 'btn_spin' },
  {
    way: 'an award, then the next gift for money',
    go: () => celebrateOver('FruitMachineUI', { index: 3 }),
    tap: async () => (await all('btn_buy'))[0],
  },
  {
    way: 'an award, then the next card for chips',
    async go() {
      const { BagData } = await import('../../src/inventory/BagData')
      // The chips come from the client's own bag, which has them since the wait at the end of
      // beforeEach.
      await celebrateOver('BagItemInfoUI', { itemData: BagData.GetInstance().getItemList(TYPE_CHIP)[0], showUseBtn: true })
    },
    tap: 'btn_use',
  },
]

/** Seconds after the first tap. */
const HURRY = [0.2, 0.35, 0.5]
/**
 * Three times the longest hurried time, and so a tap that is meant.
 */
const CALM = 1.5

test.each(ways)('a second quick tap pays for nothing: $way', async ({ go, tap, beside = [0, 0], meanwhile }) => {
  await go()
  // Counted in milliseconds, while the times of the taps are in seconds; hence the division by
  // 1000 below.
  const start = client.now
  client.hurriedTap(typeof tap === 'string' ? tap : (await tap())!, ...beside)
  await meanwhile?.()
  /** Taps again at this time, and tells what he owned before and owns now. */
  const tapAgain = async (time: number) => {
    // Each time counts from the first tap, not from the last. After the tap at 0.2 s and its 0.03
    // s of waiting, about 0.12 s are left until the one at 0.35 s. So the times have to rise.
    await playOn(client, time - (client.now - start) / 1000)
    const before = await wallet()
    client.tapAgain()
    // Long enough for a payment to reach the server, and short enough to leave the next hurried
    // time ahead.
    await playOn(client, 0.03)
    return { before, after: await wallet() }
  }
  for (const time of HURRY) {
    const { before, after } = await tapAgain(time)
    expect(after, `${time} s after the first tap`).toEqual(before)
  }
  // The counterproof: if the second target cost nothing or the finger missed it, the loop above
  // would pass without having tested anything.
  const { before, after } = await tapAgain(CALM)
  expect(after, 'in calm').not.toEqual(before)
})

/** Presses a button of the shop, and lets go when something new has come under the finger. */
async function holdWhile(button: string, change: () => Promise<unknown>): Promise<void> {
  const { touchStart, touchEnd } = await import('../../src/engine/touch')
  // The place is taken before the change. The finger lifts there even if the button has moved or
  // gone by then.
  const { x, y } = (await all(button))[0].toWorld()
  touchStart(x, y)
  await change()
  // Read after the change and not before the press, so that what the change itself costs or brings
  // is left out and only the release counts.
  const before = await wallet()
  touchEnd(x, y)
  await playOn(client, 0.1)
  expect(await wallet()).toEqual(before)
}

test('a finger that is down when drawn cards come does not draw again', async () => {
  await go('tab_商城')
  client.hurriedTap('btn_once')
  // The answer is on its way.
  client.run(1.1)
  // The finger goes down 1.1 s after the draw, late enough to be no hurried tap, and is held for
  // the 0.9 s in which the cards appear.
  await holdWhile('btn_once', async () => {
    await playOn(client, 0.9)
    expect(client.screen('LotteryRewardUI')).not.toBeNull()
  })
})

test.each([
  { what: 'shut the popup that the first has opened', path: ['way_资源'], tap: 'mode_4', beside: 100, screen: 'SpecialStageSelectLevelUI', isOpen: true },
  { what: 'shut the box into which the first has looked', path: ['btnTask'], tap: 'box1', beside: 0, screen: 'RewardPopUI', isOpen: true },
  { what: 'open again what the first has closed', path: ['btnDailyRecharge'], tap: 'btn_close', beside: 0, screen: 'DailyRechargeUI', isOpen: false },
] as const)('a second quick tap does not $what', async ({ path, tap, beside, screen, isOpen }) => {
  await go(...path)
  client.hurriedTap(tap, 0, beside)
  // The pauses add up: the taps come 0.35 and 0.55 s after the first, and neither may do anything.
  for (const pause of [0.35, 0.2]) {
    await playOn(client, pause)
    client.tapAgain()
  }
  await playOn(client, 1)
  expect(client.screen(screen) !== null).toBe(isOpen)
  // The same tap after a calm second does what the hurried ones must not, hence the opposite of
  // isOpen. This shows that the finger was over something that answers.
  client.tapAgain()
  await playOn(client, 1)
  expect(client.screen(screen) !== null).toBe(!isOpen)
})

test('the first tap on another page of the shop pays when that can have been seen', async () => {
  await go('tab_商城', 'tab1')
  client.hurriedTap('tab0')
  await playOn(client, 0.1)
  const before = await wallet()
  // Only 0.1 s after the page was turned, too soon for anyone to have seen the box.
  client.hurriedTap('box_1')
  await playOn(client, 0.1)
  expect(await wallet()).toEqual(before)
  client.tap('box_1')
  await playOn(client, 0.1)
  expect(await wallet()).not.toEqual(before)
})

test('a finger that is down when the shop gets new goods buys none of them', async () => {
  await go('tab_商城')
  const { MallData } = await import('../../src/shop/MallData')
  const goods = () => MallData.GetInstance().getMallSubTypeData(MallSubType.DAILY)!.commodities.map(({ index }) => index)
  const old = goods()
  await holdWhile('good', async () => {
    // Another value than the 0.5 from the start, so that the new draw gives other goods. It stays
    // in force for what follows in this file.
    server.settings.random = () => 0.9
    // 86,400 seconds are a full day, after which the daily goods are drawn anew.
    server.advance(86_400)
    await playOn(client, 0.2)
    // Makes sure that the goods did change while the finger was down; with the old ones still
    // there, letting go would prove nothing.
    expect(goods()[0]).not.toBe(old[0])
  })
})

test('who has tapped beside a button is heard at once when he corrects himself', async () => {
  const edge = client.get('btn_fight').height / 2
  // 8 beyond the edge of the button, so this tap hits nothing of it. The second one lies 28
  // further in, 20 inside the edge, and comes after only 0.3 s, yet it has to begin the fight.
  client.hurriedTap('btn_fight', 0, -edge - 8)
  await playOn(client, 0.3)
  client.hurriedTap('btn_fight', 0, 20 - edge)
  await client.until(() => client.screen('BattleUI'), 'the board')
})
