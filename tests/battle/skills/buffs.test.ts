/*
 * Puts buffs on fighters in a small lab battle and lets time run to see how they hurt, lend
 * properties, renew and end. The first group covers what happens when a buff meets others of its
 * group: it may be refused, replace, renew or pile up. The second follows single buffs through
 * their lifetime, including the loss of their giver, their target or the day. Results are read
 * from the manager's list of buffs and from the fighters' properties, hurt and states.
 */
import { describe, expect, it } from 'vitest'
import type { BuffTypeRow } from '../../../common/battle/combatRows'
import { AIObjectType, RoleProperties, RoleStateEnum } from '../../../common/battle/FighterConst'
import { DBData } from '../../../common/DBData'
import type { Role } from '../../../src/battle/fighters/Role'
import type { BuffBonus } from '../../../src/battle/skills/growth'
import { addMonster } from '../../support/battle/duel'
import { type Lab, lab, run } from '../../support/battle/lab'

const { attack, attack_mul, hp, move_speed_mul, fight_level } = RoleProperties

const burn = 41010001
const poison = 41010003
const hold = 41010015
const bleed = 41010019
const stun = 41010022
const heroFreeze = 43101001
const heroSlow = 43101006
const weakened = 44101003

/** The types of the buffs that the lab's monster holds. */
function held({ objects, monster }: Lab): number[] {
  return objects.getObjectList(AIObjectType.Buff).filter(({ targetId }) => targetId === monster.id).map(({ typeId }) => typeId)
}

function give({ field, monster }: Lab, attacker: { id: number }, ...types: number[]): void {
  // Only the giver's id is passed on, so the giver need not be a role.
  for (const type of types) field.addBuff(type, attacker.id, monster.id)
}

const noBonus: BuffBonus = { limit_time_plus: 0, damage_mul: 0, props: new Map() }

describe('buffs of one group', () => {
  it.each<[what: string, first: number[], second: number[], others: number[], expected: number[]]>([
    ['refuse the next one', [burn], [burn], [burn], [burn]],
    ['refuse it from everybody', [burn], [heroFreeze], [], [burn]],
    ['give way to one that replaces its kind', [poison], [heroSlow], [], [heroSlow]],
    ['are renewed by who gave them', [hold], [hold], [], [hold]],
    ['pile up in layers', [bleed, bleed], [bleed], [bleed], [bleed, bleed, bleed, bleed]],
    ['leave those of other groups alone', [burn], [bleed], [hold], [burn, bleed, hold]],
  ])('%s', (_what, first, second, others, expected) => {
    const world = lab([13])
    const [role, other] = world.board.roles as [never, never]
    give(world, role, ...first, ...second)
    give(world, other, ...others)
    // The list keeps the order in which the buffs came, so the expected types are in that order
    // too.
    expect(held(world)).toEqual(expected)
    // Counts the buffs of the whole battle: one that was refused or replaced must not live on as
    // an object without a target.
    expect(world.objects.getObjectList(AIObjectType.Buff)).toHaveLength(expected.length)
    world.battle.close()
  })

  it('start anew when renewed by the same fighter, not by another one', () => {
    const world = lab([13])
    const [role, other] = world.board.roles as [never, never]
    const isHeld = () => !world.monster.getStateController().isCanMove()
    give(world, role, hold)
    run(world.battle, 0.6)
    give(world, role, hold)
    run(world.battle, 0.6)
    give(world, other, hold)
    // At 1.2 seconds the hold is there thanks to the renewal at 0.6. It is gone at 1.7, so the one
    // given at 1.2 by the other role neither renewed it nor took its place.
    expect(isHeld()).toBe(true)
    run(world.battle, 0.5)
    expect(isHeld()).toBe(false)
    world.battle.close()
  })

  it.each([
    ['same_role_group', 'fighters of one kind', [true, false, false]],
    ['same_fight_level', 'fighters of one kind or level', [true, true, false]],
  ])('with %s are renewed by %s, as long as these are there', (flag, _who, expected) => {
    const world = lab([11, 13])
    const type = 49000001
    const buffs = DBData.getBuffTypeConfig() as Map<number, BuffTypeRow>
    // Registers a copy of burn with one flag set under an id of its own, which leaves burn as it
    // is for other tests.
    buffs.set(type, { ...buffs.get(burn)!, type_id: type, [flag]: 1 })
    const [role, kin, stranger] = world.board.roles as [Role, Role, Role]
    const isRenewed = (first: { id: number }, second: { id: number }, between = () => {}) => {
      // The three comparisons share one monster, so a buff from the one before would spoil the
      // next.
      world.monster.getBuffController().removeAllBuff()
      give(world, first, type)
      between()
      const [before] = world.objects.getObjectList(AIObjectType.Buff)
      give(world, second, type)
      // A renewal puts a new object in the place of the old one, while a refusal leaves the same
      // object there.
      return world.objects.getObjectList(AIObjectType.Buff)[0] !== before
    }
    const gone = addMonster(world.battle, 175, 200)
    const leave = () => world.objects.removeObject(gone.id)
    // In the third comparison the first giver is removed before the second gives, so there is
    // nobody left to compare with and the buff is refused.
    expect([isRenewed(role, kin), isRenewed(role, stranger), isRenewed(gone, role, leave)]).toEqual(expected)
    world.battle.close()
  })
})

describe('a buff', () => {
  it.each([
    ['hurts once a second, the last time as it ends', burn, noBonus, [0, 20, 20]],
    ['hurts more often and harder when it has grown', burn, { ...noBonus, limit_time_plus: 1.2, damage_mul: 50 }, [0, 30, 60]],
    ['hurts at once when it has no interval', stun, noBonus, [50, 50, 50]],
  ])('%s', (_what, type, bonus, expected) => {
    const world = lab()
    const { battle, field, role, monster } = world
    role.setPropValue(attack, 1000)
    field.addBuff(type, role.id, monster.id, bonus)
    // The hurt was settled when the buff landed.
    role.setPropValue(attack, 1)
    // The times add up to 0.9, 1.1 and 3.1 seconds. At an attack of 1000 a burn hurts for 20 after
    // one second and is then over. Grown by 50 percent it hurts for 30, and its longer life leaves
    // room for a second time, which makes 60.
    const hurts = [0.9, 0.2, 2].map((seconds) => {
      run(battle, seconds)
      return monster.getTotalHurt()
    })
    expect(hurts).toEqual(expected)
    expect([held(world), monster.getStateController().getStateList()]).toEqual([[], []])
    battle.close()
  })

  it('lends properties, and what it has grown by, until it ends', () => {
    const { battle, field, role, monster } = lab()
    field.addBuff(heroSlow, role.id, monster.id, { ...noBonus, props: new Map([[move_speed_mul, -2.5]]) })
    field.addBuff(weakened, monster.id, role.id)
    run(battle, 0.5)
    field.addBuff(weakened, monster.id, role.id)
    // The growth of -2.5 comes on top of the -5 that the slow has by itself. The role holds two
    // layers of -5.
    expect([monster.getPropValue(move_speed_mul), role.getPropValue(attack_mul)]).toEqual([-7.5, -10])
    run(battle, 9.6)
    // At 10.1 seconds the first layer has run out. The second came half a second later and still
    // takes its 5 until 10.5.
    expect([monster.getPropValue(move_speed_mul), role.getPropValue(attack_mul)]).toEqual([0, -5])
    run(battle, 0.5)
    expect(role.getPropValue(attack_mul)).toBe(0)
    battle.close()
  })

  it('outlasts a role’s rise to a new level', () => {
    const { battle, field, role, monster } = lab()
    field.addBuff(weakened, monster.id, role.id)
    role.setFightLevel(2)
    // Setting up the skills again must keep what the buff lends. When it ends the value has to be
    // exactly 0, so it may be neither lost nor counted twice.
    role.initSkill()
    expect(role.getPropValue(attack_mul)).toBe(-5)
    run(battle, 10.1)
    expect(role.getPropValue(attack_mul)).toBe(0)
    battle.close()
  })

  it('hurts on when its fighter is gone, and counts for nobody', () => {
    const world = lab()
    const gone = addMonster(world.battle, 175, 200)
    gone.setPropValue(attack, 1000)
    give(world, gone, burn)
    world.objects.removeObject(gone.id)
    // One hit point left makes the burn's first 20 deadly, so the killer can be checked too: with
    // the giver gone it is -1.
    world.monster.setPropValue(hp, 1)
    run(world.battle, 1.1)
    expect(world.monster.getTotalHurt()).toBe(20)
    expect([world.monster.getKillerId(), world.global.getDamageCountMap().size]).toEqual([-1, 0])
    world.battle.close()
  })

  it('is refused by the immune as a whole, and by roles that do not fight', () => {
    const { battle, field, role, objects } = lab()
    const boss = addMonster(battle, 175, 200, 19)
    for (const type of [stun, burn]) field.addBuff(type, role.id, boss.id)
    // Stun hurts at once when it lands, so a total of 0 shows that the refusal covers the damage
    // and not just the state. Burn is let through.
    expect([boss.getTotalHurt(), boss.getStateController().getStateList()]).toEqual([0, [RoleStateEnum.Burn]])
    role.setPropValue(fight_level, 0)
    field.addBuff(weakened, boss.id, role.id)
    // The one buff left is the boss's burn; a role at fight level 0 takes none.
    expect(objects.getObjectList(AIObjectType.Buff)).toHaveLength(1)
    battle.close()
  })

  it('goes with its monster, and with the day', () => {
    const world = lab()
    const dying = addMonster(world.battle, 175, 200)
    world.field.addBuff(bleed, world.role.id, dying.id)
    world.field.addBuff(weakened, dying.id, world.role.id)
    dying.setPropValue(hp, 0)
    run(world.battle, 0.1)
    // What counts is who holds the buff: bleed goes with the dying monster, while the one that
    // monster gave to the role stays until the fight ends.
    expect(world.objects.getObjectList(AIObjectType.Buff).map(({ typeId }) => typeId)).toEqual([weakened])
    world.field.endFight()
    expect([world.objects.getObjectList(AIObjectType.Buff), world.role.getPropValue(attack_mul)]).toEqual([[], 0])
    world.battle.close()
  })
})
