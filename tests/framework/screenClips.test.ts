/*
 * Builds the prefab of each entry in ModuleDefine and checks that the tracks of its animation
 * clips find their node and component. Rows are reached through itemPrefab, by recursion.
 */
import { expect, test } from 'vitest'
import type { Track } from '../../src/engine/Animation'
import type { Prefab } from '../../src/engine/assets'
import { createClient } from '../support/client'

test('the clips of all screens, and of the rows in their lists, find the nodes that they move', async () => {
  await createClient()
  // Loaded only after createClient; the imports of the engine at the top are types and load
  // nothing.
  const { Animation } = await import('../../src/engine/Animation')
  const { makeSpare } = await import('../../src/engine/assets')
  const { ModuleDefine, screenPath } = await import('../../src/framework/ModuleDefine')

  const lost = new Map<Track, string>()
  const found = new Set<Track>()
  const check = (screen: string, makeTree: Prefab) => {
    for (const node of makeTree().walk()) {
      for (const part of node.components) {
        if ('itemPrefab' in part && part.itemPrefab) check(screen, part.itemPrefab as Prefab)
        if (!(part instanceof Animation)) continue
        for (const clip of [part.defaultClip, ...part.clips]) {
          for (const track of clip?.tracks ?? []) {
            // A track without a node name moves the node that holds the Animation.
            const target = track.node ? node.find(track.node) : node
            if (target && (!track.on || target.get(track.on))) found.add(track)
            else lost.set(track, `${screen}: "${clip?.name}" looks for "${track.node}"`)
          }
        }
      }
    }
  }
  for (const [screen, entry] of Object.entries(ModuleDefine)) check(screen, () => makeSpare(screenPath(entry))!)
  // Screens that share a clip need not all have everything that it moves.
  expect([...lost].filter(([track]) => !found.has(track)).map(([, complaint]) => complaint)).toEqual([])
  // Without a lower bound the test would also pass if no track had been met.
  expect(found.size).toBeGreaterThan(100)
})
