/*
 * Opens each sample screen in turn, measures the letters of every label that is shown, and lists
 * those that come out smaller than SMALLEST. The list names screen, text and size, so a failure
 * tells at once where to look.
 */
import { expect, test } from 'vitest'
import type { Node } from '../../src/engine/Node'
import { createClient } from '../support/client'

/** Height of the letters, in units of which 720 fill the width of a phone. */
const SMALLEST = 20

test('nothing that a player should read is too small', async () => {
  const client = await createClient()
  const { samples } = await import('../../src/app/samples/samples')
  const { layoutText } = await import('../../src/engine/textLayout')
  const { liveRoot } = await import('../../src/engine/Node')
  const { Label } = await import('../../src/engine/visuals')
  const { UIManager } = await import('../../src/framework/UIManager')

  // Multiplies the scales from a node up to the root; a mirrored node counts by its size alone.
  // Letters of 50 in a node of scale 0.5 under a parent of 0.8 come out as 20.
  const scaleOf = (node: Node | null): number => (node ? Math.abs(node.scaleX) * scaleOf(node.parent) : 1)
  const small = new Set<string>()
  for (const [name, open] of Object.entries(samples)) {
    UIManager.closeAll()
    open()
    client.settle()
    client.run(1.5)
    for (const node of liveRoot!.walk()) {
      const label = node.live && node.get(Label)
      if (!label || !label.text.trim()) continue
      // The smallest run decides for the whole label. A layout without runs gives Infinity and so
      // is never too small.
      const size = scaleOf(node) * Math.min(...layoutText(label).lines.flatMap(({ runs }) => runs.map((run) => run.size)))
      if (size < SMALLEST - 0.01) small.add(`${name}: "${label.text}" at ${size.toFixed(1)}`)
    }
  }
  expect([...small]).toEqual([])
})
