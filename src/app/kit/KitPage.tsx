import type { Place } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { UIBase } from '../../framework/UIBase'
import { FullScreen, Inset, RoundButton, Text } from '../../ui'

/** Leads to the next page where another screen would close. */
export class KitPage extends UIBase {
  constructor(private readonly next: () => void) {
    super()
  }

  override onClickClose(): void {
    this.next()
  }
}

/** A page that covers everything, with its name and the way to the next one. */
export function Page({ title, next, children }: Pick<Place, 'children'> & { title: string; next: () => void }) {
  return (
    <FullScreen screen={new KitPage(next)}>
      <Sprite frame="ui/ribbon" y={660} w={360} h={90}>
        <Text look="title" text={title} y={6} />
      </Sprite>
      <RoundButton name="btn_back" glyph="back" onClick={next} x={-306} y={660} w={80} />
      {children}
    </FullScreen>
  )
}

/** A named group of pieces; they stand relative to its middle. */
export function Group({ title, children, w = 680, h = 200, ...props }: Place & { title: string }) {
  return (
    <node {...props}>
      <Text look="label" text={title} anchor={[0, 0.5]} x={8 - w / 2} y={h / 2 + 20} />
      <Inset w={w} h={h} />
      {children}
    </node>
  )
}
