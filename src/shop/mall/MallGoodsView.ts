import { Component } from '../../engine/Component'
import type { ScrollView } from '../../engine/ScrollView'
import { Layout } from '../../engine/Layout'
import type { MallLotteryView } from '../lottery/MallLotteryView'
import type { MallSubPageView } from './MallSubPageView'

/** The boxes, and the pages of goods below them. */
export class MallGoodsView extends Component {
  scrollView!: ScrollView
  lotteryView!: MallLotteryView
  mallTypeListView!: MallSubPageView

  init(): void {
    this.lotteryView.init()
    this.mallTypeListView.showMallTypeListView()
  }

  /** Brings a page to the upper edge; nothing happens without it. */
  scrollToPage(mallType: number): void {
    const page = this.mallTypeListView.findPage(mallType)
    const { content } = this.scrollView
    if (!page) return
    content.get(Layout)?.arrange()
    const top = page.toWorld(0, page.height * (1 - page.anchorY)).y
    const edge = content.toWorld(0, content.height * (1 - content.anchorY)).y
    this.scrollView.scrollTo(0, edge - top)
  }
}
