/*
 * Lists what is sold for money, with price, contents and purchase rules. A few small builders
 * cover the kinds of product, and all of them go through `product`, which fills in the fields that
 * follow from others and the defaults. The finished rows are wrapped once as a table. Other
 * tables, such as those for gifts, cycles and first recharges, hold only an index from here, so an
 * index must keep its meaning once it is in use.
 */
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

type Items = readonly Readonly<ItemRecord>[]

/** A product that is sold for money; every seller names it by its index. */
export interface DiamondStoreRow {
  readonly index: number
  readonly name?: string
  /** In whole yuan. */
  readonly price: number
  readonly item: Items
  /** What the first purchase gives on top. */
  readonly first_gift?: Readonly<ItemRecord>
  /** Purchases allowed in one running time of what is sold; absent for no limit. */
  readonly buy_count?: number
  /**
   * Price per diamond against the first pack, cut to two decimals. Pack 10001 gives 10 diamonds
   * per yuan and 10002 gives 11, and 10 / 11 becomes 0.9.
   */
  readonly rebate?: number
  readonly compensate_item: Items
  readonly vip_exp: number
  /** Products that can't be bought beside this one. */
  readonly exclusion: readonly number[]
  readonly prompt: 0 | 1
}

/**
 * What a builder may set itself. Index, contents, compensation and `vip_exp` are left out, so they
 * can't be overridden through the facts.
 */
type Facts = Partial<Pick<DiamondStoreRow, 'name' | 'first_gift' | 'buy_count' | 'rebate' | 'exclusion' | 'prompt'>>

const diamonds = (count: number) => item(ItemTypeId.DIAMOND, count)
const coins = (count: number) => item(ItemTypeId.COIN, count)
const sunny = (count: number) => item(ItemTypeId.SUNNY, count)
const powder = (count: number) => item(ItemTypeId.GOLDEN_POWDER, count)
const keys = (count: number) => item(ItemTypeId.KEY_04, count)
const fruitCoins = (count: number) => item(ItemTypeId.FRUIT_MACHINE_COIN, count)
/**
 * One item per first-recharge tier, lowest first. The rows below pick them by place, and 10027
 * takes the whole list.
 */
const tiers = [ItemTypeId.FIRST_RECHARGE_1, ItemTypeId.FIRST_RECHARGE_2, ItemTypeId.FIRST_RECHARGE_3].map((tier) => item(tier, 1))

/**
 * `facts` is spread last so that it wins over the defaults for `exclusion` and `prompt`. `vip_exp`
 * equals the price: a product for 30 yuan brings 30.
 */
function product(index: number, price: number, items: Items, compensation: number, facts: Facts): DiamondStoreRow {
  // Zero gives an empty list, not a record of zero diamonds; 10022 and 10023 rely on this.
  const compensate_item = compensation ? [diamonds(compensation)] : []
  return { index, price, item: items, compensate_item, vip_exp: price, exclusion: [], prompt: 1, ...facts }
}

/**
 * The compensation equals the diamonds sold, without the bonus: 10002 holds 330, and the 180 stand
 * only in `first_gift`.
 */
const pack = (index: number, price: number, count: number, bonus: number, rebate: number) =>
  product(index, price, [diamonds(count)], count, { first_gift: diamonds(bonus), rebate })

/**
 * Exclusions must be written on both sides: the three single tiers name 10027, and 10027 names all
 * three. These are the only products with `prompt` 0.
 */
const firstRecharge = (index: number, price: number, items: Items, compensation: number, name: string, exclusion: readonly number[]) =>
  product(index, price, items, compensation, { name, exclusion, prompt: 0 })

/**
 * `buy_count` is the total allowed, from which `giftBuysLeft` subtracts the purchases made: 5
 * allowed and 2 made leave 3.
 */
const limited = (index: number, price: number, name: string, buy_count: number, compensation: number, ...items: Items) =>
  product(index, price, items, compensation, { name, buy_count })

/**
 * Leaves `buy_count` out instead of setting 0. `giftBuysLeft` returns 0 for such a product, so
 * `isGiftOffered` looks at `buy_count` first and doesn't take it for sold out.
 */
const unlimited = (index: number, price: number, name: string, compensation: number, ...items: Items) =>
  product(index, price, items, compensation, { name })

export const DiamondStore = makeTable<DiamondStoreRow>('DiamondStore', [
  pack(10001, 6, 60, 30, 1),
  pack(10002, 30, 330, 180, 0.9),
  pack(10003, 60, 720, 420, 0.83),
  pack(10004, 128, 1600, 960, 0.8),
  pack(10005, 328, 4200, 2600, 0.78),
  pack(10006, 648, 8800, 5800, 0.73),

  limited(10007, 68, '等级通行证', 1, 680, item(ItemTypeId.level_pass_port, 1)),
  limited(10008, 68, '关卡通行证', 1, 680, item(ItemTypeId.STAGE_PASS_PORT, 1)),

  limited(10009, 6, '新手礼包', 1, 4800, keys(10), coins(5000), sunny(10000), powder(1000)),
  limited(10010, 30, '超值礼包', 1, 2000, diamonds(300), coins(20000), sunny(20000)),
  limited(10011, 68, '特惠礼包', 1, 3800, diamonds(1280), coins(20000), powder(20000)),
  limited(10012, 128, '限时礼包', 1, 10000, diamonds(3000), keys(10)),

  limited(10013, 68, '千面狐仙礼包', 5, 3000, diamonds(680), keys(10), coins(20000)),
  limited(10014, 128, '空调白熊礼包', 5, 5000, diamonds(1280), keys(20), sunny(20000)),
  limited(10015, 328, '开屏巨星礼包', 5, 15000, diamonds(3280), keys(60), powder(10000)),

  limited(10016, 30, '普通月卡', 1, 4000, diamonds(300), coins(2000)),
  limited(10017, 68, '高级月卡', 1, 8000, diamonds(680), coins(6000)),

  unlimited(10019, 6, '资源礼包', 100, coins(10000), sunny(2000), powder(1000)),
  unlimited(10020, 30, '阳光瓶礼包', 500, diamonds(300), sunny(20000)),
  unlimited(10021, 30, '金粉礼包', 500, diamonds(300), powder(10000)),
  unlimited(10022, 198, '钥匙礼包', 0, diamonds(2000), keys(10)),
  unlimited(10023, 68, '免广告礼包', 0, diamonds(680), item(ItemTypeId.SKIP_AD, 1)),

  firstRecharge(10024, 6, [tiers[0]], 600, '6元礼包', [10027]),
  firstRecharge(10025, 30, [tiers[1]], 3000, '30元礼包', [10027]),
  firstRecharge(10026, 68, [tiers[2]], 6800, '68元礼包', [10027]),
  firstRecharge(10027, 88, tiers, 9800, '首充特惠', [10024, 10025, 10026]),

  limited(10028, 6, '每日小甜头', 1, 120, diamonds(60), coins(5000), keys(5)),
  limited(10029, 12, '每日大甜头', 1, 160, diamonds(150), coins(10000), keys(5)),
  limited(10030, 18, '每日超甜头', 1, 200, diamonds(300), coins(20000), keys(5)),
  limited(10031, 18, '每周加餐', 1, 300, diamonds(500), sunny(20000), keys(5)),
  limited(10032, 30, '每周大餐', 1, 400, diamonds(1200), sunny(20000), keys(10)),
  limited(10033, 68, '每周豪华餐', 1, 800, diamonds(2500), sunny(40000), keys(10)),
  limited(10034, 30, '每月小宴', 2, 400, diamonds(1200), powder(10000), keys(5)),
  limited(10035, 68, '每月大宴', 2, 660, diamonds(2500), powder(20000), keys(10)),
  limited(10036, 128, '每月盛宴', 2, 1200, diamonds(3800), powder(40000), keys(10)),

  // The number in the name is how much the bank can hold, not what it gives.
  unlimited(10037, 6, '存钱罐300', 300, diamonds(300)),
  unlimited(10038, 12, '存钱罐600', 600, diamonds(600)),
  unlimited(10039, 18, '存钱罐800', 1000, diamonds(1000)),
  unlimited(10040, 30, '存钱罐1000', 1600, diamonds(1600)),
  unlimited(10041, 68, '存钱罐1500', 3800, diamonds(3800)),

  limited(10042, 68, '水果币礼包', 5, 3000, diamonds(680), keys(10), fruitCoins(30)),
  limited(10043, 128, '水果币礼包', 5, 5000, diamonds(1280), keys(20), fruitCoins(60)),
  limited(10044, 328, '水果币礼包', 5, 15000, diamonds(3280), keys(60), fruitCoins(150)),
])
