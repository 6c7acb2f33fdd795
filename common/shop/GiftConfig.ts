/*
 * Describes how products from `DiamondStore` are presented and when they are offered as gifts.
 * Small helpers build image paths and colours for each place of sale, and the rows spread the
 * results in. `GiftRules` joins a row with its product by index and reads the unlock fields and
 * the time limit from here; a gift without a product is not offered.
 */
import { ItemTypeId } from '../inventory/ItemConst'
import { ItemMaterial } from '../inventory/ItemMaterial'
import { makeTable } from '../table'
import { GiftImagePath } from './GiftConst'

/** How a product is offered that is sold as a gift. */
export interface GiftRow {
  /**
   * The product's index in `DiamondStore`, which holds price, contents and purchase limit.
   */
  readonly index: number
  /** With one of these it is offered only from the time that the server names. */
  readonly unlock_level?: number
  readonly unlock_stage_id?: number
  /**
   * The id of another gift, here the free one among `HallGiftID`.
   */
  readonly pre_welfare_gift?: number
  /** Hours for which it is offered then. */
  readonly limit_time?: number
  readonly background?: string
  readonly award_background?: string
  readonly title_outline_color?: string
  readonly price_color?: string
  /** What the bundle is worth, in diamonds. */
  readonly total_value?: number
  /** Rich text. */
  readonly desc?: string
}

const looks = [
  { title_outline_color: '#194186', price_color: '#123560' },
  { title_outline_color: '#862D19', price_color: '#66220A' },
  { title_outline_color: '#863F19', price_color: '#82281F' },
]
/**
 * `n` counts from 1 to 3, as the image names do, hence `n - 1` for the colours. Beyond that range
 * the spread adds no colours, though the path is still built.
 */
const shopLook = (n: number) => ({ background: `${GiftImagePath.shop}img_gift_${n}`, ...looks[n - 1] })
const strip = (n: number) => ({ award_background: `${GiftImagePath.activity}img_award_${n}`, ...looks[n - 1] })
/**
 * Takes its colours from `strip`, so that background, award strip and colours share one number.
 */
const activityLook = (n: number) => ({ background: `${GiftImagePath.activity}img_gift_${n}`, ...strip(n) })
const fruitLook = (n: number) => ({ background: `${GiftImagePath.fruitMachine}img_gift_${n}`, ...strip(n) })

/**
 * Read from the materials table so that the description below uses the same name as the item
 * itself.
 */
const sunny = ItemMaterial.config.find(({ type_id }) => type_id === ItemTypeId.SUNNY)?.name
const text = (words: string) => `<size=24><outline color=#7C0404 width=2><color=#FFFCA7>${words}</color></outline></size>`

/**
 * For 10012, `limit_time` 12 ends the offer 43200 seconds after its trigger time. Its value is
 * 3000 diamonds plus ten KEY_04 at 200 each, which makes 5000.
 */
export const GiftConfig = makeTable<GiftRow>('GiftConfig', [
  { index: 10010, unlock_stage_id: 1, ...shopLook(2), total_value: 1000, desc: text(`海量${sunny}，助力等级！`) },
  { index: 10011, unlock_stage_id: 1, ...shopLook(3), total_value: 2500, desc: text('海量金粉，角色进阶不用愁！') },
  { index: 10012, pre_welfare_gift: 2001, limit_time: 12, total_value: 5000, desc: text('海量货币，抽卡不能停！') },
  { index: 10013, unlock_stage_id: 1, ...activityLook(1), total_value: 3000 },
  { index: 10014, unlock_stage_id: 1, ...activityLook(2), total_value: 5000 },
  { index: 10015, unlock_stage_id: 1, ...activityLook(3), total_value: 15000 },
  { index: 10016, unlock_stage_id: 2, total_value: 7000 },
  { index: 10017, unlock_stage_id: 2, total_value: 16000 },
  { index: 10019, ...shopLook(1) },
  { index: 10020, ...shopLook(2) },
  { index: 10021, ...shopLook(3) },
  { index: 10022, ...shopLook(3) },
  { index: 10023 },
  { index: 10042, ...fruitLook(1), total_value: 3000 },
  { index: 10043, ...fruitLook(2), total_value: 5000 },
  { index: 10044, ...fruitLook(3), total_value: 15000 },
])
