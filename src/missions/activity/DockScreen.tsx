/*
 * Builds the frame of a full screen, with the sky behind, the content in the middle and a lower
 * bar that holds the tabs and the way out, and builds the tabs for that bar. The close button goes
 * to the screen's own `onClickClose`. A tab is a button around an `ActivityTabItem`, which the
 * caller gets through `ref` and later switches with `select`.
 */
import type { Place } from '../../engine/jsxRuntime'
import { Cover, Sprite } from '../../engine/visuals'
import type { UIBase } from '../../framework/UIBase'
import { BottomEdge, FullScreen, RedDot, SecondaryButton, SoundButton, Text } from '../../ui'
import { ActivityTabItem } from './ActivityTabItem'

/** A whole screen under the sky, with a way out in its lower bar. */
export function DockScreen({ screen, children, dock, ...props }: Omit<Place, 'parts'> & { screen: UIBase<never>; dock?: Place['children'] }) {
  return (
    <FullScreen {...props} screen={screen} fades>
      <Sprite frame="pass/sky" w={1440} h={2880} parts={[new Cover()]} />
      {children}
      <BottomEdge>
        <Sprite frame="ui/nav" y={-88} w={1440} h={420} />
        {dock}
        <SecondaryButton name="btn_close" text="关闭" x={268} y={62} w={152} h={96} onClick={() => screen.onClickClose()} />
      </BottomEdge>
    </FullScreen>
  )
}

interface DockTabProps {
  text: string
  icon: string
  x: number
  /**
   * Sizes the button and its picture alike. The text is kept 12 narrower, and the red dot sits 12
   * inside the right edge: a width of 200 puts it at x = 88.
   */
  w: number
  onClick: () => void
  ref: (tab: ActivityTabItem) => void
}

/** A tab on the lower bar of such a screen. */
export function DockTab({ text, icon, x, w, onClick, ref }: DockTabProps) {
  // Handed out before its picture, icon and label are filled in by the refs below, so the receiver
  // may store it here but can call `select` only once the tab is built.
  const tab = new ActivityTabItem()
  ref(tab)
  return (
    <SoundButton name="tab" x={x} y={66} w={w} h={124} pressScale={1} onClick={onClick} parts={[tab]}>
      <Sprite frame="mission/tab" w={w} h={124} ref={(face) => (tab.face = face)} />
      <node y={-16}>
        <Sprite frame={icon} w={60} h={60} ref={(sprite) => (tab.icon = sprite.node)} />
      </node>
      <Text text={text} y={-34} shrink w={w - 12} h={36} ref={(label) => (tab.label = label)} />
      <RedDot x={w / 2 - 12} y={50} ref={(dot) => (tab.redPoint = dot)} />
    </SoundButton>
  )
}
