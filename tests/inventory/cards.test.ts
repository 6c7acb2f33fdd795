/*
 * Covers what a card is worth, shows and costs, and how the formation decides which cards are
 * free. Card works out looks, limits, prices and red points from the configuration tables;
 * CardData holds the fixed formation and a temporary one that is being edited; both look up cards
 * in BagData by item id. A card's red point thus depends on the bag, the formation and what the
 * player has already looked at. Bag and formation are shared instances and are both emptied before
 * each test.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { RoleQuality } from '../../common/battle/FighterConst'
import { DBData } from '../../common/DBData'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { BagData } from '../../src/inventory/BagData'
import { Card } from '../../src/inventory/Card'
import { CardData } from '../../src/inventory/CardData'
import { card, putCards, putProps, stack } from '../support/items'

const { COIN, SUNNY } = ItemTypeId
const [HERO, CAT, PANDA, CHICK, FROG, PIG, HOG, LION] = [30000001, 10000009, 10000011, 10000013, 10000016, 10000005, 10000017, 10000041]

const bag = BagData.GetInstance()
const cards = CardData.GetInstance()
beforeEach(() => {
  bag.clearAll()
  cards.reset()
})

describe('a card', () => {
  test('is drawn with a new look every 20 levels above 40, as long as it has one', () => {
    const lookAt = (level: number, typeId = LION) => Card.GetCardShowLevel(Card.GetCardConfigByInfo(card(1, typeId, 15, level))!)
    // The look changes just above a threshold: 40 still has look 1, 41 has look 2, 61 look 3. From
    // 121 on the lion stays at 6, its last one.
    expect([1, 40, 41, 60, 61, 100, 101, 121, 260].map((level) => lookAt(level))).toEqual([1, 1, 2, 2, 3, 4, 5, 6, 6])
    expect(lookAt(60, CAT)).toBe(2)
  })

  test('has a number for the fight; without a card it is 0', () => {
    // The digits are put together from the first digit of the type, two for the quality, three
    // from the end of the type and four for the level: 1, 15, 041, 0260.
    expect(Card.GetCardFightTypeId(card(1, LION, 15, 260))).toBe(1_150_410_260)
    expect(Card.GetCardFightTypeId(card(1, HERO))).toBe(3_010_010_001)
    expect(Card.GetCardFightTypeId(undefined)).toBe(0)
  })

  test('grows up to its own limits', () => {
    // Quality 5 with level 60 is the panda's end in both directions, so there is no next
    // configuration and null comes back.
    const config = Card.GetCardConfigByInfo(card(1, PANDA, 5, 60))!
    expect([Card.GetQualityLevelMax(config), Card.GetCardMaxLevel(config), Card.CheckCardQualityMax(config)]).toEqual([60, 60, true])
    expect([Card.GetCardNextLevelConfig(config), Card.GetCardNextQualityConfig(config)]).toEqual([null, null])
    const young = Card.GetCardConfigByInfo(card(1, PANDA, 2, 30))!
    // Compares identity: the next configuration is the table's own object, so callers must not
    // write to it.
    expect(Card.GetCardNextLevelConfig(young)).toBe(Card.GetCardConfigByInfo(card(1, PANDA, 2, 31)))
    expect(Card.GetCardNextQualityConfig(young)).toBe(Card.GetCardConfigByInfo(card(1, PANDA, 3, 30)))
  })

  test('gives back what its levels have cost, and leaves the price list alone', () => {
    expect(Card.GetReachToLevelCost(1)).toEqual([])
    const paid = Card.GetReachToLevelCost(3)
    expect(paid).toEqual([item(COIN, 106), item(SUNNY, 55)])
    // Asking twice must give the same sum. If the steps were added up inside the price list's own
    // items, the second answer would be larger.
    expect(Card.GetReachToLevelCost(3)).toEqual(paid)
    expect(Card.GetReachToLevelCost(21)).toHaveLength(3)
    // The method is handed to map unbound, so it has to work without "this" and ignore the index
    // that map passes along.
    expect([1, 3, 4, 15].map(Card.GetQualityUpCostCardNumber)).toEqual([2, 2, 1, 0])
  })
})

describe('the texts of skills', () => {
  const skills = [...DBData.getAllSkillTypeConfig().values()]

  test('have all their numbers filled in', () => {
    const texts = skills.map(({ type_id }) => Card.GetSkillDesc(type_id))
    // A brace left over means a placeholder that was not replaced; NaN or undefined means one
    // without a value.
    expect(texts.filter((text) => /[{}]|NaN|undefined/.test(text))).toEqual([])
    expect(Card.GetSkillDesc(1)).toBe('')
  })

  test('tell numbers that grow with the times a skill was learnt, but not its durations', () => {
    // Splitting at the brace into two pieces means exactly one placeholder, so the number returned
    // can belong to no other.
    const told = (word: string) => skills.find(({ desc }) => desc && desc.includes(word) && desc.split('{').length === 2)!.type_id
    const attack = told('{E1AP}')
    // With true as second argument the bare number comes back instead of the text; the third is
    // how often the skill was learnt.
    expect(Card.GetSkillDesc(attack, true, 3)).toBeCloseTo(3 * Card.GetSkillDesc(attack, true))
    expect(Card.GetSkillDesc(attack, false, 3)).toContain(String(Card.GetSkillDesc(attack, true, 3)))
    const seconds = told('{B1T1}')
    expect(Card.GetSkillDesc(seconds, true, 3)).toBe(Card.GetSkillDesc(seconds, true))
  })

  test('belong to the level that the card has unlocked', () => {
    const study = [...DBData.getSkillStudyConfig().values()].find(({ skill }) => skill.length === 2 && skill[0].unlock_level === 21)!
    const reached = (level: number) => Card.GetSkillLevel(study.id, Card.GetCardConfigByInfo(card(1, LION, 15, level))!)
    const second = study.skill[1].unlock_level!
    // A skill level counts the skills unlocked so far, and the unlock level itself already counts:
    // 20 gives 0, 21 gives 1.
    expect([20, 21, second - 1, second].map(reached)).toEqual([0, 1, 1, 2])
    // Skill levels start at 1, so level 2 is the entry with index 1. Level 0 and an unknown study
    // both give 0.
    expect([Card.GetSkillId(study.id, 0), Card.GetSkillId(study.id, 2), Card.GetSkillId(5, 1)]).toEqual([0, study.skill[1].skill_id, 0])
    expect(Card.GetUnlockSkillIdList([study.id, 5], Card.GetCardConfigByInfo(card(1, LION))!)).toEqual([])
  })
})

describe('the formation', () => {
  test('is empty until the server sends it, and then fights by its cards\' numbers', () => {
    // Place 0 belongs to the hero and the next four to the roles; -1 marks an empty place.
    expect([cards.getFightCardList(), cards.getFightRoleCardList()]).toEqual([[-1, -1, -1, -1, -1], [-1, -1, -1, -1]])
    expect([cards.checkTempFightCardGroup(), cards.checkFightCardGroup(), cards.getFightingHeroTypeId()]).toEqual([false, false, -1])

    putCards(bag, card(1, HERO), card(2, PANDA, 2), card(3, CAT), card(4, CHICK), card(5, FROG))
    cards.setFightCardList([1, 2, 3, 4, 5])
    expect(cards.getHeroFightTypeIdList()).toBe(3_010_010_001)
    expect(cards.getRoleFightTypeIdList()).toEqual([1_020_110_001, 1_010_090_001, 1_010_130_001, 1_010_160_001])
    expect([cards.checkFightCardGroup(), cards.getFightingHeroGroupId()]).toEqual([true, 1])

    // The temporary formation is kept apart: its gap makes it incomplete, while the fixed one
    // stays ready to fight.
    cards.setTempFightCardList([1, 2, -1, 4, 5])
    expect([cards.checkTempFightCardGroup(), cards.checkFightCardGroup()]).toEqual([false, true])
    // Card 3 is the one named here that does not stand in the temporary formation; -1 yields no
    // record.
    expect(cards.getRoleShowCardList([3, 2, -1, 4, 5]).map((record) => record[BagItemIdx.id])).toEqual([3])

    // The formation still names card 4 after it has left the bag. Its place, index 2 among the
    // roles, then gives the number 0, and the group no longer counts as complete.
    bag.clearBagItem(BagType.TYPE_CARD, 4)
    expect([cards.getRoleFightTypeIdList()[2], cards.checkFightCardGroup()]).toEqual([0, false])
  })

  test('shows a card\'s red point until he has looked, and again when it changes its place or can grow anew', () => {
    putCards(bag, ...[HERO, PANDA, CAT, CHICK, FROG, PIG].map((typeId, index) => card(index + 1, typeId)))
    putProps(bag, stack(20, COIN, 50), stack(21, SUNNY, 25))
    const formation = [1, 2, 3, 4, 5]
    cards.setFightCardList(formation)
    const lit = () => [1, 2, 3, 4, 5, 6].filter((itemId) => Card.CheckShowRedPoint(bag.getItem(itemId)))
    expect(lit()).toEqual([1, 2, 3, 4, 5, 6])
    // Marks the five cards as looked at. Card 6 is outside the formation and was not marked, so it
    // stays lit.
    for (const itemId of formation) cards.updateRedPointRecordById(itemId, true)
    expect(lit()).toEqual([6])

    // Card 6 takes the place of card 3. Both have changed their standing, so the mark on card 3 no
    // longer holds.
    cards.setFightCardList([1, 2, 6, 4, 5])
    expect(lit()).toEqual([3, 6])

    // News about coins wipes the marks, since a card may now be able to grow again.
    Card.OnBagItemUpdate(bag.getItem(20))
    expect(lit()).toEqual([1, 2, 3, 4, 5, 6])
    // Coins are still there, but without the second part of the price no card can grow, and all
    // points go out.
    bag.clearBagItem(BagType.TYPE_PROP, 21)
    expect(lit()).toEqual([])
  })
})

describe('cards as the price of a higher quality', () => {
  const canRise = (itemId: number) => Card.CheckShowCardQualityUpRedPoint(bag.getItem(itemId))

  test('are of the same type, outside the formation, and not the card itself', () => {
    putProps(bag, stack(20, COIN, 1e6))
    putCards(bag, card(1, PANDA), card(2, PANDA), card(3, PANDA), card(4, PANDA, 2), card(5, CAT), card(6, CAT))
    // Two cards are needed, and 2 and 3 are the ones that fit: card 4 has another quality, 5 and 6
    // another type.
    expect(canRise(1)).toBe(true)
    // With card 3 in the formation just one is left to pay with, until card 7 arrives.
    cards.setFightCardList([0, 3])
    expect(canRise(1)).toBe(false)
    putCards(bag, card(7, PANDA))
    expect(canRise(1)).toBe(true)
    bag.clearBagItem(BagType.TYPE_PROP, 20)
    expect(canRise(1)).toBe(false)
  })

  test('and outside the one that is on its way, too', () => {
    putCards(bag, card(1, PANDA), card(2, PANDA), card(3, PANDA), card(4, PANDA), card(5, PANDA, 1, 9))
    cards.setFightCardList([0, 3])
    cards.setTempFightCardList([0, 2])
    // Card 1 is the one to be raised, 3 stands in the fixed formation and 2 in the temporary one.
    // The higher level comes first among the rest.
    expect(Card.GetCostCardList(card(1, PANDA)).map((record) => record[BagItemIdx.id])).toEqual([5, 4])
  })

  test('or of the same element, whether they are being put into the formation or not yet taken out', () => {
    const { Rare_Plus } = RoleQuality
    putProps(bag, stack(20, COIN, 1e6))
    putCards(bag, card(1, PANDA, Rare_Plus), card(2, HOG, Rare_Plus), card(3, HOG, Rare_Plus), card(4, CAT, Rare_Plus), card(5, HOG))
    expect(canRise(1)).toBe(true)
    const free = () => Card.GetCardListByAttackProp(202, 3, Rare_Plus, 1).map((record) => record[BagItemIdx.id])
    // The cat has the same quality but another element, and card 5 has quality 1, so neither is
    // listed.
    expect(free()).toEqual([2, 3])
    cards.setTempFightCardList([0, 2])
    expect([free(), canRise(1)]).toEqual([[3], false])
    // Now card 2 is taken out of the temporary formation but still stands in the fixed one. Either
    // of them is enough to keep it from being spent.
    cards.setFightCardList([0, 2])
    cards.setTempFightCardList([0, -1])
    expect(free()).toEqual([3])
  })

  test('are no use to a card of the highest quality', () => {
    putProps(bag, stack(20, COIN, 1e6))
    // Coins and two equal cards are at hand, so it is the pig's own highest quality that forbids
    // the rise.
    putCards(bag, card(1, PIG, RoleQuality.Rare_Plus), card(2, PIG, RoleQuality.Rare_Plus), card(3, PIG, RoleQuality.Rare_Plus))
    expect(canRise(1)).toBe(false)
  })
})
