import { describe, expect, it, onTestFinished } from 'vitest'
import { AIObjectType, RoleProperties } from '../../common/battle/FighterConst'
import { getMovePath } from '../../common/battle/spawn/monsterPath'
import { MonsterMovePathType } from '../../common/stages/MonsterConfig'
import { getVectorAngleFromX, getVectorAngleFromY } from '../../src/battle/bullets/aim'
import type { FireParams } from '../../src/battle/bullets/FireParams'
import { HitArea } from '../../src/battle/bullets/HitArea'
import { ObjectPoolManager } from '../../src/battle/field/ObjectPoolManager'
import { looks } from '../../src/battle/looks'
import { Node } from '../../src/engine/Node'
import { addMonster, duel } from '../support/battle/duel'
import type { HeadlessBattle } from '../support/battle/HeadlessBattle'
import { roleType } from '../support/battle/stages'

const body = (x: number, y: number, size = 70) => ({ rootNode: { x, y }, bodyWidth: size, bodyHeight: size })

describe('areas', () => {
  const area = new HitArea()
  const center = { x: 0, y: 0 }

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

  it('angles run counter-clockwise in whole degrees', () => {
    expect([[0, 1], [-1, 0], [1, 0], [0, -1], [0, 0]].map(([x, y]) => getVectorAngleFromY({ x: x!, y: y! }))).toEqual([0, 90, 270, 180, 0])
    expect(getVectorAngleFromX({ x: 0, y: -1 })).toBe(270)
  })
})

it('bullets and their release show the size of their own look, also where one picture has two', () => {
  const { battle, fire } = shooter()
  const role = battle.board.roles[0]!
  const release = new Node('release')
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
  const sizes = [61021001, 61021011, 61021001].map((typeId) => {
    const bullet = pools.getBullet(typeId, role)
    pools.recycleBullet(bullet)
    return bullet.rootNode.child('figure')!.scale
  })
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
  role!.getSkillController().removeAllSkill()
  return {
    battle,
    fire: (skill, params, target = -1) => battle.field.fireBullet(skill, role!.id, target, params),
    bullets: () => battle.field.getAIManager().getObjectList(AIObjectType.Bullet).length,
  }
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
        if (!seen.has(id)) steps.push(step)
        seen.add(id)
      }
    }
    const [first] = steps
    const delays = steps.map((step) => step - first! + 1)
    expect(delays).toEqual([1, 6, 18, 36, 60, 90, 126, 168])
    battle.close()
  })

  it('with one hit strike the highest of those they touch at once, with more the others too', () => {
    for (const [hitTimesPlus, expected] of [[0, 1], [1, 2], [-1, 3]] as const) {
      const { battle, fire } = shooter()
      const monsters = [0, 1, 2].map((more) => addMonster(battle, 175, -300 + more))
      fire(51001001, { hitTimesPlus })
      for (let step = 0; step < 60; step++) battle.step()
      expect(hits(battle)).toBe(expected)
      expect(monsters[2]!.getTotalHurt()).toBeGreaterThan(0)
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

  it('that do no damage still count as hits', () => {
    const { battle, fire } = shooter()
    const monster = addMonster(battle, 175, -300)
    fire(51001001, { isCalcBulletDamage: false })
    for (let step = 0; step < 60; step++) battle.step()
    expect([monster.getTotalHurt(), hits(battle)]).toEqual([0, 0])
    expect(battle.board.roles[0]!.getPropValue(3000)).toBe(0)
    battle.close()
  })
})

describe('bullet skills', () => {
  it('wait for a monster in their box, then fire once in every cool-down', () => {
    const battle = duel([{ row: 5, column: 2, typeId: roleType(11), level: 1 }])
    const role = battle.board.roles[0]!
    role.setPropValue(RoleProperties.attack_speed, 100)
    const monster = addMonster(battle, 385, 300)
    const shots = () => role.getSkillController().getSkillCDData(51011001)!.left
    battle.step()
    expect(shots()).toBe(0)
    monster.rootNode.setPosition(175, 250)
    monster.getMoveController().setPath(getMovePath(MonsterMovePathType.StraightLine, { x: 175, y: 250 }, Math.random))
    battle.step()
    expect(shots()).toBeCloseTo(1)
    for (let step = 0; step < 59; step++) battle.step()
    expect(shots()).toBeCloseTo(1 / 60)
    battle.step()
    expect(shots()).toBeCloseTo(1)
    battle.close()
  })
})
