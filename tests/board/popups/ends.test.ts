/*
 * Drives the popups that end or decide a battle: the revive offer, the win and lose results, and
 * the roulette for the kept gain. Time moves only by client.run(), in seconds, so each test adds
 * up its runs against the popup's own limits. What the server or an advert would say is fed in by
 * hand, through the network dispatcher or AppFacade notifications. All tests share one client,
 * which is why most of them run on until their popup is gone.
 */
import { beforeAll, describe, expect, test, vi } from 'vitest'
import { AdResultCode, AdSceneId, AdStatus } from '../../../common/account/AdConst'
import { DBData } from '../../../common/DBData'
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { item } from '../../../common/items'
import { FightResult, StageType } from '../../../common/stages/StageConst'
import { MsgDef } from '../../../protocol/messages'
import { AdNotice } from '../../../src/account/sdk/AdNotice'
import { BattleNotification } from '../../../src/battle/BattleNotification'
import type { BattleSettlementUI, SettlementData } from '../../../src/board/popups/BattleSettlementUI'
import type { ReviveUI } from '../../../src/board/popups/ReviveUI'
import { HallModuleIndex } from '../../../src/hall/HallConst'
import { heroTypeId, startRecord } from '../../support/battle/stages'
import { prop, skill } from '../../support/board/offers'
import { type Client, createClient } from '../../support/client'
import { putProps, stack } from '../../support/items'

/**
 * Imports the game's modules when called rather than at the top, so that beforeAll can create the
 * client first. The spread merges their exports into one object, and the type of game follows from
 * it.
 */
async function loadGame() {
  return {
    ...(await import('../../../src/account/login/LoginManager')),
    ...(await import('../../../src/account/sdk/AdData')),
    ...(await import('../../../src/account/sdk/AdManager')),
    ...(await import('../../../src/battle/field/BattleFieldManager')),
    ...(await import('../../../src/framework/AppFacade')),
    ...(await import('../../../src/framework/ModuleData')),
    ...(await import('../../../src/inventory/BagData')),
    ...(await import('../../../src/net/GameNetWork')),
    ...(await import('../../../src/stages/StageData')),
    ...(await import('../../../src/stages/StageNetMsg')),
  }
}

let client: Client
let game: Awaited<ReturnType<typeof loadGame>>
beforeAll(async () => {
  client = await createClient()
  game = await loadGame()
})

describe('the revive popup', () => {
  const { ON_HERO_REVIVE_RESULT } = BattleNotification
  const popup = () => client.screen<ReviveUI>('BattleReviveUI')
  const secondsLeft = () => Number(client.read('left'))

  /** Opens it; the result tells whether the battle is lost. */
  function open(): () => boolean {
    // On a method that is already spied on, spyOn hands back the same spy with its old calls.
    // Without mockClear a loss from an earlier opening would count for this one.
    const told = vi.spyOn(game.AppFacade.ins, 'sendNotification')
    told.mockClear()
    client.open('BattleReviveUI', heroTypeId)
    // Looks through the calls anew each time it is asked. The name is compared first, because only
    // this notice has a body with isRevive.
    return () => told.mock.calls.some(([name, body]) => name === ON_HERO_REVIVE_RESULT && !(body as { isRevive: boolean }).isRevive)
  }

  // Hands a message to the handler registered for its id, as if it had come from the server. An id
  // without a handler makes the test throw here.
  const hear = (id: number, msg: object) => game.GameNetWork.GetInstance().netDispatchMap.get(id)!.dispatchMsg({ msg } as never)
  // In these tests code 0 closes the popup without a loss, while 1 and 2 leave it open and let its
  // seconds run on.
  const answer = (returnCode: number) => hear(MsgDef.cl2gs.sc_revive, { returnCode, reviveTimes: 0, isAD: false })

  test('lets the player give up after three seconds, and loses the battle after ten', () => {
    const isLost = open()
    client.run(2)
    // Two seconds in, closing has no effect; the tap at 3.1 seconds gives up.
    popup()!.onClickClose()
    expect(isLost()).toBe(false)
    client.run(1.1)
    client.tap('closeTip')
    expect(isLost()).toBe(true)
    client.run(1)
    expect(popup()).toBeNull()

    const isLostAgain = open()
    client.run(9.8)
    // At 9.8 seconds 0.2 are left. The display rounds up, so it still reads 1; the next 0.4 cross
    // the limit.
    expect([secondsLeft(), isLostAgain()]).toEqual([1, false])
    client.run(0.4)
    expect(isLostAgain()).toBe(true)
    client.run(1)
  })

  test('its seconds wait behind a question', () => {
    const isLost = open()
    client.open('CommonTipsUI', { tipsTxt: '?' }, 3)
    // Twice the whole countdown passes behind the question. Afterwards nine seconds are still
    // survived and eleven are not, so none of these twenty were counted.
    client.run(20)
    expect(isLost()).toBe(false)
    client.tap('btn_sure')
    client.run(9)
    expect(isLost()).toBe(false)
    client.run(2)
    expect(isLost()).toBe(true)
    client.run(1)
  })

  test('nobody who has paid loses before the server has answered', () => {
    const isLost = open()
    client.run(5.5)
    // Reports the request as sent without sending it, so the popup waits until answer() is called.
    const asked = vi.spyOn(game.StageNetMsg.GetInstance(), 'sendReviveReq').mockReturnValue(true)
    client.tap('btn_diamond')
    // Without diamonds the tap must not ask the server at all.
    expect(asked).not.toHaveBeenCalled()
    putProps(game.BagData.GetInstance(), stack(1, ItemTypeId.DIAMOND, 30))
    client.tap('btn_diamond')
    client.tap('btn_diamond')
    // The second tap falls into the wait for the first answer and must not pay twice.
    expect(asked).toHaveBeenCalledTimes(1)
    client.run(8)
    popup()!.onClickClose()
    // 5.5 seconds had passed before paying, so 4.5 are left and read as 5. Eight more seconds and
    // a click on close change nothing while the answer is due.
    expect([secondsLeft(), isLost()]).toEqual([5, false])
    answer(1)
    client.run(2.1)
    // The refusal lets the count go on from 4.5: after 2.1 seconds 2.4 are left, shown as 3.
    expect(secondsLeft()).toBe(3)

    // However long it takes.
    client.tap('btn_diamond')
    client.run(60)
    expect([secondsLeft(), isLost()]).toEqual([3, false])
    answer(2)
    client.run(3.1)
    expect(isLost()).toBe(true)
    client.run(1)
  })

  test('waits for an advert only when there is one', () => {
    const isLost = open()
    client.tap('btn_ad')
    client.run(1.1)
    // No advert could be shown, so the count was not held: 10 - 1.1 = 8.9, shown as 9.
    expect(secondsLeft()).toBe(9)
    // From here on each tap on the advert button counts as an advert that was shown.
    vi.spyOn(game.AdManager.prototype, 'showAd').mockReturnValue(true)
    const placement_id = game.AdData.GetInstance().getAdId(AdSceneId.HERO_REVIVE)
    /** Asks for the advert, and tells whether the seconds pass again after the news. */
    const goesOn = (name: 'AD_STATUS_UPDATE' | 'AD_DATA_UPDATE', body: object) => {
      // The reading must stand still for three seconds after the tap. Then the news is sent, and
      // 1.1 seconds later the reading has either dropped by one, as from 9 to 8, or not moved.
      client.tap('btn_ad')
      const left = secondsLeft()
      client.run(3)
      expect(secondsLeft()).toBe(left)
      game.AppFacade.ins.sendNotification(name, body as never)
      client.run(1.1)
      return secondsLeft() === left - 1
    }
    const { AD_STATUS_UPDATE, AD_DATA_UPDATE } = AdNotice
    expect(goesOn(AD_STATUS_UPDATE, { placement_id, ad_status: AdStatus.CLOSED })).toBe(true)
    expect(goesOn(AD_DATA_UPDATE, { adId: placement_id, returnCode: AdResultCode.FAIL_TIMES })).toBe(true)
    // News about another placement must not end the wait for this one.
    expect(goesOn(AD_STATUS_UPDATE, { placement_id: 'another', ad_status: AdStatus.CLOSED })).toBe(false)
    // An SDK that stays silent holds nobody for ever.
    const left = secondsLeft()
    client.run(8)
    // 4.1 seconds of silence had not moved the count; within eight more it has to run again by
    // itself.
    expect(secondsLeft()).toBeLessThan(left)
    // While it plays all waits, and once it was watched the reward is on its way.
    expect(goesOn(AD_STATUS_UPDATE, { placement_id, ad_status: AdStatus.START })).toBe(false)
    // The connection was lost behind it, and has come back.
    game.LoginManager.GetInstance().isInLoginUI = false
    hear(MsgDef.cl2gs.sc_update_role_values, { allValue: true, role: null })
    client.run(30)
    game.AppFacade.ins.sendNotification(AD_DATA_UPDATE, { adId: 'another', returnCode: AdResultCode.FAIL_TIMES, times: 1 })
    game.AppFacade.ins.sendNotification(AD_STATUS_UPDATE, { placement_id, ad_status: AdStatus.END })
    // With the thirty seconds before, far more time has gone than was left on the count. Neither
    // the failure of another advert nor the end of this one may turn that into a loss; only the
    // server's answer closes the popup.
    client.run(5)
    expect(isLost()).toBe(false)
    answer(0)
    client.run(1)
    expect([popup(), isLost()]).toEqual([null, false])
  })
})

describe('the result', () => {
  const { roleTypeIdList } = startRecord()
  // Given to the cards by index, the hero first and then the roles in their order. They add up to
  // 123481, the total that the popup shows.
  const damages = [50, 100, 0, 25, 123_306]
  const cards = [DBData.getHeroConfigById(heroTypeId)!, ...roleTypeIdList.map((id) => DBData.getRoleConfigById(id)!)]
  const won: SettlementData = {
    stageType: StageType.Main,
    stageId: 1,
    days: 10,
    result: FightResult.WIN,
    killCount: 0,
    damageCount: [],
    heroId: heroTypeId,
    // The gold bean has no share.
    roleIdList: [99999999, ...roleTypeIdList],
    damageCountMap: new Map(cards.map(({ type_id }, index) => [type_id, damages[index]])),
    items: [],
  }

  test('shows the waves, the damage of each card, and what it brought', () => {
    client.open('BattleSettlementWinUI', won)
    // No reward floats over the board before its panel is there.
    expect(client.get('awards').opacity).toBe(0)
    client.run(2)
    expect([client.read('days'), client.read('total')]).toEqual(['10', '123481'])
    const bars = [0, 1, 2, 3, 4].map((index) => client.get(`damage${index}`))
    // The largest damage fills the whole width of 110 and the others take their share of it: 0
    // gives an empty bar, 100 one of about 0.09.
    expect(bars.map((bar) => bar.find('bar/fill')!.width)).toEqual(damages.map((damage) => expect.closeTo((damage / 123_306) * 110)))
    expect(client.texts()).toContain('123.3K')
    const [awards, button] = [client.get('awards'), client.get('btn_ok')]
    expect([awards.children.length, awards.y, button.y]).toEqual([5, -234, -441])

    client.open('BattleSettlementWinUI', { ...won, stageType: StageType.WorldBoss, items: [1, 2, 3].map((count) => item(ItemTypeId.COIN, count)) })
    client.run(2)
    // A world boss fight reads as one wave although the record says 10. The nodes found at the
    // first opening are read again here, so a second opening has to reuse them.
    expect([client.read('days'), awards.children.length, awards.y, button.y]).toEqual(['1', 6, -170, -501])

    // The server did not hold the fight.
    client.open('BattleSettlementWinUI', { ...won, items: undefined })
    // Undefined items differ from an empty list: the heading goes too. Old reward nodes may remain
    // as children, hence the filter by active.
    expect([client.find('获得奖励：'), awards.children.filter(({ active }) => active)]).toEqual([null, []])

    // What the strongest fighters do in a last stage.
    client.open('BattleSettlementWinUI', { ...won, damageCountMap: new Map([[heroTypeId, 1_118_938_074_746]]) })
    client.run(1)
    const [stripEnd, numberEnd] = ['summary', 'total'].map((name) => {
      const node = client.get(name)
      // The right edge in local x lies (1 - anchorX) * width from the anchor, so 100 for a node
      // 200 wide with its anchor in the middle.
      return node.toWorld((1 - node.anchorX) * node.width, 0).x
    })
    // A total of thirteen digits must still end more than 20 units before the end of its strip.
    expect(stripEnd - numberEnd).toBeGreaterThan(20)
    client.screen<BattleSettlementUI>('BattleSettlementWinUI')!.closeSelf(false)
  })

  test.each([
    ['btn_ok', true, undefined],
    ['btn_card', true, { hallModuleIndex: HallModuleIndex.Card }],
    ['btn_mall', true, { hallModuleIndex: HallModuleIndex.Mall }],
    ['btn_hero', true, { hallModuleIndex: HallModuleIndex.Temple }],
    ['btn_hero', false, undefined],
  ])('%s leaves the battle, with the temple open: %s', (button, isTempleOpen, place) => {
    // Answers the same for every module, not just the temple. That is why btn_hero has two rows:
    // with the module closed it leaves without a place to go to.
    vi.spyOn(game.ModuleData.prototype, 'checkModuleOpen').mockReturnValue(isTempleOpen)
    // Replaced by nothing, so that only its arguments are checked and the shared client does not
    // really leave the battle.
    const close = vi.spyOn(game.BattleFieldManager.GetInstance(), 'closeBattleField').mockImplementation(() => {})
    client.open('BattleSettlementLoseUI', { ...won, days: 3, result: FightResult.FAIL })
    // Who still taps for what came before it gets to see it.
    client.tap(button)
    client.run(1)
    // The popup has to have outlived the first tap for this one to find its button.
    client.tap(button)
    expect(close).toHaveBeenLastCalledWith(false, place)
    client.run(1)
    expect(client.screen('BattleSettlementLoseUI')).toBeNull()
  })
})

test('the roulette stops after 3.9 seconds on the gain that the player keeps, and says what it does', () => {
  const gains = [prop(1005, 9), prop(1026, startRecord().roleTypeIdList[0]), skill, prop(1020, 1), prop(1021, 1)]
  client.open('SkillKeepUI', gains)
  // From now on he has it, even if he never sees which one it is.
  const kept = game.StageData.GetInstance().getKeepSkillData()!
  const icons = client.get('strip').children
  // Keeps only texts that are the name of one of the gains, so other labels do not count.
  const names = () => client.texts().filter((text) => gains.some(({ name }) => name === text))
  client.run(3.8)
  // At 3.8 seconds the strip still runs: one name shows already, but there is no button to confirm
  // it.
  expect([client.find('btn_sure'), names().length]).toEqual([null, 1])
  client.run(0.2)
  // The strip moves as a whole, so an icon stands in the middle when its own x and that of the
  // strip cancel out.
  const middle = icons.find((icon) => Math.abs(icon.x + client.get('strip').x) < 1)!
  expect(middle.scale).toBeCloseTo(1.2)
  expect(names()).toEqual([kept.name])
  expect(client.read('effect')).not.toBe('')
  client.tap('btn_sure')
  // The same object as before the spin: confirming must not draw again.
  expect(game.StageData.GetInstance().getKeepSkillData()).toBe(kept)
})
