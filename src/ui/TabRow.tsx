/*
 * Lays out equally wide toggles in one group and keeps them, with their red dots, in a `TabRow`
 * through which the caller can choose a tab or show a dot. Both lists fill up through `ref`
 * callbacks while the tree is made, so the work on the toggles comes after it.
 */
import { Component } from '../engine/Component'
import type { Place } from '../engine/jsxRuntime'
import type { Node } from '../engine/Node'
import { type Toggle, ToggleGroup } from '../engine/Toggle'
import { Sprite } from '../engine/visuals'
import { SoundToggle } from './buttons'
import { RedDot } from './marks'
import { Text } from './Text'

/** Tabs of which one is on. */
export class TabRow extends Component {
  readonly tabs: Toggle[] = []
  /** The red dot of each tab, hidden at first. */
  readonly redDots: Node[] = []

  /** Shows a tab as chosen without calling `onSelect`. */
  select(index: number): void {
    // An index without a tab changes nothing.
    const tab = this.tabs[index]
    if (tab) tab.checked = true
  }
}

interface TabsProps extends Omit<Place, 'parts' | 'children'> {
  names: readonly string[]
  onSelect?: (index: number) => void
  ref?: (row: TabRow) => void
}

/** A row of tabs, the first one chosen. */
export function Tabs({ names, onSelect, ref, w = 560, h = 72, ...props }: TabsProps) {
  const row = new TabRow()
  const group = new ToggleGroup()
  // The tabs share the width evenly around the middle: four names in 560 get 140 each and stand at
  // x = -210, -70, 70 and 210.
  const width = w / names.length
  const tree = (
    <node name="tabs" {...props} w={w} h={h} parts={[row]}>
      {names.map((name, index) => (
        <SoundToggle
          name={`tab${index}`}
          ref={(toggle) => row.tabs.push(toggle)}
          x={(index + 0.5) * width - w / 2}
          w={width}
          h={h}
          pressScale={1}
          group={group}
          onToggle={() => onSelect?.(index)}
        >
          <TabFace frame="ui/tab" text={name} look="body" w={width} h={h} />
          <TabFace frame="ui/tab_selected" text={name} look="heading" w={width} h={h} />
          <RedDot x={width / 2 - 14} y={h / 2 - 12} active={false} ref={(dot) => row.redDots.push(dot)} />
        </SoundToggle>
      ))}
    </node>
  )
  // Relies on the order of the children above: the plain face first, the selected one second. The
  // red dot comes third and is left out here.
  for (const toggle of row.tabs) [toggle.offMark, toggle.onMark] = toggle.node.children as [Node, Node]
  // Comes after the marks are set, and before the caller gets the row, who may then choose another
  // tab.
  row.select(0)
  ref?.(row)
  return tree
}

function TabFace({ frame, text, look, w, h }: { frame: string; text: string; look: 'body' | 'heading'; w: number; h: number }) {
  return (
    <Sprite frame={frame} w={w - 6} h={h}>
      <Text look={look} text={text} shrink w={w - 24} h={h} />
    </Sprite>
  )
}
