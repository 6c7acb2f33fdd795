/*
 * Checks when the conditions of a skill let it be released, by counting the releases exactly. A
 * table case gives one condition row, a script of events and the number of releases that must
 * follow; the helper builds a new lab, teaches the skill, plays the script, closes the battle and
 * reads the count. Scripts either report a hit through strike or call the controller's event
 * methods directly. The tests after the table cover what a single row cannot show: neighbours,
 * names of skill lines, the moment a count begins, and lists of several conditions.
 */
import { describe, expect, it } from 'vitest'
import type { SkillConditionRow } from '../../../common/battle/combatRows'
import { RoleProperties, RoleSpecialAttackType, RoleStateEnum } from '../../../common/battle/FighterConst'
import { PassiveSkillConditionType as Type, PassiveSkillTriggerId as Trigger } from '../../../common/battle/PassiveSkillConst'
import { bulletOf, type Lab, lab, ownBullets, releasesOf, run, specialBullets, teach, type TestSkill } from '../../support/battle/lab'

const { Freeze, Burn } = RoleStateEnum

type Condition = Omit<SkillConditionRow, 'id'>

/** How often a skill with these conditions was released after something has happened. */
function releases(skill: TestSkill, happen: (lab: Lab) => void, neighbours: readonly number[] = []): number {
  const world = lab(neighbours)
  const id = teach(world.role, skill)
  happen(world)
  world.battle.close()
  return releasesOf(world.role, id)
}

const times = (count: number, act: () => void) => Array.from({ length: count }, act)
const control = ({ role }: Lab) => role.getPassiveSkillController()

/**
 * The percentage is taken from the base in data.props, not from the current value, so 70 after 69
 * means 70 % of the base and not 70 % of 69 %.
 */
const hpIs = (percent: number) => ({ monster, strike }: Lab) => {
  monster.setPropValue(RoleProperties.hp, (monster.data.props.get(RoleProperties.hp)! * percent) / 100)
  strike()
}

describe('conditions', () => {
  it.each<[what: string, condition: Condition, happen: (lab: Lab) => void, expected: number, trigger?: Trigger]>([
    ['learning', { type: Type.Active }, () => {}, 1, Trigger.Study_Kill],
    ['hits of its own bullets', { type: Type.Hit }, ({ strike, monster }) => {
      // Two hits but one release: the bullet of the default strike counts as its own, the special
      // one does not.
      strike()
      strike(monster, bulletOf(specialBullets))
    }, 1],
    ['hits of certain bullets on the frozen', { type: Type.Hit, param_value1: Freeze, param_value2: specialBullets }, (world) => {
      // Both parameters must match at once. The special bullet fails before the freeze, the
      // default one fails after it, and the last strike alone satisfies both.
      const { strike, monster } = world
      strike(monster, bulletOf(specialBullets))
      monster.getStateController().addState(1, Freeze)
      strike()
      strike(monster, bulletOf(specialBullets))
    }, 1],
    ['a state of the target', { type: Type.Target_State, param_value1: Burn }, ({ strike, monster }) => {
      strike()
      monster.getStateController().addState(1, Burn)
      strike()
    }, 1],
    ['a state of its own', { type: Type.Self_State, param_value1: Burn }, ({ strike, role }) => {
      strike()
      role.getStateController().addState(1, Burn)
      strike()
    }, 1],
    ['strong targets, the limit included', { type: Type.More_Than_HP, param_value1: 70 }, (world) => {
      for (const percent of [69, 70]) hpIs(percent)(world)
    }, 1],
    ['weak targets, the limit included', { type: Type.Less_Than_HP, param_value1: 30 }, (world) => {
      for (const percent of [31, 30]) hpIs(percent)(world)
    }, 1],
    ['the element of the target', { type: Type.Role_Special_Attack, param_value1: RoleSpecialAttackType.Water }, ({ strike, monster }) => {
      strike()
      monster.setPropValue(RoleProperties.special_attack, RoleSpecialAttackType.Water)
      strike()
    }, 1],
    ['each further number of hits of one bullet', { type: Type.Bullet_Pass_Times, param_value1: 3 }, ({ strike, monster }) => {
      // The count belongs to the bullet, so all seven strikes share one object. Hits 3 and 6
      // release, and 7 leaves a remainder; a new bullet for each strike would never get to 3.
      const bullet = bulletOf(ownBullets)
      times(7, () => strike(monster, bullet))
    }, 2],
    ['the way of the bullet', { type: Type.Move_Distance, param_value1: 70 }, ({ strike, monster }) => {
      for (const distance of [69, 70]) strike(monster, bulletOf(ownBullets, distance))
    }, 1],
    ['each further number of targets', { type: Type.Attack_Target_Num, param_value1: 2 }, ({ strike, monster, role }) => {
      // Four hits reach just two different targets, so one group of two is filled. Counting hits
      // instead would give two releases. The role serves as the second target, hence the cast.
      strike()
      strike()
      strike(role as never)
      strike(monster)
    }, 1],
    ['hits of bullets that it names', { type: Type.Bullet_Hit_Times, param_value1: 2, param_value2: specialBullets }, ({ strike, monster }) => {
      // Of the four hits two come from the named bullet, which fills one pair; if the others
      // counted too, there would be two.
      for (const bullet of [ownBullets, specialBullets, ownBullets, specialBullets]) strike(monster, bulletOf(bullet))
    }, 1],
    ['certain bullets alone', { type: Type.Special_Bullet_Hit, param_value1: specialBullets }, ({ strike, monster }) => {
      for (const bullet of [ownBullets, specialBullets]) strike(monster, bulletOf(bullet))
    }, 1],
    ['each further number of kills', { type: Type.Kill_Num, param_value1: 5 }, (world) => {
      // Kills 5 and 10 release, the eleventh is left over.
      times(11, () => control(world).onKillTarget(world.monster))
    }, 2, Trigger.Kill_Target],
    ['as many kills again on the next day', { type: Type.Kill_Num, param_value1: 5 }, (world) => {
      for (let day = 0; day < 2; day++) {
        // The fight start between the two groups of five matters: ten kills without it would
        // release twice, as in the case above, and here the total is one.
        control(world).onFightStart()
        times(5, () => control(world).onKillTarget(world.monster))
      }
    }, 1, Trigger.Kill_Target],
    ['kills in a state', { type: Type.Kill_State_Num, param_value1: Freeze, param_value2: 2 }, (world) => {
      // The target's state at the moment of the kill decides. The first two kills find no frozen
      // target and add nothing, otherwise four kills would make two releases.
      times(2, () => control(world).onKillTarget(world.monster))
      world.monster.getStateController().addState(1, Freeze)
      times(2, () => control(world).onKillTarget(world.monster))
    }, 1, Trigger.Kill_Target],
    ['shots of its default skill, when it names none', { type: Type.Attack_Times, param_value1: 3 }, (world) => {
      // Seven shots of the default skill pass 3 and 6. The nine others must not count, for sixteen
      // shots would make five releases.
      times(7, () => control(world).onFireBullet(ownBullets))
      times(9, () => control(world).onFireBullet(specialBullets))
    }, 2, Trigger.Fire_Bullet],
    ['the hero’s wounds', { type: Type.On_Hero_Hurt }, (world) => control(world).onHeroHurt(world.monster), 1, Trigger.On_Hero_Hurt],
    ['the start of a fight', { type: Type.Fight_Start }, (world) => control(world).onFightStart(), 1, Trigger.Fight_Start],
    ['the hero’s death', { type: Type.On_Hero_Dead }, ({ strike, field }) => {
      // The trigger is still the hit. The condition looks at the hero's state when a hit comes, so
      // the death itself releases nothing and the strike after it does.
      strike()
      field.getHero()!.setPropValue(RoleProperties.hp, 0)
      strike()
    }, 1],
    ['time', { type: Type.Time, param_value1: 2 }, ({ battle }) => run(battle, 6.5), 3, Trigger.Time],
    ['nothing when its parameter is missing', { type: Type.Target_State }, ({ strike }) => strike(), 0],
    ['nothing that only monsters know', { type: Type.On_Monster_Dead }, (world) => control(world).onDead(), 0, Trigger.On_Monster_Dead],
  ])('answer %s', (_what, condition, happen, expected, trigger_id = Trigger.Hit) => {
    // A case without a trigger listens to hits. For the case of time, 6.5 seconds with a period of
    // 2 hold the moments 2, 4 and 6, hence three releases.
    expect(releases({ when: [condition], trigger_id }, happen)).toBe(expected)
  })

  it('know the roles on the four sides', () => {
    // The lab gets one neighbour, of group 13, so a skill asking for 13 is released by the strike
    // and one asking for 16 is not.
    const near = (group: number) => ({ when: [{ type: Type.Near, param_value1: group }] })
    expect([13, 16].map((group) => releases(near(group), ({ strike }) => strike(), [13]))).toEqual([1, 0])
  })

  it('name lines of skills, and count or hear the skill that the card has reached', () => {
    const { battle, role, monster } = lab()
    // Line 1102 is the one of the skill 91111006.
    const counting = teach(role, {
      trigger_id: Trigger.Hit, when: [{ type: Type.Skill_Times, param_value1: 1000001102, param_value2: 2 }],
    })
    // The second names another line and must stay silent. The third names a different skill id
    // than the one called below, and still has to answer.
    const called = [1000001102, 1000001101, 91011012].map((name) => teach(role, {
      trigger_id: Trigger.On_Skill_Hit, when: [{ type: Type.Special_Skill_Hit, param_value1: name }],
    }))
    const skills = role.getPassiveSkillController()
    for (let time = 0; time < 3; time++) {
      // This call only feeds the count; the hit after it is the trigger. The second round reaches
      // 2 and releases, the third stands at 3, short of the next pair.
      skills.getConditionController().onReleaseSkill(91111006)
      skills.onHitTarget(bulletOf(ownBullets), monster)
    }
    // The answering skills hear this call and not the three plain hits before it, which is why
    // their counts are 1 and not 4.
    skills.onCallAttack(91111006, monster)
    expect(releasesOf(role, counting)).toBe(1)
    expect(called.map((id) => releasesOf(role, id))).toEqual([1, 0, 1])
    battle.close()
  })

  it('count from the moment of learning, but for a bullet all that it has done', () => {
    const { battle, role, monster, strike } = lab()
    const skills = role.getPassiveSkillController()
    const bullet = bulletOf(ownBullets)
    const act = () => {
      strike(monster, bullet)
      skills.onKillTarget(monster)
    }
    // These seven rounds come before either skill is learned. They leave seven hits on the shared
    // bullet and seven kills on the role.
    times(7, act)
    const kills = teach(role, { trigger_id: Trigger.Kill_Target, when: [{ type: Type.Kill_Num, param_value1: 5 }] })
    const passes = teach(role, { when: [{ type: Type.Bullet_Pass_Times, param_value1: 5 }] })
    times(4, act)
    // Four kills since learning are short of 5. The bullet stands at 11: its eighth hit finds 5
    // already passed and releases, its tenth does so again.
    expect([releasesOf(role, kills), releasesOf(role, passes)]).toEqual([0, 2])
    act()
    expect(releasesOf(role, kills)).toBe(1)
    battle.close()
  })

  it('go on counting when another one of their list fails', () => {
    // The failing condition stands first, so the kill count comes behind it in the list. Four
    // kills make two pairs, and the target burns only during the second.
    const when = [{ type: Type.Target_State, param_value1: Burn }, { type: Type.Kill_Num, param_value1: 2 }]
    expect(releases({ trigger_id: Trigger.Kill_Target, when }, (world) => {
      times(2, () => control(world).onKillTarget(world.monster))
      world.monster.getStateController().addState(1, Burn)
      times(2, () => control(world).onKillTarget(world.monster))
    })).toBe(1)
  })

  it('have a second list for when the first one fails; without any the skill sleeps', () => {
    const fails = { type: Type.Target_State, param_value1: Burn }
    const strike = ({ strike }: Lab) => strike()
    // Nothing in the lab sets the target on fire, so the first list fails and the second one
    // decides. An empty list does not count as fulfilled: the skill is never released.
    expect(releases({ when: [fails], orWhen: [{ type: Type.Hit }] }, strike)).toBe(1)
    expect(releases({ when: [] }, strike)).toBe(0)
  })
})
