import { ValueLimit } from '../../common/account/ValueLimit'
import type { Bag, Item } from '../../common/inventory/Bag'
import { BagItemIdx, BagSubType, BagType, type ItemRecord } from '../../common/inventory/BagConst'
import { CardTypeIdLimit } from '../../common/inventory/CardConst'
import { InitRole } from '../../common/inventory/InitRole'
import { addItems, bagSize, canPay, isCard, isChip, isTooMuchForCardBag } from '../../common/inventory/ItemRules'
import { indexBy } from '../../common/table'
import type { common } from '../../protocol/generated/schema'
import { MsgDef } from '../../protocol/messages'
import { packValues } from '../../protocol/values'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { sendMail } from './mailbox'

const { cl2gs } = MsgDef
const limits = indexBy('index', ValueLimit)

/** Item records as the client knows them, by their item ids. */
const bagPart = definePart('bag', () => ({ lastId: 0, items: {} as Record<number, ItemRecord> }))

/** The player's possessions, as the rules shared with the client ask for them. */
export function bagOf(player: Player): Bag {
  const { items } = player.read(bagPart)
  const getItemList = (bagType: BagType) => Object.values(items).filter((item) => bagTypeOf(item) === bagType)
  return {
    getItem: (itemId) => items[itemId],
    getItemCount(typeId) {
      const ofType = Object.values(items).filter((item) => item[BagItemIdx.type_id] === typeId)
      return ofType.reduce((sum, item) => sum + item[BagItemIdx.count], 0)
    },
    getItemList,
    getCardTotalCurNum: () => getItemList(BagType.TYPE_CARD).length,
  }
}

function bagTypeOf(item: Item): BagType {
  const typeId = item[BagItemIdx.type_id]
  if (isCard(typeId)) return BagType.TYPE_CARD
  return isChip(typeId) ? BagType.TYPE_CHIP : BagType.TYPE_PROP
}

/**
 * Puts items into the bag and tells the client: amounts join their stack, each card is an item of its own. When the
 * cards would not all fit, nothing is granted and the answer is false.
 */
export function grantItems(player: Player, grants: readonly Item[]): boolean {
  if (isTooMuchForCardBag(bagOf(player), grants)) return false
  addToBag(player, grants)
  return true
}

/**
 * The same for what is earned or paid for already: cards without a place wait in a mail. Answers the new cards that have
 * found one.
 */
export function addToBag(player: Player, grants: readonly Item[]): Item[] {
  const { fitting, waiting } = splitByRoom(player, grants)
  const cards: Item[] = []
  for (const grant of fitting) {
    if (!isCard(grant[BagItemIdx.type_id])) addToStack(player, grant[BagItemIdx.type_id], grant[BagItemIdx.count])
    else for (let i = 0; i < grant[BagItemIdx.count]; i++) cards.push(addItem(player, newCard(grant)))
  }
  for (const card of cards) player.tell('cardGot', { card })
  if (fitting.length > 0) player.tell('itemsGot', { items: fitting })
  if (waiting.length > 0) sendMail(player, { ...fullBagLetter, items: waiting })
  return cards
}

const fullBagLetter = {
  title: '卡牌住不下啦',
  brief: '',
  content: '你的卡牌太多，农场里已经住不下了。\n新来的伙伴先在邮局里歇脚，分解一些卡牌，再来接它们回家吧！',
}

function splitByRoom(player: Player, grants: readonly Item[]): { fitting: Item[], waiting: Item[] } {
  let room = (bagSize(BagType.TYPE_CARD) ?? Infinity) - bagOf(player).getCardTotalCurNum()
  const fitting: Item[] = []
  const waiting: Item[] = []
  for (const grant of grants) {
    const count = grant[BagItemIdx.count]
    const fits = isCard(grant[BagItemIdx.type_id]) ? Math.max(0, Math.min(count, room)) : count
    if (isCard(grant[BagItemIdx.type_id])) room -= fits
    if (fits === count) fitting.push(grant)
    else if (fits > 0) fitting.push({ ...grant, [BagItemIdx.count]: fits })
    if (fits < count) waiting.push({ ...grant, [BagItemIdx.count]: count - fits })
  }
  return { fitting, waiting }
}

/** Gives back what the player had spent before: it is no gain. */
export function returnToBag(player: Player, stacks: readonly Item[]): void {
  for (const stack of stacks) addToStack(player, stack[BagItemIdx.type_id], stack[BagItemIdx.count])
}

/** Takes the cost out of the bag, or nothing and answers false when he cannot pay all of it. */
export function payItems(player: Player, costs: readonly Item[]): boolean {
  if (!canPay(bagOf(player), costs)) return false
  const total: Item[] = []
  addItems(total, costs)
  for (const cost of total) addToStack(player, cost[BagItemIdx.type_id], -cost[BagItemIdx.count])
  if (total.length > 0) player.tell('itemsSpent', { items: total })
  return true
}

/** Changes values of one item, such as a card's level. */
export function changeItem(player: Player, itemId: number, values: Item): void {
  const item = player.change(bagPart).items[itemId]
  Object.assign(item, values)
  player.send(cl2gs.sc_update_bag_item_values, { bagType: bagTypeOf(item), itemID: itemId, values: packValues(values) })
}

export function removeItem(player: Player, itemId: number): void {
  const { items } = player.change(bagPart)
  player.send(cl2gs.sc_clear_bag_item, { bagType: bagTypeOf(items[itemId]), itemID: itemId })
  delete items[itemId]
}

/** Lets the client celebrate what was granted; the bag does not change by it. */
export function showItems(player: Player, grants: readonly Item[]): void {
  player.send(cl2gs.sc_send_board_items, { items: grants.map(packItem) })
}

function addToStack(player: Player, typeId: number, count: number): void {
  const stack = Object.values(player.read(bagPart).items).find((item) => item[BagItemIdx.type_id] === typeId)
  const held = stack?.[BagItemIdx.count] ?? 0
  const total = Math.min(held + count, limits().get(typeId)?.max_value ?? Infinity)
  if (total === held) return
  if (!stack) addItem(player, { [BagItemIdx.type_id]: typeId, [BagItemIdx.count]: total })
  else if (total === 0) removeItem(player, stack[BagItemIdx.id])
  else changeItem(player, stack[BagItemIdx.id], { [BagItemIdx.count]: total })
}

function addItem(player: Player, values: Item): Item {
  const bag = player.change(bagPart)
  const id = ++bag.lastId
  // The high key first: an object that grows upwards by such keys would take fifty times the memory.
  bag.items[id] = { [BagItemIdx.id]: id, ...values }
  player.send(cl2gs.sc_update_bag_item, { bagType: bagTypeOf(values), item: packItem(bag.items[id]) })
  return bag.items[id]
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

export function packItem(item: Item): common.item {
  return { values: packValues(item) }
}

function sendBag(player: Player, bagType: BagType): void {
  player.send(cl2gs.sc_send_bag_items, { bagType, items: bagOf(player).getItemList(bagType).map(packItem) })
}

export const bag: Feature = {
  name: 'bag',
  create(player) {
    addToBag(player, InitRole.config.map(({ item }) => item))
  },

  enter(player) {
    for (const bagType of [BagType.TYPE_PROP, BagType.TYPE_CHIP, BagType.TYPE_CARD]) sendBag(player, bagType)
  },

  show(player) {
    sendBag(player, BagType.TYPE_PROP)
  },
}
