/*
 * Drives the temple screen through a test client and checks where its popup, its light and its
 * opening view come to stand, and when a burst is heard. A test first awaits createClient, then
 * opens 'TempleUI' and reaches into the nodes with classes imported on the way. Time passes in
 * client.run, so an expectation tells what has happened after so many seconds. Places of different
 * nodes are compared in world coordinates, where y grows upwards.
 */
import { expect, test } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { UIContainerType } from '../../src/framework/UIContainer'
import type { StepPopup } from '../../src/cards/temple/StepPopup'
import { createClient } from '../support/client'
import { putProps, stack } from '../support/items'

test('a step that is tapped high up comes down below its popup, which holds all it has to say', async () => {
  const client = await createClient()
  client.open('TempleUI', undefined, UIContainerType.sceenType)
  const { TempleListItem } = await import('../../src/cards/temple/TempleListItem')
  const { TempleListView } = await import('../../src/cards/temple/TempleListView')
  const ladder = client.get('ladder')
  // Walked anew on every call, since the ladder is moved between two looks; nodes that are not
  // live or hold no list item yield an empty array, which flatMap drops.
  const steps = () => [...ladder.walk()].flatMap((node) => (node.live && node.get(TempleListItem)) || [])
  // The last one is the hardest: nothing lies above it.
  for (const level of ['9', '100']) {
    ladder.get(TempleListView)!.setToIndex(Number(level) > 9 ? 74 : 3)
    client.settle()
    const step = steps().find((item) => item.levelTxt.text === level)!
    step.onClickSkill()
    client.run(0.5)
    const body = client.get('body')
    const { node } = step.skill
    // Lower edge of the popup less upper edge of the step, so a positive gap means that the step
    // lies below.
    const gap = body.toWorld(0, -body.height / 2).y - node.toWorld(0, node.height / 2).y
    expect(gap, `below the popup of step ${level}`).toBeCloseTo(24)
    // The veil over all else leaves its red point free.
    const { shade } = client.screen<StepPopup>('TempleSkillTipsUI')!
    const point = shade.node.toLocal(...Object.values(step.skill.redPoint.toWorld()) as [number, number])
    expect(Math.hypot(point.x - shade.holeX, point.y - shade.holeY)).toBeLessThan(shade.holeWidth / 2)
    // Top first, bottom second: the bottom of the name has to lie above the top of the
    // description, and so on down to the lock.
    const edges = (name: string) => [client.get(name).toWorld(0, client.get(name).height / 2).y, client.get(name).toWorld(0, -client.get(name).height / 2).y] as const
    expect(edges('stepName')[1]).toBeGreaterThan(edges('desc')[0])
    expect(edges('desc')[1]).toBeGreaterThan(edges('lock')[0])
    client.screen('TempleSkillTipsUI')!.closeSelf(false)
  }
})

test('the light climbs to the step that was learnt, also high up on a tall phone', async () => {
  const client = await createClient({ window: { width: 720, height: 1700 } })
  client.open('TempleUI', undefined, UIContainerType.sceenType)
  const { TempleListView } = await import('../../src/cards/temple/TempleListView')
  const ladder = client.get('ladder').get(TempleListView)!
  const [light] = ladder.progressBarUITransformList
  // Turns the place of a step from the ladder's root to the world and on into the light, to be
  // compared with the light's own height.
  const heightOf = (step: number) => light!.toLocal(0, ladder.rootNode.toWorld(0, ladder.getItemPosition(step).y).y).y
  ladder.setProgressBar(6, 6)
  client.run(0.2)
  expect(light!.height).toBeGreaterThan(heightOf(0))
  expect(light!.height).toBeLessThan(heightOf(5))
  client.run(1)
  expect(light!.height).toBeCloseTo(heightOf(6))
  // Never through the roof.
  ladder.setProgressBar(20, 20)
  client.run(1)
  expect(light!.height).toBe(client.get('ladder').height)
})

test('the ladder opens where something can be learnt, however far the other track lies behind', async () => {
  const client = await createClient()
  const { BagData } = await import('../../src/inventory/BagData')
  const { TempleData } = await import('../../src/cards/TempleData')
  const { Label } = await import('../../src/engine/visuals')
  const { services } = await import('../../src/framework/services')
  services.playerLevel = () => 12
  TempleData.GetInstance().onTempleSkillData({ attrSkillLevel: 10, heroSkillLevel: 2 })
  /** Levels in sight, and whether something is lit there. */
  const open = () => {
    client.open('TempleUI', undefined, UIContainerType.sceenType)
    const ladder = client.get('ladder')
    const [bottom, top] = [-1, 1].map((side) => ladder.toWorld(0, (side * ladder.height) / 2).y) as [number, number]
    const seen = [...ladder.walk()].filter((node) => node.live && node.toWorld().y > bottom && node.toWorld().y < top)
    // The walk is expected to meet the lowest level first, as find takes the first match.
    return { lowest: seen.find(({ name }) => name === 'level')?.get(Label)?.text, isLit: seen.some(({ name }) => name === 'redDot') }
  }
  // Nothing can be paid: the track that lies behind.
  expect(open()).toEqual({ lowest: '2', isLit: false })
  putProps(BagData.GetInstance(), stack(1, ItemTypeId.COIN, 50_000))
  expect(open()).toEqual({ lowest: '10', isLit: true })
})

test('what was learnt bursts with a sound when the light has reached it, also the first step, but not behind another tab', async () => {
  const client = await createClient()
  client.open('TempleUI', undefined, UIContainerType.sceenType)
  client.run(1)
  const { TempleNetMsg } = await import('../../src/cards/TempleNetMsg')
  const learn = (upSkillType: number, level: number) => TempleNetMsg.GetInstance().onTempleSkillLevelUpRet({ upSkillType, level })
  // Counted since the client was made and never set back, so the numbers expected below add up.
  const bursts = () => client.sounds.filter((sound) => sound.endsWith('card_level_up')).length
  learn(1, 1)
  client.run(0.5)
  expect(bursts()).toBe(0)
  // The other track does not hold it up.
  learn(2, 1)
  // The first light started 0.8 s ago and has arrived, the second 0.3 s ago and has not; 0.5 s
  // later both have.
  client.run(0.3)
  expect(bursts()).toBe(1)
  client.run(0.5)
  expect(bursts()).toBe(2)
  learn(1, 2)
  // The second step's light is still on its way when the screen closes, and its burst must not
  // come later.
  client.screen('TempleUI')!.closeSelf(false)
  client.run(2)
  expect(bursts()).toBe(2)
})
