/*
 * Plays out the rules of a fight in a headless battle: how time is cut into steps, how roles and
 * monsters start, fight and go, and when a day or the battle ends. Tests prepare a moment by
 * writing properties such as hit points or experience directly, then move on through the shared
 * timer, the battle or the field. The outcome is read from the field, its battle-wide properties
 * and what the harness has recorded, such as screens, log and won days. Choices of the player go
 * through `battle.act`.
 */
import { describe, expect, it } from 'vitest'
import { BattleProperties } from '../../common/battle/BattleConst'
import { AIObjectType, RoleProperties, RoleStateEnum } from '../../common/battle/FighterConst'
import { PassiveSkillConditionType as Condition, PassiveSkillTriggerId as Trigger } from '../../common/battle/PassiveSkillConst'
import { FightResult, StageType } from '../../common/stages/StageConst'
import { usePlatform } from '../../src/engine/platform'
import { GameVars } from '../../src/framework/GameVars'
import { addMonster, duel } from '../support/battle/duel'
import { HeadlessBattle } from '../support/battle/HeadlessBattle'
import { releasesOf, teach } from '../support/battle/lab'
import { placeRoles, roleType, startRecord } from '../support/battle/stages'

const { hp, attack, attack_mul, exp } = RoleProperties
const oneRole = { row: 5, column: 2, typeId: roleType(11), level: 1 }

function stepsOf({ field }: HeadlessBattle): number {
  // The field counts seconds, at 60 steps each; rounding removes the small errors of the summed
  // fractions.
  return Math.round(field.getTime() * 60)
}

describe('time', () => {
  it('runs in whole steps, five a frame at most, and makes up for the rest later', () => {
    const battle = duel()
    // Without a monster the day would be won at once, and time would have nothing to run for.
    addMonster(battle, 35, 400)
    GameVars.timer.update(0.2)
    // 0.2 seconds are worth 12 steps, of which a single update may run five.
    expect(stepsOf(battle)).toBe(5)
    // These updates bring no new time, so whatever runs now comes from the seven steps left over.
    // The loose bound below allows for a last step lost to floating point.
    for (let frame = 0; frame < 3; frame++) GameVars.timer.update(0)
    expect(stepsOf(battle)).toBeGreaterThan(10)
    battle.close()
  })

  it('runs half as fast again at speed 1.5', () => {
    const battle = duel()
    addMonster(battle, 35, 400)
    battle.field.setTimeSpeed(1.5)
    for (let frame = 0; frame < 200; frame++) GameVars.timer.update(1 / 60)
    // Each frame is worth one and a half steps, so the half must be carried over: 200 * 1.5 = 300.
    expect(stepsOf(battle)).toBe(300)
    battle.close()
  })

  it('stands still while the fight is paused, and while nobody can see it', () => {
    const battle = duel()
    addMonster(battle, 35, 400)
    battle.act('pause')
    GameVars.timer.update(1)
    expect(stepsOf(battle)).toBe(0)
    battle.act('resume')
    usePlatform({ isHidden: () => true })
    GameVars.timer.update(1)
    expect(stepsOf(battle)).toBe(0)
    usePlatform({ isHidden: () => false })
    GameVars.timer.update(1)
    // One second is worth 60 steps; the five are the limit for one update.
    expect(stepsOf(battle)).toBe(5)
    battle.close()
  })
})

describe('roles', () => {
  it('gain attack with each fight level, and lose it again', () => {
    const battle = duel([oneRole])
    const role = battle.board.roles[0]
    const base = role.data.props.get(attack)!
    const at = (level: number) => {
      role.setFightLevel(level)
      return role.getPropValue(attack)
    }
    // Levels 0 and 1 both give the base, and each further level multiplies what came before,
    // rounded up at the end. A base of 10 would give 10, 10, 21, 47 and 107.
    expect([0, 1, 2, 3, 4].map(at)).toEqual([1, 1, 2.1, 2.1 * 2.2, 2.1 * 2.2 * 2.3].map((factor) => Math.ceil(base * factor)))
    // Going back to level 1 must give the exact base, so the level may not be multiplied into a
    // value that was already raised.
    expect(at(1)).toBe(base)
    battle.close()
  })

  it('keep nothing of what they were when their cell is filled again', () => {
    const battle = duel([{ ...oneRole, level: 2 }])
    const role = battle.board.roles[0]
    role.changePropValue(attack_mul, 50)
    role.setAttackRangeLevel(3)
    // The same object takes on another type here. The bonus of 50, the range level 3 and the
    // skills of the old type must not survive it.
    role.initObject(role.id, roleType(13))
    role.onInit()
    role.setFightLevel(1)
    role.initSkill()
    // A role created separately serves as the measure, so the test does not depend on the attack
    // given in the config.
    const fresh = battle.field.getAIManager().createAIObject(1, roleType(13))!
    fresh.setFightLevel(1)
    expect(role.getPropValue(attack_mul)).toBe(0)
    expect(role.getPropValue(attack)).toBe(fresh.getPropValue(attack))
    expect([role.getAttackRangeLevel(), role.getSkillController().getSkillTypeIdList()]).toEqual([1, [51013001]])
    battle.close()
  })
})

describe('monsters', () => {
  it('begin every life anew', () => {
    const battle = duel()
    const first = addMonster(battle, 35, 100)
    first.changePropValue(attack_mul, 50)
    first.getStateController().addState(1, RoleStateEnum.Freeze)
    battle.field.getAIManager().removeObject(first.id)
    const second = addMonster(battle, 35, 100)
    // This proves that the removed object is used again. With a new object, the check for
    // leftovers below would show nothing.
    expect(second).toBe(first)
    expect([second.getPropValue(attack_mul), second.getStateController().isCanMove()]).toEqual([0, true])
    battle.close()
  })

  it('are tougher after each boss day', () => {
    const hpOn = (days: number) => {
      const battle = new HeadlessBattle({ seed: 1, record: startRecord({ stageId: 3, days }), roles: [], speed: 1 })
      const value = addMonster(battle, 35, 100).getPropValue(hp)
      battle.close()
      return value
    }
    // Ratios keep the test free of config values: the boss day itself, day 5, is still as on day
    // 1, and the doubling starts on day 6.
    expect([hpOn(5) / hpOn(1), hpOn(6) / hpOn(1)]).toEqual([1, 2])
  })

  it('show what hurts them for a second, also in a number that has faded before', () => {
    const battle = duel()
    const monster = addMonster(battle, 35, 400)
    const numbers = () => battle.field.getAIManager().getObjectList(AIObjectType.DamageEffect)
    // The second round starts after the first number has gone, so a faded opacity left behind
    // would show at once.
    for (let hit = 0; hit < 2; hit++) {
      monster.onHurt({ attacker: undefined, damage: 1 })
      expect(numbers()[0].rootNode.opacity).toBe(255)
      for (let step = 0; step < 58; step++) battle.field.updateFight()
      expect(numbers()[0].rootNode.opacity).toBeLessThan(50)
      // 58 and 2 steps make the full second of 60, after which the number has to be gone.
      for (let step = 0; step < 2; step++) battle.field.updateFight()
      expect(numbers()).toEqual([])
    }
    battle.close()
  })

  it('have a number for every hit; as many are seen as can be read, none over another and none too shortly', () => {
    const battle = duel()
    // Six rows of six, 70 apart across and 50 down, close enough for the numbers to compete for
    // room.
    const monsters = Array.from({ length: 36 }, (_, index) => addMonster(battle, 35 + (index % 6) * 70, 400 - Math.floor(index / 6) * 50))
    /** Steps for which each number has been seen, by its damage. */
    const seenFor = new Map<number, number>()
    const endedAfter: number[] = []
    let most = 0
    for (let step = 1; step <= 120; step++) {
      // A different quarter of the monsters, nine of them, is struck in each step, so every
      // monster is hit again after four steps.
      const struck = monsters.filter((_, index) => (index + step) % 4 === 0)
      // The damages of one step all differ, so that a damage can identify its number. The powers
      // of ten mix short and long ones: step 1 begins with 100, 1010, 10200 and 103000.
      const damages = struck.map((_, index) => (step * 100 + index) * 10 ** (index % 4))
      struck.forEach((monster, index) => monster.onHurt({ attacker: undefined, damage: damages[index] }))
      const numbers = battle.field.getAIManager().getObjectList(AIObjectType.DamageEffect)
      // Every hit has its object, even when there is no room to show it.
      expect(numbers.map(({ data }) => data.damage)).toEqual(expect.arrayContaining(damages))

      // Only a number that has been given a place has a `middle`; the others exist unseen.
      const seen = numbers.filter(({ middle }) => middle)
      for (const [index, one] of seen.entries()) {
        for (const other of seen.slice(index + 1)) {
          const [x, y] = [Math.abs(one.middle!.x - other.middle!.x), Math.abs(one.middle!.y - other.middle!.y)]
          // Two boxes are apart if, on at least one axis, their centres are no closer than half
          // the sum of their sizes. Widths of 40 and 60 need a distance of 50.
          expect(x >= (one.size.width + other.size.width) / 2 || y >= (one.size.height + other.size.height) / 2).toBe(true)
        }
      }
      const shown = new Set(seen.map(({ data }) => data.damage))
      // A number that is no longer seen moves its count to `endedAfter`. Those still visible after
      // the last step never get there, so their unfinished counts cannot lower the minimum.
      for (const [damage, steps] of seenFor) if (!shown.has(damage) && seenFor.delete(damage)) endedAfter.push(steps)
      for (const damage of shown) seenFor.set(damage, (seenFor.get(damage) ?? 0) + 1)
      most = Math.max(most, seen.length)
      battle.field.updateFight()
    }
    expect(most).toBe(24)
    // 18 steps are 0.3 seconds.
    expect(Math.min(...endedAfter)).toBeGreaterThanOrEqual(18)
    battle.close()
  })

  it.each([
    ['are worth a level, and the rest counts for the next', { stageId: 1 }, 5, true],
    ['bring no experience on the day of a boss', { stageId: 3, days: 5 }, 0, false],
    ['bring none in the maze', { stageType: StageType.Maze, stageId: 1 }, 0, false],
  ])('%s', (_what, record, rest, hasOffer) => {
    const battle = duel([oneRole], record)
    const global = battle.field.getBattleGlobal()
    const monster = addMonster(battle, 35, 100)
    // Exactly what the next level lacks, plus 5, so a level gained leaves a rest of 5.
    monster.setPropValue(exp, (global.getNextLevelUpExp() ?? 0) + 5)
    monster.setPropValue(hp, 0)
    const hero = battle.field.getHero()!
    // All of them strike before the next step, when the monster has no hit points left. The first
    // one, the hero, is the killer, and the kill counts once.
    for (const attacker of [hero, ...battle.board.roles]) monster.onHurt({ attacker, damage: 1 })
    expect(monster.getKillerId()).toBe(hero.id)
    battle.step()
    battle.step()
    expect([global.killCount, global.getCurLevelExp(), battle.offer !== null]).toEqual([1, rest, hasOffer])
    battle.close()
  })

  it('bring one pick after the other: a second level waits until the first is picked, and for the next kill', () => {
    const battle = duel([], { stageId: 1 })
    const { field } = battle
    // Kills `count` monsters, each worth a whole level, within the same step. The result is the
    // number of pick screens opened so far in the battle, not just by this call.
    const die = (count: number) => {
      for (let index = 0; index < count; index++) {
        const monster = addMonster(battle, 35, 100)
        monster.setPropValue(exp, field.getBattleGlobal().getNextLevelUpExp()!)
        monster.setPropValue(hp, 0)
        monster.onHurt({ attacker: field.getHero()!, damage: 1 })
      }
      battle.step()
      battle.step()
      return battle.screens.filter((name) => name === 'PropSelectUI').length
    }
    const offers = [die(2)]
    battle.act('pick', 0)
    offers.push(die(1))
    // Two levels at once open one screen. The second opens only after the pick and another kill,
    // not with the pick itself.
    expect(offers).toEqual([1, 2])
    battle.close()
  })

  it('hurt the hero once when they reach it, which roles answer, and count for nobody', () => {
    const battle = duel([oneRole], { stageId: 1 })
    const role = battle.board.roles[0]
    const answer = teach(role, { trigger_id: Trigger.On_Hero_Hurt, when: [{ type: Condition.On_Hero_Hurt }] })
    const hero = battle.field.getHero()!
    const before = hero.getPropValue(hp)
    addMonster(battle, 35, -569)
    for (let frame = 0; frame < 10; frame++) battle.step()
    expect(hero.getPropValue(hp)).toBeLessThan(before)
    expect(battle.log.filter((line) => /hit|death/.test(line))).toHaveLength(2)
    // A monster that reaches the hero is not counted as a kill, and the role's skill answers the
    // one strike once.
    expect([battle.field.getBattleGlobal().killCount, releasesOf(role, answer)]).toEqual([0, 1])
    battle.close()
  })
})

describe('the hero', () => {
  it.each([
    ['recovers after a fight', 500, false, 200],
    ['has never more than all hit points', 100, false, 100],
    ['does not recover when somebody has reached it', 500, true, 0],
  ])('%s', (_what, wound, isReached, gain) => {
    const battle = duel()
    const { field } = battle
    const hero = field.getHero()!
    field.getBattleGlobal().setPropValue(BattleProperties.Hero_Recover_HP, 200)
    hero.setPropValue(hp, hero.getMaxHp() - wound)
    // Marks the hero as reached without costing it hit points, so a change in the result can only
    // come from the recovery.
    if (isReached) hero.onBeAttacked()
    field.endFight()
    expect(hero.getPropValue(hp)).toBe(hero.getMaxHp() - wound + gain)
    battle.close()
  })
})

describe('the end', () => {
  it('comes at once on a day on which nobody comes', () => {
    const battle = duel().play()
    expect([battle.wonDays, battle.result?.result]).toEqual([[1], FightResult.WIN])
    battle.close()
  })

  it('waits for the pick that the last monster has brought', () => {
    const battle = duel([], { stageId: 1 })
    const { field } = battle
    const objects = field.getAIManager()
    // Waits until the places from which monsters come exist. They are then removed, so that the
    // monster added below is the last one of the day.
    battle.play(() => objects.getObjectList(AIObjectType.MonsterPoint).length > 0)
    for (const { id } of objects.getObjectList(AIObjectType.MonsterPoint)) objects.removeObject(id)
    const last = addMonster(battle, 35, 100)
    last.setPropValue(exp, 1000)
    last.setPropValue(hp, 0)
    last.onHurt({ attacker: field.getHero()!, damage: 1 })
    for (let frame = 0; frame < 5; frame++) battle.step()
    // The open pick holds the day back although no monster is left.
    expect([battle.offer !== null, battle.wonDays]).toEqual([true, []])
    battle.act('pick', 0)
    battle.step()
    expect(battle.wonDays).toEqual([1])
    battle.close()
  })

  it('is the boss that reaches the hero on the last day', () => {
    const battle = duel()
    addMonster(battle, 210, -569, 19)
    battle.play(({ isReviveOpen }) => isReviveOpen)
    // 0 declines the revive, and the battle is lost with no day won; 1 accepts it.
    battle.act('revive', 0)
    expect(battle.result).toMatchObject({ result: FightResult.FAIL, days: 0 })
    battle.close()
  })

  it('is not the boss that reaches the hero earlier: it strikes like any other monster', () => {
    const battle = duel([], { stageId: 3, days: 5 })
    const hero = battle.field.getHero()!
    // Enough hit points to survive, so that the difference is exactly one attack of the boss.
    hero.setPropValue(hp, 10_000)
    const boss = addMonster(battle, 210, -569, 19)
    for (let frame = 0; frame < 5; frame++) battle.step()
    expect(hero.getPropValue(hp)).toBe(10_000 - boss.getPropValue(attack))
    battle.close()
  })

  it('waits for a revived hero: the day begins again, with all its steps, and nobody is told', () => {
    const battle = duel([], { stageId: 1, days: 4 })
    const hero = battle.field.getHero()!
    const global = battle.field.getBattleGlobal()
    const steps = global.getPropValue(BattleProperties.Step)
    // Five steps are taken away, so that a day that merely went on would be told from one that
    // began again with all its steps.
    global.setPropValue(BattleProperties.Step, steps - 5)
    hero.setPropValue(hp, 0)
    battle.play(({ isReviveOpen }) => isReviveOpen)
    battle.act('revive', 1)
    battle.step()
    battle.step()
    expect([hero.getPropValue(hp), global.getCurDay(), global.getPropValue(BattleProperties.Step), battle.wonDays]).toEqual([hero.getMaxHp(), 4, steps, []])
    expect(battle.field.checkInFighting()).toBe(true)
    battle.close()
  })

  it('offers no revive against the world boss, who never dies himself', () => {
    const battle = duel([], { stageType: StageType.WorldBoss, stageId: 1 })
    const boss = addMonster(battle, 210, 0, 19)
    // Even hit points below zero do not kill this boss, while the hero's death further down ends
    // the battle directly.
    boss.setPropValue(hp, -5)
    battle.step()
    expect(boss.isDead).toBe(false)
    battle.field.getHero()!.setPropValue(hp, 0)
    battle.step()
    battle.step()
    expect([battle.isReviveOpen, battle.result?.result]).toEqual([false, FightResult.FAIL])
    battle.close()
  })

  it('gives a pick after a boss day, then lays the board anew before the next one', () => {
    const record = startRecord({ stageId: 3, days: 5 })
    const battle = new HeadlessBattle({ seed: 1, record, roles: placeRoles(20, 4, record.roleTypeIdList), speed: 1 })
    battle.play(({ offer }) => offer !== null)
    const global = battle.field.getBattleGlobal()
    // A boss day brings no experience, so this offer cannot come from a level; it appears once the
    // fighting has stopped.
    expect([global.getCurDay(), global.getCurLevelExp(), battle.field.checkInFighting()]).toEqual([5, 0, false])
    battle.act('pick', 0)
    // The pick alone does not change the day; the step after it does.
    expect(global.getCurDay()).toBe(5)
    battle.step()
    expect(global.getCurDay()).toBe(6)
    battle.close()
  })
})
