/*
 * Tests helpers that animate nodes, load pictures and figures, slow down clicks and lay out items.
 * Loading is controlled by the tests: a request stays open until completeLoads, which leaves room
 * to change, hide or destroy the target in between. Time passes through run, and the throttled
 * button reads a clock that its test moves by hand.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Animation, type Clip } from '../../src/engine/Animation'
import { addPrefabs, completeLoads } from '../../src/engine/assets'
import { Figure } from '../../src/engine/Figure'
import { part } from '../../src/engine/jsxRuntime'
import type { Node } from '../../src/engine/Node'
import { addPictures } from '../../src/engine/pictures'
import { usePlatform } from '../../src/engine/platform'
import { touchEnd, touchStart } from '../../src/engine/touch'
import { Sprite } from '../../src/engine/visuals'
import { CCHelper } from '../../src/framework/CCHelper'
import { CustomButton } from '../../src/framework/CustomButton'
import { CustomLayout } from '../../src/framework/lists/CustomLayout'
import { CustomLayoutItem } from '../../src/framework/lists/CustomLayoutItem'
import { LoadHeroPrefab } from '../../src/framework/LoadHeroPrefab'
import { UIEffectHelper } from '../../src/framework/UIEffectHelper'
import { run, stage } from '../support/stage'

/**
 * Falls evenly from 200 to 100, so the opacity tells the position in the clip: 150 is the middle
 * and 180 is at 0.2.
 */
const fade: Clip = { name: 'fade', duration: 1, tracks: [{ field: 'opacity', keys: [[0, 200], [1, 100]] }] }

beforeEach(() => {
  addPictures(['old', 'new'].map((path) => [path, { width: 50, height: 50 }]))
})

test('clips are played by name or by default, posed, and missing ones do nothing', () => {
  const animation = part(Animation, { defaultClip: fade })
  const node = <node parts={[animation]} />
  stage(node)
  const ends: string[] = []
  CCHelper.PlayAnimation(node, 'gone', null, () => ends.push('gone'))
  // At speed 2 the clip of one second is half done after 0.25 s and ends after 0.5 s. The target
  // becomes this in the callback. The missing clip above never calls its own.
  CCHelper.PlayDefaultAnimation(node, { name: 'target' }, function () { ends.push(this.name) }, 2)
  run(0.25)
  expect([node.opacity, ends]).toEqual([150, []])
  run(0.25)
  expect(ends).toEqual(['target'])
  // Poses the node at 0.2 and leaves it there; time that passes afterwards neither moves it nor
  // calls an end.
  CCHelper.PlayOneFrameAnimation(node, 0.2)
  run(0.5)
  expect([node.opacity, ends]).toEqual([180, ['target']])
})

test('a picture that arrives late or not at all leaves what is shown', () => {
  const sprite = part(Sprite, { frame: 'old' })
  const node = <node parts={[sprite]} />
  stage(node)
  const answers: (string | null)[] = []
  const answer = (_: Error | null, path: string | null) => void answers.push(path)
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {})
  CCHelper.LoadSpriteFrame(sprite, 'missing', answer)
  // Loaded for index 1 while the check accepts 2, as if the sprite had been given to another item
  // meanwhile. The picture is left alone, but the answer still gets the path.
  CCHelper.LoadSpriteFrameWithCheck(sprite, 'new', (index) => index === 2, 1, answer)
  completeLoads()
  expect([sprite.frame, answers]).toEqual(['old', [null, 'new']])
  expect(errors.mock.calls).toEqual([['There is no asset "missing"']])
  // Hidden before the request, the node is shown again when the picture is set. Hidden after the
  // request, as further below, it stays hidden.
  node.active = false
  CCHelper.LoadSpriteFrameWithCheck(sprite, 'new', (index) => index === 1, 1, answer)
  completeLoads()
  expect([sprite.frame, node.active]).toEqual(['new', true])
  CCHelper.LoadSpriteFrame(sprite, 'new')
  node.active = false
  completeLoads()
  expect(node.active, 'hidden meanwhile').toBe(false)
  CCHelper.LoadSpriteFrame(sprite, 'old', answer)
  node.destroy()
  completeLoads()
  // The request of the destroyed node gets no answer, so there are three: null for the missing
  // picture and 'new' twice.
  expect(answers).toHaveLength(3)
})

function figurePrefab(name: string): () => Node {
  return () => <node name={name}><Figure picture="old" /></node>
}

test('an avatar shows the figure asked for last, still or moving, in colour or grey', () => {
  addPrefabs({ 'ArtAssets/Avatar/Prefab/A': figurePrefab('A'), 'ArtAssets/Avatar/Prefab/B': figurePrefab('B') })
  const avatar = part(LoadHeroPrefab, { prefabName: 'A', isPlay: true, heroAnimaEnum: 4 })
  const node = <node parts={[avatar]} />
  stage(node)
  completeLoads()
  expect(node.getBelow(Figure)).toMatchObject({ playing: 'Run', paused: false, gray: false })

  // Both calls come before any load is complete. B must not appear late or stay beside A, so one
  // child is left, with the last scale.
  avatar.init({ prefabName: 'B' })
  avatar.init({ prefabName: 'A', isPlay: false, isGray: true, scale: { x: 2, y: 3 } })
  completeLoads()
  expect(node.children.map(({ name, scaleX, scaleY }) => [name, scaleX, scaleY])).toEqual([['A', 2, 3]])
  const figure = node.getBelow(Figure)!
  expect(figure).toMatchObject({ paused: true, gray: true })
  run(0.2)
  // A paused figure stays in its rest pose while time passes.
  expect(figure.node.children[0]).toMatchObject({ angle: 0, scaleY: 1 })

  // Fields that are left out keep their values. The name is still A, so the figure is changed in
  // place and not built anew.
  avatar.init({ isPlay: true, isGray: false })
  expect(node.getBelow(Figure)).toBe(figure)
  expect(figure).toMatchObject({ paused: false, gray: false })
})

test('a shaking box turns, rests, and ends what moved it before', () => {
  const node = <node />
  stage(node)
  UIEffectHelper.ZoomInAndOut(node, 0.1)
  UIEffectHelper.PlayShakeEffect(node, 0.1, 30, 0.5)
  // The turn takes four steps of 0.1 s: -30, 0, 30, 0. Then comes a rest of 0.5 s, so the box is
  // still at 0.8 s and turns to -30 again at 1.0 s. The scale of 1 shows that the zooming was
  // ended and undone.
  const angles = [0.1, 0.1, 0.1, 0.1, 0.4, 0.2].map((time) => {
    run(time)
    return Math.round(node.angle)
  })
  expect([angles, node.scale]).toEqual([[-30, 0, 30, 0, 0, -30], 1])
})

test('a throttled button lets its handler rest, whatever the clock does, and tells every click', () => {
  let now = 1_000_000
  usePlatform({ now: () => now })
  const clicks: string[] = []
  const button = part(CustomButton, { clickHandlerInterval: 1, onClick: () => clicks.push('handler') })
  button.clicked.listen(() => clicks.push('click'))
  stage(<node w={100} h={100} parts={[button]} />)
  const clicksAfter = (wait: number) => {
    now += wait
    touchStart(0, 0)
    touchEnd(0, 0)
    return clicks.splice(0).length
  }
  // A 2 means that both the handler and the click listener ran, a 1 just the listener. The
  // interval is in seconds, the clock in milliseconds. After exactly 1000 the handler still rests,
  // at 1001 it runs. When the clock jumps back by 5000, the rest starts anew from there, so 1001
  // more are enough.
  expect([0, 500, 500, 1, -5000, 1000, 1].map(clicksAfter)).toEqual([2, 1, 1, 2, 1, 1, 2])
})

test('a layout keeps its items for later rows and marks the chosen one', () => {
  const layout = part(CustomLayout<string>, {
    itemPrefab: () => {
      // Made inside the prefab, so every item has a mark of its own.
      const mark = <node />
      return <node parts={[part(CustomLayoutItem, { selectingNode: mark })]}>{mark}</node>
    },
  })
  stage(<node parts={[layout]} />)
  const shown = () => layout.node.children.map(({ active }) => active)
  layout.setDataList(['a', 'b', 'c', 'd'])
  const items = [...layout.node.children]
  // An empty entry hides its item but keeps the place, so 'c' stays third. The fourth item is
  // hidden and not removed, and the longer list after this one uses it again.
  layout.setDataList(['a', '', 'c'])
  expect(shown()).toEqual([true, false, true, false])
  layout.setDataList(['a', 'b', 'c', 'd'])
  expect([shown(), layout.node.children]).toEqual([[true, true, true, true], items])
  layout.setSelectIndex(1)
  expect(items.map((item) => item.children[0].active)).toEqual([false, true, false, false])
  // -1 chooses nothing and clears the mark of the item chosen before.
  layout.setSelectIndex(-1)
  expect(items.some((item) => item.children[0].active)).toBe(false)
})
