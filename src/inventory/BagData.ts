import type { Bag } from '../../common/inventory/Bag'
import { BagItemIdx, BagSubType, BagType, type ItemRecord } from '../../common/inventory/BagConst'
import { compareCards } from '../../common/inventory/compareCards'
import { bagSize } from '../../common/inventory/ItemRules'
import type { common } from '../../protocol/generated/schema'
import { unpackValues } from '../../protocol/values'
import { PlayerData } from '../framework/PlayerData'
import { type BagListEntry, bagListEntries } from './bagList'
import { itemServices } from './services'

const { type_id, sub_type, id, count, quality } = BagItemIdx

/** Item records by item id, in the order in which they came. */
type ItemMap = Map<number, ItemRecord>

const nobody: readonly number[] = []

/** What the player owns, as the server has told it. Records are shared by all who ask and change with the messages. */
export class BagData extends PlayerData implements Bag {
  /** By bag type, then item type id. */
  private readonly _dataMap = new Map<number, Map<number, ItemMap>>()
  /** All items. */
  private readonly _idMap: ItemMap = new Map()
  private readonly _heroItemMap: ItemMap = new Map()
  /** Cards that have come with an update since this page was loaded. They wait, and nobody sees them, until it is loaded anew. */
  private readonly _unseenMap: ItemMap = new Map()
  /** The requests and adverts that are to bring cards. */
  private readonly cardSources = new Set<unknown>()
  /** The cards that the player had when he asked for more, and those that he was shown since. */
  private seenCards: ReadonlySet<number> = new Set()

  reset(): void {
    this.clearAll()
    this.cardSources.clear()
  }

  // Changes

  /** Items that the list leaves out stay. */
  setBagItems(bagType: number, items: readonly common.item[]): void {
    this.typesOf(bagType)
    for (const item of items) this.updateBagItem(bagType, item)
  }

  updateBagItem(bagType: number, { values }: common.item): number {
    const item = unpackValues(values)
    this.store(bagType, item[id], item)
    return item[id]
  }

  /** Changes some values of an item. */
  updateBagItemValues(bagType: number, itemId: number, values: common.value | null): void {
    const item = this._idMap.get(itemId) ?? this._unseenMap.get(itemId)
    this.store(bagType, itemId, item ? Object.assign(item, unpackValues(values)) : unpackValues(values))
  }

  clearBagItem(bagType: number, itemId: number): void {
    this._unseenMap.delete(itemId)
    const item = this._idMap.get(itemId)
    if (!item) return
    this._dataMap.get(bagType)?.get(item[type_id])?.delete(itemId)
    this._idMap.delete(itemId)
    this._heroItemMap.delete(itemId)
  }

  clearAll(): void {
    this._dataMap.clear()
    this._idMap.clear()
    this._heroItemMap.clear()
    this._unseenMap.clear()
  }

  private store(bagType: number, itemId: number, item: ItemRecord): void {
    if (bagType === BagType.TYPE_CARD && !itemServices.isKnown(item)) {
      this.clearBagItem(bagType, itemId)
      this._unseenMap.set(itemId, item)
      return
    }
    this._unseenMap.delete(itemId)
    const types = this.typesOf(bagType)
    const items = types.get(item[type_id]) ?? new Map<number, ItemRecord>()
    types.set(item[type_id], items.set(itemId, item))
    this._idMap.set(itemId, item)
    if (item[sub_type] === BagSubType.HERO_CARD) this._heroItemMap.set(itemId, item)
  }

  private typesOf(bagType: number): Map<number, ItemMap> {
    const types = this._dataMap.get(bagType) ?? new Map<number, ItemMap>()
    this._dataMap.set(bagType, types)
    return types
  }

  // Items

  getItem(itemId: number): ItemRecord | undefined {
    return this._idMap.get(itemId)
  }

  /** How much there is of a type; `fallback` when it was never held since the login. */
  getItemCount(typeId: number, bagType: number = BagType.TYPE_NONE, fallback = 0): number {
    const bags = bagType === BagType.TYPE_NONE ? [...this._dataMap.keys()] : [bagType]
    for (const bag of bags) {
      const items = this.getItemIdMapByTypeId(bag, typeId)
      if (!items) continue
      let sum = 0
      for (const item of items.values()) sum += item[count]
      return sum
    }
    return fallback
  }

  getItemIdMapByTypeId(bagType: number, typeId: number): ReadonlyMap<number, ItemRecord> | undefined {
    return this._dataMap.get(bagType)?.get(typeId)
  }

  getItemList(bagType: number): ItemRecord[] {
    return [...(this._dataMap.get(bagType)?.values() ?? [])].flatMap((items) => [...items.values()])
  }

  getSubTypeItemList(bagType: number, subType: number, excludedIds = nobody): ItemRecord[] {
    return this.getItemList(bagType).filter((item) => item[sub_type] === subType && !excludedIds.includes(item[id]))
  }

  /** The most that a bag holds. */
  getBagSizeBuyType(bagType: number): number | undefined {
    return bagSize(bagType)
  }

  // Cards

  getHeroCardList(excludedIds = nobody): ItemRecord[] {
    const heroes = [...this._heroItemMap.values()]
    return heroes.filter((item) => item[sub_type] === BagSubType.HERO_CARD && !excludedIds.includes(item[id])).sort(compareCards)
  }

  getRoleCardList(excludedIds = nobody): ItemRecord[] {
    return this.getSubTypeItemList(BagType.TYPE_CARD, BagSubType.ROLE_CARD, excludedIds).sort(compareCards)
  }

  getHeroItemMap(): ReadonlyMap<number, ItemRecord> {
    return this._heroItemMap
  }

  /** With those that wait unseen: they take room, too. */
  getCardTotalCurNum(): number {
    const { HERO_CARD, ROLE_CARD } = BagSubType
    const cards = this.getItemList(BagType.TYPE_CARD).filter((item) => item[sub_type] === HERO_CARD || item[sub_type] === ROLE_CARD)
    return cards.length + this._unseenMap.size
  }

  checkIsUnseen(itemId: number): boolean {
    return this._unseenMap.has(itemId)
  }

  /** The player has asked for new cards. */
  awaitCards(source: unknown): void {
    if (this.cardSources.size === 0) this.noteSeenCards()
    this.cardSources.add(source)
  }

  stopAwaiting(source: unknown): void {
    this.cardSources.delete(source)
  }

  /** What has come until now is shown to him, whoever has paid for it. */
  noteSeenCards(): void {
    this.seenCards = new Set(this.getItemList(BagType.TYPE_CARD).map((item) => item[id]))
  }

  /** Those that he has asked for and never seen; nobody waits for them any more. */
  takeAwaitedCards(): ItemRecord[] {
    const isAwaited = this.cardSources.size > 0
    this.cardSources.clear()
    return isAwaited ? this.getItemList(BagType.TYPE_CARD).filter((item) => !this.seenCards.has(item[id])) : []
  }

  getTypeIdCardListByQuality(typeId: number, cardQuality: number, excludedIds = nobody): ItemRecord[] {
    const cards = [...(this.getItemIdMapByTypeId(BagType.TYPE_CARD, typeId)?.values() ?? [])]
    return cards.filter((item) => item[quality] === cardQuality && !excludedIds.includes(item[id])).sort(compareCards)
  }

  /** The best card of a hero; -1 when there is none. */
  getHeroItemId(heroTypeId: number): number {
    return this.getHeroCardList().find((item) => item[type_id] === heroTypeId)?.[id] ?? -1
  }

  // The bag's screen

  getBagItemList(bagType: number): BagListEntry[] {
    return bagListEntries(bagType, this.getItemList(bagType))
  }
}
