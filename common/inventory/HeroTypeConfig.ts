/*
 * Holds the five heroes, each built by one helper from its group, element, highest quality and
 * texts. HeroLevelConfig numbers its own list of heroes from 1 by position, so the groups here
 * must agree with that order.
 */
import { RoleProperties, RoleSpecialAttackType } from '../battle/FighterConst'
import { makeTable, type PropMap } from '../table'
import { CardType, cardTypeId } from './CardConst'

export interface HeroTypeRow {
  readonly type_id: number
  readonly type: CardType
  readonly group_id: number
  readonly name: string
  /** The hero's element alone. */
  readonly props: PropMap
  readonly stack: number
  readonly max_quality: number
  readonly skill_list: readonly number[]
  readonly default_skill: number
  readonly passive_skill_list: readonly number[]
  /** Buff states that the hero refuses. */
  readonly immunity_state_list: readonly number[]
  readonly attack_range: string
  readonly desc: string
  /** How the player gets the hero. */
  readonly unlock_desc?: string
}

const { Fire, Soil, Light } = RoleSpecialAttackType

function hero(
  group: number,
  element: RoleSpecialAttackType,
  max_quality: number,
  name: string,
  desc: string,
  unlockStage?: number,
): HeroTypeRow {
  // The default skill leaves a block of 1000 ids to each group: group 1 gets 53001001 and group 5
  // gets 53005001. Without an unlock stage the spread adds nothing, so the row has no unlock_desc
  // key at all.
  return {
    type_id: cardTypeId(CardType.Hero, group),
    type: CardType.Hero,
    group_id: group,
    name,
    props: new Map([[RoleProperties.special_attack, element]]),
    stack: 2,
    max_quality,
    skill_list: [],
    default_skill: 53_000_001 + 1000 * group,
    passive_skill_list: [],
    immunity_state_list: [],
    attack_range: '主动点击',
    desc,
    ...(unlockStage && { unlock_desc: `通关主线关卡第${unlockStage}关解锁` }),
  }
}

/**
 * The first hero has no unlock stage; InitRole hands out a hero card from the start.
 */
export const HeroTypeConfig = makeTable('HeroTypeConfig', [
  hero(1, Fire, 1, '火花公主', '火球是她的下午茶点心，谁敢闯进花园，就请谁吃一颗。'),
  hero(2, Light, 2, '银河爷爷', '胡子里藏着一条银河，抖一抖，就掉下几颗星星。', 10),
  hero(3, Light, 2, '登月阿姨', '从月亮上带回一束光，省着用，到现在还没用完。', 20),
  hero(4, Light, 4, '闪闪侠', '披风是自己缝的，光束是自己练的，正义感是天生的。', 30),
  hero(5, Soil, 4, '菜园大叔', '一把草叉管四季。谁踩了他的菜地，后果自负。', 40),
])
