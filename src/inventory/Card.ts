/*
 * Answers what screens ask about the player's cards by joining the shared card rules with what the
 * bag and the formation hold at the moment; it keeps no state of its own. Red points take two
 * steps. A bag message goes through OnBagItemUpdate, which marks a formation card as not looked at
 * when the changed item could help it grow. CheckShowRedPoint later reads that mark and works out
 * afresh whether the card can really grow.
 */
import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx, BagType, type ItemRecord } from '../../common/inventory/BagConst'
import {
  type CardConfig,
  configOf,
  configOfCard,
  configOfKind,
  costCardCount,
  costOfLevels,
  elementOf,
  fightTypeIdOfCard,
  isCostCard,
  isMaxQuality,
  levelCap,
  levelUpCost,
  lookOf,
  maxLevel,
  nameOfCard,
  qualityRowsOf,
  qualityUpRow,
  resetCost,
} from '../../common/inventory/CardRules'
import { compareCards } from '../../common/inventory/compareCards'
import { canPay } from '../../common/inventory/ItemRules'
import { describeSkill, skillIdOf, skillLevelOf, skillQualityOf, skillUnlockLevel, unlockedSkills } from '../../common/inventory/SkillRules'
import { BagData } from './BagData'
import { CardData } from './CardData'

/**
 * These are keys into an item record, so `card[level]` reads a card's level. A parameter called
 * `quality` or `level` would hide the key, hence `cardQuality` and `cardLevel` below.
 */
const { type_id, id, level, quality } = BagItemIdx

/** What is to be known about the player's cards. */
export class Card {
  // Configurations; all of them are shared, so copy before changing one

  static readonly GetCardConfigByCardItem = configOfCard
  static readonly GetCardConfigByType = configOfKind
  static readonly GetCardConfigByInfo = configOf
  static readonly GetCardNameByTypeId = nameOfCard
  static readonly GetCardQualityConfigByType = qualityRowsOf

  // Levels and qualities

  static readonly GetCardFightTypeId = fightTypeIdOfCard
  static readonly GetCardShowLevel = lookOf
  static readonly GetQualityLevelMax = levelCap
  static readonly GetCardMaxLevel = maxLevel
  static readonly CheckCardQualityMax = isMaxQuality

  /**
   * A missing config counts as not at the maximum, so callers that go on to use it must check for
   * null themselves.
   */
  static CheckCardLevelMax(config: CardConfig | null): boolean {
    return config !== null && config.level >= maxLevel(config)
  }

  /**
   * Null at the highest level. The bound is `maxLevel`, not the `levelCap` that the red point
   * uses.
   */
  static GetCardNextLevelConfig(config: CardConfig): CardConfig | null {
    return config.level < maxLevel(config) ? configOf(recordOf(config, config.quality, config.level + 1)) : null
  }

  /**
   * Raises the quality by one and keeps the level; null when there is no higher quality.
   */
  static GetCardNextQualityConfig(config: CardConfig): CardConfig | null {
    return isMaxQuality(config) ? null : configOf(recordOf(config, config.quality + 1, config.level))
  }

  // Costs

  static readonly GetLevelUpCost = levelUpCost
  static readonly GetReachToLevelCost = costOfLevels
  static readonly GetCardResetCost = resetCost
  static readonly GetQualityUpCostCardNumber = costCardCount

  static GetQualityUpCost(cardQuality: number): readonly Item[] {
    return qualityUpRow(cardQuality).cost
  }

  static GetQualityUpCostCardConfig(cardQuality: number) {
    return qualityUpRow(cardQuality).cost_config
  }

  /**
   * Comes from the same row as the advance costs, looked up by the card's present quality.
   */
  static GetCardResolveAward(cardQuality: number): readonly Item[] {
    return qualityUpRow(cardQuality).resolve_awards
  }

  /** Cards of one kind, element and quality that are free to be spent, the best first. */
  static GetCardListByAttackProp(subType: number, element: number | undefined, cardQuality: number, excludedId = -1): ItemRecord[] {
    // `filter` makes a new array, so sorting it leaves the order of the bag's own list alone.
    return BagData.GetInstance()
      .getSubTypeItemList(BagType.TYPE_CARD, subType, [excludedId])
      .filter((card) => card[quality] === cardQuality && elementOf(card[type_id]) === element && isFree(card))
      .sort(compareCards)
  }

  /** The cards that an advance of this one can cost, the best first: none of the formation, also while that is changing. */
  static GetCostCardList(card: Item): ItemRecord[] {
    const cards = BagData.GetInstance().getItemList(BagType.TYPE_CARD)
    return cards.filter((other) => other[id] !== card[id] && isCostCard(other, card) && isFree(other)).sort(compareCards)
  }

  // Red points

  static CheckShowCardLevelUpRedPoint(card: Item | undefined): boolean {
    // Compares with `levelCap`, so a card that has reached its cap shows nothing, however much the
    // player can pay.
    const config = configOfCard(card)
    return config !== null && config.level < levelCap(config) && canPay(BagData.GetInstance(), levelUpCost(config.level))
  }

  static CheckShowCardQualityUpRedPoint(card: Item | undefined): boolean {
    const config = configOfCard(card)
    if (!card || !config || isMaxQuality(config)) return false
    if (!canPay(BagData.GetInstance(), qualityUpRow(config.quality).cost)) return false
    // With a need of 0 the length test would hold for any card, so 0 means no red point. A need of
    // 2 with 3 free cards gives true, with 1 free card false.
    const needed = costCardCount(config.quality)
    return needed > 0 && Card.GetCostCardList(card).length >= needed
  }

  /**
   * A card without a mark counts as not looked at, just like one marked false; only a true mark
   * hides the point. The mark alone shows nothing: a level or a quality must also be affordable
   * now.
   */
  static CheckShowRedPoint(card: Item | undefined): boolean {
    if (!card || !CardData.GetInstance().checkShowRedPoint(card[id])) return false
    return Card.CheckShowCardLevelUpRedPoint(card) || Card.CheckShowCardQualityUpRedPoint(card)
  }

  /** Whether a change of an item may have made a card able to grow. */
  static CheckUpdateRedPointRecord(card: Item | undefined, changed: Item | undefined): boolean {
    // This is a loose test: it looks at neither amounts nor `levelCap`. A true result merely
    // resets the mark, and CheckShowRedPoint does the exact reckoning.
    const config = configOfCard(card)
    if (!card || !config || !changed) return false
    if (!Card.CheckCardLevelMax(config) && Card.CheckMeetLevelUpCost(card, changed)) return true
    return !isMaxQuality(config) && Card.CheckMeetQualityUpCost(card, changed)
  }

  /**
   * Compares item types only, with the cost of the card's present level; how many the player has
   * does not matter here.
   */
  static CheckMeetLevelUpCost(card: Item, changed: Item): boolean {
    return levelUpCost(card[level]).some((cost) => cost[type_id] === changed[type_id])
  }

  /**
   * The changed item may be a material from the cost row or itself a card that this one can
   * consume.
   */
  static CheckMeetQualityUpCost(card: Item, changed: Item): boolean {
    return qualityUpRow(card[quality]).cost.some((cost) => cost[type_id] === changed[type_id]) || isCostCard(changed, card)
  }

  // Called by the bag's messages

  static OnReceivedBagAllItems(): void {
    // With no marks left, each card counts as not looked at again.
    CardData.GetInstance().clearRedPointRecord()
  }

  /**
   * Walks the formation that the server confirmed, not the one being edited. A slot whose card is
   * undefined is passed over by the check. It refers to `Card` rather than `this`, so it can be
   * handed on as a bare function, as the alias below does.
   */
  static OnBagItemUpdate(changed: Item | undefined): void {
    const formation = CardData.GetInstance()
    for (const itemId of formation.getFightCardList()) {
      const card = BagData.GetInstance().getItem(itemId)
      if (Card.CheckUpdateRedPointRecord(card, changed)) formation.updateRedPointRecordById(itemId, false)
    }
  }

  static readonly OnBeforeClearBagItem = Card.OnBagItemUpdate

  // Skills, which a card learns along lines

  static readonly GetSkillId = skillIdOf
  static readonly GetSkillQuality = skillQualityOf
  static readonly GetSkillUnlockLevel = skillUnlockLevel

  static GetSkillLevel(studyId: number, config: CardConfig): number {
    return skillLevelOf(studyId, config.level)
  }

  /**
   * Takes two steps: the card's level gives the skill's level on this line, and both together give
   * the skill id.
   */
  static GetSkillIdByConfig(studyId: number, config: CardConfig): number {
    return skillIdOf(studyId, skillLevelOf(studyId, config.level))
  }

  static GetUnlockSkillIdList(studyIds: readonly number[], config: CardConfig): number[] {
    return unlockedSkills(studyIds, config.level)
  }

  /** The text of a skill that was learnt so many times, or only the last of its numbers. */
  static GetSkillDesc(skillId: number, isValueOnly?: false, times?: number): string
  static GetSkillDesc(skillId: number, isValueOnly: true, times?: number): number
  static GetSkillDesc(skillId: number, isValueOnly = false, times?: number): string | number {
    const { text, value } = describeSkill(skillId, times)
    return isValueOnly ? value : text
  }
}

function isFree(card: Item): boolean {
  return !CardData.GetInstance().checkIsInFormation(card[id])
}

/**
 * Holds just the three fields that pick a config and no item id, so it serves for lookups and must
 * not be taken for an item in the bag.
 */
function recordOf({ type_id: typeId }: CardConfig, cardQuality: number, cardLevel: number): Item {
  return { [type_id]: typeId, [quality]: cardQuality, [level]: cardLevel }
}
