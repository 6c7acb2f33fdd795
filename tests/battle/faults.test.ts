/*
 * Plants a fault in one method at a time and checks that the battle carries on around it. The
 * first test swaps a shared method through `breakFirst` and plays a whole stage to its win; the
 * second breaks a single monster during its removal. Console errors are silenced and counted
 * meanwhile. After each test the spies and the swapped methods are put back, because the owners
 * are shared by all battles in this run.
 */
import { afterEach, beforeEach, expect, it, type MockInstance, vi } from 'vitest'
import { AIObjectType, RoleProperties } from '../../common/battle/FighterConst'
import { FightResult } from '../../common/stages/StageConst'
import { BuffController } from '../../src/battle/buffs/BuffController'
import { AIFightController } from '../../src/battle/field/AIFightController'
import { MoveController } from '../../src/battle/fighters/MoveController'
import { Role } from '../../src/battle/fighters/Role'
import { PropController } from '../../src/battle/picks/PropController'
import { SkillController } from '../../src/battle/skills/SkillController'
import { MonsterRefreshPoint } from '../../src/battle/spawn/MonsterRefreshPoint'
import { addMonster, duel } from '../support/battle/duel'
import { HeadlessBattle } from '../support/battle/HeadlessBattle'
import { placeRoles, roleType, startRecord } from '../support/battle/stages'

const { Monster } = AIObjectType

let errors: MockInstance
beforeEach(() => { errors = vi.spyOn(console, 'error').mockImplementation(() => {}) })
afterEach(() => { vi.restoreAllMocks() })

/** The first one who calls a method fails there from then on. */
function breakFirst<Owner extends object>(owner: Owner, method: keyof Owner & string): void {
  // Kept unbound, so that each later call can pass on its own `this`.
  const real = Reflect.get(owner, method) as (...args: unknown[]) => unknown
  let first: unknown
  Reflect.set(owner, method, function (this: unknown, ...args: unknown[]) {
    // A function of the fight's own gets the fighter as its argument.
    const fighter = typeof owner === 'function' ? args[0] : this
    // Whoever calls first is remembered, and only that one fails; the others still reach the real
    // method.
    first ??= fighter
    if (fighter === first) throw new Error(`planned: ${method}`)
    return real.apply(this, args)
  })
  mended.push(() => void Reflect.set(owner, method, real))
}
/**
 * Filled by `breakFirst`, which runs only inside tests and so after this line. The splice empties
 * the list as it hands it over, so no method is put back twice.
 */
const mended: (() => void)[] = []
afterEach(() => mended.splice(0).forEach((mend) => mend()))

it.each([
  ['a monster that fails in each of its turns', () => breakFirst(AIFightController, 'MonsterFight')],
  ['a monster that cannot walk', () => breakFirst(MoveController.prototype, 'updateMove')],
  ['a role that cannot shoot', () => breakFirst(SkillController.prototype, 'checkCanReleaseSkill')],
  ['a fighter whose buffs fail', () => breakFirst(BuffController.prototype, 'getRemoveBuffList')],
  ['a place from which nobody comes', () => breakFirst(MonsterRefreshPoint.prototype, 'refresh')],
  ['a role that does not hear of the end of the day', () => breakFirst(Role.prototype, 'onFightEnd')],
  ['picks that cannot be drawn', () => breakFirst(PropController.prototype, 'getLevelUpSelection')],
])('a battle is won in spite of %s, and the console stays readable', (_fault, breakIt) => {
  // The fault must be in place before the battle is built, so that it also meets calls made during
  // setup.
  breakIt()
  const record = startRecord({ stageId: 4 })
  const battle = new HeadlessBattle({ seed: 1, record, roles: placeRoles(30, 5, record.roleTypeIdList), speed: 1 })
  // The limit on frames turns a battle that hangs into a failed expectation instead of an endless
  // loop.
  battle.play(({ frame }) => frame > 30_000)
  expect(battle.result).toMatchObject({ result: FightResult.WIN, days: 10 })
  // At least one error proves that the fault was met. Fewer than 50 proves that a fault which
  // recurs through the battle is not logged every time.
  expect(errors.mock.calls.length).toBeGreaterThan(0)
  expect(errors.mock.calls.length).toBeLessThan(50)
  battle.close()
})

it.each(['getBuffController', 'onRemove'] as const)('a monster whose end fails in %s dies once, and pays once', (method) => {
  const battle = duel([{ row: 5, column: 0, typeId: roleType(11), level: 2 }])
  const { field, board: { roles: [role] } } = battle
  const [monster, other] = [addMonster(battle, 105, 300), addMonster(battle, 35, 300)]
  monster.setPropValue(RoleProperties.hp, 0)
  monster.onHurt({ attacker: role, damage: 1 })
  // Set on the object itself, this hides the prototype's method for this monster alone, so `other`
  // stays whole. It comes after the deadly hit, so that the fault strikes in the removal.
  monster[method] = () => { throw new Error(`planned: ${method}`) }
  // Ten steps leave room for a failed removal to be tried again, which must not count a second
  // kill.
  for (let step = 0; step < 10; step++) battle.step()
  expect(field.getAIManager().getObjectList(Monster)).toEqual([other])
  expect([field.getBattleGlobal().killCount, monster.rootNode.parent]).toEqual([1, null])
  battle.close()
})
