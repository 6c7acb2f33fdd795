import { spares } from './assets'
import { onEveryFrame, onFrameEnd } from './frame'
import { guarded } from './guard'
import { liveRoot } from './Node'
import { layoutText } from './textLayout'
import { Label, Sprite } from './visuals'

const changed = new Set<Label>()

/** Gives a label's node its text's size before the next frame is drawn. */
export function sizeLater(label: Label): void {
  if (!label.shrink) changed.add(label)
}

/** The letters have changed. */
export function sizeAllLabels(): void {
  for (const root of [liveRoot, ...spares.values()]) {
    for (const node of root?.walk() ?? []) {
      const label = node.get(Label)
      if (label) sizeLater(label)
    }
  }
}

/** Does so at once for all labels that have changed. */
export function sizeLabels(): void {
  for (const label of changed) {
    changed.delete(label)
    guarded(sizeLabel, label)
  }
}

function sizeLabel(label: Label): void {
  const { node } = label
  // A label over a picture has the picture's size.
  if (!node?.isValid || label.shrink || node.get(Sprite)) return
  const { width, height } = layoutText(label)
  if (!label.wrap) node.width = width
  node.height = height
}

onEveryFrame(sizeLabels)
onFrameEnd(sizeLabels)
