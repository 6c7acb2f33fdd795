import { stepFrame } from '../../src/engine/frame'
import { liveRoot, Node } from '../../src/engine/Node'

/** An empty live tree for tests of the engine alone. */
export function stage(...children: Node[]): Node {
  liveRoot?.destroy()
  const root = new Node('stage')
  root.becomeRoot()
  // Taps on the last one are no longer fresh.
  stepFrame(1)
  children.forEach((child) => root.addChild(child))
  return root
}

/** Lets some seconds pass in frames of a sixtieth. */
export function run(seconds: number): void {
  for (let frames = Math.round(seconds * 60); frames > 0; frames--) stepFrame(1 / 60)
}
