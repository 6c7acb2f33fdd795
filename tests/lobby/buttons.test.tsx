/*
 * Checks the buttons around the hall: how a column folds, which buttons are shown and where, and
 * where links lead. The first test builds a column by hand from nodes, without a client; the
 * others enter the hall through a client. Most of these share one server, while the test on
 * buttons that must not move starts its own, with the later data held back.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { features } from '../../server/features'
import { setValues } from '../../server/features/playerValues'
import type { Node } from '../../src/engine/Node'
import { Sprite } from '../../src/engine/visuals'
import { HallMidButton } from '../../src/lobby/main/HallMidButton'
import { HallMidSetBtnList } from '../../src/lobby/main/HallMidSetBtnList'
import type { HallMidUI } from '../../src/lobby/main/HallMidUI'
import { cutConnection, enterGame, findPlayerId, openGame } from '../support/login'
import { run, stage } from '../support/stage'
import { passStages } from '../support/stages/passStages'
import { TestServer } from '../support/TestServer'

let server: TestServer
beforeAll(async () => { server = await TestServer.start() })
afterAll(() => server.close())

/**
 * Gives the column the nodes it expects and five buttons, of which the first count are active. The
 * third one carries a red dot, whether active or not. updateData() comes last, as it works on the
 * buttons and nodes set before.
 */
function makeColumn(count: number): { column: HallMidSetBtnList; height: () => number } {
  const column = new HallMidSetBtnList()
  column.bgNode = <node />
  column.maskNode = <node />
  column.btnOpNode = <node><node ref={(dot: Node) => (column.btnOpRedPointNode = dot)} /></node>
  column.btnOpSprite = column.btnOpNode.add(new Sprite())
  for (let place = 0; place < 5; place++) {
    const button = new HallMidButton()
    button.face = <node />
    button.redPoint = <node active={place === 2} />
    column.maskNode.addChild(<node active={place < count} parts={[button]}>{button.face}</node>)
    column.buttons.push(button)
  }
  stage(<node parts={[column]}>{column.bgNode}{column.maskNode}{column.btnOpNode}</node>)
  column.updateData()
  return { column, height: () => column.maskNode.height }
}

test('a column is as high as what it shows, and its handle tells what waits in the folded part', () => {
  // One button takes 120, a second one 105 more. From the third on the column stays folded at two
  // buttons, and the handle adds 44: 225 + 44 = 269 for three as for five. An empty column hides
  // itself, so its height is not asked for.
  expect([0, 1, 2, 3, 5].map((count) => {
    const { column, height } = makeColumn(count)
    return [column.node.active && height(), column.btnOpNode.active]
  })).toEqual([[false, false], [120, false], [225, false], [269, true], [269, true]])

  const { column, height } = makeColumn(5)
  const third = column.buttons[2].node
  // The third button is in the folded part, so the handle shows the dot in its place.
  expect([third.y, column.btnOpRedPointNode.active]).toEqual([-352.5, true])
  column.onClickOp()
  run(0.4)
  // Unfolded, five buttons take 120 + 4 * 105 = 540, and the handle 44. The dot can now be seen on
  // its own button, so the handle drops it.
  expect([height(), third.y, column.btnOpRedPointNode.active]).toEqual([584, -267.5, false])
  column.onClickOp()
  run(0.4)
  expect([height(), third.y]).toEqual([269, -352.5])
})

test('the buttons stand over the stages alone, and settings hold after a reload', async () => {
  const client = await enterGame(server)
  await client.until(() => client.find('btnMore'), 'the buttons')
  const dots = () => client.get('btnMore').find('face/red_point')!.active
  expect(dots()).toBe(true)
  client.tap('tab_卡牌')
  client.run(0.2)
  expect(client.find('btnMore')).toBeNull()
  client.tap('tab_农场')
  client.run(0.2)

  // One dialog stands on the other, but the hall grows no darker.
  const { HoleMask } = await import('../../src/engine/visuals')
  // Gives undefined for a dialog that is not open. The topmost dialog carries the veil of 0.6 and
  // the one beneath it 0; when the upper one closes, the veil goes back to the lower.
  const veils = () => (['MoreUI', 'SetingUI'] as const).map((name) => client.screen(name)?.node.child('shade')!.get(HoleMask)!.alpha)
  client.tap('btnMore')
  client.run(0.5)
  client.tap('btn_setting')
  client.run(0.5)
  expect(veils()).toEqual([0, 0.6])
  expect(client.music).not.toBeNull()
  client.tap('switch_music')
  expect(client.music).toBeNull()
  client.tap('btn_close')
  client.run(0.5)
  expect(veils()).toEqual([0.6, undefined])
  client.tap('btn_close')
  client.run(0.5)
  // The red point was there before the menu and the settings were opened and is gone after that
  // visit.
  expect(dots()).toBe(false)

  // A second client with the storage of the first stands for the reload: music stays off, and the
  // sound effects, which nobody touched, stay on.
  const again = await openGame(server, { storage: client.storage })
  again.run(1)
  expect(again.music).toBeNull()
  again.open('SetingUI')
  // This channel has no group of players: nothing unseen waits for taps in its place.
  expect(again.find('btn_group')).toBeNull()
  expect([again.get('switch_music'), again.get('switch_effect')].map((node) => node.children[0].active)).toEqual([false, true])
})

test('no button comes or moves after the hall has opened', async () => {
  // What it sends once the hall is shown comes when the test has looked at the buttons.
  const slowServer = await TestServer.start({ hallDelay: 1e9, weekRound: 2 })
  // The first login makes the player, so that he can be given stages and a level. The client that
  // is watched enters afterwards and finds them from the start.
  await enterGame(slowServer)
  const playerId = await findPlayerId()
  await slowServer.edit(playerId, (player) => {
    passStages(player, 3)
    setValues(player, { [UserPropIds.level]: 2 })
  })
  const client = await enterGame(slowServer)
  const { TaskDailyData } = await import('../../src/missions/TaskDailyData')
  // Daily tasks stand for the data that comes late: their list is empty while the server holds it
  // back.
  const hasAllData = () => TaskDailyData.GetInstance().getDataList().length > 0
  const places = () => {
    const shown = (client.screen('HallMidUI') as HallMidUI | null)?.buttons.filter(({ node }) => node.active) ?? []
    return shown.map(({ row, node }) => [row.name, node.x, node.y])
  }
  await client.until(() => places().length > 0, 'the buttons')
  const first = places()
  // The second value proves that the fifteen buttons were placed before the late data was there.
  // Without it the comparison below could pass for the wrong reason.
  expect([first.length, hasAllData()]).toEqual([15, false])
  await slowServer.edit(playerId, (player) => {
    // Sends by hand what the delay holds back. Not every feature has a show().
    for (const feature of features) feature.show?.(player)
  })
  await client.until(hasAllData, 'the rest of the data')
  client.run(0.1)
  expect(places()).toEqual(first)
  await slowServer.close()
})

test('links lead to their place, or tell why not', async () => {
  const client = await enterGame(server)
  const { JumpManager } = await import('../../src/hall/JumpManager')
  const { JumpDBData } = await import('../../common/lobby/JumpDBData')
  const { registerFeature } = await import('../../src/framework/features')
  const jumps = JumpManager.GetInstance()
  // None of these seven links can be followed here, and the unknown id 99 is refused without an
  // error.
  expect([4, 5, 10, 13, 18, 23, 99].map((id) => jumps.jumpTo(id))).toEqual(Array(7).fill(false))
  expect([5, 99].map((id) => JumpDBData.checkNeedCloseUI(id))).toEqual([true, false])
  registerFeature(15, { checkIsOpen: () => false })
  expect([jumps.jumpTo(15), client.screen('MoreUI')]).toEqual([false, null])
  // Registering again replaces the former entry, and a feature without checkIsOpen counts as open.
  registerFeature(15, {})
  expect(jumps.jumpTo(15)).toBe(true)
  client.settle()
  expect(client.screen('MoreUI')).not.toBeNull()
  expect(jumps.jumpTo(2)).toBe(true)
  client.settle()
  expect(client.screen('CardMainUI')).not.toBeNull()
})

test('a board says that nobody is on it only when it is there, also when the question was lost', async () => {
  const client = await enterGame(server, { account: '9' })
  // Cut before the board is opened, so that the question it sends is lost. The text about the
  // empty board must not stand there at once, as nothing is known yet; it may appear when an
  // answer has come after all.
  await cutConnection(client)
  client.open('RankUI')
  expect([client.find('btn_preview'), client.find('虚位以待，快来上榜')]).toEqual([expect.anything(), null])
  await client.until(() => client.find('虚位以待，快来上榜'), 'the board')
})
