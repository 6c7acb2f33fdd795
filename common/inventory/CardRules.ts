import { RoleProperties } from '../battle/FighterConst'
import { DBData } from '../DBData'
import { fightTypeIdOf } from '../fightTypeId'
import type { PropMap } from '../table'
import type { Item } from './Bag'
import { BagItemIdx, BagSubType } from './BagConst'
import { CardType } from './CardConst'
import { CardDBData } from './CardDBData'
import type { CardQualityUpCostRow } from './CardQualityUpCost'
import { addItems } from './ItemRules'

const { type_id, sub_type, level, quality, count } = BagItemIdx

/** A fighter as its type, quality and level make it, as far as cards tell of it. Shared: copy it before changing it. */
export interface CardConfig {
  /** The fight type id. */
  readonly typeId: number
  readonly type_id: number
  readonly type: CardType
  readonly group_id: number
  readonly name: string
  readonly desc?: string
  readonly quality: number
  readonly level: number
  readonly props: PropMap
  /** The highest level at this quality. */
  readonly max_level?: number
  readonly max_quality?: number
  /** Roles only: how many looks it has. */
  readonly max_fight_level?: number
  readonly attack_range?: string
  readonly skill_list?: readonly number[]
  readonly passive_skill_list?: readonly number[]
  readonly show_skill_list?: readonly number[]
  /** Set on copies that are to be drawn grey. */
  readonly grayscale?: boolean
}

type MaybeConfig = CardConfig | null | undefined

// What a card is

/** The configuration of a type id, quality and level, whichever kind of fighter it is. */
export function configOf(card: Item): CardConfig | null {
  return configOfKind(card, DBData.getCardTypeBaseConfig().get(card[type_id])?.type)
}

export function configOfKind(card: Item, kind: CardType | undefined): CardConfig | null {
  if (kind === CardType.Role) return DBData.getRoleConfig(card)
  if (kind === CardType.Hero) return DBData.getHeroConfig(card)
  return kind === CardType.Monster ? DBData.getMonsterConfig(card) : null
}

/** The configuration of a card of the bag. */
export function configOfCard(card: Item | null | undefined): CardConfig | null {
  if (card?.[sub_type] === BagSubType.ROLE_CARD) return DBData.getRoleConfig(card)
  return card?.[sub_type] === BagSubType.HERO_CARD ? DBData.getHeroConfig(card) : null
}

export function nameOfCard(typeId: number): string {
  return DBData.getCardTypeBaseConfig().get(typeId)?.name ?? ''
}

export function elementOf(typeId: number): number | undefined {
  return DBData.getCardTypeBaseConfig().get(typeId)?.props.get(RoleProperties.special_attack)
}

/** The number by which a fight knows a card of the bag; 0 when there is no such card. */
export function fightTypeIdOfCard(card: Item | null | undefined): number {
  const config = configOfCard(card)
  return config ? fightTypeIdOf(config.type, config.group_id, config.quality, config.level) : 0
}

// Levels and qualities

const FIRST_LOOK_LEVEL = 40
const LEVELS_PER_LOOK = 20

/** Which of its looks a card has: the first up to level 40, one more for every 20 levels begun above. */
export function lookOf({ level, max_fight_level = 1 }: CardConfig): number {
  const more = Math.max(0, Math.ceil((level - FIRST_LOOK_LEVEL) / LEVELS_PER_LOOK))
  return Math.min(1 + more, max_fight_level)
}

/** The rows of a kind's qualities; monsters have theirs by group. */
export function qualityRowsOf(kind: CardType): ReadonlyMap<number, { readonly quality: number; readonly max_level?: number }> {
  if (kind === CardType.Monster) return DBData.getMonsterQualityConfig()
  return kind === CardType.Hero ? DBData.getHeroQualityConfig() : DBData.getRoleQualityConfig()
}

/** The highest level at the card's quality. */
export function levelCap(config: MaybeConfig): number {
  return (config && qualityRowsOf(config.type).get(config.quality)?.max_level) ?? 0
}

/** The highest level that the card can ever reach. */
export function maxLevel(config: MaybeConfig): number {
  return (config && qualityRowsOf(config.type).get(config.max_quality ?? 0)?.max_level) ?? 0
}

export function isMaxQuality({ quality, max_quality = 0 }: CardConfig): boolean {
  return quality >= max_quality
}

// Costs

/** From this level to the next. */
export function levelUpCost(level: number): readonly Item[] {
  return CardDBData.getLevelUpCostConfig().get(level)?.cost ?? []
}

export function resetCost(): readonly Item[] {
  return CardDBData.getCardResetCostConfig().cost
}

/** All that was paid from level 1 up to this level: what a reset gives back. */
export function costOfLevels(level: number): Item[] {
  const total: Item[] = []
  for (let from = 1; from < level; from++) addItems(total, levelUpCost(from))
  return total
}

const noGrowth: CardQualityUpCostRow = { quality: 0, cost: [], cost_config: {}, resolve_awards: [] }

/** What it costs to raise a card from this quality, and what resolving one gives. */
export function qualityUpRow(quality: number): CardQualityUpCostRow {
  return CardDBData.getQualityUpCostConfig().get(quality) ?? noGrowth
}

/** What cards turn into when they are resolved. */
export function resolveAward(cards: readonly Item[]): Item[] {
  const total: Item[] = []
  for (const card of cards) {
    addItems(total, costOfLevels(card[level]))
    addItems(total, qualityUpRow(card[quality]).resolve_awards)
  }
  return total
}

/** Which cards are spent for raising another, beside its items. */
export interface CostCardRule {
  readonly count: number
  /** Of every spent card. */
  readonly quality: number
  /** Cards of the same type, or else of the same element. */
  readonly isSameType: boolean
}

/** For raising a card from this quality; the highest quality costs none. */
export function costCardRule(from: number): CostCardRule {
  const { same_type_card: ofType, same_nature_card: ofElement } = qualityUpRow(from).cost_config
  const isSameType = Boolean(ofType?.[count])
  const rule = isSameType ? ofType : ofElement
  return { count: rule?.[count] ?? 0, quality: rule?.[quality] ?? 1, isSameType }
}

export function costCardCount(from: number): number {
  return costCardRule(from).count
}

/** Whether a card can be spent for raising another. */
export function isCostCard(card: Item, raised: Item): boolean {
  const rule = costCardRule(raised[quality])
  if (rule.count === 0 || card[sub_type] !== raised[sub_type] || card[quality] !== rule.quality) return false
  return rule.isSameType ? card[type_id] === raised[type_id] : elementOf(card[type_id]) === elementOf(raised[type_id])
}
