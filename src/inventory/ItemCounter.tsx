import type { Place } from '../engine/jsxRuntime'
import { Counter } from '../ui'
import { ItemInfoView } from './ItemInfoView'

interface ItemCounterProps extends Omit<Place, 'parts' | 'children'> {
  /** The screen calls its `init` with what is to be counted. */
  ref: (view: ItemInfoView) => void
}

/** A counter of one item, with a plus button that offers more of it. */
export function ItemCounter({ ref, ...props }: ItemCounterProps) {
  const view = new ItemInfoView()
  ref(view)
  return (
    <node name="itemInfo" {...props} parts={[view]}>
      <Counter iconRef={(icon) => (view.itemIcon = icon)} labelRef={(label) => (view.itemNumTxt = label)} onAdd={() => view.onClickAdd()} />
    </node>
  )
}
