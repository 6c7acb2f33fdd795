/*
 * Follows effects from their creation by EffectManager to their end and their next use, and checks
 * the letters and signs of damage numbers. start() gives a parent node below the UI root and two
 * ways to create: at once, or inside a running frame. An effect ends by itself or through
 * recover(), and can then be handed out again by a later createEffect of the same id. What is
 * checked is therefore often identity: whether two calls gave the same object or node.
 */
import { expect, test, vi } from 'vitest'
import { createClient } from '../support/client'

const [touch, fightStart, monsterDeath] = [5000001, 5000006, 9000001]
/** The mark of a burning fighter, and the hit of the first role. */
const [burning, hit] = [1201001, 1101001]

async function start() {
  const client = await createClient()
  const { EffectManager } = await import('../../src/effects/EffectManager')
  const { Node } = await import('../../src/engine/Node')
  const { GameVars } = await import('../../src/framework/GameVars')
  const parent = new Node('parent')
  // Away from the origin, so that a position taken as local instead of world would show up in
  // toWorld().
  parent.setPosition(100, 200)
  GameVars.uiRootNode.addChild(parent)
  // The result is null for an id without a row; the tests that go on with it use ids that have
  // one.
  const create = (id: number, position?: { x: number; y: number }) => EffectManager.ins.createEffect(id, parent, position)!
  /** As in a fight: in the middle of a frame, which then ends. */
  const createInFrame = (...args: Parameters<typeof create>) => {
    let thing!: ReturnType<typeof create>
    const act = () => void (thing = create(...args))
    GameVars.timer.registUpdate(act)
    client.run(1 / 60)
    // Without this the next frames would create further effects.
    GameVars.timer.unregistUpdate(act)
    return thing
  }
  return { client, parent, create, createInFrame, idle: GameVars.commonNode }
}

test('every effect of the table has its art, ends when it should, and shows pictures that exist', async () => {
  const { client, create } = await start()
  const { DBData } = await import('../../common/DBData')
  const { effectLooks } = await import('../../src/effects/effectLooks')
  const { Particles } = await import('../../src/engine/Particles')
  const { hasPicture } = await import('../../src/engine/pictures')
  const { Sprite } = await import('../../src/engine/visuals')
  // Set before the first effect is made, so that errors while creating, loading and playing all
  // count at the end.
  const errors = vi.spyOn(console, 'error')
  const rows = [...DBData.effectConfig.values()]
  const things = rows.map((row) => create(row.type_id))
  client.settle()
  expect(things.every(({ effNode }) => effNode !== null)).toBe(true)
  const parts = things.flatMap(({ node }) => [...node.walk()].flatMap(({ components }) => components))
  // Particles name several frames, a sprite one, other components none; flatMap makes one flat
  // list of them.
  const frames = parts.flatMap((part) => (part instanceof Particles ? part.look!.frames : part instanceof Sprite ? part.frame : []))
  // A fallen monster's own picture is put in later.
  expect(frames.filter((frame) => frame && !hasPicture(frame))).toEqual([])
  expect(rows.filter((_, index) => things[index].isLoop).map(({ eff_path }) => eff_path))
    .toEqual(rows.map(({ eff_path }) => eff_path).filter((path) => effectLooks().get(path)!.isEndless))
  client.run(2.1)
  expect(things.filter(({ isLoop, node }) => !isLoop && node.live)).toEqual([])
  expect(errors.mock.calls).toEqual([])
})

test('an effect stands at its place at once, ends by itself, rests a moment, and is used again', async () => {
  const { client, parent, create, createInFrame } = await start()
  const first = createInFrame(hit, { x: 300, y: 500 })
  expect([first.effNode?.live, first.node.opacity, first.node.toWorld()]).toEqual([true, 255, { x: 300, y: 500 }])
  client.run(0.6)
  expect(first.node.live).toBe(false)

  first.recover()
  // It has rested since it ended by itself, so it is handed out again; the late recover() has done
  // no harm.
  const again = createInFrame(hit)
  expect(again).toBe(first)
  expect([again.node.opacity, again.node.toWorld()]).toEqual([255, parent.toWorld()])
  again.recover()
  // Given back just now, it has had no rest yet, and a new one is made.
  expect(create(hit)).not.toBe(again)
})

test('an endless effect stays until its owner ends it, also before it is seen', async () => {
  const { client, parent, create } = await start()
  const mark = create(burning)
  client.run(5)
  expect(mark.node.live).toBe(true)
  mark.recover()
  const early = create(touch)
  early.recover()
  // Given back twice it may lie in the store only once, or the next two calls would both get it.
  early.recover()
  client.run(0.1)
  expect(parent.children).toEqual([])
  const [one, other] = [create(touch), create(touch)]
  expect([one, other]).toEqual([early, expect.not.objectContaining({ node: early.node })])
  client.run(0.1)
  expect(one.node.opacity).toBe(255)
})

test('whoever gives back an effect that has ended by itself takes it from nobody else', async () => {
  const { client, parent } = await start()
  const { looks } = await import('../../src/battle/looks')
  const show = () => {
    const mark = looks.createEffect(hit, parent)!
    client.run(0.1)
    return mark
  }
  const ended = show()
  client.run(1)
  // The second handle shares the node of the first, whose effect has ended; the old handle must no
  // longer stop it.
  const { node, recover } = show()
  ended.recover()
  expect([node, node.live]).toEqual([ended.node, true])
  recover()
  expect(node.live).toBe(false)
})

test('at most ten idle effects of a kind are kept, and what has no row is not shown', async () => {
  const { client, create, idle } = await start()
  const things = Array.from({ length: 14 }, () => create(fightStart))
  client.run(2)
  // Four of the fourteen are destroyed, as the store holds no more than ten.
  expect(things.filter(({ node }) => node.isValid)).toHaveLength(10)
  expect(idle.child('CacheRoot')!.children).toHaveLength(10)
  expect(create(1126005)).toBeNull()
  // The table gives it a life of its own.
  const dying = create(monsterDeath)
  client.run(1.4)
  expect(dying.node.live).toBe(true)
  client.run(0.2)
  expect(dying.node.live).toBe(false)
})

// A buff's state goes before a critical hit: state 4 brings poison letters and sign, state 2 fire
// letters and no sign, though both hits are critical.
test.each([
  [{ damage: 88, attackType: 2 }, 'water', 22, null],
  [{ damage: 88, attackType: 0 }, 'text', 22, null],
  [{ damage: 88, attackType: 1, isCrit: true }, 'crit', 22, 'critIconNode'],
  [{ damage: 88, attackType: 1, isCrit: true, state: 4 }, 'poisoning', 12, 'poisoningIconNode'],
  [{ damage: 88, attackType: 1, isCrit: true, state: 2 }, 'fire', 22, null],
] as const)('damage %o has its letters and sign', async (hit, font, size, icon) => {
  const { DamageNumber } = await import('../../src/effects/DamageNumber')
  const { DamageTxt } = await import('../../src/effects/DamageTxt')
  const { DBData } = await import('../../common/DBData')
  const buffs = [...DBData.getBuffTypeConfig().values()]
  const number = DamageNumber().get(DamageTxt)!
  // Turns the critical sign on, as an earlier use would; the second init has to clear it.
  number.init({ damage: 1, isCrit: true })
  number.init({ ...hit, buffTypeId: 'state' in hit ? buffs.find(({ state }) => state === hit.state)!.type_id : undefined })
  expect(number.damageTxt).toMatchObject({ text: '88', font, size })
  const icons = ['critIconNode', 'bleedIconNode', 'poisoningIconNode', 'burnIconNode'] as const
  expect(icons.filter((name) => number[name].active)).toEqual(icon ? [icon] : [])
})
