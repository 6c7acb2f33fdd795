/*
 * Opens reward screens in a client without a server, moves time on with client.run() and reads the
 * resulting nodes, sounds and screens. The timing of taps against client.run() is the heart of
 * most cases: the same tap is ignored, turns to the next rewards or closes the screen, depending
 * on how long the screen has stood. A new client is made before each test, so nothing played or
 * opened earlier counts.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { range } from '../../common/range'
import { type Client, createClient } from '../support/client'

const { DIAMOND, COIN } = ItemTypeId
const [PANDA, CAT_CHIP, FIRE_CHIP] = [10000011, 50015, 50003]
const TOP = 3

let client: Client
beforeEach(async () => {
  client = await createClient()
})

/**
 * Every stack has another amount: coins(3) gives stacks of 1, 2 and 3, thus three rewards and not
 * six coins in one.
 */
const coins = (amount: number) => range(1, amount).map((count) => item(COIN, count))
/** The rewards that can be seen. */
const shown = () => client.get('rewards').children.filter((cell) => cell.active && cell.opacity > 0)

describe('the celebration', () => {
  test('shows one reward after another, each with its sound, and those that come later beside them', () => {
    // Empties the array in place, so that sounds from the start of the client are not counted
    // while the client goes on filling the same array.
    client.sounds.length = 0
    client.open('RewardUI', coins(10), TOP)
    client.run(0.45)
    expect(shown()).toHaveLength(3)
    // Opening the screen again while it is still showing adds to it. Ten and two make the twelve
    // expected below.
    client.open('RewardUI', coins(2), TOP)
    expect(shown().length).toBeGreaterThanOrEqual(3)
    client.run(3)
    expect(shown()).toHaveLength(12)
    const rings = (name: string) => client.sounds.filter((path) => path.endsWith(name)).length
    // One sound for each of the twelve cells, and one for each of the two calls of open().
    expect([rings('effect_award_item_show'), rings('effect_recv_award')]).toEqual([12, 2])
  })

  test('shows what finds no room on the screen when the first ones were seen', () => {
    // Thirty rewards in two calls: 25 fill the screen, and the remaining 5 wait until the first
    // tap on btn_close. The second tap finds nothing waiting and closes the screen.
    for (const amount of [20, 10]) client.open('RewardUI', coins(amount), TOP)
    client.run(6)
    const first = shown().length
    client.tap('btn_close')
    client.run(2)
    expect([first, shown().length]).toEqual([25, 5])
    client.tap('btn_close')
    client.run(0.5)
    expect(client.screen('RewardUI')).toBeNull()
  })

  test('stands in one row, or in rows from the top down, and no reward gives way to one that arrives', () => {
    client.open('RewardUI', coins(5), TOP)
    client.run(2)
    const list = client.get('rewards')
    expect([list.x, list.y, new Set(list.children.map(({ y }) => y)).size]).toEqual([0, 133, 1])
    client.screen('RewardUI')!.closeSelf(false)
    client.open('RewardUI', coins(6), TOP)
    const places = () => list.children.map(({ x, y }) => [x, y])
    const first = places()
    // Looks at the places about forty times, every 0.05 seconds, while the cells appear. The cells
    // not shown yet are in the list too, so a layout that made room only on arrival would fail
    // here.
    for (let time = 0; time < 2; time += 0.05) {
      expect(places()).toEqual(first)
      client.run(0.05)
    }
    // With the anchor at the top edge, a second row grows downwards. The sixth reward begins that
    // row, 162 below the first (-75 and -237).
    expect([list.y, list.anchorY, list.width]).toEqual([200, 1, 642])
    expect([...new Set(list.children.map(({ y }) => y))]).toEqual([-75, -237])
  })

  test('stays when the tap that has brought it was a double one', () => {
    client.open('RewardUI', coins(3), TOP)
    client.run(0.3)
    // Comes 0.3 seconds after opening and is ignored. The same tap at 0.8 seconds closes the
    // screen.
    client.tap('btn_close')
    client.run(0.5)
    expect(client.screen('RewardUI')).not.toBeNull()
    client.tap('btn_close')
    client.run(0.5)
    expect(client.screen('RewardUI')).toBeNull()
  })

  test('takes both taps of a double one that closes it: what lies below is not pressed', () => {
    client.run(2)
    client.open('RewardUI', coins(3), TOP)
    client.run(1)
    // The button lies under the reward screen. The first tap closes that screen, and a second one
    // 0.2 seconds later is swallowed as well; the tap after another 0.2 seconds reaches the
    // button.
    client.tap('btn_age')
    client.run(0.2)
    client.tap('btn_age')
    client.run(0.2)
    expect([client.screen('RewardUI'), client.screen('AgeTipsUI')]).toEqual([null, null])
    client.tap('btn_age')
    expect(client.screen('AgeTipsUI')).not.toBeNull()
  })

  test('takes the finger that is down when it comes off what it covers', async () => {
    const { touchStart, touchEnd } = await import('../../src/engine/touch')
    client.run(2)
    const { x, y } = client.get('btn_age').toWorld()
    // The finger goes down on the button before the reward covers it and is lifted afterwards.
    // That must neither press the button nor close the reward.
    touchStart(x, y)
    client.run(0.1)
    client.open('RewardUI', coins(3), TOP)
    touchEnd(x, y)
    client.run(1)
    expect([client.screen('AgeTipsUI'), client.screen('RewardUI')]).toEqual([null, expect.anything()])
  })

  test('is there for rewards that come while the last ones go', () => {
    client.open('RewardUI', coins(3), TOP)
    client.run(1)
    client.tap('btn_close')
    // No time passes between the tap and this call, so the screen is still on its way out. It has
    // to come back fully opaque with the two new rewards and without the three old ones.
    client.open('RewardUI', coins(2), TOP)
    client.run(1)
    expect([client.get('RewardUI').opacity, shown().length]).toEqual([255, 2])
    client.tap('btn_close')
    client.run(0.5)
    expect(client.screen('RewardUI')).toBeNull()
  })

  test('ignores taps on the rewards without marking what the bag holds, and tells once that it is over', async () => {
    const { AppFacade } = await import('../../src/framework/AppFacade')
    const told = vi.spyOn(AppFacade.ins, 'sendNotification')
    const reward = { ...item(DIAMOND, 5), [BagItemIdx.id]: 7 }
    // Modules run in strict mode, so any attempt to write a mark into the frozen reward would
    // throw and fail the test.
    client.open('RewardUI', [Object.freeze(reward)], TOP)
    client.run(1)
    client.tap('钻石')
    client.run(1)
    expect([client.screen('BagItemInfoUI'), client.screen('RewardUI')]).toEqual([null, null])
    // Compares the whole list of calls: a second notice, or any other notification during the
    // taps, would fail.
    expect(told.mock.calls).toEqual([['AWARD_UI_CLOSE']])
    client.open('RewardUI', coins(1), TOP)
    client.run(1)
    expect([client.get('RewardUI').opacity, shown().length]).toEqual([255, 1])
  })
})

describe('a cell', () => {
  test('shows items, cards and what chips become, and nothing of what it showed before', () => {
    // Opens one reward, reads its cell and closes the screen again. The order of the calls below
    // matters: the diamond follows a card, so a card face left switched on would show up there.
    const cellOf = (typeId: number) => {
      client.open('RewardUI', [item(typeId, 20, 2)], TOP)
      client.run(1)
      const [cell] = shown()
      const isSeen = (name: string) => cell?.child(name)?.active
      // A part that is missing gives undefined, which does not equal false, so it can't pass for
      // one that is merely hidden.
      const looks = [client.read('name'), isSeen('item'), isSeen('card'), isSeen('chip')]
      // The card has no level yet.
      expect(client.find('1级')).toBeNull()
      client.screen('RewardUI')!.closeSelf(false)
      return looks
    }
    expect(cellOf(PANDA)).toEqual(['竹筒大侠', false, true, false])
    expect(cellOf(DIAMOND)).toEqual(['钻石', true, false, false])
    // Chips of a card show the card along with the chip mark, while the fire chips below look like
    // a plain item. An unknown type leaves the cell blank instead of failing.
    expect(cellOf(CAT_CHIP)).toEqual(['弯刀喵', false, true, true])
    expect(cellOf(FIRE_CHIP)).toEqual(['火属性碎片', true, false, false])
    expect(cellOf(50_999)).toEqual(['', false, false, false])
  })

  test('tells of its card at the name as at the face', () => {
    client.open('ChargeAwardGiftUI')
    client.run(1)
    client.tap('空调白熊')
    expect(client.screen('CardBooksItemInfoUI') !== null).toBe(true)
  })
})

test('the preview of a box stands beside it, inside the screen', () => {
  const place = (x: number, y: number) => {
    client.open('RewardPopUI', { awardList: coins(2), worldPosition: { x, y } })
    client.run(0.5)
    const tips = client.get('tips')
    client.tap('btn_close')
    return [tips.x, tips.y, tips.width, tips.height]
  }
  const [x, y, width = 0, height = 0] = place(360, 720)
  expect([x, y]).toEqual([0, 0])
  // The middle of the screen (360, 720) is the origin of tips. Near the upper right corner the box
  // is pushed in by half its width and by its full height, as y is its lower edge. Near the lower
  // left corner only x is moved: y stays at 5 - 720 = -715.
  expect(place(719, 1439).slice(0, 2)).toEqual([360 - width / 2, 720 - height])
  expect(place(1, 5).slice(0, 2)).toEqual([width / 2 - 360, -715])
})
