/*
 * Checks what a skill brings about once it is released, by reading the state of the fight
 * afterwards. Most cases go one way: a lab is built, apply teaches a skill with a single effect
 * and strikes once, and a reader returns the value to compare, sometimes after running the battle
 * on or ending the fight. The longer tests set up their own labs for how long changes last,
 * bonuses for later roles, called strikes, clones and special bullets. The last block measures the
 * damage that a skill deals by itself.
 */
import { describe, expect, it } from 'vitest'
import { BattleProperties } from '../../../common/battle/BattleConst'
import type { SkillEffectRow } from '../../../common/battle/combatRows'
import { AIObjectType, RoleProperties } from '../../../common/battle/FighterConst'
import {
  CloneRolePositionType, PassiveSkillConditionType as Condition, PassiveSkillEffectType as Type,
  PassiveSkillFireBulletPositionType as Place, PassiveSkillTargetEnum as Target, PassiveSkillTriggerId as Trigger,
} from '../../../common/battle/PassiveSkillConst'
import { addMonster } from '../../support/battle/duel'
import { type Lab, lab, releasesOf, run, specialBullets, teach, type TestSkill } from '../../support/battle/lab'
import { heroTypeId, roleType } from '../../support/battle/stages'

type Effect = Omit<SkillEffectRow, 'id'>

const { attack_mul, bullet_damage_mul, hp } = RoleProperties

/** Takes the effect once, at a hit on the monster of the lab. */
function apply(world: Lab, effect: Effect, skill: TestSkill = {}): void {
  // The monster is the default target. The caller's skill is spread last, so its fields win over
  // the target and the effects given here. Teaching has to come before the strike that releases
  // the skill.
  teach(world.role, { effects: [effect], target: Target.Monster, ...skill })
  world.strike()
}

const onSelf: TestSkill = { target: Target.Self }

describe('effects', () => {
  // The reader runs after the one strike and may go on acting, for instance let time pass or
  // strike again, before it returns what is compared.
  it.each<[what: string, effect: Effect, seen: (lab: Lab) => unknown, expected: unknown, skill?: TestSkill]>([
    ['change properties', { effect_type: Type.Add_Props, param_key: attack_mul, param_value1: 3.6 },
      ({ role }) => role.getPropValue(attack_mul), 3.6, onSelf],
    ['raise the level of bullets', { effect_type: Type.Bullet_Level_Up, param_key: specialBullets, param_value1: 3 },
      ({ global }) => global.getBulletLevel(specialBullets), 3],
    ['make bullets stronger', { effect_type: Type.Bullet_Damage_Mul, param_key: specialBullets, param_value1: -40 },
      ({ global }) => global.getBulletDamageMul(specialBullets), -40],
    ['reach further', { effect_type: Type.Bullet_Attack_Range_Level_Up, param_value1: 2 },
      ({ role }) => role.getAttackRangeLevel(), 2, onSelf],
    ['pierce', { effect_type: Type.Bullte_Hit_Times_Plus, param_value1: 2 }, ({ role }) => role.getBulletHitTimesPlus(), 2, onSelf],
    ['make bullets bigger', { effect_type: Type.Bullet_Shape_Level_Up, param_value1: 1.5 }, ({ role }) => role.getBulletScale(), 1.5, onSelf],
    ['knock back', { effect_type: Type.Repel, param_value1: 70 }, ({ monster }) => monster.rootNode.y, 370],
    ['strengthen the owner’s hit, not the target’s', { effect_type: Type.BulletDamageMul, param_value1: 35 },
      ({ role, monster }) => [role, monster].map((fighter) => fighter.getPropValue(bullet_damage_mul)), [35, 0]],
    ['only show an explosion', { effect_type: Type.HitEffect, param_value1: 1 }, ({ monster }) => monster.getTotalHurt(), 0],
    ['pull all monsters for a while', { effect_type: Type.Drag_To_Center, param_value1: 1, param_value2: 50 }, ({ battle, global }) => {
      // The first parameter is the duration in seconds, the second the speed. The speed is read
      // before and after 1.1 seconds, just past the duration of 1, so it falls from 50 to 0.
      const before = global.getDragToCenterSpeed()
      run(battle, 1.1)
      return [before, global.getDragToCenterSpeed()]
    }, [50, 0]],
    ['pull them no longer than the day', { effect_type: Type.Drag_To_Center, param_value1: 100, param_value2: 50 }, ({ field, global }) => {
      // The duration of 100 seconds is far from over here, so it is the end of the fight that
      // stops the pull.
      field.endFight()
      return global.getDragToCenterSpeed()
    }, 0],
    ['change the battle', { effect_type: Type.Global_Props_Plus, param_key: BattleProperties.Attack_Mul, param_value1: 8 },
      ({ global }) => global.getPropValue(BattleProperties.Attack_Mul), 8],
    ['bring the hero back once', { effect_type: Type.Resurrection, param_value1: 50 }, ({ field, strike }) => {
      const hero = field.getHero()!
      // The strike in apply has already happened, so this is the share of health that the effect
      // left: 50 gives 0.5. The second strike finds the hero at 0 and must leave him there,
      // because the effect works once.
      const half = hero.getPropValue(hp) / hero.getMaxHp()
      hero.setPropValue(hp, 0)
      strike()
      return [half, hero.getPropValue(hp)]
    }, [0.5, 0]],
    ['grow skills and buffs for everybody', { effect_type: Type.Grow_Skill_Buff_Props, param_value1: 3016 },
      ({ global }) => global.getGlobalBuffProps(7), { limit_time_plus: 1, damage_mul: 0 }],
    ['swallow a neighbour', { effect_type: Type.Swallow_Role, param_value1: 1 },
      ({ board }) => board.roles.map(({ rootNode }) => rootNode.active), [true, false], onSelf],
    ['do nothing that only monsters can', { effect_type: Type.Move_Forward, param_value1: 70 }, ({ monster }) => monster.rootNode.y, 300],
  ])('%s', (_what, effect, seen, expected, skill) => {
    // The neighbour is needed by the case that swallows one; the others just carry it along. The
    // monster stands at y 300, so a push of 70 ends at 370 and an effect without power over it
    // leaves 300.
    const world = lab([13])
    apply(world, effect, skill)
    expect(seen(world)).toEqual(expected)
    world.battle.close()
  })

  it('change properties for good when learned, and until the end of the fight when it has brought them', () => {
    const { battle, field, role, strike } = lab()
    const effects = [{ effect_type: Type.Add_Props, param_key: attack_mul, param_value1: 12 }]
    // This one is released by the learning itself, so its 12 is there before any strike and
    // belongs to the role for good.
    teach(role, { trigger_id: Trigger.Study_Kill, when: [{ type: Condition.Active }], effects })
    // This one is released by each hit and adds its values again every time, but for the current
    // fight only.
    teach(role, { effects: [...effects, { effect_type: Type.BulletDamageMul, param_value1: 80 }] })
    strike()
    strike()
    const values = () => [attack_mul, bullet_damage_mul].map((id) => role.getPropValue(id))
    // 12 from learning and twice 12 from the strikes make 36; twice 80 makes 160.
    expect(values()).toEqual([36, 160])
    field.endFight()
    // The end of the fight takes back 24 and 160, which the strikes brought, and keeps the 12 that
    // was learned.
    expect(values()).toEqual([12, 0])
    battle.close()
  })

  it('leave bosses where they are', () => {
    const world = lab()
    const boss = addMonster(world.battle, 175, 200, 19)
    teach(world.role, { effects: [{ effect_type: Type.Repel, param_value1: 70 }], target: Target.Monster })
    // The same push moves the ordinary monster of the lab by 70, so an unchanged 200 comes from
    // the target being a boss.
    world.strike(boss)
    expect(boss.rootNode.y).toBe(200)
    world.battle.close()
  })

  it('give a bonus to all roles of a kind, and to those who come later', () => {
    const world = lab([13])
    apply(world, { effect_type: Type.Global_Target_Props_Plus, param_key: attack_mul, param_value1: 7 }, { target: Target.Role, is_aoe: 1 })
    // Created after the bonus was given and not part of the board's roles, so it is appended by
    // hand below. Its 7 shows that the bonus is kept for the kind and not just written to the
    // roles present.
    const late = world.objects.createAIObject(AIObjectType.Role, roleType(9))!
    expect([...world.board.roles, late].map((role) => role.getPropValue(attack_mul))).toEqual([7, 7, 7])
    world.battle.close()
  })

  it('call strikes at random monsters, which other skills answer', () => {
    const world = lab()
    const anyMonster = { type: Condition.Role_Special_Attack, param_value1: 0 }
    // Must be learned before apply strikes, or the calls would find nobody to answer. Two calls
    // give two releases, and the damage on the monster comes from this skill.
    const answer = teach(world.role, { trigger_id: Trigger.On_Skill_Hit, when: [anyMonster], target: Target.Monster, skill_damage: 100 })
    apply(world, { effect_type: Type.Call, param_value1: 2 }, onSelf)
    run(world.battle, 0.5)
    expect([releasesOf(world.role, answer), world.monster.getTotalHurt() > 0]).toEqual([2, true])
    world.battle.close()
  })

  it('send clones of the role beside its row, for their time', () => {
    const world = lab()
    // Clones that are hidden or given back for reuse may still be in the list, so both are
    // filtered out.
    const clones = () => world.objects.getObjectList(AIObjectType.CloneRole).filter(({ rootNode, isRecycle }) => rootNode.active && !isRecycle)
    apply(world, { effect_type: Type.Avatar_Role, param_key: CloneRolePositionType.Both_Sides, param_value1: 1 }, { ...onSelf, skill_damage: 60 })
    // The two stand at equal distance, 245, from the middle at x 210. The skill's damage of 60
    // becomes the ratio 0.6.
    expect(clones().map(({ rootNode, damageRatio }) => [rootNode.x, damageRatio])).toEqual([[-35, 0.6], [455, 0.6]])
    run(world.battle, 1.1)
    expect(clones()).toEqual([])
    world.battle.close()
  })

  it('send clones below the board, where the monster has come through', () => {
    const world = lab()
    // The places follow the monster's column, not its exact position: 100 is nearest to the column
    // at 105, and the clones take that one and its neighbours 70 to each side.
    world.monster.rootNode.x = 100
    const effect = { effect_type: Type.Avatar_Role, param_key: CloneRolePositionType.Bottom_Three, param_value1: 1 }
    teach(world.role, { trigger_id: Trigger.On_Hero_Hurt, when: [{ type: Condition.On_Hero_Hurt }], effects: [effect] })
    world.role.getPassiveSkillController().onHeroHurt(world.monster)
    const places = world.objects.getObjectList(AIObjectType.CloneRole).map(({ rootNode: { x, y } }) => [x, y])
    expect(places).toEqual([[35, -455], [105, -455], [175, -455]])
    world.battle.close()
  })

  it('send clones of the hero below the board, which shoot for their share of the damage and go', () => {
    const world = lab()
    const hero = world.field.getHero()!
    const clones = () => world.objects.getObjectList(AIObjectType.CloneHero).filter(({ isRecycle }) => !isRecycle)
    // Released on learning, so the clones are there at once and no strike is needed.
    teach(hero, {
      trigger_id: Trigger.Study_Kill,
      when: [{ type: Condition.Active }],
      effects: [{ effect_type: Type.Avatar_Hero, param_key: CloneRolePositionType.Bottom_2_4, param_value1: 3, param_value2: heroTypeId }],
      skill_damage: 50,
    })
    expect(clones().map(({ rootNode }) => rootNode.x)).toEqual([105, 245])
    run(world.battle, 3.1)
    expect(clones()).toEqual([])
    // Each of the two clones lands one hit for half of the attack, rounded up on its own. With an
    // attack of 25 that is 13 twice, so 26 and not 25.
    expect(world.monster.getTotalHurt()).toBe(2 * Math.ceil(hero.getPropValue(RoleProperties.attack) / 2))
    world.battle.close()
  })

  it.each([
    ['where the hit was', Place.Hit_Position, [175, 300]],
    ['below the board', Place.Bottom_Center, [210, -420]],
    ['at the owner', Place.Self, [175, -385]],
  ])('fire special bullets %s: they spare whom they come from and hurt only through skills', (_where, place, start) => {
    const world = lab()
    const fired: number[][] = []
    // Replaces the board's method with one that only notes where a bullet starts, so that the
    // place can be compared exactly.
    world.board.addBuletNode = ({ x, y }) => void fired.push([x, y])
    // The second monster is put close above the start, 30 or 60 away, so that the bullet gets to
    // it within the 0.3 seconds below.
    const near = addMonster(world.battle, 175, place === Place.Hit_Position ? 330 : start[1] + 60)
    near.setPropValue(hp, 1e9)
    // The bullet does no harm by itself. The hurt on the second monster comes from this skill,
    // which answers the bullet's hit and is released once.
    const damage = teach(world.role, { when: [{ type: Condition.Special_Bullet_Hit, param_value1: specialBullets }], skill_damage: 50, target: Target.Monster })
    apply(world, { effect_type: Type.Fire_Special_Bullet, param_key: place, param_value1: specialBullets })
    run(world.battle, 0.3)
    expect(fired).toEqual([start])
    expect([world.monster.getTotalHurt(), near.getTotalHurt() > 0, releasesOf(world.role, damage)]).toEqual([0, true, 1])
    world.battle.close()
  })
})

describe('damage', () => {
  it('is a share of a plain hit, and works on what the owner hits, not on himself', () => {
    const world = lab()
    world.role.setPropValue(RoleProperties.attack, 200)
    // Both skills are released by the same strike. The one aimed at the monster deals 30 % of 200,
    // which is 60; the one aimed at the owner must hurt neither him nor the monster further.
    for (const target of [Target.Monster, Target.Self]) teach(world.role, { skill_damage: 30, target })
    world.strike()
    expect([world.monster.getTotalHurt(), world.role.getTotalHurt()]).toEqual([60, 0])
    world.battle.close()
  })
})
