import type { common } from '../../protocol/generated/schema'
import { MsgDef } from '../../protocol/messages'
import { packValues } from '../../protocol/values'
import { BagItemIdx, BagSubType, BagType, type ItemRecord } from '../../src/inventory/BagConst'
import { CardTypeIdLimit } from '../../src/inventory/CardConst'
import { ItemTypeId } from '../../src/inventory/ItemConst'
import { BagConfig } from '../../src/tables/inventory/BagConfig'
import { InitRole } from '../../src/tables/inventory/InitRole'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'

const { cl2gs } = MsgDef

/** Item records as the client knows them, by their item ids. */
const bagPart = definePart('bag', () => ({ lastId: 0, items: {} as Record<number, ItemRecord> }))

type Item = Readonly<ItemRecord>

const cardCapacity = BagConfig.config.find(({ index }) => index === BagType.TYPE_CARD)?.size ?? 0

export function bagTypeOf(typeId: number): BagType {
  if (typeId >= ItemTypeId.CARD_START) return BagType.TYPE_CARD
  return typeId >= ItemTypeId.CHIP_START ? BagType.TYPE_CHIP : BagType.TYPE_PROP
}

/** What the player owns, in the order in which he got it. */
export function itemsOf(player: Player, bagType: BagType): Item[] {
  return Object.values(player.read(bagPart).items).filter((item) => bagTypeOf(item[BagItemIdx.type_id]) === bagType)
}

export function findItem(player: Player, itemId: number): Item | undefined {
  return player.read(bagPart).items[itemId]
}

export function countOf(player: Player, typeId: number): number {
  let count = 0
  for (const item of Object.values(player.read(bagPart).items)) {
    if (item[BagItemIdx.type_id] === typeId) count += item[BagItemIdx.count]
  }
  return count
}

/**
 * Puts items into the bag and tells the client: amounts join their stack, each card is an item of its own. When the
 * cards would not all fit, nothing is granted and the answer is false.
 */
export function grantItems(player: Player, grants: readonly Item[]): boolean {
  const cards = grants.filter((grant) => bagTypeOf(grant[BagItemIdx.type_id]) === BagType.TYPE_CARD)
  const newCards = cards.reduce((sum, card) => sum + card[BagItemIdx.count], 0)
  if (newCards > 0 && itemsOf(player, BagType.TYPE_CARD).length + newCards > cardCapacity) return false
  for (const grant of grants) {
    if (cards.includes(grant)) for (let i = 0; i < grant[BagItemIdx.count]; i++) addItem(player, newCard(grant))
    else addToStack(player, grant[BagItemIdx.type_id], grant[BagItemIdx.count])
  }
  return true
}

/** Takes the cost out of the bag, or nothing and answers false when he cannot pay all of it. */
export function payItems(player: Player, costs: readonly Item[]): boolean {
  const total = new Map<number, number>()
  for (const cost of costs) {
    const typeId = cost[BagItemIdx.type_id]
    total.set(typeId, (total.get(typeId) ?? 0) + cost[BagItemIdx.count])
  }
  if ([...total].some(([typeId, count]) => countOf(player, typeId) < count)) return false
  for (const [typeId, count] of total) if (count > 0) addToStack(player, typeId, -count)
  return true
}

/** Changes values of one item, such as a card's level. */
export function changeItem(player: Player, itemId: number, values: Item): void {
  const item = player.change(bagPart).items[itemId]
  Object.assign(item, values)
  const bagType = bagTypeOf(item[BagItemIdx.type_id])
  player.send(cl2gs.sc_update_bag_item_values, { bagType, itemID: itemId, values: packValues(values) })
}

export function removeItem(player: Player, itemId: number): void {
  const { items } = player.change(bagPart)
  player.send(cl2gs.sc_clear_bag_item, { bagType: bagTypeOf(items[itemId][BagItemIdx.type_id]), itemID: itemId })
  delete items[itemId]
}

/** Lets the client celebrate what was granted; the bag does not change by it. */
export function showItems(player: Player, grants: readonly Item[]): void {
  player.send(cl2gs.sc_send_board_items, { items: grants.map(packItem) })
}

function addToStack(player: Player, typeId: number, count: number): void {
  const stack = itemsOf(player, bagTypeOf(typeId)).find((item) => item[BagItemIdx.type_id] === typeId)
  if (!stack) addItem(player, { [BagItemIdx.type_id]: typeId, [BagItemIdx.count]: count })
  else if (stack[BagItemIdx.count] + count === 0) removeItem(player, stack[BagItemIdx.id])
  else changeItem(player, stack[BagItemIdx.id], { [BagItemIdx.count]: stack[BagItemIdx.count] + count })
}

function addItem(player: Player, values: Item): void {
  const bag = player.change(bagPart)
  const id = ++bag.lastId
  // The high key first: an object that grows upwards by such keys would take fifty times the memory.
  bag.items[id] = { [BagItemIdx.id]: id, ...values }
  const bagType = bagTypeOf(values[BagItemIdx.type_id])
  player.send(cl2gs.sc_update_bag_item, { bagType, item: packItem(bag.items[id]) })
}

function newCard(grant: Item): Item {
  const typeId = grant[BagItemIdx.type_id]
  const isHero = typeId >= CardTypeIdLimit.HeroTypeIdMin
  return {
    [BagItemIdx.type_id]: typeId,
    [BagItemIdx.count]: 1,
    [BagItemIdx.sub_type]: isHero ? BagSubType.HERO_CARD : BagSubType.ROLE_CARD,
    [BagItemIdx.group_id]: typeId - (isHero ? CardTypeIdLimit.HeroTypeIdMin : CardTypeIdLimit.RoleTypeIdMin),
    [BagItemIdx.level]: grant[BagItemIdx.level] ?? 1,
    [BagItemIdx.quality]: grant[BagItemIdx.quality] ?? 1,
  }
}

function packItem(item: Item): common.item {
  return { values: packValues(item) }
}

function sendBag(player: Player, bagType: BagType): void {
  player.send(cl2gs.sc_send_bag_items, { bagType, items: itemsOf(player, bagType).map(packItem) })
}

export const bag: Feature = {
  create(player) {
    grantItems(player, InitRole.config.map(({ item }) => item))
  },

  enter(player) {
    for (const bagType of [BagType.TYPE_PROP, BagType.TYPE_CHIP, BagType.TYPE_CARD]) sendBag(player, bagType)
  },

  show(player) {
    sendBag(player, BagType.TYPE_PROP)
  },
}
