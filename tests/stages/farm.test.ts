/*
 * Checks the screen of the main stages: stepping between them, claiming boxes, the strip of
 * fighters and the description before a fight. enterStages prepares a new player on the server,
 * has his stages told and shows the screen again. Later changes go through change, which works on
 * the same player, and the tests then play on or wait until the client shows them.
 */
import { afterAll, expect, test } from 'vitest'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { CARD_BAG_FULL } from '../../common/inventory/CardConst'
import { bagSize } from '../../common/inventory/ItemRules'
import { item } from '../../common/items'
import { StageType } from '../../common/stages/StageConst'
import { addToBag, bagOf, changeItem, removeItem } from '../../server/features/bag'
import { getFormation } from '../../server/features/formation'
import { reachDay, stageProgress } from '../../server/features/stageProgress'
import type { Player } from '../../server/Player'
import type { FarmUI } from '../../src/stages/farm/FarmUI'
import type { StageInfoUI } from '../../src/stages/info/StageInfoUI'
import type { Client } from '../support/client'
import { enterGame, findPlayerId } from '../support/login'
import { playOn } from '../support/playOn'
import { passStages } from '../support/stages/passStages'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

const { Main } = StageType
let account = 300
/** A player before the main stages, the first five of which are open to him; `change` is heard by his client. */
async function enterStages(prepare: (player: Player) => void = () => {}) {
  const client = await enterGame(server, { account: String(++account) })
  await client.until(() => client.screen('FarmUI'), 'the main stages')
  const playerId = await findPlayerId()
  await server.edit(playerId, (player) => {
    // Four passed stages open the fifth. prepare comes next, so it can add to that, and enter
    // comes last, so that it tells the client of both.
    passStages(player, 4)
    prepare(player)
    stageProgress.enter!(player)
  })
  await playOn(client, 0.1)
  // The screen was open before the player had these stages, so it is shown anew to start from the
  // highest one.
  client.screen<FarmUI>('FarmUI')!.onShow()
  client.run(0.1)
  return { client, change: (work: (player: Player) => void) => server.edit(playerId, work) }
}

/** Of all slots, from the left to the right. */
function slots(client: Client) {
  // Index 1 is the slot in the middle. A hidden slot keeps its place but gives null as its name,
  // so [-540, null] is an empty place on the left.
  return client.screen<FarmUI>('FarmUI')!.stageView.stageViewItemList.map(({ node, stageNameTxt }) => [node.x, node.active ? stageNameTxt.text : null])
}

test('the player steps through his stages and their lands, and sees where awards wait', async () => {
  const { client } = await enterStages((player) => {
    // These days leave awards in stages 1 and 4. Seen from stage 5 both lie behind, from stage 3
    // there is one on each side, and from stage 1 the rest lies ahead.
    reachDay(player, Main, 1, 5)
    reachDay(player, Main, 4, 5)
  })
  // A missing button gives null, and one that is there tells whether its dot is lit: [true, null]
  // means an award behind and no way forward.
  const dots = () => ['btn_previous', 'btn_next'].map((name) => client.find(name) && client.get(name).child('redDot')!.active)
  const trees = () => client.screen<FarmUI>('FarmUI')!.stageView.outlook.trees.frame
  expect([slots(client)[1], dots(), trees()]).toEqual([[0, '5.三王夜宴'], [true, null], 'hall/trees/map_04'])
  client.tap('btn_previous')
  client.run(0.2)
  client.tap('btn_previous')
  // Looks soon after the second tap: names and dots have to be right already, while the places are
  // compared only after 0.6 s more.
  client.run(0.1)
  const names = ['2.鳄鱼晒太阳', '3.犀牛滑雪', '4.雪人守夜']
  expect([slots(client).map(([, name]) => name), dots()]).toEqual([names, [true, true]])
  client.run(0.6)
  expect([slots(client), trees()]).toEqual([[[-540, names[0]], [0, names[1]], [540, names[2]]], 'hall/trees/map_03'])
  // Two taps without a frame between them count as two steps, from stage 3 to stage 1.
  client.tap('btn_previous')
  client.tap('btn_previous')
  client.run(0.6)
  expect([slots(client)[0], slots(client)[1], dots()]).toEqual([[-540, null], [0, '1.大王巡山'], [null, true]])
})

test('an earlier stage that the player has chosen stays when all stages are told anew; who stands at the highest one moves on', async () => {
  const { client, change } = await enterStages()
  const { StageData } = await import('../../src/stages/StageData')
  /** As after a lost connection, and at midnight. */
  const reach = async (id: number) => {
    await change((player) => {
      passStages(player, id - 1)
      stageProgress.enter!(player)
    })
    // The edit is done on the server before its message has reached the client, so the client's
    // own data is waited for.
    await client.until(() => StageData.GetInstance().checkStageUnlocked(Main, id), 'the stages')
    return slots(client)[1]
  }
  client.tap('btn_previous')
  client.run(0.6)
  expect([await reach(6), client.find('btn_next') !== null]).toEqual([[0, '4.雪人守夜'], true])
  // From stage 4 two steps lead to stage 6, the highest by now. Only from there does the opening
  // of stage 7 move the player on.
  for (let steps = 0; steps < 2; steps++) client.tap('btn_next')
  client.run(0.6)
  expect((await reach(7))[1]).toMatch(/^7/)
})

test('a box tells what it holds, and gives it once its day is reached', async () => {
  const { client, change } = await enterStages((player) => reachDay(player, Main, 5, 7))
  const boss = () => client.screen<FarmUI>('FarmUI')!.stageView.stageViewItemList[1].boss.bossRootNode.children[0]
  // The node itself is kept and compared by identity at the end, which a boss that was built anew
  // would not pass.
  const walking = boss()
  // Day 7 is past the box of wave 5 and short of that of wave 10, so this tap only shows what is
  // inside.
  client.tap('第10波')
  client.run(0.3)
  expect(client.screen('RewardPopUI')).not.toBeNull()
  client.screen('RewardPopUI')!.closeSelf(false)
  client.tap('第5波')
  await client.until(() => client.screen('RewardUI'), 'the award')
  client.screen('RewardUI')!.closeSelf(false)
  await change(() => {})
  const box = client.get('第5波').parent!
  expect([box.child('open')!.active, box.child('closed')!.active, box.child('redDot')!.active]).toEqual([true, false, false])
  // He walks on, wherever he was.
  expect([boss() === walking, walking !== undefined]).toEqual([true, true])
})

test('a hero stays in his box until there is room for cards', async () => {
  const { client, change } = await enterStages((player) => {
    passStages(player, 9)
    // Day 15 puts the box within reach. The cards added next are the size of the bag less those
    // already in it, so not one place is left.
    reachDay(player, Main, 10, 15)
    addToBag(player, [item(10000011, bagSize(BagType.TYPE_CARD)! - bagOf(player).getItemList(BagType.TYPE_CARD).length)])
  })
  await playOn(client, 1)
  client.tap('第15波')
  expect(client.texts()).toContain(CARD_BAG_FULL)
  await change((player) => removeItem(player, bagOf(player).getItemList(BagType.TYPE_CARD).at(-1)![BagItemIdx.id]))
  await playOn(client, 1)
  // Room alone brings nothing: the refused tap is not kept, and the player has to tap again.
  expect(client.screen('RewardUI')).toBeNull()
  client.tap('第15波')
  await client.until(() => client.screen('RewardUI'), 'the hero')
})

test('the strip shows the formation as it is now', async () => {
  const { client, change } = await enterStages()
  // Place 2 of the formation is fighter2 on the strip. No screen is opened again, so the strip has
  // to follow the change by itself.
  await change((player) => changeItem(player, getFormation(player)[2], { [BagItemIdx.level]: 7 }))
  await client.until(() => client.read('fighter2') === '等级  7')
  expect([1, 3, 4].map((slot) => client.read(`fighter${slot}`))).toEqual(['等级  1', '等级  1', '等级  1'])
})

test('a stage is described before it is played', async () => {
  const { client } = await enterStages()
  const describeStage = (stageId: number) => {
    // Shown again, as after two taps within one long frame.
    for (let taps = 0; taps < 2; taps++) client.open('StageInfoUI', { stageType: Main, stageId })
    client.run(0.5)
    const screen = client.screen<StageInfoUI>('StageInfoUI')!
    // Cells laid twice by the second opening would show here as 72 instead of 36. The strip behind
    // this screen has levels of its own, hence only the last four texts.
    const shown = [screen.titleLabel.text, screen.gridRootNode.children.length, screen.gridTipNameLabel.text, client.texts().filter((text) => text.startsWith('等级')).slice(-4).join()]
    return [...shown, screen.gridRootNode.y]
  }
  // The y of this board is the measure for the one of eight rows, whose y is larger by 70 * (250 /
  // 420), about 41.7.
  const [title, cells, kind, cards, y] = describeStage(1)
  expect([title, cells, kind, cards]).toEqual(['1.大王巡山', 36, '强化', '等级  1,等级  1,等级  1,等级  1'])
  client.screen('StageInfoUI')!.closeSelf(false)
  // A board of eight rows with four kinds of cells.
  expect(describeStage(15)).toEqual(['15.猛犸踏青', 40, '迅捷', '等级  50,等级  40,等级  30,等级  30', expect.closeTo(Number(y) + 70 * (250 / 420), 1)])
  const kinds = client.get('kinds').children
  // The fourth kind is touched at its place in the world, so the touch goes through the engine and
  // not by a name.
  const { x, y: top } = kinds[3].toWorld()
  const { touchStart, touchEnd } = await import('../../src/engine/touch')
  touchStart(x, top)
  touchEnd(x, top)
  expect(client.read('kind')).toBe('雪块')
  client.screen('StageInfoUI')!.closeSelf(false)
  // Stage 3 has no special cells, so its text has to replace what was told of the kinds in stage
  // 15.
  describeStage(3)
  expect(client.read('kindDesc')).toBe('本关卡无特殊区域')
})
