/*
 * Checks the heroes and their temple: once against a test server, from the choice of a hero
 * through a lesson to the running fight, and once on a client without a login whose stage data is
 * set by hand. Both find the heroes by walking the nodes of the list and click their components
 * directly, then read the texts or red points that result.
 */
import { afterAll, expect, test } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { RoleProperties } from '../../common/battle/FighterConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { range } from '../../common/range'
import { StageType } from '../../common/stages/StageConst'
import { addToBag } from '../../server/features/bag'
import { setValues } from '../../server/features/playerValues'
import type { BattleUI } from '../../src/board/grid/BattleUI'
import { createClient } from '../support/client'
import { enterGame, findPlayerId } from '../support/login'
import { passStages } from '../support/stages/passStages'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

const GRANDPA = 30000002

test('the chosen hero and what the temple has taught him stand in the next fight', async () => {
  const client = await enterGame(server)
  const { BagData } = await import('../../src/inventory/BagData')
  const { BattleFieldManager } = await import('../../src/battle/field/BattleFieldManager')
  const { CardData } = await import('../../src/inventory/CardData')
  const { StageManager } = await import('../../src/stages/StageManager')
  const playerId = await findPlayerId()
  await server.edit(playerId, (player) => {
    passStages(player, 1)
    setValues(player, { [UserPropIds.level]: 2 })
    addToBag(player, [item(ItemTypeId.COIN, 1000), item(ItemTypeId.STAR_COIN, 1), item(GRANDPA, 1)])
  })
  await client.until(() => BagData.GetInstance().getHeroItemId(GRANDPA) > 0)

  client.tap('英雄')
  const { HeroListItem } = await import('../../src/cards/hero/HeroListItem')
  // Nodes without a HeroListItem yield an empty array and drop out, so what remains is the heroes
  // alone, in the order of the list. Index 1 is the hero just granted.
  const heroes = [...client.get('heroes').walk()].flatMap((node) => node.get(HeroListItem) ?? [])
  expect(heroes.map((hero) => hero.redPointNode.active)).toEqual([false, true, false, false, false])
  // A locked one only tells the way to him.
  heroes[4].onClickItem()
  client.settle()
  expect(client.texts()).toContain('通关主线关卡第40关解锁')
  heroes[1].onClickItem()
  expect([client.read('heroName'), heroes[1].redPointNode.active]).toEqual(['银河爷爷', false])
  // The tab has come to rest, and the hall's buttons are gone.
  client.run(1)
  client.tap('btn_fighting')
  await client.until(() => client.find('isFighting'), 'the mark of the fighting hero')
  expect(CardData.GetInstance().getFightingHeroTypeId()).toBe(GRANDPA)

  client.tap('神庙')
  const { TempleListItem } = await import('../../src/cards/temple/TempleListItem')
  const firstStep = [...client.get('ladder').walk()].flatMap((node) => node.get(TempleListItem) ?? []).find((step) => step.levelTxt.text === '1')!
  expect(firstStep.skill.icon.frame, 'more of what he throws, with his face').toMatch(/Hero\/skill_2_1_2$/)
  firstStep.onClickProp()
  client.run(0.3)
  client.tap('btn_learn')
  // Nobody buys a second step before the first has come.
  firstStep.onClickProp()
  // The first purchase is still under way here; the wait for its bonus follows only below.
  client.settle()
  expect(client.screen('TempleUpdateUI')).toBeNull()
  const { TempleData } = await import('../../src/cards/TempleData')
  await client.until(() => TempleData.GetInstance().getActivePropAddList().length === 1, 'the first bonus')

  StageManager.GetInstance().startFight(StageType.Main, 1)
  await client.until(() => client.screen('BattleUI'), 'the board')
  const field = BattleFieldManager.GetInstance().getCurShowBattleField()!
  client.screen<BattleUI>('BattleUI')!.startEnterFight()
  await client.until(() => field.checkInFighting(), 'the fight')
  // The fighter's type id is built differently from the card's: 30000002 would give 3000 % 1000 =
  // 0 here, while an id such as 20020001 would give 2002 % 1000 = 2. The hero's number is read
  // from the digits above the last four.
  expect(Math.floor(field.getHero()!.typeId / 10_000) % 1000).toBe(2)
  // The one temple step bought above has reached the fight as a bonus.
  expect(field.getBattleGlobal().getHeroGrowPropInc(RoleProperties.attack_mul)).toBe(5)
})

test('a hero whose stage is won tells in which gift he waits', async () => {
  const client = await createClient()
  const { HeroListItem } = await import('../../src/cards/hero/HeroListItem')
  const { UIContainerType } = await import('../../src/framework/UIContainer')
  const { StageData } = await import('../../src/stages/StageData')
  const stages = StageData.GetInstance()
  client.open('HeroDevelopUI', undefined, UIContainerType.sceenType)
  // The first hero is left out, so `tips` returns four texts, for the heroes bound to stages 10,
  // 20, 30 and 40.
  const [, ...heroes] = [...client.get('heroes').walk()].flatMap((node) => node.get(HeroListItem) ?? [])
  const tips = () => heroes.map((hero) => {
    hero.onClickItem()
    client.settle()
    return client.read('CenterTipsUI')
  })
  const win = (last: number) => {
    // Stages 1 to `last` count as won, since each has all its days behind it. The empty `dayGift`
    // leaves their chests unfetched, and a hero's tip then names the chest instead of the stage to
    // win.
    const stageData = range(1, last).map((stageID) => ({ stageID, stageDay: stages.getStageTotalDays(StageType.Main, stageID), dayGift: [] }))
    stages.setAllStageData({ stageData: [{ stageType: StageType.Main, fightTimes: 0, stageData }] })
  }
  win(20)
  expect(tips()).toEqual([
    '请到主线关卡第10关领取第15波的宝箱', '请到主线关卡第20关领取第20波的宝箱', '通关主线关卡第30关解锁', '通关主线关卡第40关解锁',
  ])
  win(40)
  // With 40 stages won instead of 20, the last two tips change as well: from the stage that
  // unlocks the hero to the chest in which he waits.
  expect(tips().slice(2)).toEqual(['请到主线关卡第30关领取第25波的宝箱', '请到主线关卡第40关领取第25波的宝箱'])
})
