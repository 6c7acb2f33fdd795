import { expect, test } from 'vitest'
import { GuideOverlay } from '../../src/app/guideOverlay'
import { addPrefabs } from '../../src/engine/assets'
import { Node } from '../../src/engine/Node'
import type { AudioManager } from '../../src/framework/AudioManager'
import { GuideAnimaEnum } from '../../src/framework/GuideConst'
import type { GuideManager } from '../../src/framework/GuideManager'
import type { GuideParts, GuideView } from '../../src/framework/GuideView'
import { GameVars } from '../../src/framework/GameVars'
import { run, stage } from '../support/stage'

addPrefabs({ 'ArtAssets/Avatar/Prefab/H001': () => new Node('hero') })

function makeView() {
  GameVars.audio = { playEffect() {} } as Partial<AudioManager> as AudioManager
  let view!: GuideView
  stage(<GuideOverlay guide={{ useView: (made: GuideView) => { view = made } } as GuideManager} />)
  return { view, ...(Reflect.get(view, 'parts') as GuideParts) }
}

/** How a number of a node changes from frame to frame. */
function follow(node: Node, field: 'y' | 'opacity', seconds: number): number[] {
  return Array.from({ length: Math.round(seconds * 60) }, () => {
    const last = node[field]
    run(1 / 60)
    return node[field] - last
  })
}

test('the words slide away within 0.2 s, come back when they are said again, and make room for others', () => {
  const { view, root, tip, speech, tipText } = makeView()
  view.say('Pull!')
  run(1)
  view.hide(false)
  run(0.1)
  expect([root.active, speech.y]).toEqual([true, expect.closeTo(-150)])
  view.say('Pull!')
  expect(Math.min(...follow(speech, 'y', 0.25))).toBe(0)
  expect([tip.active, speech.y]).toEqual([true, 0])

  view.say('Tap!')
  run(0.1)
  expect([tipText.text, speech.y]).toEqual(['Pull!', expect.closeTo(-150)])
  run(1.2)
  expect([tipText.text, speech.y]).toEqual(['Tap!', 0])
  view.hide(true)
  run(0.25)
  expect([root.active, tip.active]).toEqual([true, false])
  view.hide(false)
  expect(root.active).toBe(false)
})

test('the frame around a control breathes without a jump', () => {
  const { view, frame } = makeView()
  view.point(GuideAnimaEnum.CLICK)
  const changes = follow(frame, 'opacity', 3)
  expect([Math.min(...changes) < -1, Math.max(...changes) > 1, Math.max(...changes.map(Math.abs)) < 10]).toEqual([true, true, true])
})
