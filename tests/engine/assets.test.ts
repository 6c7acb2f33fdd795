/*
 * Checks that prefabs and pictures are handed over by callbacks in a later frame, and how a
 * picture sets the size of its node. Makers and pictures are registered first, loads are asked for
 * next, and stepFrame then delivers the answers into one list whose order is compared.
 */
import { expect, test, vi } from 'vitest'
import { addPrefabFamily, addPrefabs, hasPendingLoads, loadPicture, loadPrefab } from '../../src/engine/assets'
import { stepFrame } from '../../src/engine/frame'
import { Node } from '../../src/engine/Node'
import { addPictures } from '../../src/engine/pictures'
import { Sprite } from '../../src/engine/visuals'
import { stage } from '../support/stage'

test('loads complete after the call, in the order asked for, and a wrong path is an error', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  addPrefabs({ 'ui/panel': () => new Node('panel') })
  // A family gets the rest of the path, 'R001' for 'figure/R001', and null from it means that
  // there is no such prefab.
  addPrefabFamily('figure/', (name) => (name.startsWith('R') ? () => new Node(name) : null))
  addPrefabFamily('broken/', () => { throw new Error('broken') })
  addPictures([['icon', { width: 30, height: 20 }]])
  const answers: string[] = []
  const load = (path: string) =>
    loadPrefab(path, (failure, prefab) => answers.push(failure ? `no ${path}` : prefab!().name))
  load('figure/R001')
  load('figure/X')
  load('broken/R001')
  load('ui/panel')
  loadPicture('icon', (_, path) => {
    answers.push(path!)
    // Asked for while answers are being given, so it waits for the next frame.
    load('ui/panel')
  })
  expect(answers).toEqual([])
  stepFrame(0.1)
  expect(answers.splice(0)).toEqual(['R001', 'no figure/X', 'no broken/R001', 'panel', 'icon'])
  expect(hasPendingLoads()).toBe(true)
  stepFrame(0.1)
  expect(answers).toEqual(['panel'])
  // Two paths lead nowhere, and one of them tells why.
  expect(error).toHaveBeenCalledTimes(3)
  error.mockRestore()
})

test('a node takes the size of its picture unless it has one', () => {
  addPictures([['small', { width: 30, height: 20 }], ['large', { width: 60, height: 50 }]])
  const free = new Node()
  const fixed = new Node()
  // A size set before the sprite comes is kept.
  fixed.setSize(10, 10)
  stage(free, fixed)
  for (const node of [free, fixed]) {
    const sprite = node.add(new Sprite())
    sprite.frame = 'small'
    // Also while nobody sees it.
    node.active = false
    sprite.frame = 'large'
  }
  expect([free.width, free.height, fixed.width, fixed.height]).toEqual([60, 50, 10, 10])
})
