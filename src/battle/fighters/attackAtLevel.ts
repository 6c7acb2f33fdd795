import { DBData } from '../../../common/DBData'

/** A role's attack at a fight level: each level it has risen to multiplies the attack of its card. */
export function attackAtLevel(base: number, fightLevel: number): number {
  const factors = DBData.getRoleDefaultConfig().fight_level_attack_mul
  return Math.ceil(factors.slice(1, fightLevel + 1).reduce((attack, factor) => attack * factor, base))
}
