/*
 * Builds the node of one box and joins it to an ActiveBox, which sets the look and takes the
 * clicks.
 */
import { part, type Place } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { Rays, SoundButton } from '../../ui'
import { ActiveBox } from './ActiveBox'

type ActiveBoxProps = Omit<Place, 'parts' | 'children'> & Pick<ActiveBox, 'data'> & Partial<Pick<ActiveBox, 'box' | 'preview'>> & {
  ref: (box: ActiveBox) => void
}

/** A box of awards as wide as its node, with the light that turns behind it. */
export function ActiveBoxView({ data, box = 1, preview, ref, w = 140, ...props }: ActiveBoxProps) {
  // Preview is passed only when given, so no undefined value is handed over in place of the
  // default in ActiveBox.
  const view = part(ActiveBox, { data, box, ...(preview && { preview }) })
  // The caller gets the box before its pictures exist, so it may keep it here but must not call
  // show() yet.
  ref(view)
  const h = w * 0.9
  return (
    <SoundButton name={`box${box}`} {...props} w={w} h={h} onClick={() => view.onClickBox()} parts={[view]}>
      <Rays name="light" w={w * 2.2} ref={(rays) => (view.boxEffectNode = rays)} />
      <Sprite name="chest" frame="ui/box_closed" w={w} h={h} ref={(chest) => (view.boxSprite = chest)} />
    </SoundButton>
  )
}
