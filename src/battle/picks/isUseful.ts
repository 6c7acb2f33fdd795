import { BattleProperties, BattlePropEffectType } from '../../../common/battle/BattleConst'
import { RoleProperties } from '../../../common/battle/FighterConst'
import type { PropTypeRow } from '../../../common/battle/PropTypeConfig'
import { hasResetAhead } from '../../../common/stages/waveRow'
import type { BattleField } from '../field/BattleField'
import { canHeroSuffer, hasLevelAhead } from './fightsAhead'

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
