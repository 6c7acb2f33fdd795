/*
 * Describes the roles, one call of a helper for each, and derives ids, limits and skill lists from
 * the group number and short orders. The group ties a role to the other tables: RoleLevelConfig
 * walks these rows to build the levels, and looks up its attack and speed factors by group. Drop
 * names the groups in its pools by hand. A new role therefore gets levels by itself, but comes
 * from a chip only once a pool lists it.
 */
import { RoleProperties, RoleSpecialAttackType } from '../battle/FighterConst'
import { bulletSkillId, roleStudyId } from '../battle/skillIds'
import { makeTable, type PropMap } from '../table'
import { CardType, cardTypeId } from './CardConst'

/** One type of the small fighters that stand on the board. */
export interface RoleTypeRow {
  readonly type_id: number
  readonly type: CardType
  /**
   * Need not be consecutive: 23 has no row, and so gets no levels either. Look roles up by this
   * value and not by their position.
   */
  readonly group_id: number
  /** What the role is called once it fights. */
  readonly name: string
  /** What it is called before its first merge. */
  readonly base_name: string
  /** Its element alone. */
  readonly props: PropMap
  readonly stack: number
  readonly max_fight_level: number
  /**
   * Decides how high the card's level can go, through the rows of RoleQualityConfig: quality 3
   * allows level 40, quality 5 allows 60 and quality 15 allows 260.
   */
  readonly max_quality: number
  /** Passives that a card's details show; they lead `passive_skill_list`. */
  readonly show_skill_list: readonly number[]
  readonly default_skill: number
  /** Skills that a battle can teach, by study id, in the order of the offers. */
  readonly skill_list: readonly number[]
  /** Skills that the role always has, by study id. */
  readonly passive_skill_list: readonly number[]
  /**
   * A text only. RoleLevelConfig keeps its factors for the way a bullet hits by group, so a change
   * here leaves the attack as it is.
   */
  readonly attack_range: string
  readonly desc: string
}

const { Fire, Water, Soil, Poison, Dark, Light } = RoleSpecialAttackType

/** How far the roles of a band can merge and how far their cards can be raised. */
function bandOf(group: number) {
  // The bounds 8 and 20 occur again in RoleLevelConfig, for the attack percent and the last level.
  // Moving a band here does not move it there.
  if (group <= 8) return { max_fight_level: 4, max_quality: 3 }
  if (group <= 20) return { max_fight_level: 5, max_quality: 5 }
  // 15 is the last quality that RoleQualityConfig has a row for; a higher limit would need more
  // rows there.
  return { max_fight_level: 6, max_quality: 15 }
}

/** `skills` and `passives` are orders within the role; orders 8 to 10 are the ones that a card shows. */
function role(
  group: number,
  element: RoleSpecialAttackType,
  attack_range: string,
  skills: readonly number[],
  passives: readonly number[],
  base_name: string,
  name: string,
  desc: string,
): RoleTypeRow {
  // Takes the order alone, so the index that `map` also passes never reaches roleStudyId.
  const studyId = (order: number) => roleStudyId(group, order)
  // Passives above order 10 work without being shown: role 12 has 8, 11 and 12 and shows only 8,
  // and role 6 has 11 alone and shows none. Keep the passives ascending, or the shown ones no
  // longer lead the full list.
  return {
    type_id: cardTypeId(CardType.Role, group),
    type: CardType.Role,
    group_id: group,
    name,
    base_name,
    props: new Map([[RoleProperties.special_attack, element]]),
    stack: 2,
    ...bandOf(group),
    show_skill_list: passives.filter((order) => order <= 10).map(studyId),
    default_skill: bulletSkillId(group, 1),
    skill_list: skills.map(studyId),
    passive_skill_list: passives.map(studyId),
    attack_range,
    desc,
  }
}

/**
 * Skills use the orders 1 to 4 up to group 8, 1 to 6 up to group 20 and 1 to 7 beyond; passives
 * start at 8, so the two never share a study id within a role. The sequence of the skills matters,
 * as it is the order of the offers. When an element changes, adjust the pools in Drop too: 62001
 * lists groups 1, 7, 12 and 20 because these are the fire roles among the first twenty.
 */
export const RoleTypeConfig = makeTable('RoleTypeConfig', [
  role(1, Fire, '同列', [2, 4, 3, 1], [],
    '小公鸡', '闹钟鸡', '每天五点准时打鸣，嗓门里带火星，同一列的怪物别想睡懒觉。'),
  role(2, Poison, '范围', [2, 1, 3, 4], [],
    '小臭鼬', '香水臭鼬', '坚称自己喷的是限量香水，身边的怪物闻了都站不稳。'),
  role(3, Light, '范围', [2, 4, 3, 1], [],
    '小白兔', '月光兔', '白天打盹，夜里捣药。月光转一圈，怪物浑身没劲。'),
  role(4, Water, '同列', [2, 3, 4, 1], [8],
    '小企鹅', '冰棍企鹅', '兜里永远揣着冰棍，谁来都请，吃完腿就迈不动了。'),
  role(5, Soil, '前4格', [2, 4, 3, 1], [],
    '小猪', '泥坦克', '刚洗完澡又去打滚。闷头一冲，前面四格全是泥脚印。'),
  role(6, Dark, '锁定目标', [2, 4, 3, 1], [11],
    '小蝙蝠', '夜班蝙蝠', '白天倒挂着补觉，夜里准点打卡，盯上谁就追到底。'),
  role(7, Fire, '直线', [2, 4, 3, 1], [],
    '小瓢虫', '七星炮手', '背上七颗黑点全是火药丸，每天睡前都要数一遍。'),
  role(8, Light, '前2格', [2, 4, 3, 1], [],
    '小狗', '门卫旺财', '门前两格归它管，谁敢踏进来就汪谁，工资是一根骨头。'),
  role(9, Dark, '范围', [2, 1, 4, 3, 5, 6], [8],
    '橘猫', '弯刀喵', '白天蹭饭，晚上六亲不认，爪子抡出半圈弯刀。'),
  role(10, Light, '范围', [2, 4, 1, 3, 5, 6], [8],
    '小绵羊', '静电绵羊', '冬天千万别摸它。毛一抖噼里啪啦，身边的怪物全炸毛。'),
  role(11, Soil, '直线', [2, 1, 4, 3, 5, 6], [8],
    '团子', '竹筒大侠', '早饭十斤竹子，吃剩的竹筒随手一扔，砸得怪物直往后退。'),
  role(12, Fire, '横向', [2, 1, 3, 5, 4, 6], [8, 11, 12],
    '小螃蟹', '横行霸蟹', '天生只会横着走，干脆把火球也横着扔，一整排都跑不掉。'),
  role(13, Light, '直线', [2, 4, 1, 3, 5, 6], [8],
    '蛋壳鸡', '破壳队长', '刚出壳就当了队长，喊一声加油，全队立刻干劲十足。'),
  role(14, Poison, '直线', [2, 1, 4, 3, 5, 6], [8],
    '毛毛虫', '酸溜溜', '啃了三天青梅，开口就是一串酸泡泡，沾上就中毒。'),
  role(15, Dark, '锁定目标', [2, 1, 3, 4, 5, 6], [8],
    '猫头鹰', '熬夜博士', '连熬三百个通宵，谁在夜里乱跑，全记在小本子上。'),
  role(16, Water, '直线', [2, 4, 1, 3, 5, 6], [8, 11],
    '小青蛙', '井底冰蛙', '在井里冰镇了一整个夏天，吐出的水弹凉得怪物腿打颤。'),
  role(17, Soil, '锁定目标', [2, 4, 1, 5, 3, 6], [8, 11],
    '小刺猬', '社恐刺猬', '别靠太近！一紧张满身的刺就飞出去，还专追着怪物扎。'),
  role(18, Water, '锁定目标', [2, 4, 1, 5, 3, 6], [8],
    '小章鱼', '八爪邮差', '八只手同时送信，地址从不写错，收件的怪物从头湿到脚。'),
  role(19, Poison, '前2格', [2, 1, 4, 3, 5, 6], [8],
    '小蝎子', '针灸大夫', '祖传针灸，专治不服。走到跟前两格以内，来一个扎一个。'),
  role(20, Fire, '直线', [2, 5, 1, 3, 4, 6], [8],
    '小老虎', '火锅老虎', '一顿火锅加三勺辣，打个饱嗝，面前就是一条火线。'),
  role(21, Water, '直线', [5, 1, 2, 3, 4, 6, 7], [8, 9, 10, 11, 12],
    '小白熊', '空调白熊', '自带零下四十度冷风，走到哪儿，哪儿的怪物就结霜。'),
  role(22, Fire, '直线', [2, 4, 5, 1, 3, 6, 7], [8, 9, 10, 11],
    '小狐狸', '千面狐仙', '尾巴一晃，多出一个自己。谁真谁假？它也常常搞混。'),
  role(24, Dark, '直线', [5, 2, 4, 1, 3, 6, 7], [8, 9, 10],
    '小鱿鱼', '泼墨画师', '吐一口墨，画一个自己，两个一起上，颜料管够。'),
  role(25, Fire, '范围', [5, 1, 2, 3, 4, 6, 7], [8, 9, 10, 11, 12],
    '火烈鸟', '火裙舞后', '单脚起舞，火裙转上一圈，前排的怪物纷纷要求退票。'),
  role(26, Light, '范围', [2, 5, 4, 1, 3, 6, 7], [8, 9, 10],
    '小孔雀', '开屏巨星', '一开屏全场聚光，等怪物回过神来，已经被晃晕了。'),
  role(27, Dark, '锁定目标', [5, 1, 2, 4, 3, 6, 7], [8, 9, 10, 11],
    '小灰狼', '孤狼侦探', '闻过一次就忘不掉。它从不组队，除了今晚。'),
  role(28, Dark, '直线', [5, 1, 2, 3, 4, 6, 7], [8, 9, 10],
    '小鲨鱼', '大胃鲨王', '胃口比海还大，饿急了连队友也敢吞，吞完力气翻倍。'),
  role(29, Light, '范围', [1, 3, 2, 4, 5, 6, 7], [8, 9, 10, 11],
    '萤火虫', '路灯管家', '提着灯守夜，灯光落在哪里，哪里就不许怪物通过。'),
  role(30, Light, '直线', [5, 1, 2, 3, 4, 6, 7], [8, 9, 10, 11, 12],
    '独角兽', '许愿星驹', '对它许愿很灵：只要它点点头，天上就往怪物头顶掉星星。'),
  role(31, Water, '直线', [2, 1, 4, 3, 5, 6, 7], [8, 9, 10, 11],
    '小鲸鱼', '喷泉鲸侠', '背上自带喷泉，水压开到最大，一条直线冲得干干净净。'),
  role(32, Water, '前3格', [1, 5, 4, 3, 2, 6, 7], [8, 9, 10, 12],
    '小水母', '雨伞水母', '撑着一把会下雨的伞，跟前三格，谁进来谁淋透。'),
  role(33, Poison, '前3格', [4, 1, 2, 3, 5, 6, 7], [8, 9, 10, 11],
    '小青蛇', '毒舌青蛇', '嘴上不饶人，毒雾更不饶人，跟前三格寸草不生。'),
  role(34, Soil, '锁定目标', [5, 1, 2, 4, 3, 6, 7], [8, 9, 10, 11, 12],
    '小猴子', '弹弓猴哥', '它的石头会拐弯。说好砸你鼻子，就绝不砸耳朵。'),
  role(35, Soil, '直线', [5, 1, 2, 4, 3, 6, 7], [8, 9, 10, 11],
    '小象', '沙暴大象', '鼻子一吸一吹，就是一场沙尘暴。它管这叫大扫除。'),
  role(36, Poison, '锁定目标', [5, 1, 2, 3, 4, 6, 7], [8, 9, 10],
    '小蜜蜂', '毒针蜂后', '蜂蜜留给朋友，毒针留给怪物。惹她一次，追你三条街。'),
  role(37, Fire, '直线', [2, 5, 1, 3, 4, 6, 7], [8, 9, 10, 11],
    '小鹦鹉', '火爆话痨', '一边解说一边喷火，怪物还没听完，就已经熟了。'),
  role(38, Dark, '锁定目标', [5, 1, 2, 4, 3, 6, 7], [8, 9, 10],
    '小蝴蝶', '催眠蝶仙', '翅膀上的花纹看不得，多看一眼，就再也走不出梦。'),
  role(39, Fire, '直线', [5, 2, 4, 1, 3, 6, 7], [8, 9, 10],
    '小青龙', '烧烤龙王', '守着烧烤摊三千年，一口龙息穿成串，从头烤到尾。'),
  role(40, Fire, '锁定目标', [5, 1, 2, 4, 3, 6, 7], [8, 9, 10],
    '雏凤', '涅槃火凤', '烧成灰也会回来。火羽认准了谁，飞到天边也要追上。'),
  role(41, Light, '直线', [2, 5, 4, 1, 3, 6, 7], [8, 9, 10, 11, 12, 13],
    '小狮子', '破晓狮王', '它一睁眼，天就亮了。吼声化作金光，黑夜无处可躲。'),
])
