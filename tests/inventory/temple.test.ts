/*
 * Feeds the temple's data object with the messages a server would send and checks what it derives
 * from them: the next step of each track, the red point, the bonuses and the skills of the hero.
 * No server or client takes part. The bag, the cards and the temple are singletons shared by the
 * tests, so they are emptied before each one.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { HeroGrowConfig } from '../../common/cards/HeroGrowConfig'
import { TempleSkillType } from '../../common/cards/TempleConst'
import { DBData } from '../../common/DBData'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { TempleData } from '../../src/cards/TempleData'
import { services } from '../../src/framework/services'
import { BagData } from '../../src/inventory/BagData'
import { CardData } from '../../src/inventory/CardData'
import { card, putCards, putProps, stack } from '../support/items'

const { Skill, Prop } = TempleSkillType
const { STAR_COIN } = ItemTypeId

const bag = BagData.GetInstance()
const temple = TempleData.GetInstance()
beforeEach(() => {
  bag.clearAll()
  CardData.GetInstance().reset()
  temple.reset()
})

function fightWith(heroTypeId: number): void {
  putCards(bag, card(1, heroTypeId))
  // The 1 is the id of the card put into the bag just above; the other four places are empty (-1).
  CardData.GetInstance().setFightCardList([1, -1, -1, -1, -1])
}

function attackBonus(): number {
  // Bonuses without an entry for 1003 count as 0, so nothing learnt gives 0 and not NaN.
  return temple.getActivePropAddList().reduce((sum, { add_prop }) => sum + (add_prop.get(1003) ?? 0), 0)
}

describe('the steps of the temple', () => {
  test('teach a skill only after the one that it builds upon', () => {
    const taught = new Set<number>()
    for (const { skill_base_id, is_bullet_skill, player_level } of HeroGrowConfig.config) {
      const skill = DBData.getAllSkillTypeConfig().get(DBData.getSkillStudyConfig().get(skill_base_id)?.skill[0]?.skill_id ?? 0)
      // Checked before the step itself is added, so a skill can't serve as its own basis. The
      // order of the config is therefore part of what is tested.
      if (skill?.pre_skilltype_id) expect(taught, `level ${player_level}`).toContain(skill.pre_skilltype_id)
      // Bullet skills are entered under their base id, the others under the type id of the skill
      // found.
      taught.add(is_bullet_skill ? skill_base_id : (skill?.type_id ?? 0))
    }
  })

  test('are learnt one after another on each track', () => {
    expect([temple.getCurrentCanUpLevel(Skill), temple.getProgressIdx(Skill)]).toEqual([1, 0])
    temple.onTempleSkillData({ attrSkillLevel: 0, heroSkillLevel: 50 })
    // The tracks don't take every level: after 50 the next step for skills is 52. The index counts
    // steps from 0, and the other track stays at 0.
    expect([temple.getCurrentCanUpLevel(Skill), temple.getProgressIdx(Skill), temple.getSkillLevel(Prop)]).toEqual([52, 49, 0])
    temple.onTempleSkillLevelUpRet({ upSkillType: Prop, level: 100 })
    // Past the last step there is no next level, hence undefined, while the index stays on step
    // 74.
    expect([temple.getCurrentCanUpLevel(Prop), temple.getProgressIdx(Prop)]).toEqual([undefined, 74])
  })

  test('show a red point when the next one is open and can be paid', () => {
    temple.onTempleSkillData({ attrSkillLevel: 2, heroSkillLevel: 2 })
    services.playerLevel = () => 3
    putProps(bag, stack(1, ItemTypeId.COIN, 1999))
    // One coin short of the price of 2000. Level and price must both be met: below, the coins
    // suffice but the player's level has dropped to 2, and the point goes out.
    expect(temple.getRedPoint()).toBe(false)
    putProps(bag, stack(1, ItemTypeId.COIN, 2000))
    expect(temple.getRedPoint()).toBe(true)
    services.playerLevel = () => 2
    putProps(bag, stack(2, STAR_COIN, 5))
    expect(temple.getRedPoint()).toBe(false)
  })
})

describe('what was learnt', () => {
  test('adds up', () => {
    expect([attackBonus(), temple.getActivePassiveSkillMap().size]).toEqual([0, 0])
    temple.onTempleSkillData({ attrSkillLevel: 50, heroSkillLevel: 0 })
    expect(attackBonus()).toBe(130)
    expect([temple.getHeroGroupAddDesc(2), temple.getHeroGroupAddDesc(3)]).toEqual(['全体攻速增加5%', ''])
  })

  test('suits the hero of the formation', () => {
    temple.onTempleSkillData({ attrSkillLevel: 0, heroSkillLevel: 10 })
    expect(temple.getActivePassiveSkillMap().size).toBe(10)
    // Ten skills are learnt, but without a hero in the formation just four ids apply. With hero
    // 30000003 there are seven, and a change of hero changes the ids without a new message from
    // the server.
    expect(temple.getActivePassiveSkillIdList()).toHaveLength(4)
    fightWith(30000003)
    const ids = temple.getActivePassiveSkillIdList()
    expect([ids.length, ids[0], temple.getReplaceSkillId(1006)]).toEqual([7, 93103001, 3093103006])
    fightWith(30000005)
    expect(temple.getActivePassiveSkillIdList()[0]).toBe(93105001)
  })
})
