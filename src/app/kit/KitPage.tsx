import type { Place } from '../../engine/jsxRuntime'
import { UIBase } from '../../framework/UIBase'
import { Inset, Text } from '../../ui'

/** Leads to the next page where another screen would close. */
export class KitPage extends UIBase {
  constructor(private readonly next: () => void) {
    super()
  }

  override onClickClose(): void {
    this.next()
  }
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
