import { Animation } from '../engine/Animation'
import { TouchBlock } from '../engine/Button'
import { part, type Place } from '../engine/jsxRuntime'
import { Cover, Sprite } from '../engine/visuals'
import type { UIBase } from '../framework/UIBase'
import { UISafeArea } from '../framework/UISafeArea'
import { fadeIn, fadeOut } from './Popup'

interface FullScreenProps extends Omit<Place, 'parts'> {
  screen: UIBase<never>
  /** Opens over another screen: fades in, and out. */
  fades?: boolean
}

/** A screen that covers everything. Its children stand relative to the middle of the safe area, 720 × 1440 or higher. */
export function FullScreen({ screen, fades = false, children, ...props }: FullScreenProps) {
  return (
    <node {...props} parts={fades ? [screen, part(Animation, { clips: [fadeIn, fadeOut] })] : [screen]}>
      <Sprite name="ground" frame="ui/ground" tiled w={3000} h={4000} parts={[new TouchBlock(), new Cover()]} />
      <node name="safe" parts={[new UISafeArea()]}>{children}</node>
    </node>
  )
}
