/*
 * Covers the screen that offers picks and the pause screen that lists them, above all which of the
 * two may open while something else is under way. A spy on sendNotification writes the picks and
 * closings into told and passes every notice on, so the battle goes on as usual. Each test starts
 * from the board of cats with an empty told. Offers are opened directly with chosen picks, which
 * keeps the cards known.
 */
import { beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { AdResultCode, AdSceneId } from '../../../common/account/AdConst'
import { SkillPropSelectType } from '../../../common/battle/BattleConst'
import type { OfferItem } from '../../../common/battle/picks/offers'
import { DBData } from '../../../common/DBData'
import { AdNotice } from '../../../src/account/sdk/AdNotice'
import { BattleNotification } from '../../../src/battle/BattleNotification'
import { HandleState } from '../../../src/board/grid/BoardFlow'
import type { GlobalPropSelectUI } from '../../../src/board/popups/GlobalPropSelectUI'
import type { Node } from '../../../src/engine/Node'
import { roleType } from '../../support/battle/stages'
import { BoardPlayer } from '../../support/board/battle'
import { prop, skill } from '../../support/board/offers'
import { type Client, createClient } from '../../support/client'

const cat = roleType(9)
/**
 * Below the first row c0 and d0 alternate like a checkerboard, so no three alike lie side by side
 * and nothing matches by itself at the start.
 */
const cats = ['a0b0a0b1a1a1', 'c0d0c0d0c0d0', 'd0c0d0c0d0c0', 'c0d0c0d0c0d0', 'd0c0d0c0d0c0', 'c0d0c0d0c0d0']

let client: Client
let player: BoardPlayer<Client>
let notify: (name: string, body?: unknown) => void
/** What the battle hears of a pick, in its order. */
const told: unknown[] = []

beforeAll(async () => {
  client = await createClient()
  player = await BoardPlayer.create(client)
  const { AppFacade } = await import('../../../src/framework/AppFacade')
  // Bound before the spy takes the method's place; the spy calls it to pass notices on and would
  // otherwise call itself. What a test sends through notify goes past the spy and does not land in
  // told.
  const send = AppFacade.ins.sendNotification.bind(AppFacade.ins)
  notify = send as typeof notify
  vi.spyOn(AppFacade.ins, 'sendNotification').mockImplementation((name, body) => {
    // Written down before the notice is passed on, so whatever a listener sends in reply comes
    // later in told.
    if (name === BattleNotification.ON_SELECT_PROP_ITEM) told.push(body)
    if (name === BattleNotification.ON_PROP_SELECT_UI_CLOSE) told.push('closed')
    send(name, body)
  })
})

beforeEach(() => {
  player.start({ rows: cats })
  // Cleared after the start, which may itself send notices, and emptied in place because the spy
  // writes to this same array.
  told.length = 0
})

const screen = () => client.screen<GlobalPropSelectUI>('PropSelectUI')

function offer(...propList: OfferItem[]): void {
  client.open('PropSelectUI', { propList, type: SkillPropSelectType.LEVEL_UP }, 1)
  // Cards take no tap right after opening, so a test may only pick once this second has passed.
  client.run(1)
}

/** The texts of the cards; what marks their numbers is left out. */
function cards(): string[] {
  // The result has a string for each place, and an empty place gives an empty one.
  return screen()!.items.map(({ skillName, propDesc }) => skillName.text + propDesc.text.replaceAll(/<.*?>/g, ''))
}

describe('the pick screen', () => {
  test('tells what each pick does, with its value and its roles', () => {
    offer(prop(1003, -4), prop(1025, cat), prop(1026, cat))
    // The value -4 reads as 4%, since the sentence itself already says that the speed goes down.
    expect(cards()).toEqual(['路面泥泞敌人移动速度降低4%', '集体长大场上所有橘猫(x2)变成弯刀喵', '长大再来橘猫一上场就是弯刀喵'])
    offer(skill)
    expect(cards()).toEqual([expect.stringMatching(/^添把柴.*2%$/), '', ''])
  })

  test('shows what a pick does with the face of whose skill it is', () => {
    player.start({ rows: cats, heroTypeId: DBData.getHeroFightTypeId(3, 1, 1) })
    // The table has the same icon for both: the fireball.
    const heroSkill = (typeId: number): OfferItem => ({ ...skill, typeId, icon: 'Hero/icon_skill_H0006' })
    offer(skill, heroSkill(93161007), heroSkill(93106013))
    const pictures = screen()!.items.map(({ iconSprite }) => iconSprite.frame.replace('RawAssets/UI/SkillIcon/', ''))
    // The role's skill keeps its own icon. For the hero the picture follows the type id, not the
    // shared icon: 93161007 leads to skill_61_7_3 and 93106013 to skill_6_13_3.
    expect(pictures).toEqual([skill.icon, 'Hero/skill_61_7_3', 'Hero/skill_6_13_3'])
  })

  test('gives one pick, then closes; an empty place gives nothing', () => {
    offer(prop(1001, 4), skill)
    const open = screen()!
    open.onClickTag(1)
    // A second click before the screen has closed must not give another pick.
    open.onClickTag(0)
    client.run(1)
    expect(told).toEqual([{ propItem: skill, mazeGridId: undefined }, 'closed'])
    expect(screen()).toBeNull()
    offer(prop(1001, 4), skill)
    // Only two of the three places are filled. Tapping the third still closes the screen, with
    // propItem undefined.
    client.tap('item_03')
    client.run(1)
    // The first two entries belong to the pick before.
    expect(told.slice(2)).toEqual([{ propItem: undefined, mazeGridId: undefined }, 'closed'])
  })

  test('draws a new offer for one watched advert', async () => {
    const { AdData } = await import('../../../src/account/sdk/AdData')
    offer(prop(1001, 4))
    const adId = AdData.GetInstance().getAdId(AdSceneId.REFRESH_SKILL_SELECTION)
    notify(AdNotice.AD_DATA_UPDATE, { adId, returnCode: AdResultCode.FAIL_TIMES })
    notify(AdNotice.AD_DATA_UPDATE, { adId: 'another', returnCode: AdResultCode.SUCCESS })
    // The offer had one pick, so the second card stays empty until an advert for this very
    // placement succeeds.
    expect(cards()[1]).toBe('')
    notify(AdNotice.AD_DATA_UPDATE, { adId, returnCode: AdResultCode.SUCCESS })
    const drawn = cards()
    expect(drawn).not.toContain('')
    expect(client.find('btn_refresh')).toBeNull()
    notify(AdNotice.AD_DATA_UPDATE, { adId, returnCode: AdResultCode.SUCCESS })
    // The one new draw is spent, so another success must leave the cards as they are.
    expect(cards()).toEqual(drawn)
  })

  test('takes no card that nobody can have seen yet, neither a new one nor one that an advert has turned', async () => {
    const { AdData } = await import('../../../src/account/sdk/AdData')
    const { touchStart, touchEnd } = await import('../../../src/engine/touch')
    // Opened without offer(), whose second of waiting would let the first tap count.
    client.open('PropSelectUI', { propList: [prop(1001, 4), skill], type: SkillPropSelectType.LEVEL_UP }, 1)
    client.tap('item_01')
    client.run(0.5)
    const { x, y } = client.get('item_02').toWorld(0, -100)
    // This finger goes down on the old card and is lifted only after the advert has turned it, so
    // it must not pick the new one.
    touchStart(x, y)
    notify(AdNotice.AD_DATA_UPDATE, { adId: AdData.GetInstance().getAdId(AdSceneId.REFRESH_SKILL_SELECTION), returnCode: AdResultCode.SUCCESS })
    client.tap('item_01')
    client.run(0.5)
    touchEnd(x, y)
    expect(told).toEqual([])
    client.tap('item_01')
    // Half a second after the turn a fresh tap counts again.
    expect(told).toHaveLength(1)
  })

  test('closes with the battle, without a pick', () => {
    offer(skill)
    player.field.onExitBattleField()
    expect(screen()).toBeNull()
    expect(told).toEqual(['closed'])
  })
})

describe('the pause screen', () => {
  /** Opens it after some picks; the result are its icons. */
  function openAfter(...picks: OfferItem[]): Node[] {
    // Gives the picks straight to the battle, without the pick screen.
    for (const pick of picks) player.field.getBattleGlobal().getPropController().onSelectPropItem(pick)
    client.tap('Pause')
    client.run(1)
    const icons = client.get('gains').children[0].children.find(({ name }) => name === 'Attr_0')!.children
    return icons.filter(({ active }) => active)
  }

  function tapIcon(icon: Node): void {
    // All icons bear the same name and the client taps by name, so the wanted one is renamed for
    // the tap and named back afterwards.
    icon.name = 'wanted'
    client.tap('wanted')
    icon.name = 'cell'
  }

  /** What each icon says when it is tapped. */
  function gains(...picks: OfferItem[]): string[][] {
    return openAfter(...picks).map((icon) => {
      tapIcon(icon)
      // Read right after the tap, because the next icon's tap puts its own text into the bubble.
      return [icon.child('times')!, client.get('bubble').children[1].children[0]].map((node) => readNode(node))
    })
  }

  let readNode: (node: Node) => string
  // Label comes from a dynamic import, so the reader can only be made here and not where it is
  // declared.
  beforeAll(async () => {
    const { Label } = await import('../../../src/engine/visuals')
    readNode = (node) => node.get(Label)!.text.replaceAll(/<.*?>/g, '')
  })

  test('adds up equal picks, multiplies skills, and shows each raised role alone', () => {
    const found = gains(prop(1007, -6), prop(1007, -9), skill, skill, skill, prop(1026, cat), prop(1026, roleType(11)))
    // The order is not that of picking: raised roles come first, one icon each, then the skill and
    // the slowdown. Three skills of 2% read 6% with a count of 3, and -6 and -9 add up to 15%.
    expect(found).toEqual([
      ['1', '橘猫一上场就是弯刀喵'],
      ['1', '团子一上场就是竹筒大侠'],
      ['3', expect.stringContaining('6%')],
      ['2', '敌人移动速度降低15%'],
    ])
    client.tap('继续战斗')
    client.run(1)
  })

  test('a description stays open at a second quick tap, and goes when the wheel moves its icon away', async () => {
    const { turnWheel } = await import('../../../src/engine/mouse')
    // Twenty different roles give twenty icons, enough for the wheel to move the first one away.
    const [first] = openAfter(...Array.from({ length: 20 }, (_, role) => prop(1026, roleType(role + 1))))
    tapIcon(first!)
    client.run(0.3)
    client.tapAgain()
    expect(client.find('desc')).not.toBeNull()
    const { x, y } = client.get('gains').toWorld()
    turnWheel(x, y, 0, 100)
    client.run(0.2)
    expect(client.find('desc')).toBeNull()
    client.tap('继续战斗')
    client.run(1)
  })

  test('holds the fight until it is closed, or gives the battle up', () => {
    player.enterFight()
    client.tap('Pause')
    const time = player.field.getTime()
    client.run(1)
    expect(player.field.getTime()).toBe(time)
    client.tap('继续战斗')
    client.run(1)
    expect(player.field.getTime()).toBeGreaterThan(time)
    client.tap('Pause')
    client.run(1)
    client.tap('返回首页')
    // Given up on the first day, so no day counts as won.
    expect(player.result).toMatchObject({ result: 2, days: 0 })
  })

  test.each([
    ['a box opens', { rows: ['o1b0a0b1a1a1', ...cats.slice(1)] }, HandleState.OpenBox, () => screen() !== null],
    ['the last step is spent', { rows: cats }, HandleState.Fighting, () => player.field.checkInFighting()],
  ])('nothing begins behind it when %s', (_when, record, state, hasGoneOn) => {
    player.start(record)
    // Only the second case needs this: without steps the board goes over to the fight.
    if (state === HandleState.Fighting) player.steps = 0
    player.until(() => player.state === state)
    // Paused at the very moment the state is reached, before the box or the fight has come up.
    // Five seconds must not bring it, and two after closing must.
    client.tap('Pause')
    client.run(5)
    expect(hasGoneOn()).toBe(false)
    client.tap('继续战斗')
    client.run(2)
    expect(hasGoneOn()).toBe(true)
  })

  test('does not open in front of a pick that is on its way', () => {
    player.enterFight()
    // Raises the level by hand, which puts an offer on its way before the pause button is tapped.
    player.field.onBattleLevelUpHandler()
    client.tap('Pause')
    expect([screen() !== null, client.screen('FightPauseUI')]).toEqual([true, null])
  })

  test('does not open while the result of a fight is awaited', () => {
    player.enterFight()
    player.field.gameOver(true)
    client.tap('Pause')
    expect(client.screen('FightPauseUI')).toBeNull()
  })

  test('no result comes up behind it on the last day', () => {
    player.start({ days: 10, rows: cats })
    player.enterFight()
    player.field.endFight()
    client.tap('Pause')
    client.run(3)
    // The day is won, but three seconds behind the pause screen bring no result; it follows once
    // the screen is closed.
    expect(player.result).toBeNull()
    client.tap('继续战斗')
    client.run(1)
    expect(player.result).toMatchObject({ result: 1, days: 10 })
  })

  test('does not open between the fall of the hero and the offer of his life', () => {
    player.enterFight()
    // Nobody has seen that offer yet: it comes a frame later.
    player.field.onHeroDead()
    client.hurriedTap('Pause')
    expect([client.screen('FightPauseUI'), client.screen('BattleReviveUI')]).toEqual([null, expect.anything()])
    // Turns the revival down, so the offer does not stay open for the next test.
    notify(BattleNotification.ON_HERO_REVIVE_RESULT, { isRevive: false })
    client.run(1)
  })

  // Both cases begin on day 10. Winning it counts ten days; being revived means that it has yet to
  // be won, so going home counts nine.
  test.each<[when: string, end: () => void, result: object]>([
    ['leads to the result once the last day is won', () => player.field.endFight(), { result: 1, days: 10 }],
    ['gives the battle up when a revived hero has to fight that day again', () => {
      player.field.onHeroDead()
      // Lets the offer of revival come up before it is answered.
      client.settle()
      notify(BattleNotification.ON_HERO_REVIVE_RESULT, { isRevive: true })
      client.run(0.5)
    }, { result: 2, days: 9 }],
  ])('its way home %s', (_when, end, result) => {
    player.start({ days: 10, rows: cats })
    player.enterFight()
    end()
    client.tap('Pause')
    client.run(0.3)
    client.tap('返回首页')
    client.run(1)
    expect(player.result).toMatchObject(result)
  })

  test('a battle that was given up offers nothing more', () => {
    player.start({ rows: ['o1b0a0b1a1a1', ...cats.slice(1)] })
    client.run(0.4)
    expect(player.state).toBe(HandleState.OpenBox)
    // Ends the battle after the box has begun to open but before its offer is there, which must
    // then not follow.
    player.field.gameOver(false)
    client.run(3)
    expect(screen()).toBeNull()
  })
})
