/*
 * Builds the rows of the hero's bullet skills from short tuples. `makeRow` fills in the shared
 * columns, fetches the upgrade ids by the skill's id and tells taught skills from the heroes' own
 * by that id too. `bullet_type_id` links each row to its bullet in `BulletTypeConfig`.
 */
import { makeTable } from '../table'
import { QualityLevelEnum } from './BattleConst'
import type { BulletSkillRow } from './SkillTypeConfig'
import { upgradeIds } from './SkillUpgradeConfig'

const { Green, Blue, Purple } = QualityLevelEnum

/**
 * `skill_damage` is 0 for the heroes' own skills. For the taught ones it repeats the percentage in
 * `desc` and the damage in `BulletTypeConfig`, so change the three together.
 */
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
  [53001001, 63001001, 8, Green, 0, '下午茶火花', '甩出一朵火花，烫得敌人跳脚'],
  [53002001, 63002001, 7, Blue, 0, '胡子星星', '抖抖胡子，掉出一颗星星砸向敌人'],
  [53003001, 63003001, 7, Blue, 0, '借来的月光', '放出一道月光，照得敌人睁不开眼'],
  [53004001, 63004001, 6, Purple, 0, '正义光束', '射出一道光束，射完再摆个造型'],
  [53005001, 63005001, 6, Purple, 0, '飞来草叉', '扔出一把草叉，警告踩菜地的敌人'],
  [53105001, 63006001, 10, Blue, 80, '火球术', '向随机敌人抛出火球，伤害提高80%'],
  [53105002, 63007001, 15, Blue, 50, '冰锥术', '向随机敌人射出冰锥，伤害提高50%'],
  [53105003, 63008001, 20, Blue, 200, '落雷术', '召来落雷劈中随机敌人，伤害提高200%'],
]

function makeRow([type_id, bullet_type_id, cd, quality, skill_damage, name, desc]: HeroSkill, k: number): BulletSkillRow {
  const isTaught = type_id > 53100000
  // The icon follows the place in the list: 53105001 stands sixth and gets `icon_skill_H0006`, so
  // a row put in between changes the icons after it.
  return {
    type_id,
    typeId: type_id,
    type: 9,
    select_target_type: isTaught ? 2 : 1,
    name,
    cd,
    need_target: 1,
    bullet_type_id,
    upgrade_params: upgradeIds(type_id),
    skill_damage,
    desc,
    icon: `Hero/icon_skill_H000${k + 1}`,
    study_weight: 500,
    quality,
    is_keep: isTaught ? 1 : 0,
    keep_weight: isTaught ? 200 : 0,
  }
}

/** The bullet skills of the hero. */
export const HeroBulletSkillConfig = makeTable('HeroBulletSkillConfig', () => skills.map(makeRow), 'HeroGrowConfig')
