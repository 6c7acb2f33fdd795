/*
 * Spreads a short list of tuples into full bullet skill rows and makes a table of them. A tuple
 * holds what differs from skill to skill; the map adds shared values, those that depend on whether
 * the skill is taught, and the upgrades found by type_id.
 */
import { QualityLevelEnum } from '../../battle/BattleConst'
import { makeTable } from '../table'
import type { BulletSkillRow } from './SkillTypeConfig'
import { upgradeIds } from './SkillUpgradeConfig'

const { Green, Blue, Purple } = QualityLevelEnum

type HeroSkill = readonly [
  type_id: number,
  bullet_type_id: number,
  cd: number,
  quality: QualityLevelEnum,
  skill_damage: number,
  name: string,
  desc: string,
]

/** One skill for each hero, then the three that the skill temple teaches to all of them. */
const skills: readonly HeroSkill[] = [
  [53001001, 63001001, 8, Green, 0, '公主的火星', '甩出一颗小火星，谁靠近就烫谁'],
  [53002001, 63002001, 7, Blue, 0, '闪光魔弹', '念一句咒语，放出一颗闪亮的魔弹'],
  [53003001, 63003001, 7, Blue, 0, '星际光束', '从太空借来一束光，直射敌人'],
  [53004001, 63004001, 6, Purple, 0, '正义光拳', '隔空挥出一记光拳，打完再摆个造型'],
  [53005001, 63005001, 6, Purple, 0, '丰收土豆', '扔出自家种的大土豆，分量十足'],
  [53105001, 63006001, 10, Blue, 80, '火球术', '向随机敌人抛出火球，伤害提高80%'],
  [53105002, 63007001, 15, Blue, 50, '冰锥术', '向随机敌人射出冰锥，伤害提高50%'],
  [53105003, 63008001, 20, Blue, 200, '落雷术', '召来落雷劈中随机敌人，伤害提高200%'],
]

/**
 * The icon follows the place in the list: k = 5, the fire ball, gives icon_skill_H0006. A row put
 * in between shifts the icons of all after it.
 */
const rows = skills.map(([type_id, bullet_type_id, cd, quality, skill_damage, name, desc], k): BulletSkillRow => {
  // Splits the list by id: 53005001 is a hero's own skill, 53105001 a taught one, which alone gets
  // is_keep and a keep_weight.
  const isTaught = type_id > 53100000
  return {
    type_id,
    typeId: type_id,
    type: 9,
    select_target_type: isTaught ? 2 : 1,
    name,
    cd,
    need_target: 1,
    bullet_type_id,
    upgrade_params: upgradeIds.get(type_id) ?? {},
    skill_damage,
    desc,
    icon: `Hero/icon_skill_H000${k + 1}`,
    study_weight: 500,
    quality,
    is_keep: isTaught ? 1 : 0,
    keep_weight: isTaught ? 200 : 0,
  }
})

/** The bullet skills of the hero. */
export const HeroBulletSkillConfig = makeTable('HeroBulletSkillConfig', rows, 'HeroGrowConfig')
