import { BattleProperties, BattlePropEffectType } from '../../../common/battle/BattleConst'
import { RoleProperties } from '../../../common/battle/FighterConst'
import { PassiveSkillEffectType } from '../../../common/battle/PassiveSkillConst'
import type { PropTypeRow } from '../../../common/battle/PropTypeConfig'
import { DBData } from '../../../common/DBData'
import { hasResetAhead, range } from '../../../common/stages/waveRow'
import type { BattleField } from '../field/BattleField'
import { GetDayFirstMonsterGroupId } from '../stageMonsters'

type Test = (field: BattleField) => boolean

const { DayAddStep, First_Match_Add, Carry_Num, Exp_Mul } = BattleProperties
const { Hero_Max_HP_Plus, Hero_Max_HP_Attack_Mul, Hero_Half_HP_Attack_Mul } = BattleProperties
const { Recover_Hero_HP, Add_Hero_Max_HP } = BattlePropEffectType

/** What props wait for, by the property that they raise. All others help in every fight. */
const byProperty: Readonly<Record<number, Test | undefined>> = {
  [DayAddStep]: (field) => field.checkHasNextDay(),
  [First_Match_Add]: (field) => field.checkHasNextDay(),
  [Carry_Num]: (field) => hasResetAhead(field.getBattleGlobal().getStageConfig(), field.getBattleGlobal().getCurDay()),
  [Exp_Mul]: hasLevelAhead,
  [Hero_Half_HP_Attack_Mul]: (field) => canHeroSuffer(field) || shareOfHp(field) < 0.5,
  [Hero_Max_HP_Attack_Mul]: (field) => canHeroSuffer(field) || has(field, Hero_Max_HP_Plus),
}

/** The same by their effect. */
const byEffect: Readonly<Record<number, Test | undefined>> = {
  [Recover_Hero_HP]: (field) => canHeroSuffer(field) && shareOfHp(field) < 1,
  [Add_Hero_Max_HP]: (field) => canHeroSuffer(field) || has(field, Hero_Max_HP_Attack_Mul),
}

/** Whether a prop can still do something in a battle: what it waits for may be over, or never come there. */
export function isUseful({ effect_type, prop_id }: PropTypeRow, field: BattleField): boolean {
  const test = byProperty[prop_id] ?? byEffect[effect_type]
  return test === undefined || test(field)
}

function has(field: BattleField, property: number): boolean {
  return field.getBattleGlobal().getPropValue(property) > 0
}

function shareOfHp(field: BattleField): number {
  const hero = field.getHero()
  return hero ? hero.getPropValue(RoleProperties.hp) / hero.getMaxHp() : 1
}

/** Experience comes from ordinary days. One day brings one level, seldom another one. */
function hasLevelAhead(field: BattleField): boolean {
  const global = field.getBattleGlobal()
  const next = global.getCurDay() + (field.checkIsBeforeFight() ? 0 : 1)
  return !global.isMazeStage && range(next, global.getMaxDay()).some((day) => !field.checkBossDay(day))
}

/** The touch of a boss on the last day is the end: then only those whom it calls can wound the hero. */
function canHeroSuffer(field: BattleField): boolean {
  if (!field.checkIsLastDay() || !field.checkIsBossDay()) return true
  const global = field.getBattleGlobal()
  const boss = GetDayFirstMonsterGroupId(global.getCurStageType(), global.getCurStageId())
  const skills = DBData.getMonsterConfigById(DBData.getMonsterFightTypeId(boss, 1))?.passive_skill_list ?? []
  const effects = skills.flatMap((id) => DBData.getAllSkillTypeConfig().get(id)?.skill_effect_id_list ?? [])
  return effects.some((id) => DBData.getAllSkillEffectTypeConfig().get(id)?.effect_type === PassiveSkillEffectType.Call_Monster)
}
