/*
 * Plays through the hall against one shared server: changing tabs, leaving for a battle and coming
 * back, taking up a saved battle, the status bar, the avatar, the start without a login and a lost
 * connection. A client usually comes from enterHall, which takes a new account unless a name is
 * passed. Changes on the server go through change, and the tests then wait with until for the
 * client to follow. Client classes are loaded only after the client is made, so that they belong
 * to it.
 */
import { afterAll, expect, test } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { StageType } from '../../common/stages/StageConst'
import { grantItems, payItems } from '../../server/features/bag'
import { setValues } from '../../server/features/playerValues'
import type { Player } from '../../server/Player'
import type { ModuleDefine } from '../../src/framework/ModuleDefine'
import { HallModuleIndex } from '../../src/hall/HallConst'
import type { HallBottomUI } from '../../src/lobby/main/HallBottomUI'
import type { Client, ClientOptions } from '../support/client'
import { cutConnection, enterGame, findPlayerId, knownDevice, openGame } from '../support/login'
import { passStages } from '../support/stages/passStages'
import { playBattle } from '../support/stages/playBattle'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

const { NONE, Mall, Card, Boss, SpecialStage, Temple } = HallModuleIndex
const question = '有未完成的战斗，是否继续？'

/** The classes of the client that was made last. */
async function modules() {
  // Loaded at the call and not at the top, so that the imports belong to the client that exists by
  // then. Call it again after another client is made: singletons such as HallData that were taken
  // earlier belong to the earlier client.
  return {
    ...(await import('../../src/account/UserData')),
    ...(await import('../../src/engine/assets')),
    ...(await import('../../src/engine/Node')),
    ...(await import('../../src/framework/AppFacade')),
    ...(await import('../../src/framework/ModuleDefine')),
    ...(await import('../../src/framework/UIManager')),
    ...(await import('../../src/inventory/BagData')),
    ...(await import('../../src/inventory/CardData')),
    ...(await import('../../src/hall/HallData')),
    ...(await import('../../src/hall/HallSceneTypeUI')),
    ...(await import('../../src/hall/HallNotification')),
    ...(await import('../../src/stages/StageData')),
  }
}

/**
 * Raised before use, so the first player is 201. String(account) right after enterHall is his
 * name; passing it as name to the next enterHall skips the default, and the counter stays where it
 * is.
 */
let account = 200
/** A player in front of the main stages. */
async function enterHall(options?: ClientOptions, name = String(++account)): Promise<Client> {
  const client = await enterGame(server, { account: name }, options)
  await client.until(() => client.screen('FarmUI'), 'the main stages')
  return client
}

/** Changes the player who plays here. */
async function change(work: (player: Player) => void): Promise<void> {
  // Waits for the server only. The client hears of the change later, so a test that looks at the
  // client next has to wait with until.
  await server.edit(await findPlayerId(), work)
}

/** Empty screens for some tabs, as long as the test lasts. */
async function addTabs(tabs: Partial<Record<keyof typeof ModuleDefine, HallModuleIndex>>): Promise<void> {
  // Call this after enterHall and before the first tap on one of the tabs, because the prefabs are
  // added to the classes of the client made last.
  const { addPrefabs, HallSceneTypeUI, ModuleDefine, Node, screenPath } = await modules()
  for (const [key, index] of Object.entries(tabs)) {
    // A class for each pass of the loop, since onShow takes no argument and gets the index of its
    // tab from the closure.
    class Tab extends HallSceneTypeUI {
      override onShow(): void { this.showEnterAnimation(index) }
    }
    // A function and not a finished node, so that a tab that was closed gets a new node when it
    // opens again.
    const prefab = () => {
      const node = new Node(key)
      node.add(new Tab())
      return node
    }
    addPrefabs({ [screenPath(ModuleDefine[key as keyof typeof ModuleDefine])]: prefab })
  }
}

test('tabs slide in from where they lie, and the last one goes when the next is there', async () => {
  const client = await enterHall()
  await addTabs({ BossStageUI: Boss, SpecialStageUI: SpecialStage, TempleUI: Temple })
  const { StageData } = await modules()
  const isLocked = () => client.get('way_领主').find('icon/lock')!.active
  client.tap('way_领主')
  expect([client.texts().includes('需要到达第5关'), isLocked()]).toEqual([true, true])
  await change((player) => passStages(player, 4))
  await client.until(() => StageData.GetInstance().checkStageUnlocked(StageType.Main, 5))
  // The data knows of the fifth stage by now; the lock on the button follows with the next frame.
  client.frame()
  expect(isLocked()).toBe(false)

  // Returns the side from which the screen comes and its x 0.1 s later. No time runs between the
  // tap and the first reading, so x is still the starting offset there: -1 is from the left, 1
  // from the right. A 0 at the end means that the screen has arrived.
  const slide = (tab: string, screen: keyof typeof ModuleDefine) => {
    client.tap(tab)
    const from = Math.sign(client.screen(screen)!.node.x)
    client.run(0.1)
    return [from, client.screen(screen)!.node.x]
  }
  // The order of these calls matters, as each one starts from the tab that the one before has
  // opened. Boss after farm comes from the left, and the way back to the farm then comes from the
  // right.
  expect(slide('way_领主', 'BossStageUI')).toEqual([-1, 0])
  // Once the boss tab has arrived, the farm is closed, and the way to the boss has made room for a
  // way back to the farm.
  expect([client.screen('FarmUI'), client.find('way_领主'), client.find('way_农场') !== null]).toEqual([null, null, true])
  expect(slide('way_农场', 'FarmUI')).toEqual([1, 0])
  expect(slide('way_资源', 'SpecialStageUI')).toEqual([1, 0])
  expect(slide('tab_农场', 'FarmUI')).toEqual([-1, 0])
  expect(slide('tab_神庙', 'TempleUI')).toEqual([1, 0])
  // Five slides make five sounds, so the tap on the locked tab at the start added none.
  expect(client.sounds.filter((path) => path.endsWith('effect_switch_ui'))).toHaveLength(5)
})

test('who turns back on the way to another tab stays where he was', async () => {
  const client = await enterHall()
  await addTabs({ MallUI: Mall })
  client.tap('tab_商城')
  client.run(0.1)
  // No time runs between this tap and the next one, so the farm has only begun to come in when the
  // shop is asked for again.
  client.tap('tab_农场')
  // Leads to the shop.
  client.tap('btn_add')
  client.run(0.2)
  // The shop has to stay, and the farm must not arrive late in its place.
  expect([client.screen('MallUI') !== null, client.screen('FarmUI')]).toEqual([true, null])
})

test('nobody leaves the cards for a fight with an empty slot', async () => {
  const client = await enterHall()
  await addTabs({ CardMainUI: Card, TempleUI: Temple })
  const { CardData } = await modules()
  client.tap('tab_卡牌')
  client.run(0.1)
  // The -1 is the empty slot among four filled ones. It is set only after the card tab is open,
  // because leaving that tab is what is tested.
  CardData.GetInstance().setTempFightCardList([1, 2, -1, 4, 5])
  client.tap('tab_农场')
  client.run(0.3)
  expect(client.read('CenterTipsUI')).toMatch(/^上阵数量角色不足/)
  expect(client.screen('CardMainUI')).not.toBeNull()
  // The slot is still empty here. It bars the way to the farm, where fights begin, but not the way
  // to the temple.
  client.tap('tab_神庙')
  client.run(0.1)
  expect(client.screen('TempleUI')).not.toBeNull()
})

test('the hall closes for a battle and comes back as it was left, or at the tab that is asked for', async () => {
  const client = await enterHall()
  await addTabs({ CardMainUI: Card, TempleUI: Temple })
  const { AppFacade, HallData, HallNotification } = await modules()
  const { BattleFieldManager } = await import('../../src/battle/field/BattleFieldManager')
  const { StageManager } = await import('../../src/stages/StageManager')
  // The first wait ends as soon as the board exists. The 1.1 s after it give the hall time to go
  // before its screens are counted.
  const fight = async () => {
    StageManager.GetInstance().startFight(StageType.Main, 1)
    await client.until(() => client.screen('BattleUI'), 'the board')
    client.run(1.1)
  }
  client.tap('tab_神庙')
  client.run(0.1)
  // A popup over the tab, so that the hall is left with more than its own screens open. It is one
  // of the six that have to be gone during the battle.
  client.open('BuyAPUI', { sceneID: 1 })
  await fight()
  const halls = ['HallUI', 'HallTopUI', 'HallBottomUI', 'FarmUI', 'TempleUI', 'BuyAPUI'] as const
  // Filtering by open screens names the culprit if one stays. The index has to be NONE as well,
  // not the temple that was shown last.
  expect([halls.filter((key) => client.screen(key)), HallData.GetInstance().currShowUIIndex]).toEqual([[], NONE])

  BattleFieldManager.GetInstance().closeBattleField(false, { hallModuleIndex: Temple })
  client.settle()
  expect([client.screen('TempleUI') !== null, client.screen('FarmUI')]).toEqual([true, null])
  client.tap('放 弃')
  await fight()
  // No index is passed this time, so the hall has to remember the temple by itself.
  BattleFieldManager.GetInstance().closeBattleField(false)
  client.settle()
  expect(client.screen('TempleUI')).not.toBeNull()

  // A tab that is still on its way when the fight begins stays away.
  client.screen<HallBottomUI>('HallBottomUI')!.onClickTab(Card)
  // Sent before any time has run, while the cards have not come in yet. settle then gives a late
  // tab the chance to show up, which makes the null below mean something.
  AppFacade.ins.sendNotification(HallNotification.GOTO_BATTLEFIELD)
  client.settle()
  expect(client.screen('CardMainUI')).toBeNull()
})

test('a battle goes on after a reload, until it is given up or the server holds another one', async () => {
  // The storage outlives the client. Handing the same one to the next client, together with the
  // same name, is what makes a reload here.
  const storage = knownDevice()
  const client = await enterHall({ storage })
  const name = String(account)
  client.tap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the board')
  const { BattleFieldManager } = await import('../../src/battle/field/BattleFieldManager')
  const day = () => BattleFieldManager.GetInstance().getCurShowBattleField()!.getBattleGlobal().getCurDay()
  // Day 2 is the mark by which the battle is known again after the reload.
  await playBattle(client, server, () => day() === 2)
  client.settle()

  const again = await enterHall({ storage }, name)
  await again.until(() => again.find(question))
  again.tap('继 续')
  await again.until(() => again.screen('BattleUI'), 'the board')
  // Imported again under another name, since the first BattleFieldManager belongs to the client
  // from before the reload.
  const { BattleFieldManager: Manager } = await import('../../src/battle/field/BattleFieldManager')
  expect(Manager.GetInstance().getCurShowBattleField()!.getBattleGlobal().getCurDay()).toBe(2)
  expect([again.screen('HallUI'), again.screen('FarmUI')]).toEqual([null, null])

  // A copy made while the battle is still saved. Giving up removes the BATTLE_DATA entry from
  // storage itself, and the last client needs a device that still has it.
  const save = new Map(storage)
  const third = await enterHall({ storage }, name)
  await third.until(() => third.find(question))
  third.tap('放 弃')
  expect([...storage.keys()].some((key) => key.endsWith('BATTLE_DATA'))).toBe(false)

  // Another fight was begun elsewhere.
  await change((player) => passStages(player, 1))
  // The same player, but without the saved battle. He begins main stage 2, so the server then
  // holds a fight other than the one in save, which was begun at stage 1.
  const other = await enterHall({}, name)
  const { StageManager } = await import('../../src/stages/StageManager')
  StageManager.GetInstance().startFight(StageType.Main, 2)
  await other.until(() => other.screen('BattleUI'), 'the board')
  const last = await enterHall({ storage: save }, name)
  // Time enough for the question to come up. It must not, and the outdated battle has to be gone
  // from save too.
  last.run(0.5)
  expect(last.find(question)).toBeNull()
  expect([...save.keys()].some((key) => key.endsWith('BATTLE_DATA'))).toBe(false)
})

test('the status bar follows bag and player, and counts down to the next energy', async () => {
  const client = await enterHall()
  const { BagData } = await modules()
  const shown = (name: string) => client.read(name)
  // With 30 of 30 there is no next energy to wait for, hence the empty time.
  expect([shown('energy'), shown('coins'), shown('diamonds'), shown('energyTime')]).toEqual(['30/30', '15K', '50', ''])
  // The first experience is seen beside the star.
  const star = client.get('levelStar')
  expect(client.get('exp').child('fill')!.toWorld().x).toBeGreaterThan(star.toWorld().x + star.width / 3)
  await change((player) => {
    payItems(player, [item(ItemTypeId.ENERGY, 1)])
    grantItems(player, [item(ItemTypeId.COIN, 1_235_000)])
  })
  await client.until(() => BagData.GetInstance().getItemCount(ItemTypeId.COIN) > 1e6)
  client.run(2)
  // One energy less starts a countdown of five minutes, and the pattern accepts 00:04:50 to
  // 00:04:59, so a few seconds of play do no harm. The 15K from before and the 1,235,000 granted
  // make about 1.25 million, shown as 1.2M.
  expect([shown('energy'), shown('coins'), shown('energyTime')]).toEqual(['29/30', '1.2M', expect.stringMatching(/^00:04:5\d$/)])
  // In seconds: the whole five minutes pass at once on the server, which fills the one missing
  // energy.
  server.advance(300)
  await client.until(() => shown('energy') === '30/30')
  expect(shown('energyTime')).toBe('')
})

test('the avatar is a friend of the player\'s choice', async () => {
  const client = await enterHall()
  // The name of the first child tells which figure is shown. While the old one is gone and the
  // next not there yet, this gives undefined, and until simply goes on asking.
  const avatar = () => client.get('PlayerHeader').child('figure')!.children[0]?.name
  expect(avatar()).toBe('PlayerDefaultHeader')
  for (const [id, figure] of [[10000009, 'R0091'], [30000001, 'H001']] as const) {
    await change((player) => setValues(player, { [UserPropIds.header_id]: id }))
    await client.until(() => avatar() === figure)
  }
})

test('developers begin any fight without a login', async () => {
  const client = await openGame(server, { isTestEnv: true }, '跳过登录')
  client.tap('跳过登录')
  client.settle()
  // Skipping the login builds no hall, so the stage is typed in and begun without one.
  expect(client.screen('HallBottomUI')).toBeNull()
  client.type('input_stage', '7')
  client.tap('btn_start')
  const { BattleFieldManager } = await import('../../src/battle/field/BattleFieldManager')
  // Checked without a wait: here the board is up right after the tap, while a fight from the hall
  // has to be waited for.
  expect([client.screen('HallUI'), client.screen('BattleUI') !== null]).toEqual([null, true])
  expect(BattleFieldManager.GetInstance().getCurShowBattleField()!.getBattleGlobal().getCurStageId()).toBe(7)
})

test('who loses the connection in the hall plays on there', async () => {
  const client = await enterHall()
  // Kept to be compared by identity at the end. A farm that was closed and opened anew during the
  // return would be another object and fail.
  const farm = client.screen('FarmUI')
  client.run(1)
  await cutConnection(client)
  client.tap('btn_fight')
  client.run(0.3)
  expect(client.read('CenterTipsUI')).toBe('网络不稳定，正在连接……')
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  const { UserData } = await modules()

  // The login server comes first, and knows nothing of fights.
  await client.until(() => GameNetWork.GetInstance().checkNetWorkOpen(false), 'the login server')
  expect(client.screen('CenterTipsUI')).toBeNull()
  client.tap('btn_fight')
  client.run(0.3)
  expect(client.read('CenterTipsUI')).toBe('网络不稳定，正在连接……')

  // An open line alone proves nothing, as the one to the login server is open already. Only a new
  // user info object shows that the player has been logged in once more, so the old one is kept
  // for comparison.
  const login = UserData.GetInstance().getUserInfo()
  await client.until(() => GameNetWork.GetInstance().checkNetWorkOpen(false) && UserData.GetInstance().getUserInfo() !== login, 'the way back')
  expect(client.screen('FarmUI')).toBe(farm)
  client.run(1)
  client.tap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the board')
})
