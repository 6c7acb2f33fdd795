/*
 * Holds the facts about each monster in one object keyed by group, and derives from it both the
 * types and the lists of groups. The quality decides whether an entry is an ordinary monster or a
 * boss, and with that which further fields it has. Since the types are computed from the entries,
 * adding a monster widens `MonsterGroup` and the matching kind without further edits.
 */
import { MonsterPathType, MonsterQualityType } from './MonsterConfig'

/**
 * What both kinds share. The hit points are relative: 2400 means 2.4 times those of group 1, and
 * 65000 means 65 times.
 */
interface Monster {
  readonly name: string
  /** Width and height of the body. */
  readonly size: readonly [number, number]
  readonly path: MonsterPathType
  /** Units per second. */
  readonly speed: number
  /** Hit points against group 1, in thousandths: fewer for the quick ones and those who go round the roles, many for bosses. */
  readonly hp: number
}

/**
 * Only this kind has `atOnce`, so code that holds any monster must check its quality before
 * reading it.
 */
interface OrdinaryMonster extends Monster {
  /**
   * Literal types instead of the whole `MonsterQualityType`, so that a check of the quality is
   * enough for the compiler to tell the two kinds apart.
   */
  readonly quality: typeof MonsterQualityType.Normal | typeof MonsterQualityType.Rare
  /** The most that start together: few of those who are tough, dart about or pass by the board. */
  readonly atOnce: number
}

/**
 * Bosses carry skills and a description in place of `atOnce`. A boss may have several skills, as
 * groups 26 and 28 do.
 */
interface Boss extends Monster {
  readonly quality: typeof MonsterQualityType.BOSS
  /** What it can do from its birth, the same at every level. */
  readonly skills: readonly number[]
  /** How it moves or fights. */
  readonly desc: string
}

const { StraightLine, Slash, OutLine, InsideLine, InsideArc, MoveRepeat } = MonsterPathType
const { Normal, Rare, BOSS } = MonsterQualityType

/**
 * The skill ids that bosses list in `skills`. Some are shared: this one belongs to groups 22 and
 * 26, so whatever is changed about the skill itself concerns both.
 */
const FREEZE_AROUND = 94101001
const STEP_FORWARD = 94101002
const STUN_TRAMPLED = 94101003
const WEAKEN_ALL = 94101004
const SHUFFLE = 94101005
/**
 * The description of group 24 names 愣头野猪, the monster of group 3, as the helper; renaming that one
 * means changing the text as well.
 */
const SUMMON = 94101006
const KILL_ONE = 94101007
const FORWARD_WHEN_HURT = 94101008

/** All that is known of each monster, by its group: every table of monsters is made of this. */
export const monsters = {
  1: { name: '瞌睡僵尸', size: [42, 41], path: StraightLine, speed: 58, hp: 1000, quality: Normal, atOnce: 6 },
  2: { name: '吐舌鬼', size: [31, 51], path: MoveRepeat, speed: 800, hp: 500, quality: Normal, atOnce: 2 },
  3: { name: '愣头野猪', size: [70, 63], path: Slash, speed: 87, hp: 900, quality: Normal, atOnce: 4 },
  4: { name: '木棒老怪', size: [49, 61], path: StraightLine, speed: 58, hp: 2400, quality: Rare, atOnce: 3 },
  5: { name: '嗡嗡蚊', size: [42, 41], path: InsideArc, speed: 108, hp: 900, quality: Normal, atOnce: 4 },
  6: { name: '大眼星人', size: [31, 51], path: StraightLine, speed: 65, hp: 1200, quality: Normal, atOnce: 6 },
  7: { name: '咧嘴南瓜', size: [70, 63], path: StraightLine, speed: 58, hp: 1200, quality: Normal, atOnce: 6 },
  8: { name: '立领伯爵', size: [49, 61], path: StraightLine, speed: 72, hp: 2400, quality: Rare, atOnce: 3 },
  9: { name: '溜边鼠', size: [42, 41], path: OutLine, speed: 72, hp: 1000, quality: Normal, atOnce: 1 },
  10: { name: '绕圈蝇', size: [31, 51], path: InsideArc, speed: 58, hp: 1000, quality: Normal, atOnce: 4 },
  12: { name: '像素小怪', size: [70, 63], path: StraightLine, speed: 65, hp: 1200, quality: Normal, atOnce: 6 },
  13: { name: '疾走小强', size: [42, 41], path: InsideLine, speed: 108, hp: 900, quality: Normal, atOnce: 4 },
  14: { name: '硬骨头', size: [31, 51], path: StraightLine, speed: 72, hp: 2400, quality: Rare, atOnce: 3 },
  15: { name: '长鼻天狗', size: [70, 63], path: StraightLine, speed: 65, hp: 1200, quality: Normal, atOnce: 6 },
  16: { name: '荡线蛛', size: [55, 60], path: InsideLine, speed: 58, hp: 1000, quality: Normal, atOnce: 4 },
  17: { name: '蹦蹦蟋蟀', size: [90, 40], path: OutLine, speed: 108, hp: 900, quality: Normal, atOnce: 2 },
  18: { name: '铁罐头', size: [65, 65], path: Slash, speed: 58, hp: 2000, quality: Rare, atOnce: 2 },

  19: {
    name: '瞪眼大王', size: [190, 180], path: StraightLine, speed: 56, hp: 100000, quality: BOSS, skills: [WEAKEN_ALL],
    desc: '隔一会儿就瞪圆眼睛大吼一声，吓得全场伙伴攻击变弱。',
  },
  20: {
    name: '鳄霸天', size: [210, 110], path: Slash, speed: 56, hp: 100000, quality: BOSS, skills: [FORWARD_WHEN_HURT],
    desc: '斜着爬过来，打得越疼，窜得越近。',
  },
  21: {
    name: '撞墙犀牛', size: [210, 110], path: MoveRepeat, speed: 80, hp: 65000, quality: BOSS, skills: [STUN_TRAMPLED],
    desc: '在两面墙之间横冲直撞，被它踩到的伙伴会眩晕。',
  },
  22: {
    name: '冷脸雪人', size: [190, 180], path: StraightLine, speed: 40, hp: 100000, quality: BOSS, skills: [FREEZE_AROUND],
    desc: '走得最慢，却隔一会儿就把身边的伙伴冻成冰块。',
  },
  23: {
    name: '短手暴龙', size: [200, 194], path: StraightLine, speed: 80, hp: 65000, quality: BOSS, skills: [KILL_ONE],
    desc: '迈开大步飞奔，肚子一饿就叼走一名伙伴。',
  },
  24: {
    name: '河马大婶', size: [210, 110], path: StraightLine, speed: 80, hp: 65000, quality: BOSS, skills: [SUMMON],
    desc: '一路小跑，还不停招呼愣头野猪来帮忙。',
  },
  25: {
    name: '换座小丑', size: [190, 180], path: StraightLine, speed: 56, hp: 100000, quality: BOSS, skills: [SHUFFLE],
    desc: '边走边变戏法，把伙伴们的座位全部打乱。',
  },
  26: {
    name: '长毛猛犸', size: [200, 194], path: StraightLine, speed: 56, hp: 65000, quality: BOSS, skills: [FREEZE_AROUND, STUN_TRAMPLED],
    desc: '带着冰河时代的寒气走来，冻住身边的伙伴，踩晕脚下的伙伴。',
  },
  27: {
    name: '瞬步忍者', size: [190, 180], path: StraightLine, speed: 80, hp: 65000, quality: BOSS, skills: [STEP_FORWARD],
    desc: '脚步飞快，隔一会儿就向前闪现一格。',
  },
  28: {
    name: '臭脸魔王', size: [200, 194], path: StraightLine, speed: 56, hp: 100000, quality: BOSS, skills: [KILL_ONE, SHUFFLE],
    desc: '看谁不顺眼就让谁消失，还要把剩下的伙伴重新排队。',
  },
} satisfies Readonly<Record<number, OrdinaryMonster | Boss>>

/**
 * The exact keys, not just any number. They have a gap, as there is no group 11, so counting from
 * 1 to 28 would hit a group without an entry.
 */
export type MonsterGroup = keyof typeof monsters
/**
 * Maps each group to itself if its entry fits the kind and to `never` if not, then unites the
 * results, where `never` drops out. Group 4 has `atOnce` and the quality Rare, so it lands in
 * `OrdinaryGroup`; group 19 lands in `BossGroup`. This works because `satisfies` checks the
 * entries but keeps the type of each; annotating `monsters` as a record would reduce its keys to
 * `number` and leave nothing to sort by.
 */
type GroupOf<Kind> = { [Group in MonsterGroup]: (typeof monsters)[Group] extends Kind ? Group : never }[MonsterGroup]
export type OrdinaryGroup = GroupOf<OrdinaryMonster>
export type BossGroup = GroupOf<Boss>

/** In ascending order. */
export const monsterGroups = Object.keys(monsters).map(Number) as MonsterGroup[]
/**
 * Gives 19 to 28. The order comes from `monsterGroups`, which is ascending because JavaScript
 * lists integer keys by value, wherever they stand in the object. The compiler takes the type
 * guard on trust, so its test must stay in step with what makes an entry a `Boss`.
 */
export const bossGroups = monsterGroups.filter((group): group is BossGroup => monsters[group].quality === BOSS)
