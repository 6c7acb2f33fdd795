/*
 * Fires bullets in battles without a screen and checks whom they strike, when and how often. The
 * tests of areas are plain geometry; those of bullets fire on command through shooter; those of
 * bullet skills let roles and heroes shoot by themselves. Time passes only through battle.step, a
 * sixtieth of a second, or run, which takes seconds. So a test places its monsters first, lets
 * time pass, and then reads their hurt, the log or the bullets that are left.
 */
import { describe, expect, it, onTestFinished } from 'vitest'
import { AIObjectType, RoleProperties } from '../../common/battle/FighterConst'
import { getMovePath } from '../../common/battle/spawn/monsterPath'
import { MonsterMovePathType } from '../../common/stages/MonsterConfig'
import { RoleCell } from '../../src/battle/board'
import { getVectorAngleFromX, getVectorAngleFromY } from '../../src/battle/bullets/aim'
import type { FireParams } from '../../src/battle/bullets/FireParams'
import { HitArea } from '../../src/battle/bullets/HitArea'
import { HitUtils } from '../../src/battle/bullets/HitUtils'
import { ObjectPoolManager } from '../../src/battle/field/ObjectPoolManager'
import type { Monster } from '../../src/battle/fighters/Monster'
import type { Role } from '../../src/battle/fighters/Role'
import { looks } from '../../src/battle/looks'
import { Node } from '../../src/engine/Node'
import { addMonster, duel } from '../support/battle/duel'
import type { HeadlessBattle } from '../support/battle/HeadlessBattle'
import { ENDLESS, ownBullets, releasesOf, run, teach } from '../support/battle/lab'
import { roleType } from '../support/battle/stages'

const body = (x: number, y: number, size = 70) => ({ rootNode: { x, y }, bodyWidth: size, bodyHeight: size })

describe('areas', () => {
  // One area serves all cases, so set has to replace whatever the case before has left in it, such
  // as a radius or an angle.
  const area = new HitArea()
  const center = { x: 0, y: 0 }

  // Places are middles: two boxes of 70 meet at less than 35 + 35. Of the body at 80, 80 the
  // nearest corner is 45, 45, about 64 away and beyond the radius of 50. The upright box around
  // the slanting blade reaches about 74 each way, so a body that begins at 50 lies partly in it,
  // though its middle is 85 from the blade's line.
  it.each([
    ['boxes that only touch do not meet', { width: 70, height: 70 }, 0, body(70, 0), false],
    ['boxes that overlap do', { width: 70, height: 70 }, 0, body(69, 69), true],
    ['a point lies in a box', { width: 0, height: 0 }, 0, body(34, 34), true],
    ['nothing touches nothing', {}, 0, body(0, 0), false],
    ['a circle misses the corner that its square would meet', { radius: 50 }, 0, body(80, 80), false],
    ['a circle meets an edge', { radius: 50 }, 0, body(80, 20), true],
    ['a turned blade reaches up', { width: 200, height: 10 }, 90, body(0, 100, 20), true],
    ['a turned blade no longer reaches sideways', { width: 200, height: 10 }, 90, body(80, 0, 20), false],
    ['a slanting blade passes a body within its upright box', { width: 200, height: 10 }, 45, body(60, -60, 20), false],
    ['a slanting blade meets a body on its line', { width: 200, height: 10 }, 45, body(60, 60, 20), true],
  ])('%s', (_what, box, angle, target, isHit) => {
    expect(area.set(center, box, angle).touches(target)).toBe(isHit)
  })

  it('hits come from the top down above the fighter, and from the bottom up below', () => {
    const sorted = HitUtils.sortTargetListByPositionY(body(0, 0), [10, -30, 30, -10].map((y) => body(0, y)))
    expect(sorted.map(({ rootNode }) => rootNode.y)).toEqual([30, 10, -30, -10])
  })

  it('angles run counter-clockwise in whole degrees', () => {
    expect([[0, 1], [-1, 0], [1, 0], [0, -1], [0, 0]].map(([x, y]) => getVectorAngleFromY({ x: x!, y: y! }))).toEqual([0, 90, 270, 180, 0])
    expect(getVectorAngleFromX({ x: 0, y: -1 })).toBe(270)
  })
})

it('bullets and their release show the size of their own look, also where one picture has two', () => {
  const { battle, fire } = shooter()
  const role = battle.board.roles[0]
  const release = new Node('release')
  // looks is one object shared with the code under test, so its own functions are put back when
  // the test ends, also when it fails.
  const shown = { ...looks }
  onTestFinished(() => {
    Object.assign(looks, shown)
    battle.close()
  })
  looks.addFigure = (parent, _path, done) => {
    const figure = new Node('figure')
    parent.addChild(figure)
    done?.(figure)
  }
  looks.createEffect = () => ({ node: release, recover() {} })
  const pools = ObjectPoolManager.getInstance()
  // Each bullet goes back to the pool before the next is taken. The first type comes again after
  // the one of 0.2 and must show 1, not keep the smaller size.
  const sizes = [61021001, 61021011, 61021001].map((typeId) => {
    const bullet = pools.getBullet(typeId, role)
    pools.recycleBullet(bullet)
    return bullet.rootNode.child('figure')!.scale
  })
  // The look's own scale of 3 is multiplied by the role's 1.5, and only once: 4.5. Replacing it
  // would give 1.5, multiplying it in both steps 6.75.
  release.scale = 3
  addMonster(battle, 385, 300)
  role.setBulletScale(1.5)
  fire(51002001)
  battle.step()
  battle.step()
  expect([...sizes, release.scale]).toEqual([1, 0.2, 1, 4.5])
})

/** A role that shoots on command only, and what its bullets do. */
function shooter(level = 1): { battle: HeadlessBattle; fire(skill: number, params?: FireParams, target?: number): void; bullets(): number } {
  const battle = duel([{ row: 5, column: 2, typeId: roleType(11), level }])
  const [role] = battle.board.roles
  // With its own skills the role would shoot at monsters unasked and spoil the counts.
  role!.getSkillController().removeAllSkill()
  return {
    battle,
    fire: (skill, params, target = -1) => battle.field.fireBullet(skill, role!.id, target, params),
    bullets: () => battle.field.getAIManager().getObjectList(AIObjectType.Bullet).length,
  }
}

/** A monster that stands still and never dies. */
function addTarget(battle: HeadlessBattle, x: number, y: number): Monster {
  const monster = addMonster(battle, x, y)
  monster.setPropValue(RoleProperties.move_speed, 0)
  monster.setPropValue(RoleProperties.hp, ENDLESS)
  return monster
}

const hits = ({ log }: HeadlessBattle) => log.filter((line) => line.includes('hit')).length

describe('bullets', () => {
  it('leave one after the other, each after the pauses of all before it', () => {
    const { battle, fire } = shooter()
    addMonster(battle, 420, 400)
    const seen = new Set<number>()
    const steps: number[] = []
    fire(51033011)
    for (let step = 1; step <= 180; step++) {
      battle.step()
      for (const { id } of battle.field.getAIManager().getObjectList(AIObjectType.Bullet)) {
        // A bullet stays in the list while it flies, so only the step in which its id first turns
        // up counts.
        if (!seen.has(id)) steps.push(step)
        seen.add(id)
      }
    }
    const [first] = steps
    const delays = steps.map((step) => step - first! + 1)
    // The first bullet counts as 1. The pauses after it are 5, 12, 18, 24, 30, 36 and 42 steps and
    // add up: the fourth bullet leaves at 1 + 5 + 12 + 18 = 36.
    expect(delays).toEqual([1, 6, 18, 36, 60, 90, 126, 168])
    battle.close()
  })

  // The role is the "o"; a number tells how often the monster there is struck, a point that it is spared.
  it.each<[where: string, skill: number, size: number, map: string[], params?: FireParams]>([
    ['as far as their fighter reaches', 51005001, 70, ['  .  ', ' .2. ', ' .2. ', ' .o. ', '  .  '], { bulletLevel: 2 }],
    ['far away, and then no more', 51035001, 310, ['.', '1', ' ', 'o']],
    ['within the area of the skill that has set them free', 51006011, 70, ['.', '1', ' ', 'o'], { moveRange: { radius: 100 }, hitTimesPlus: 1 }],
    ['all on their way out of sight', 51039001, 140, [' 1 ', ' 1 ', '.o.', ' 1 ']],
    ['to both sides', 51012001, 70, ['  .  ', '.1o1.', '  .  ']],
    ['behind when nobody is ahead', 51001001, 70, ['   ', '.o.', ' 1 ']],
    ['ahead when somebody is there', 51001001, 70, [' 1 ', '.o.', ' . ']],
    ['ahead when nobody is near', 51001001, 800, ['1', 'o']],
    ['never behind, if they cannot turn', 51011001, 70, [' o ', ' . ']],
    ['a step ahead, all at once', 51008001, 70, [' ... ', '.111.', '.111.', '.1o1.', ' ... ']],
    ['half around', 51009001, 100, ['.1.', '1o1', '...']],
    ['half around on either side', 51009001, 100, ['.1.', '2o2', '.1.'], { bulletLevel: 2 }],
    ['all around, once', 51025001, 70, [' ... ', '.111.', '.1o1.', '.111.', ' ... ']],
  ])('strike %s', (_where, skill, size, map, params) => {
    const { battle, fire, bullets } = shooter()
    const role = battle.board.roles[0]
    const row = map.findIndex((line) => line.includes('o'))
    const column = map[row].indexOf('o')
    // left and top are the place of the map's first character. As y grows upwards, rows go down
    // from top: with a size of 310 and the o in row 3, counted from 0, the monster in row 1 stands
    // 620 above the role.
    const left = role.rootNode.x - size * column
    const top = role.rootNode.y + size * row
    const cells = map.map((line, y) => [...line].map((mark, x) => {
      return ' o'.includes(mark) ? mark : addTarget(battle, left + size * x, top - size * y)
    }))
    fire(skill, params)
    run(battle, 10)
    // A strike is expected to take exactly the role's attack, so the quotient is the number of
    // strikes. No strike gives 0, which || turns into a point; half a strike would show as 0.5 and
    // break the map.
    const markOf = (monster: Monster) => monster.getTotalHurt() / role.getPropValue(RoleProperties.attack) || '.'
    expect(cells.map((line) => line.map((cell) => (typeof cell === 'string' ? cell : markOf(cell))).join(''))).toEqual(map)
    expect(bullets()).toBe(0)
    battle.close()
  })

  it('with one hit strike the highest of those they touch at once, with more the others too', () => {
    // The monsters stand at -300, -299 and -298, so a bullet meets them together. hitTimesPlus is
    // added to a single hit: 1 makes two, while -1 lets all three be struck. The last monster is
    // the highest and is hurt in each case.
    for (const [hitTimesPlus, expected] of [[0, 1], [1, 2], [-1, 3]] as const) {
      const { battle, fire } = shooter()
      const monsters = [0, 1, 2].map((more) => addMonster(battle, 175, -300 + more))
      fire(51001001, { hitTimesPlus })
      for (let step = 0; step < 60; step++) battle.step()
      expect(hits(battle)).toBe(expected)
      expect(monsters[2].getTotalHurt()).toBeGreaterThan(0)
      battle.close()
    }
  })

  it('never hit whom they must not, and go home when their target is gone', () => {
    const { battle, fire, bullets } = shooter()
    const spared = addMonster(battle, 175, -300)
    fire(51001001, { repeatTargetId: spared.id })
    for (let step = 0; step < 60; step++) battle.step()
    expect(hits(battle)).toBe(0)
    battle.field.getAIManager().removeObject(spared.id)
    const target = addMonster(battle, 35, 300)
    // This monster stays on the field, so the bullets cannot end merely because nobody is left.
    addMonster(battle, 385, 300)
    fire(51006001, {}, target.id)
    battle.step()
    battle.step()
    const flying = bullets()
    battle.field.getAIManager().removeObject(target.id)
    battle.step()
    expect(bullets()).toBeLessThan(flying)
    battle.close()
  })

  it('that follow their target end when they have hit it, however often they could hit', () => {
    const { battle, fire, bullets } = shooter()
    const target = addMonster(battle, 175, -250)
    fire(51006001, { hitTimesPlus: -1 }, target.id)
    for (let step = 0; step < 60; step++) battle.step()
    // The target is still alive, so the bullets are gone because they have hit it, not because
    // they have lost it.
    expect([hits(battle) > 0, target.isDead, bullets()]).toEqual([true, false, 0])
    battle.close()
  })

  it.each([51021012, 51029001, 51041013])('that lie still go out after a while: %i', (skill) => {
    const { battle, fire, bullets } = shooter()
    addMonster(battle, 385, 400)
    fire(skill)
    for (let step = 0; step < 4 * 60; step++) battle.step()
    expect(bullets()).toBe(1)
    for (let step = 0; step < 2 * 60; step++) battle.step()
    expect(bullets()).toBe(0)
    battle.close()
  })

  it('that do no damage still count as hits for the skills, which answer them, and nobody is shown a 0', () => {
    const { battle, fire } = shooter()
    const [role] = battle.board.roles
    const answer = teach(role, {})
    addMonster(battle, 175, -300)
    fire(ownBullets, { isCalcBulletDamage: false })
    run(battle, 1)
    // The skill has answered one hit, while hits, which counts lines of the log, finds none: a
    // strike without damage leaves no line there.
    expect([releasesOf(role, answer), hits(battle)]).toEqual([1, 0])
    battle.close()
  })
})

describe('bullet skills', () => {
  it('wait for a monster in their box, with their role in the shade, then fire once in every cool-down', () => {
    const battle = duel([{ row: 5, column: 2, typeId: roleType(11), level: 1 }])
    const role = battle.board.roles[0]
    role.setPropValue(RoleProperties.attack_speed, 100)
    const monster = addMonster(battle, 385, 300)
    const shots = () => role.getSkillController().getSkillCDData(51011001)!.left
    battle.step()
    expect(shots()).toBe(0)
    monster.rootNode.setPosition(175, -480)
    battle.step()
    expect(shots()).toBe(0)
    const cell = role.rootNode.get(RoleCell)
    expect(cell).toMatchObject({ isMaskOver: true })
    monster.rootNode.setPosition(175, 250)
    monster.getMoveController().setPath(getMovePath(MonsterMovePathType.StraightLine, { x: 175, y: 250 }, Math.random))
    battle.step()
    expect(shots()).toBeCloseTo(1)
    // The shot has set left to one second. After 59 steps 1/60 remains, so nothing may fire yet;
    // the next step uses it up and fires at once, which brings left back to 1.
    for (let step = 0; step < 59; step++) battle.step()
    expect(shots()).toBeCloseTo(1 / 60)
    expect(cell).toMatchObject({ isMaskOver: false })
    battle.step()
    expect(shots()).toBeCloseTo(1)
    battle.close()
  })

  it('reach further and strike more at once when their fighter has learned it', () => {
    const struck = (group: number, distances: readonly number[], learn = (_role: Role) => {}) => {
      const battle = duel([{ row: 5, column: 2, typeId: roleType(group), level: 1 }])
      const role = battle.board.roles[0]
      role.getPassiveSkillController().removeAllSkill()
      const monsters = distances.map((distance) => addTarget(battle, 175, -385 + distance))
      learn(role)
      run(battle, 2)
      battle.close()
      return monsters.map((monster) => monster.getTotalHurt() > 0)
    }
    // Group 9 strikes a monster 150 away only with its range at level 2. Group 11 can reach both
    // of its monsters, but its single hit is spent on the one at 100; one more hit carries the
    // bullet on to 150.
    expect([struck(9, [150]), struck(9, [150], (role) => role.setAttackRangeLevel(2))]).toEqual([[false], [true]])
    expect([struck(11, [100, 150]), struck(11, [100, 150], (role) => role.addBulletHitTimesPlus(1))]).toEqual([[true, false], [true, true]])
  })

  it('stay with a target while they reach it, whoever comes nearer, then take the nearest', () => {
    const battle = duel([{ row: 5, column: 2, typeId: roleType(15), level: 1 }])
    battle.board.roles[0].getPassiveSkillController().removeAllSkill()
    const monsters = [100, 200].map((distance) => addTarget(battle, 175, -385 + distance))
    const [first, second] = monsters
    const struckIn2s = () => {
      // Hurt adds up over the whole battle, so only a rise within these two seconds tells who is
      // being struck now.
      const before = monsters.map((monster) => monster.getTotalHurt())
      run(battle, 2)
      return monsters.map((monster, index) => monster.getTotalHurt() > before[index])
    }
    expect(struckIn2s()).toEqual([true, false])
    // The second monster is now 50 away, nearer than the first at 100, and is still left alone.
    // Only when the first is moved to 0, which is 385 away and out of reach, does the role turn to
    // the second.
    second!.rootNode.y = -335
    expect(struckIn2s()).toEqual([true, false])
    first!.rootNode.y = 0
    expect(struckIn2s()).toEqual([false, true])
    battle.close()
  })

  it('of the hero fly at their target, some in a fan, others each at a target of its own', () => {
    const battle = duel()
    const { field } = battle
    const hero = field.getHero()!
    const monsters = [0, 100, 200, 300].map((y) => addTarget(battle, 360, -550 + y))
    const [feather, comet] = [53002001, 53105003]
    for (const skill of [feather, comet]) field.getBattleGlobal().setBulletLevel(skill, 3)
    field.addSkill(feather, hero.id, hero.id)
    run(battle, 0.1)
    // Level 3 gives three bullets: one straight at the target at 278 degrees, the others 5 degrees
    // to either side.
    expect(field.getAIManager().getObjectList(AIObjectType.Bullet).map(({ rootNode }) => rootNode.angle)).toEqual([278, 273, 283])
    run(battle, 1)
    expect(monsters.map((monster) => monster.getTotalHurt() > 0)).toEqual([true, false, false, false])
    field.addSkill(comet, hero.id, hero.id)
    run(battle, 2)
    // The first monster was already hurt by the feather, so more than 2 means that the comet has
    // struck at least two others.
    expect(monsters.filter((monster) => monster.getTotalHurt() > 0).length).toBeGreaterThan(2)
    battle.close()
  })

  it('of a hero who has learned to throw two or four at once hurt a lone monster far away more than his single one', () => {
    const [two, three, four] = [93101001, 93201002, 93301003]
    // Each call plays a new battle, so neither hurt nor learned skills carry over. What is learned
    // has to be there before the throwing skill is added and time runs.
    const hurt = (...learned: number[]) => {
      const battle = duel()
      const hero = battle.field.getHero()!
      const monster = addTarget(battle, 175, 385)
      for (const skill of learned) teach(hero, skill)
      battle.field.addSkill(53001001, hero.id, hero.id)
      run(battle, 5)
      battle.close()
      return monster.getTotalHurt()
    }
    const single = hurt()
    // Without a hit by the single throw, any damage at all would pass for more in the comparisons
    // below.
    expect(single).toBeGreaterThan(0)
    expect(hurt(two)).toBeGreaterThan(single)
    expect(hurt(two, three, four)).toBeGreaterThan(single)
  })
})
