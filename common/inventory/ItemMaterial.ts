/*
 * Defines the ordinary items as a list of facts and completes each with the values that are the
 * same for all. The ticket descriptions are put together while the list is built, from the daily
 * counts in CrossDayAwards, so that table has to be loaded first. ItemDBData later indexes these
 * rows together with the chips, in one map by type id.
 */
import { ModuleId } from '../account/ModuleId'
import { makeTable } from '../table'
import { CrossDayAwards } from './CrossDayAwards'
import { ItemTypeId } from './ItemConst'

/** An ordinary item: a currency, key, material, pass or ticket. */
export interface ItemMaterialRow {
  /**
   * Shares one key space with the chips, so it must be unique across both tables. It must also
   * stay outside 50000 to 60000: isChip goes by the number alone, and chipConfig would then treat
   * the row as a ChipRow.
   */
  readonly type_id: number
  readonly name: string
  readonly desc: string
  readonly use_desc: string
  /** 1: the bag leaves it out. */
  readonly show?: number
  /** What the use button does: 1 jumps to `use_way`, 2 fuses chips. */
  readonly use_type?: number
  /**
   * The target of a jump, needed wherever `use_type` is 1. It is a plain number here, while
   * `get_ways` takes its values from ModuleId.
   */
  readonly use_way?: number
  /** The features where the item comes from. */
  readonly get_ways: readonly ModuleId[]
  /**
   * 1 for every row, filled in when the table is made.
   */
  readonly stack: number
  /** The item quality, 1 to 4. */
  readonly color: number
  /** The icon's name. */
  readonly path?: string
  /**
   * Set on the diamonds alone; the other rows leave it out.
   */
  readonly need_log?: number
  readonly limit_time_params: Readonly<Record<string, never>>
}

/**
 * What has to be written by hand for an item. The two omitted fields are added at the end of the
 * file, so an entry that sets them fails the type check.
 */
type Facts = Omit<ItemMaterialRow, 'stack' | 'limit_time_params'>

const { Farm, Mall, Boss, SevenTask, StagePassPort, LevelPassPort, IdleAward, SunnyStage, GoldenPowderStage, BuyEnergy, MazeStage, Tower } = ModuleId

/** Where a ticket comes from. */
function ticketSource(ticket: ItemTypeId): string {
  // The assertion holds only for tickets that CrossDayAwards lists. For another id `find` gives
  // undefined, and taking `count` from it throws while the module loads. The maze ticket has a
  // count of 2, so its text reads 每日0点补充至2张; a new count there changes the text with it.
  const { count } = CrossDayAwards.config.find(({ type_id }) => type_id === ticket)!
  return `每日0点补充至${count}张，也可用钻石购买。`
}

/**
 * Shared by the three first-recharge rows, which differ only in id and name. They have neither
 * `use_type` nor `path`.
 */
const firstGift = { desc: '首次充值的见面礼。', use_desc: '购买后登录3天可领取对应奖励' } as const

/**
 * The ids are written as numbers and have to agree with ItemTypeId. Row 20015, for example, asks
 * for the text of MAZE_TICKET, which is the same number; if the two drift apart, a row describes
 * another ticket.
 */
const items: readonly Facts[] = [
  {
    type_id: 20001, name: '钻石', desc: '亮闪闪的硬通货，商店里样样认它。', use_desc: '在商店开宝箱、买道具，也能随时补充体力。',
    show: 1, use_type: 1, use_way: 3, get_ways: [Mall, IdleAward], color: 2, path: 'icon_item_diamond', need_log: 1,
  },
  {
    type_id: 20002, name: '金币', desc: '叮当作响的金币，哪儿都用得上。', use_desc: '可用来购买角色，或升级角色',
    show: 1, use_type: 1, use_way: 3, get_ways: [Mall, IdleAward], color: 1, path: 'icon_item_coin',
  },
  {
    type_id: 20003, name: '经验值', desc: '打过的每一仗都算数。', use_desc: '攒满之后，玩家等级提升一级。',
    show: 1, use_type: 2, get_ways: [Farm, Boss], color: 2, path: 'icon_item_exp',
  },
  {
    type_id: 20004, name: '体力', desc: '吃饱睡好才有力气出门。', use_desc: '挑战关卡时消耗，会随时间慢慢恢复。',
    show: 1, use_type: 1, use_way: 1, get_ways: [BuyEnergy], color: 2, path: 'icon_item_energy',
  },
  {
    type_id: 20005, name: '阳光瓶', desc: '装进瓶子的一缕阳光，捂在手心里暖洋洋的。', use_desc: '升级角色时需要的基本材料',
    use_type: 1, use_way: 2, get_ways: [Mall, SunnyStage], color: 2, path: 'icon_item_sunny',
  },
  {
    type_id: 20006, name: '铜钥匙', desc: '有点锈，但还能转。', use_desc: '在商店打开普通宝箱。',
    use_type: 1, use_way: 3, get_ways: [Boss, IdleAward, MazeStage], color: 1, path: 'icon_item_key_01',
  },
  {
    type_id: 20007, name: '银钥匙', desc: '擦得能照出人影。', use_desc: '在商店打开稀有宝箱。',
    use_type: 1, use_way: 3, get_ways: [Boss, IdleAward, MazeStage], color: 2, path: 'icon_item_key_02',
  },
  {
    type_id: 20008, name: '金钥匙', desc: '沉甸甸的，一听就是开好东西的。', use_desc: '在商店打开史诗宝箱。',
    use_type: 1, use_way: 3, get_ways: [Boss, IdleAward, MazeStage], color: 3, path: 'icon_item_key_03',
  },
  {
    type_id: 20009, name: '彩虹钥匙', desc: '雨停之后，在彩虹尽头捡到的。', use_desc: '在商店打开限时宝箱。',
    use_type: 1, use_way: 3, get_ways: [SevenTask, MazeStage], color: 4, path: 'icon_item_key_04',
  },
  {
    type_id: 20010, name: '金粉', desc: '撒上一点，整张卡都在发光。', use_desc: '升级角色时使用的特殊材料',
    use_type: 1, use_way: 2, get_ways: [Mall, GoldenPowderStage], color: 3, path: 'icon_item_golden_powder',
  },
  {
    type_id: 20011, name: '关卡通行证高级', desc: '一路通关，一路多拿一份奖励。', use_desc: '解锁关卡通行证的高级奖励。',
    show: 1, use_type: 1, use_way: 8, get_ways: [StagePassPort], color: 3, path: 'icon_tongxz',
  },
  {
    type_id: 20012, name: '等级通行证高级', desc: '每升一级，都多拿一份奖励。', use_desc: '解锁等级通行证的高级奖励。',
    show: 1, use_type: 1, use_way: 9, get_ways: [LevelPassPort], color: 3, path: 'icon_tongxz',
  },
  {
    type_id: 20013, name: '金手指', desc: '福利礼包附送的小纪念，金灿灿地指着好运。', use_desc: '留着收藏，不会用掉。',
    show: 1, use_type: 1, use_way: 1, get_ways: [Mall], color: 3, path: 'icon_item_gold_finger',
  },
  {
    type_id: 20014, name: '免广告', desc: '把省下来的时间留给朋友。', use_desc: '不看广告，直接领取广告奖励。',
    show: 1, use_type: 1, use_way: 3, get_ways: [Mall], color: 3, path: 'icon_item_mgg',
  },
  {
    type_id: 20015, name: '地牢挑战券', desc: ticketSource(ItemTypeId.MAZE_TICKET), use_desc: '进入地牢迷宫的门票，一张闯一次。',
    use_type: 1, use_way: 22, get_ways: [], color: 2, path: 'icon_item_maze_tzq',
  },
  {
    type_id: 20016, name: '魔塔挑战券', desc: ticketSource(ItemTypeId.TOWER_TICKET), use_desc: '挑战魔塔的凭证，一张打一层。',
    use_type: 1, use_way: 25, get_ways: [], color: 2, path: 'icon_item_tower_tzq',
  },
  {
    type_id: 20017, name: '领主挑战券', desc: ticketSource(ItemTypeId.WORLD_BOSS_TICKET), use_desc: '在领主入侵中挑战领主，一张打一场。',
    use_type: 1, use_way: 26, get_ways: [], color: 2, path: 'icon_item_boss_tzq',
  },
  { type_id: 20018, name: '首充礼包（6元）', ...firstGift, show: 1, get_ways: [], color: 2 },
  { type_id: 20019, name: '首充礼包（30元）', ...firstGift, show: 1, get_ways: [], color: 2 },
  { type_id: 20020, name: '首充礼包（68元）', ...firstGift, show: 1, get_ways: [], color: 2 },
  {
    type_id: 20021, name: '水果币', desc: '水果机开放时通关主线或魔塔就送，活动任务也送。', use_desc: '投进水果机，转一次用一枚。',
    use_type: 1, use_way: 33, get_ways: [], color: 2, path: 'icon_item_fruit_machine_coin',
  },
  {
    type_id: 20022, name: '水果积分', desc: '转水果机赢来的积分。', use_desc: '在水果机里兑换大奖。',
    use_type: 1, use_way: 33, get_ways: [], color: 2, path: 'icon_item_fruit_machine_score',
  },
  {
    type_id: 20023, name: '星币', desc: '从魔塔里掉下来的星星。', use_desc: '在神庙里学习英雄技能。',
    use_type: 1, use_way: 31, get_ways: [Tower], color: 2, path: 'icon_item_star_coin',
  },
]

/**
 * Each row is a new object with its own empty `limit_time_params`, so the shared gift texts are
 * copied and not referenced as one object.
 */
export const ItemMaterial = makeTable<ItemMaterialRow>(
  'ItemMaterial',
  items.map((facts) => ({ ...facts, stack: 1, limit_time_params: {} })),
)
