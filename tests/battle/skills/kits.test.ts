/*
 * Checks the real skills of roles, the hero and bosses from the game's configuration, by id, where
 * the numbers seen in a fight must match what the skill promises. For roles, withPicks builds a
 * small duel with a grown card and its picked skills, and the readers strike, run the battle and
 * return hurt or properties. Attack is set to 1000, so a share of 1 % shows as 10 points. Skills
 * that depend on chance are struck a hundred times and held between bounds. The hero and the
 * bosses get their own set-ups on top of the shared lab.
 */
import { describe, expect, it } from 'vitest'
import { AIObjectType, RoleProperties, RoleStateEnum } from '../../../common/battle/FighterConst'
import { DBData } from '../../../common/DBData'
import { unlockedSkills } from '../../../common/inventory/SkillRules'
import type { FightRoleBase } from '../../../src/battle/fighters/FightRoleBase'
import { addMonster, duel } from '../../support/battle/duel'
import { bulletOf, ENDLESS, lab, releasesOf, run, teach } from '../../support/battle/lab'
import { roleType } from '../../support/battle/stages'

const { attack, attack_mul, attack_speed_mul, bullet_damage_mul, hp, move_speed_mul, shield } = RoleProperties

/** A role with a grown card that has picked some of its skills, a chick beside it, and a monster above the board. */
function withPicks(group: number, picks: readonly number[], level = 60, quality = 5) {
  // The chick is always fully given, level 60 and quality 5, so the role under test alone varies
  // with the arguments.
  const typeIds = [roleType(group, level, quality), roleType(13, 60, 5)]
  const roles = typeIds.map((typeId, index) => ({ row: 5, column: 2 + index, typeId, level: 1 }))
  const battle = duel(roles)
  const { field, board } = battle
  const role = board.roles[0]
  const monster = addMonster(battle, 175, 300)
  // Endless health keeps the monster alive under any number of strikes. This changes the current
  // value only; data.props keeps the base that percentages are taken from.
  monster.setPropValue(hp, ENDLESS)
  role.setPropValue(attack, 1000)
  // Picks are learned one by one, so an id given twice is learned twice: two picks worth 5 each
  // show as 10.
  for (const typeId of picks) role.onStudyPassiveSkill(typeId)
  // The hit is reported to the skills directly and no bullet flies, so the monster's total hurt
  // holds what the skills deal and not the plain hit.
  const strike = (skill = role.data.default_skill!) => role.getPassiveSkillController().onHitTarget(bulletOf(skill), monster)
  return { battle, field, role, monster, strike, friend: board.roles[1], global: field.getBattleGlobal() }
}
type World = ReturnType<typeof withPicks>

const hurtOver = (seconds: number) => ({ battle, monster, strike }: World) => {
  strike()
  run(battle, seconds)
  return monster.getTotalHurt()
}

const powerAgainst = (percent: number) => ({ role, monster, strike }: World) => {
  // Replaces the endless health by a share of the base. Without this the monster would never count
  // as weak.
  monster.setPropValue(hp, (monster.data.props.get(hp)! * percent) / 100)
  strike()
  return role.getPropValue(bullet_damage_mul)
}

const propsOf = (fighter: 'role' | 'friend' | 'monster', ...ids: number[]) => (world: World) => ids.map((id) => world[fighter].getPropValue(id))

/** How often something came of a hundred strikes. */
const oftenOf100 = (happens: (world: World) => boolean) => (world: World) => {
  let count = 0
  for (let time = 0; time < 100; time++) {
    world.strike()
    if (happens(world)) count += 1
    // What a strike left behind is undone before the next one. Otherwise one freeze, push or bonus
    // would still be seen at every later strike and be counted again. The check has to come first,
    // since this wipes what it looks for.
    world.monster.getBuffController().removeAllBuff()
    world.monster.rootNode.y = 300
    world.role.setPropValue(bullet_damage_mul, 0)
  }
  return count
}

const freezes = ({ monster }: World) => monster.getStateController().checkState(RoleStateEnum.Freeze)

describe('the skills of the first roles', () => {
  // Bleeding for 7 % of an attack of 1000 is 70 after the first second; 120 % more makes 70 × 2.2
  // = 154.
  it.each<[text: string, group: number, picks: number[], seen: (world: World) => unknown, expected: unknown]>([
    ['the cat’s claws bleed for 7 %', 9, [], hurtOver(1.1), 70],
    ['and for 120 % more with salt', 9, [91109004], hurtOver(1.1), 154],
    ['sharp claws: 5 % more attack', 9, [91109001], propsOf('role', attack_mul), [5]],
    ['three claws', 9, [91109003], ({ global }) => global.getBulletLevel(51009001), 3],
    ['longer claws', 9, [91109005], ({ role }) => [role.getAttackRangeLevel(), role.getBulletScale()], [2, 1.15]],
    ['the panda hits the weak 80 % harder', 11, [91111003], powerAgainst(29), 80],
    ['but not the strong', 11, [91111003], powerAgainst(31), 0],
    ['pierces one more', 11, [91111004], ({ role }) => role.getBulletHitTimesPlus(), 1],
    ['shoots faster, as often as this is picked', 11, [91111001, 91111001], propsOf('role', attack_speed_mul), [10]],
    ['the chick cheers itself up', 13, [], ({ battle, role }) => {
      // No strike here: the chick's bonus comes with time alone.
      run(battle, 1.5)
      return [attack_mul, attack_speed_mul].map((id) => role.getPropValue(id))
    }, [5, 5]],
    ['the frog licks: slow, and 20 % damage at once', 16, [], ({ monster, strike }) => {
      strike()
      return [monster.getPropValue(move_speed_mul), monster.getTotalHurt()]
    }, [-10, 200]],
    ['its choir hurts all around', 16, [91116006], ({ monster, strike }) => {
      strike()
      // 200 of this is the lick that the frog has without any pick, as in the case above; the
      // picked skill adds 100.
      return monster.getTotalHurt()
    }, 300],
    ['what is frozen will be slower by 10 % more', 16, [91116005], ({ field, role, monster, strike }) => {
      // The monster must be frozen before the strike, because the skill asks for that state when
      // the hit comes. The usual 10 and the extra 10 then make 20.
      field.addBuff(41010007, role.id, monster.id)
      strike()
      return monster.getPropValue(move_speed_mul)
    }, -20],
  ])('%s', (_text, group, picks, seen, expected) => {
    const world = withPicks(group, picks)
    expect(seen(world)).toEqual(expected)
    world.battle.close()
  })

  // The outcome is random, so a range is checked. A chance of 10 % gives about 10 in a hundred
  // strikes, and 15 points more give about 25.
  it.each<[text: string, group: number, picks: number[], happens: (world: World) => boolean, least: number, most: number]>([
    ['the panda pushes back, 8 %', 11, [], ({ monster }) => monster.rootNode.y > 300, 3, 15],
    ['the chick hits hard, 20 %', 13, [91113005], ({ role }) => role.getPropValue(bullet_damage_mul) === 150, 10, 30],
    ['the frog freezes, 10 %', 16, [91116001], freezes, 4, 19],
    ['and 15 % more often with full cheeks', 16, [91116001, 91116003], freezes, 14, 38],
  ])('%s', (_text, group, picks, happens, least, most) => {
    const world = withPicks(group, picks)
    const count = oftenOf100(happens)(world)
    expect(count).toBeGreaterThanOrEqual(least)
    expect(count).toBeLessThanOrEqual(most)
    world.battle.close()
  })

  it('all come up in a long fight, and make it shorter', () => {
    const fight = (group: number, hasPicks: boolean) => {
      const { battle, role, monster } = withPicks(group, [])
      const { skill_list, passive_skill_list, level } = role.data
      // Picks are read from the card itself, as far as its level has unlocked them, so this
      // follows the configuration without a list of ids here.
      const picks = hasPicks ? unlockedSkills(skill_list, level) : []
      for (const id of picks) role.onStudyPassiveSkill(id)
      const monsters = [monster, addMonster(battle, 175, 0)]
      for (const each of monsters) {
        // Health of 1 makes the monsters weak for skills that ask for it, while the endless shield
        // keeps them from dying during the two minutes.
        each.setPropValue(hp, 1)
        each.setPropValue(shield, ENDLESS)
      }
      for (let second = 0; second < 120; second++) {
        // Both are put back every second, 40 apart and near the roles, since walking and pushes
        // would otherwise carry them away.
        for (const [index, { rootNode }] of monsters.entries()) rootNode.setPosition(175, -250 + 40 * index)
        run(battle, 1)
      }
      // Collects the skills that were never released. Those with trigger 1 or a ratio of 5 or less
      // are left out, so their silence does not fail the test. An id without a configuration row
      // would throw here.
      const silent = [...picks, ...unlockedSkills(passive_skill_list, level)].filter((id) => {
        const { trigger_id, ratio } = DBData.getAllSkillTypeConfig().get(id)!
        return trigger_id !== 1 && ratio > 5 && releasesOf(role, id) === 0
      })
      battle.close()
      return { hurt: monster.getTotalHurt(), silent }
    }
    for (const group of [9, 11, 13, 16]) {
      const [plain, skilled] = [fight(group, false), fight(group, true)]
      // The group stands beside the list so that a failure tells which role it belongs to.
      expect([group, skilled.silent]).toEqual([group, []])
      // The skills must add more than a fifth: if the plain fight deals 1000, the other has to
      // pass 1200.
      expect(skilled.hurt).toBeGreaterThan(plain.hurt * 1.2)
    }
  })
})

describe('the second levels of rare roles', () => {
  const gainOf = (group: number, level: number, pick: number, seen: (world: World) => number[]) => {
    // Two worlds that differ in the pick alone, first without and then with it. The order matters,
    // as the next line takes them apart by position.
    const worlds = [[], [pick]].map((picks) => withPicks(group, picks, level, 15))
    const [without, having] = worlds.map(seen)
    for (const { battle } of worlds) battle.close()
    // Returns the difference, value by value, so whatever the role does anyway drops out and the
    // pick's own share remains.
    return having!.map((value, index) => value - without![index])
  }
  const keenness = propsOf('role', attack_mul, attack_speed_mul)
  const blow = ({ monster, strike }: World) => {
    strike()
    return [monster.getTotalHurt()]
  }

  it.each<[text: string, group: number, pick: number, seen: (world: World) => number[], first: number[], second: number[]]>([
    ['more bullets come with a keener bear', 21, 91121003, keenness, [0, 0], [10, 10]],
    ['and each time that the wolf sharpens its teeth', 27, 91127002, keenness, [0, 0], [10, 10]],
    ['stardust also hurts the one that is hit', 30, 91130001, blow, [0], [200]],
    ['the fox’s fire hurts a fifth more', 22, 91122006, blow, [300], [360]],
  ])('%s', (_text, group, pick, seen, first, second) => {
    // Level 120 shows the first stage of the skill and 260 the second. For the fox the gain grows
    // from 300 to 360, a fifth more.
    expect(gainOf(group, 120, pick, seen)).toEqual(first)
    expect(gainOf(group, 260, pick, seen)).toEqual(second)
  })
})

describe('the skills of the hero', () => {
  const [spark, fire, ice] = [53001001, 53105001, 53105002]

  function heroWith(...skills: number[]) {
    const world = lab()
    const hero = world.field.getHero()!
    hero.setPropValue(attack, 1000)
    for (const id of skills) teach(hero, id)
    // Stands 60 beside the lab's monster and is never struck itself, so anything found on it has
    // spread from the hit.
    const near = addMonster(world.battle, 235, 300)
    const strike = (skill: number) => hero.getPassiveSkillController().onHitTarget(bulletOf(skill), world.monster)
    const isBurning = (fighter: FightRoleBase) => fighter.getStateController().checkState(RoleStateEnum.Burn)
    // The hero's strike comes after the spread and so replaces the lab's own, which strikes for
    // the role.
    return { ...world, hero, near, strike, isBurning }
  }

  it('double the bullets for 40 % of their damage, then win it back', () => {
    const { battle, global } = heroWith(93101001, 93201002)
    expect([global.getBulletLevel(spark), global.getBulletDamageMul(spark)]).toEqual([3, -30])
    battle.close()
  })

  it('know their own bullets: hot sparks burn, cold ones do not', () => {
    const { battle, strike, isBurning, monster } = heroWith(93101008)
    // The cold bullet goes first: after the spark the monster would burn already and this check
    // would say nothing.
    strike(ice)
    expect(isBurning(monster)).toBe(false)
    strike(spark)
    expect(isBurning(monster)).toBe(true)
    battle.close()
  })

  it('set those nearby on fire too, once they have learned it', () => {
    const { battle, hero, strike, isBurning, monster, near } = heroWith(93161006)
    strike(fire)
    expect([monster, near].map(isBurning)).toEqual([true, false])
    teach(hero, 93161015)
    // The monster is still burning from the first strike, so the second monster is the one that
    // shows the change.
    strike(fire)
    expect([monster, near].map(isBurning)).toEqual([true, true])
    battle.close()
  })

  it('add half the damage, at first to the one that is hit, then to all around', () => {
    const { battle, hero, strike, monster, near } = heroWith(93171014)
    strike(ice)
    expect([monster, near].map((fighter) => fighter.getTotalHurt())).toEqual([500, 0])
    teach(hero, 93171015)
    strike(ice)
    // The monster gains 500 again, not 1000, so once the second skill is learned the two do not
    // both add their half to a single hit.
    expect([monster, near].map((fighter) => fighter.getTotalHurt())).toEqual([1000, 500])
    battle.close()
  })
})

describe('the skills of bosses', () => {
  function bossFight(group: number) {
    const world = lab([13, 16])
    const shuffled: number[] = []
    // Notes each request to shuffle and leaves the roles where they are.
    world.board.randomAllRolePosition = (count = 0) => void shuffled.push(count)
    const boss = addMonster(world.battle, 175, -300, group)
    boss.setPropValue(hp, ENDLESS)
    // The boss cannot walk, so any change of its y comes from a skill.
    boss.setPropValue(RoleProperties.move_speed, 0)
    // The first state of each role, or 0 for a role that has none.
    const states = () => world.board.roles.map((role) => role.getStateController().getStateList()[0] ?? 0)
    return { ...world, boss, shuffled, states }
  }

  it.each<[text: string, group: number, seconds: number, seen: (fight: ReturnType<typeof bossFight>) => unknown, expected: unknown]>([
    ['weaken everybody every eight seconds', 19, 12.3, ({ role }) => role.getPropValue(attack_mul), -10],
    ['freeze those around it, half a second late', 22, 5.8, ({ states }) => states(), [8, 8, 8]],
    ['take a role away', 23, 5.2, ({ board }) => board.roles.filter(({ rootNode }) => rootNode.active).length, 2],
    ['shuffle the roles', 25, 5.2, ({ shuffled }) => shuffled, [10]],
    ['step forward', 27, 6.3, ({ boss }) => boss.rootNode.y, -440],
    ['call five others, one after the other', 24, 8.5, ({ objects }) => {
      // The group filter keeps the boss, which is of group 24, out of the count.
      return objects.getObjectList(AIObjectType.Monster).filter(({ data }) => data.group_id === 3).length
    }, 5],
  ])('%s', (_text, group, seconds, seen, expected) => {
    const fight = bossFight(group)
    run(fight.battle, seconds)
    expect(seen(fight)).toEqual(expected)
    fight.battle.close()
  })

  it('stun the roles that they walk over, and no others', () => {
    const { battle, boss, role, states } = bossFight(21)
    boss.getPassiveSkillController().onHitRole([role])
    expect(states()).toEqual([RoleStateEnum.Vertigo, 0, 0])
    battle.close()
  })

  it('leap on after each further thousand points of damage', () => {
    const { battle, boss, role } = bossFight(20)
    const hurt = (damage: number) => {
      boss.onHurt({ attacker: role, damage })
      run(battle, 3.1)
      return boss.rootNode.y
    }
    run(battle, 0.1)
    // The calls build on each other. 999 is not enough, 1 more makes 1000 and moves it by 30, 1500
    // in total does nothing. The jump to 3000 passes two thousands but gives one leap; the other
    // follows with the next point of damage.
    expect([999, 1, 500, 1500, 1].map(hurt)).toEqual([-300, -330, -330, -360, -390])
    battle.close()
  })
})
