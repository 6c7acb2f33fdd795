/*
 * Checks how long the loader keeps the prefabs of a folder, told by timing: a kept prefab is
 * delivered within the call of load, another only on the next frame. addRef and decRef count the
 * live screens of a folder, and one left without any waits among the last ten before it is
 * released. The loader is shared by the tests, so they use different folder names.
 */
import { expect, test, vi } from 'vitest'
import { addPrefabs } from '../../src/engine/assets'
import { stepFrame } from '../../src/engine/frame'
import { Node } from '../../src/engine/Node'
import { type ScreenEntry, screenPath } from '../../src/framework/ModuleDefine'
import { UILoaderMgr } from '../../src/framework/UILoaderManager'

const entry = (moduleName: string, prefabName = moduleName): ScreenEntry => {
  const made = { moduleName, prefabName }
  addPrefabs({ [screenPath(made)]: () => new Node(prefabName) })
  return made
}

/** True when the prefab was kept: its load then completes within the call. */
function isKept(screen: ScreenEntry): boolean {
  const done = vi.fn()
  UILoaderMgr.load(screen, done)
  const isDone = done.mock.calls.length > 0
  stepFrame(0)
  expect(done).toHaveBeenCalledTimes(1)
  return isDone
}

function openAndDestroy(screen: ScreenEntry): void {
  UILoaderMgr.load(screen, () => {})
  stepFrame(0)
  UILoaderMgr.addRef(screen)
  UILoaderMgr.decRef(screen)
}

test('the last ten folders without a live screen keep their prefabs', () => {
  const folders = Array.from({ length: 12 }, (_, index) => entry(`folder${index}`))
  folders.slice(0, 10).forEach(openAndDestroy)
  // The first is opened again while it waits: when its turn comes, it is not released.
  expect(isKept(folders[0])).toBe(true)
  UILoaderMgr.addRef(folders[0])
  openAndDestroy(folders[10])
  // Folder 0 has its turn when folder 10 begins to wait, but is live and stays. Folder 11 then
  // pushes out folder 1, which leaves 2 to 11 as the ten that wait.
  openAndDestroy(folders[11])
  expect(isKept(folders[0])).toBe(true)
  expect(isKept(folders[1])).toBe(false)
  expect(isKept(folders[2])).toBe(true)
})

test('a pending load is wanted until its folder is closed, also when the last screen there goes', () => {
  const shown = entry('shared', 'shown')
  const loading = entry('shared', 'loading')
  UILoaderMgr.load(shown, () => {})
  stepFrame(0)
  UILoaderMgr.addRef(shown)
  const order: string[] = []
  UILoaderMgr.load(loading, () => order.push(`first ${UILoaderMgr.checkLoadValid(loading)}`))
  UILoaderMgr.load(loading, () => order.push('second'))
  UILoaderMgr.decRef(shown)
  stepFrame(0)
  // The callbacks run in the order of the calls, and letting go of the last live screen has not
  // cancelled them.
  expect(order).toEqual(['first true', 'second'])

  UILoaderMgr.load(loading, () => {})
  expect(UILoaderMgr.checkLoadValid(loading)).toBe(true)
  UILoaderMgr.close(loading)
  expect(UILoaderMgr.checkLoadValid(loading)).toBe(false)
})
