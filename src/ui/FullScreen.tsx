import { Animation } from '../engine/Animation'
import { type Button, TouchBlock } from '../engine/Button'
import { part, type Place } from '../engine/jsxRuntime'
import { Cover, type Label, Sprite } from '../engine/visuals'
import type { UIBase } from '../framework/UIBase'
import { UISafeArea } from '../framework/UISafeArea'
import { RoundButton } from './buttons'
import { fadeIn, fadeOut } from './Popup'
import { Text } from './Text'

interface FullScreenProps extends Omit<Place, 'parts'> {
  screen: UIBase<never>
  /** Its name, with the way back beside it. */
  title?: string
  titleRef?: (label: Label) => void
  /** Called in place of closing the screen. */
  onBack?: () => void
  backRef?: (button: Button) => void
  /** Path of the picture that fills windows of every shape, side by side. */
  ground?: string
  /** Opens over another screen: fades in, and out. */
  fades?: boolean
}

/** A screen that covers everything. Its children stand relative to the middle of the safe area, 720 × 1440 or higher. */
export function FullScreen({ screen, title, titleRef, onBack, backRef, ground = 'ui/ground', fades = false, children, ...props }: FullScreenProps) {
  return (
    <node {...props} parts={fades ? [screen, part(Animation, { clips: [fadeIn, fadeOut] })] : [screen]}>
      <Sprite name="ground" frame={ground} tiled w={3000} h={4000} parts={[new TouchBlock(), new Cover()]} />
      <node name="safe" parts={[new UISafeArea()]}>
        {title !== undefined && (
          <node name="titleBar" y={660}>
            <Sprite frame="ui/ribbon" w={360} h={90}>
              <Text look="title" text={title} ref={titleRef} y={6} />
            </Sprite>
            <RoundButton name="btn_back" glyph="back" ref={backRef} onClick={onBack ?? (() => screen.onClickClose())} x={-306} w={80} />
          </node>
        )}
        {children}
      </node>
    </node>
  )
}
