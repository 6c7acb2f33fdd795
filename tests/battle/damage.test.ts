/*
 * Checks the arithmetic of a hit: percentages, rounding, the shield, bonuses from outside the
 * fighter, and the wait between shots. Most tests take their battle from `fighters`, write exact
 * property values over what the config gave, and call CalculatUtils directly without letting time
 * run. The test of shots is the exception: it runs the battle and reads the damage from spied
 * onHurt calls.
 */
import { describe, expect, it, vi } from 'vitest'
import { BattleProperties } from '../../common/battle/BattleConst'
import { AIObjectType, RoleProperties, RoleSpecialAttackType } from '../../common/battle/FighterConst'
import { CloneRolePositionType } from '../../common/battle/PassiveSkillConst'
import { CalculatUtils } from '../../src/battle/fighters/CalculatUtils'
import { addMonster, duel } from '../support/battle/duel'
import { run } from '../support/battle/lab'
import { roleType } from '../support/battle/stages'

const { hp, attack, attack_mul, attack_speed, bullet_damage_mul, shield, defense, fire_def, special_attack } = RoleProperties
const oneRole = { row: 5, column: 2, typeId: roleType(11), level: 1 }

describe('damage', () => {
  function fighters() {
    const battle = duel([oneRole])
    const [role] = battle.board.roles
    const monster = addMonster(battle, 175, 100)
    // With an attack of 100, every percent of bonus shows up as one point of damage.
    role!.setPropValue(attack, 100)
    return { battle, role: role!, monster, global: battle.field.getBattleGlobal() }
  }

  it('adds up all percentages of one value before they count', () => {
    const { battle, role, monster, global } = fighters()
    role.setPropValue(attack_mul, 20)
    global.setPropValue(BattleProperties.Attack_Mul, 10)
    // 20 from the role and 10 from the battle are summed first, 100 * 1.3 = 130. Applied one after
    // the other they would give 132.
    expect(CalculatUtils.calcDamage(role, monster)).toBeCloseTo(130)
    role.setPropValue(special_attack, RoleSpecialAttackType.Fire)
    monster.setPropValue(fire_def, 25)
    monster.setPropValue(defense, 5)
    // The percentage of the fire defence comes off before the flat defence: 130 * 0.75 - 5 = 92.5.
    // The other order would give 93.75.
    expect(CalculatUtils.calcDamage(role, monster)).toBeCloseTo(130 * 0.75 - 5)
    battle.close()
  })

  it('is rounded up, but not for the last digits of its product', () => {
    const { battle, role, monster } = fighters()
    role.setPropValue(attack_mul, 10)
    // In floating point 100 * 1.1 lands slightly above 110, so a bare ceil would give 111. The
    // real fraction in the next line, 12.1, still has to become 13.
    expect(CalculatUtils.calcBuff(role, monster, { damageRatio: 100 })).toBe(110)
    expect(CalculatUtils.calcBuff(role, monster, { damageRatio: 11 })).toBe(13)
    battle.close()
  })

  it('knows the hero in need: below half of its hit points, not at half', () => {
    const { battle, role, monster, global } = fighters()
    const hero = battle.field.getHero()!
    global.setPropValue(BattleProperties.Hero_Half_HP_Attack_Mul, 50)
    hero.setPropValue(hp, hero.getMaxHp() / 2)
    expect(CalculatUtils.calcDamage(role, monster)).toBe(100)
    hero.setPropValue(hp, hero.getMaxHp() / 2 - 1)
    expect(CalculatUtils.calcDamage(role, monster)).toBe(150)
    // Monsters gain nothing from it.
    expect(CalculatUtils.calcDamage(monster, hero)).toBe(monster.getPropValue(attack))
    battle.close()
  })

  it('comes off the shield first', () => {
    const { battle, monster } = fighters()
    monster.setPropValue(hp, 100)
    monster.setPropValue(shield, 30)
    CalculatUtils.calcHp(monster, 20)
    expect([monster.getPropValue(shield), monster.getPropValue(hp)]).toEqual([10, 100])
    // The 10 points left in the shield take their part of the 50, and the other 40 come off the
    // hit points.
    CalculatUtils.calcHp(monster, 50)
    expect([monster.getPropValue(shield), monster.getPropValue(hp)]).toEqual([0, 60])
    battle.close()
  })

  it('grows with the fighter’s cell, cards and temple: clones have no cards, monsters nothing', () => {
    const { battle, role, monster, global } = fighters()
    const hero = battle.field.getHero()!
    vi.spyOn(global, 'getCardGroupPropInc').mockReturnValue(10)
    vi.spyOn(global, 'getHeroGrowPropInc').mockReturnValue(20)
    role.setGridPropValue(attack_mul, 5)
    battle.field.createCloneRole(role, 100, { positionType: CloneRolePositionType.Both_Sides })
    const [clone] = battle.field.getAIManager().getObjectList(AIObjectType.CloneRole)
    const gains = [role, clone!, hero, monster].map((fighter) => {
      fighter.setPropValue(attack, 100)
      return Math.round(CalculatUtils.calcDamage(fighter, monster))
    })
    // The role gets 5 from its cell, 10 from cards and 20 from the temple. The clone and the hero
    // get only the 20, so the clone does not take over the cell's bonus either.
    expect(gains).toEqual([135, 120, 120, 100])
    battle.close()
  })

  it('of shots grows with their skill and what the battle adds to it; a bonus for one hit can make that critical', () => {
    const battle = duel()
    const { field } = battle
    const hero = field.getHero()!
    const fireball = 53105001
    const hits = [-310, -300].map((y) => vi.spyOn(addMonster(battle, 210, y), 'onHurt'))
    field.addSkill(fireball, hero.id, hero.id)
    field.getBattleGlobal().setBulletDamageMul(fireball, 20)
    hero.setPropValue(attack, 100)
    hero.setPropValue(bullet_damage_mul, 100)
    hero.addBulletHitTimesPlus(1)
    run(battle, 1)
    // The bonus is used up by the first monster struck, whose damage is 1.5 times that of the
    // second. A monster that was never hit yields undefined here and fails the match.
    expect(hits.map(({ mock }) => mock.calls[0]?.[0])).toMatchObject([{ damage: 300, isCrit: true }, { damage: 200, isCrit: false }])
    battle.close()
  })

  it('lets a turning bullet finish its round before the next one', () => {
    const { battle, role } = fighters()
    role.setPropValue(attack_speed, 100)
    expect(CalculatUtils.calcCd(role, 1, 61001001)).toBeCloseTo(1)
    // The second skill adds 360 / 461, about 0.78, to the same wait.
    expect(CalculatUtils.calcCd(role, 1, 61003001)).toBeCloseTo(1 + 360 / 461)
    battle.close()
  })
})
