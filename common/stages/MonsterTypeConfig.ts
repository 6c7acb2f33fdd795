import { RoleProperties, RoleStateEnum } from '../battle/FighterConst'
import { figureFolder } from '../figureFolder'
import { CardType } from '../inventory/CardConst'
import { makeTable, type PropMap } from '../table'
import { MonsterPathType } from './MonsterConfig'

export interface MonsterTypeRow {
  readonly type_id: number
  readonly type: CardType
  readonly group_id: number
  readonly name: string
  readonly show_prefab: string
  /** The body, centred on the monster's position. */
  readonly bounding_box: { readonly width: number; readonly height: number }
  readonly move_path_type: MonsterPathType
  readonly props: PropMap
  /** Buff states that the monster refuses. */
  readonly immunity_state_list: readonly number[]
  /** Bosses only: how it moves or fights. */
  readonly desc?: string
}

const { StraightLine, Slash, OutLine, InsideLine, InsideArc, MoveRepeat } = MonsterPathType

/** Group, name, width, height, path, speed in units per second. */
const monsters: readonly (readonly [number, string, number, number, MonsterPathType, number])[] = [
  [1, '瞌睡僵尸', 42, 41, StraightLine, 58],
  [2, '吐舌鬼', 31, 51, MoveRepeat, 800],
  [3, '愣头野猪', 70, 63, Slash, 87],
  [4, '木棒老怪', 49, 61, StraightLine, 58],
  [5, '嗡嗡蚊', 42, 41, InsideArc, 108],
  [6, '大眼星人', 31, 51, StraightLine, 65],
  [7, '咧嘴南瓜', 70, 63, StraightLine, 58],
  [8, '立领伯爵', 49, 61, StraightLine, 72],
  [9, '溜边鼠', 42, 41, OutLine, 72],
  [10, '绕圈蝇', 31, 51, InsideArc, 58],
  [12, '像素小怪', 70, 63, StraightLine, 65],
  [13, '疾走小强', 42, 41, InsideLine, 108],
  [14, '硬骨头', 31, 51, StraightLine, 72],
  [15, '长鼻天狗', 70, 63, StraightLine, 65],
  [16, '荡线蛛', 55, 60, InsideLine, 58],
  [17, '蹦蹦蟋蟀', 90, 40, OutLine, 108],
  [18, '铁罐头', 65, 65, Slash, 58],
]

/** The same, and how the boss moves or fights. */
const bosses: readonly (readonly [number, string, number, number, MonsterPathType, number, string])[] = [
  [19, '瞪眼大王', 190, 180, StraightLine, 56, '隔一会儿就瞪圆眼睛大吼一声，吓得全场伙伴攻击变弱。'],
  [20, '鳄霸天', 210, 110, Slash, 56, '斜着爬过来，打得越疼，窜得越近。'],
  [21, '撞墙犀牛', 210, 110, MoveRepeat, 80, '在两面墙之间横冲直撞，被它踩到的伙伴会眩晕。'],
  [22, '冷脸雪人', 190, 180, StraightLine, 40, '走得最慢，却隔一会儿就把身边的伙伴冻成冰块。'],
  [23, '短手暴龙', 200, 194, StraightLine, 80, '迈开大步飞奔，肚子一饿就叼走一名伙伴。'],
  [24, '河马大婶', 210, 110, StraightLine, 80, '一路小跑，还不停招呼愣头野猪来帮忙。'],
  [25, '换座小丑', 190, 180, StraightLine, 56, '边走边变戏法，把伙伴们的座位全部打乱。'],
  [26, '长毛猛犸', 200, 194, StraightLine, 56, '带着冰河时代的寒气走来，冻住身边的伙伴，踩晕脚下的伙伴。'],
  [27, '瞬步忍者', 190, 180, StraightLine, 80, '脚步飞快，隔一会儿就向前闪现一格。'],
  [28, '臭脸魔王', 200, 194, StraightLine, 56, '看谁不顺眼就让谁消失，还要把剩下的伙伴重新排队。'],
]

/** Bosses cannot be stopped, charmed or confused; damage over time, slowing and weakness still work. */
export const bossImmunity: readonly number[] = [
  RoleStateEnum.Vertigo,
  RoleStateEnum.Charm,
  RoleStateEnum.Freeze,
  RoleStateEnum.Imprison,
  RoleStateEnum.Fear,
  RoleStateEnum.Paralysis,
  RoleStateEnum.Confusion,
]

const rows = [...monsters, ...bosses].map(([group_id, name, width, height, path, speed, desc]): MonsterTypeRow => {
  const isBoss = desc !== undefined
  return {
    type_id: 20000000 + group_id,
    type: CardType.Monster,
    group_id,
    name,
    show_prefab: `${figureFolder}${isBoss ? 'B' : 'M'}${String(group_id).padStart(3, '0')}`,
    bounding_box: { width, height },
    move_path_type: path,
    props: new Map([
      [RoleProperties.attack, isBoss ? 400 : 70],
      [RoleProperties.exp, 1],
      [RoleProperties.move_speed, speed],
    ]),
    immunity_state_list: isBoss ? bossImmunity : [],
    ...(isBoss && { desc: `${name}，${desc}` }),
  }
})

export const MonsterTypeConfig = makeTable('MonsterTypeConfig', rows)
