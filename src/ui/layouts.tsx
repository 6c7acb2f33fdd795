import type { Place } from '../engine/jsxRuntime'
import { Layout } from '../engine/Layout'

type LayoutProps = Place &
  Partial<Pick<Layout, 'padLeft' | 'padRight' | 'padTop' | 'padBottom' | 'fit' | 'centered'>> & {
    gap?: number
    ref?: (layout: Layout) => void
  }

/** Children side by side; as wide as they are together. */
export function Row({ gap = 8, ...props }: LayoutProps) {
  return <Layout kind="row" gapX={gap} {...props} />
}

/** Children one below the other; as high as they are together. */
export function Column({ gap = 8, ...props }: LayoutProps) {
  return <Layout kind="column" gapY={gap} {...props} />
}

/** Children in rows that fill the width; as high as they need. */
export function Grid({ gap = 8, ...props }: LayoutProps) {
  return <Layout kind="grid" gapX={gap} gapY={gap} {...props} />
}
