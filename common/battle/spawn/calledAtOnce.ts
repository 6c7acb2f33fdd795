import { DBData } from '../../DBData'
import { PassiveSkillEffectType } from '../PassiveSkillConst'

/** How many others a monster calls to its help at a time: some bosses do. */
export function calledAtOnce(monsterTypeId: number): number {
  const skills = DBData.getMonsterConfigById(monsterTypeId)?.passive_skill_list ?? []
  const effects = skills.flatMap((id) => DBData.getAllSkillTypeConfig().get(id)?.skill_effect_id_list ?? [])
  return effects.reduce((sum, id) => {
    const effect = DBData.getAllSkillEffectTypeConfig().get(id)
    return effect?.effect_type === PassiveSkillEffectType.Call_Monster ? sum + effect.param_value1 : sum
  }, 0)
}
