/*
 * Checks when passive skills act, whom they reach and how they and their buffs grow, and then the
 * hero skills that are released by a click. Each test builds a battle of its own with lab(), gives
 * fighters skills invented by makeSkill or teach or taken from the config tables, and moves things
 * on by strike() for a blow or by run() for passing seconds. Nothing is read from inside a skill:
 * releasesOf counts how often it has acted, while property values and total hurt show what it did.
 * The battle is closed at the end of each test.
 */
import { describe, expect, it } from 'vitest'
import { RoleProperties, RoleSpecialAttackType } from '../../../common/battle/FighterConst'
import {
  PassiveSkillConditionType as Condition, PassiveSkillEffectType as Effect, PassiveSkillTargetEnum as Target,
  PassiveSkillTriggerId as Trigger,
} from '../../../common/battle/PassiveSkillConst'
import { DBData } from '../../../common/DBData'
import { BattleNotification } from '../../../src/battle/BattleNotification'
import { AppFacade } from '../../../src/framework/AppFacade'
import { addMonster } from '../../support/battle/duel'
import { type Lab, lab, makeSkill, releasesOf, run, teach } from '../../support/battle/lab'

const { attack, attack_mul } = RoleProperties

/**
 * The part of a skill that wakes it by time instead of by a blow. Spread it into a larger skill,
 * or hand it to teach as it is; the parameter is the number of seconds between two wakings.
 */
const everySecond = (seconds = 1) => ({ trigger_id: Trigger.Time, when: [{ type: Condition.Time, param_value1: seconds }] })

function hits(world: Lab, count: number): void {
  for (let time = 0; time < count; time++) world.strike()
}

describe('a passive skill', () => {
  it('sleeps until it is learned, and once it is lost', () => {
    const world = lab()
    const id = makeSkill({})
    // Adding a skill only puts it in the controller. Of the three strikes in this test the first
    // comes before onStudySkill and the last after removeAllSkill, so only the one between them
    // may count. The count can still be read after the removal.
    world.role.getPassiveSkillController().addSkill(id)
    world.strike()
    expect(releasesOf(world.role, id)).toBe(0)
    world.role.getPassiveSkillController().onStudySkill(id)
    world.strike()
    world.role.getPassiveSkillController().removeAllSkill()
    world.strike()
    expect(releasesOf(world.role, id)).toBe(1)
    world.battle.close()
  })

  it('is learned by a card that has reached another level of it', () => {
    const { battle, role, global, strike } = lab()
    // The role holds 91207002, but the card offers 91107002. That checkStudySkill answers for the
    // held id, and that the strike releases it, shows that a card is matched across the levels of
    // a skill and not by its exact id.
    role.getPassiveSkillController().addSkill(91207002)
    const offer = { typeId: 91107002, isSkill: true, skillBaseId: 1000000702, icon: '', name: '', quality: 2, weight: 1 } as const
    global.getPropController().onSelectPropItem(offer)
    strike()
    expect([releasesOf(role, 91207002), global.getPropController().checkStudySkill(91207002)]).toEqual([1, true])
    battle.close()
  })

  it('is learned by hidden fighters too, who do nothing else', () => {
    const world = lab()
    // Both skills add the same 5, one at the moment of learning and one at a strike. A result of 5
    // means that only the learning one has acted; 10 would mean that a hidden role also answers
    // blows, and 0 that it cannot even learn.
    world.role.rootNode.active = false
    const add = [{ effect_type: Effect.Add_Props, param_key: attack_mul, param_value1: 5 }]
    teach(world.role, { trigger_id: Trigger.Study_Kill, when: [{ type: Condition.Active }], effects: add })
    teach(world.role, { effects: add })
    world.strike()
    expect(world.role.getPropValue(attack_mul)).toBe(5)
    world.battle.close()
  })

  it('acts by its chance, which can grow', () => {
    const world = lab()
    const id = teach(world.role, { ratio: 5 })
    hits(world, 1000)
    const releases = releasesOf(world.role, id)
    // At 5 percent, 1000 strikes give about 50 releases. The bounds are wide enough that chance
    // alone practically never crosses them, yet they still tell 5 percent from a skill that acts
    // rarely or at every blow.
    expect(releases).toBeGreaterThan(20)
    expect(releases).toBeLessThan(100)
    // The growth is added to the chance in percentage points: 5 + 95 = 100, so each of the next
    // ten strikes has to release the skill.
    const growth = { id: 1, skill_id: id, skill_add_props: { ratio_plus: 95, damage_mul: 0 }, bounding_box: {}, buff_add_props: [] }
    world.role.getPassiveSkillController().onSkillPropsGrow(growth)
    hits(world, 10)
    expect(releasesOf(world.role, id)).toBe(releases + 10)
    world.battle.close()
  })

  it('waits for its cool-down, but not into the next day', () => {
    const world = lab()
    const id = teach(world.role, { cd: 3 })
    // The strike at 1 s releases the skill. The one 2.9 s later falls short of the cool-down of 3
    // s and is lost, and 0.1 s after that the next one counts.
    run(world.battle, 1)
    world.strike()
    run(world.battle, 2.9)
    world.strike()
    expect(releasesOf(world.role, id)).toBe(1)
    run(world.battle, 0.1)
    world.strike()
    expect(releasesOf(world.role, id)).toBe(2)
    // No time passes between the last release and this call, so the strike after it can only count
    // if the cool-down has been cleared. The counter is cleared with it, which is why 1 is
    // expected and not 3.
    world.role.onFightStart()
    world.strike()
    expect(releasesOf(world.role, id)).toBe(1)
    world.battle.close()
  })

  it('counts its seconds from when it was learned, whoever else wakes it', () => {
    const world = lab()
    const steady = teach(world.role, everySecond())
    run(world.battle, 0.5)
    const late = teach(world.role, everySecond())
    const slow = teach(world.role, everySecond(2))
    // Learned once more, it starts anew and does not run twice.
    world.role.getPassiveSkillController().onStudySkill(slow)
    const releases = () => [steady, late, slow].map((id) => releasesOf(world.role, id))
    // The battle stands at 1.3 s now. The steady skill was due at 1 s, the late one, learned at
    // 0.5 s, is due at 1.5 s and the slow one at 2.5 s.
    run(world.battle, 0.8)
    expect(releases()).toEqual([1, 0, 0])
    // At 4.8 s the steady skill has acted at 1, 2, 3 and 4 s, the late one at 1.5, 2.5, 3.5 and
    // 4.5 s, and the slow one at 2.5 and 4.5 s. A slow skill running twice would show more than 2.
    run(world.battle, 3.5)
    expect(releases()).toEqual([4, 4, 2])
    world.battle.close()
  })

  it('is not woken by what its monster was in an earlier life', () => {
    const world = lab()
    // The numbers are chosen so that a left-over timer shows. In 11 s the second monster's own
    // timer wakes the skill after 4 s and after 8 s, and the second waking falls into the
    // cool-down of 5 s, so one release remains. A timer from the first life would also wake it 2.5
    // s after it was taught, and there would be room for two releases.
    const skill = makeSkill({ ...everySecond(4), cd: 5 })
    const first = addMonster(world.battle, 35, 400)
    teach(first, skill)
    run(world.battle, 5.5)
    world.objects.removeObject(first.id)
    const second = addMonster(world.battle, 35, 400)
    second.getPassiveSkillController().getConditionController().onFightStart()
    teach(second, skill)
    run(world.battle, 11)
    // The identity check belongs to the test: only because the removed monster's object is used
    // again can anything of its earlier life cling to it.
    expect([second === first, releasesOf(second, skill)]).toEqual([true, 1])
    world.battle.close()
  })

  it('can wake others, but no chain is longer than eight', () => {
    const world = lab()
    // The condition asks the board for a neighbour. Since checkNearRole is replaced below by a
    // function that agrees to everything, it is met each time and only the limit on the chain can
    // stop the second skill.
    const anything = { type: Condition.Near, param_value1: 13 }
    const [first, second] = [
      teach(world.role, {}),
      teach(world.role, { trigger_id: Trigger.Release_Skill, when: [anything] }),
    ]
    world.field.getBattleUI().checkNearRole = () => true
    world.strike()
    // The strike releases the first skill, which wakes the second, and from then on each release
    // of the second wakes it again. One and seven make the eight links that are allowed.
    expect([first, second].map((id) => releasesOf(world.role, id))).toEqual([1, 7])
    world.battle.close()
  })

  it('acts late when it has to, and not at all once its fighter is gone', () => {
    const world = lab()
    const [stays, goes] = [addMonster(world.battle, 175, 200), addMonster(world.battle, 175, 200)]
    const skill = { delay_effect_time: 0.5, target: Target.Role, is_aoe: 1, buff_id_list: [44101003], trigger_id: Trigger.On_Hurt_Total }
    for (const monster of [stays, goes]) {
      teach(monster, { ...skill, when: [{ type: Condition.On_Hurt_Total, param_value1: 0 }] })
      monster.getPassiveSkillController().onHurt()
    }
    // The removal falls between the waking of the skill and its effect half a second later, the
    // only stretch in which a delayed skill can outlive its fighter.
    world.objects.removeObject(goes.id)
    // At 0.45 s the delay of 0.5 s is not over yet, and at 0.55 s it is. The two readings enclose
    // the moment without depending on the exact step.
    run(world.battle, 0.45)
    expect(world.role.getPropValue(attack_mul)).toBe(0)
    run(world.battle, 0.1)
    expect(world.role.getPropValue(attack_mul)).toBe(-5)
    world.battle.close()
  })
})

describe('targets', () => {
  // A circle of radius 50. It lies around the monster that was struck, unless center_point_type is
  // 1, which moves it to the owner of the skill.
  const near = { radius: 50 }

  // Each row names the changes to the skill and which of three monsters are hurt. Leaving out the
  // box altogether means no limit, so that every monster is reached, while a box without a size
  // reaches none; the two must not be confused.
  it.each([
    ['one monster', { target: Target.Monster }, [1, 0, 0]],
    ['those around it', { target: Target.Monster, is_aoe: 1, bounding_box: near }, [1, 1, 0]],
    ['those around the owner', { target: Target.Monster, is_aoe: 1, bounding_box: { ...near, center_point_type: 1 } }, [0, 0, 1]],
    ['every monster', { target: Target.Monster, is_aoe: 1 }, [1, 1, 1]],
    ['nobody, in a shape without a size', { target: Target.Monster, is_aoe: 1, bounding_box: { center_point_type: 0 } }, [0, 0, 0]],
    ['nobody, for everybody', { target: Target.Global, is_aoe: 1 }, [0, 0, 0]],
  ])('are %s', (_who, area, expected) => {
    const world = lab()
    const { x, y } = world.role.rootNode
    // The order is that of the expected rows: the monster that is struck, one beside it, and one
    // 60 above the owner, far from the other two.
    const monsters = [world.monster, addMonster(world.battle, 245, 300), addMonster(world.battle, x, y + 60)]
    teach(world.role, { ...area, skill_damage: 1 })
    world.strike()
    // Math.sign turns any hurt into 1, so the rows say who is reached and not how hard.
    expect(monsters.map((monster) => Math.sign(monster.getTotalHurt()))).toEqual(expected)
    world.battle.close()
  })

  it('are the roles of the owner’s kind, or those around it', () => {
    const world = lab([11, 13])
    // The two skills add 1 and 10, so the digits of the sum tell which of them has reached a role.
    // The first two roles get both, the third neither.
    const add = (value: number) => [{ effect_type: Effect.Add_Props, param_key: attack_mul, param_value1: value }]
    teach(world.role, { target: Target.Self, is_aoe: 1, effects: add(1) })
    teach(world.role, { target: Target.Role, is_aoe: 1, bounding_box: { center_point_type: 1, radius: 105 }, effects: add(10) })
    world.strike()
    expect(world.board.roles.map((role) => role.getPropValue(attack_mul))).toEqual([11, 11, 0])
    world.battle.close()
  })

  it('of skills without a shape are marked when they come', () => {
    const world = lab()
    const water = { type: Condition.Role_Special_Attack, param_value1: RoleSpecialAttackType.Water }
    const hero = world.field.getHero()!.getPassiveSkillController()
    // A target condition is given as a list taken from the config. The inner makeSkill call serves
    // only to enter the water condition there, so that its condition_list1 can be borrowed; that
    // helper skill is never added to the hero.
    const [all, some, shaped] = [
      makeSkill({ target: Target.Monster }),
      makeSkill({ target: Target.Monster, target_condition_list: DBData.getAllSkillTypeConfig().get(makeSkill({ when: [water] }))!.condition_list1 }),
      makeSkill({ target: Target.Monster, bounding_box: near }),
    ]
    for (const id of [all, some, shaped]) hero.addSkill(id)
    // The second skill is left out because the monster is not of the water kind yet, the third
    // because it has a shape. Changing the monster's special attack brings in the second, but
    // never the third.
    expect(hero.getMeetSkillList(world.monster)).toEqual([all])
    world.monster.setPropValue(RoleProperties.special_attack, RoleSpecialAttackType.Water)
    // The role is passed in as a candidate too. It has to drop out of both target lists, since the
    // skills are aimed at monsters.
    expect(hero.getMeetSkillTargetList([world.monster, world.role])).toEqual([all, some].map((typeId) => ({ typeId, targetList: [world.monster] })))
    world.battle.close()
  })
})

describe('growth', () => {
  it('reaches the skill at every level, its damage and its shape', () => {
    const world = lab()
    world.role.setPropValue(attack, 1000)
    // A burst at its second level; the rows name the first one.
    const burst = 91207002
    teach(world.role, burst)
    const far = addMonster(world.battle, 275, 300)
    world.strike()
    expect([world.monster.getTotalHurt(), far.getTotalHurt()]).toEqual([50, 0])
    const grow = (changes: object) => world.role.getPassiveSkillController().onSkillPropsGrow({
      id: 1, skill_id: 91107002, skill_add_props: { ratio_plus: 0, damage_mul: 0 }, bounding_box: {}, buff_add_props: [], ...changes,
    })
    grow({ bounding_box: { radius: 105 } })
    grow({ skill_add_props: { ratio_plus: 0, damage_mul: 20 } })
    grow({ skill_add_props: { ratio_plus: 0, damage_mul: 20 } })
    world.strike()
    // The second blow does 70: two growths of 20 percent are added up before they are applied, 50
    // × 1.4. Multiplied one after the other they would give 72. The far monster gets the same 70,
    // now that the radius of 105 includes it.
    expect([world.monster.getTotalHurt(), far.getTotalHurt()]).toEqual([120, 70])
    world.battle.close()
  })

  it('of the whole battle reaches the chance and the damage of a skill, and the time and the damage of buffs', () => {
    const { battle, field, global, role, monster, strike } = lab()
    const burn = 41010001
    role.setPropValue(attack, 1000)
    const skillId = teach(role, { ratio: 0, skill_damage: 10, target: Target.Monster })
    // With a chance of 0 the strike does nothing, so the hurt measured later is owed to the growth
    // alone.
    strike()
    expect(monster.getTotalHurt()).toBe(0)
    // Growth of a buff is addressed to its group and not to the id of the buff, so the group has
    // to be looked up first.
    const { group_id: groupId } = DBData.getBuffTypeConfig().get(burn)!
    global.growGlobalSkillProps({
      skillAddProps: [{ skillId, ratio_plus: 100, damage_mul: 50 }],
      buffAddProps: [{ groupId, limit_time_plus: 1, damage_mul: 50 }],
    })
    strike()
    // 10 percent of an attack of 1000 is 100, and the growth of 50 percent makes it 150.
    expect(monster.getTotalHurt()).toBe(150)
    // Once a second for one second, and for one more; each time 2 %, and half as much again.
    field.addBuff(burn, role.id, monster.id)
    run(battle, 3)
    expect(monster.getTotalHurt()).toBe(150 + 2 * 30)
    battle.close()
  })

  it('reaches the buffs of that skill alone, at the level that the fighter has', () => {
    const { battle, role, monster, strike } = lab()
    // Cold wind slows by 10 %; the second level of another skill adds 12 to its second level.
    const [wind, stronger, otherWind] = [91121009, 91221004, 91110008]
    const slow = (id: number) => {
      // Buffs and skills are cleared first because the same role and monster serve for both winds;
      // otherwise the slowing from the first call would be counted in the second.
      monster.getBuffController().removeAllBuff()
      role.getPassiveSkillController().removeAllSkill()
      for (const skill of [id, stronger]) teach(role, skill)
      strike()
      return monster.getPropValue(RoleProperties.move_speed_mul)
    }
    // The first wind slows by 10 + 12 = 22. The other wind is struck with the same strengthening
    // skill learned and stays at 10, so the growth does not spill over to it.
    expect([wind, otherWind].map(slow)).toEqual([-22, -10])
    battle.close()
  })
})

describe('skills on request', () => {
  // Gives the hero skills that hit all monsters for 10 percent of his attack, unless the caller
  // overrides that, and returns their ids in the order in which they were passed.
  function heroWith(...skills: Parameters<typeof makeSkill>[0][]) {
    const world = lab()
    const active = world.field.getHero()!.getActiveSkillController()
    const ids = skills.map((skill) => makeSkill({ target: Target.Monster, is_aoe: 1, skill_damage: 10, ...skill }))
    for (const id of ids) active.addSkill(id)
    // Clicks the icon and tells whether the monster has been hurt at once. A delayed skill
    // therefore answers false even when the click was accepted.
    const click = (id: number) => {
      const before = world.monster.getTotalHurt()
      world.field.onClickHeroSkillIcon(id)
      return world.monster.getTotalHurt() > before
    }
    run(world.battle, 3)
    return { ...world, ids, click }
  }

  it('wait for their own cool-down, and for that of the last one', () => {
    const { battle, field, ids, click } = heroWith({ cd: 10 }, { global_cd_time: 5 })
    const [slow, heavy] = ids as [number, number]
    // The first skill has only its own cool-down, so the second may follow at once. The second has
    // none of its own, but blocks itself through the shared one of 5 s.
    expect([click(slow), click(slow), click(heavy), click(heavy)]).toEqual([true, false, true, false])
    run(battle, 5)
    // After 5 s the first skill still has 5 of its 10 s to wait, while the shared wait is over. A
    // further 5 s later the first is ready too; an id that the hero does not have is simply
    // refused.
    expect([click(slow), click(heavy)]).toEqual([false, true])
    run(battle, 5)
    expect([click(slow), click(0)]).toEqual([true, false])
    // Nothing is left of it on the next day.
    click(heavy)
    field.getHero()!.onFightStart()
    // The first skill was released a moment ago and the second has just been clicked, without any
    // time in between. The click can only succeed if the start of a fight clears the waits.
    expect(click(slow)).toBe(true)
    battle.close()
  })

  it('act late when they have to', () => {
    const { battle, monster, ids, click } = heroWith({ delay_effect_time: 0.5 })
    expect(click(ids[0])).toBe(false)
    run(battle, 0.55)
    expect(monster.getTotalHurt()).toBeGreaterThan(0)
    battle.close()
  })

  it('choose among their targets, and show themselves', () => {
    const water = makeSkill({ when: [{ type: Condition.Role_Special_Attack, param_value1: RoleSpecialAttackType.Water }] })
    const target_condition_list = DBData.getAllSkillTypeConfig().get(water)!.condition_list1
    const { battle, ids, click, monster } = heroWith({ target_condition_list, skill_release_effect_id: 1207002 })
    const shown: unknown[] = []
    const watcher = {
      getMediatorName: () => 'watcher',
      listNotificationInterests: () => [BattleNotification.ADD_SKILL_EFFECT_TO_BATTLE_UI],
      handleNotification: ({ body }: { body: unknown }) => void shown.push(body),
      onRegister() {},
      onRemove() {},
    }
    AppFacade.ins.registerMediator(watcher)
    expect(click(ids[0])).toBe(false)
    monster.setPropValue(RoleProperties.special_attack, RoleSpecialAttackType.Water)
    expect(click(ids[0])).toBe(true)
    // Two entries for two clicks: the effect is shown even for the first one, which found no
    // monster that meets the condition.
    expect(shown).toMatchObject([{ effectId: 1207002 }, { effectId: 1207002 }])
    // The facade is shared and not part of the battle, so closing the battle would leave the
    // watcher registered under its name.
    AppFacade.ins.removeMediator('watcher')
    battle.close()
  })
})
