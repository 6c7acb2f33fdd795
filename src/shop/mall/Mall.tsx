/*
 * Builds the node tree of the shop screen and gives its parts to one MallUI, which does the
 * switching. Goods, gifts and cycle gifts take the same space between the roof and the lower bar,
 * so MallUI keeps only one of them active. The refs write the views into the screen object while
 * the tree is built.
 */
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { Scenery } from '../../hall/Scenery'
import { FillHeight, FullScreen, Tabs, TopEdge } from '../../ui'
import { CycleGifts } from '../cycle/CycleGifts'
import { GiftList } from '../gifts/GiftList'
import { Boxes } from '../lottery/Boxes'
import { MallGoodsView } from './MallGoodsView'
import { MallPage } from './MallPage'
import { MallSubPageView } from './MallSubPageView'
import { MallUI } from './MallUI'

/** What the bars of the hall and the roof with the tabs cover. */
const ROOF = 108
/**
 * 108 + 164 = 272 units stay free at the top for all three views.
 */
const above = ROOF + 164
const below = 124
const STALL = 708

export function Mall() {
  // Made before the tree, because the refs and the tab handler use it. The tab row counts from 0
  // and switchTab from 1, so the second tab arrives there as 2.
  const screen = new MallUI()
  return (
    <FullScreen name="MallUI" screen={screen}>
      <Scenery />
      <Sprite name="wall" frame="shop/wall" w={STALL} parts={[part(FillHeight, { above: ROOF, below })]} />
      <Goods ref={(view) => (screen.goodsView = view)} />
      <GiftList above={above} below={below} ref={(view) => (screen.giftView = view)} />
      <CycleGifts above={above} below={below} ref={(view) => (screen.cycleGiftView = view)} />
      <TopEdge>
        <Tabs names={['商品', '特惠礼包', '周期礼包']} y={-ROOF - 126} w={666} h={76} ref={(tabs) => (screen.tabs = tabs)} onSelect={(index) => screen.switchTab(index + 1)} />
        <Roof y={-ROOF - 40} />
      </TopEdge>
    </FullScreen>
  )
}

/** Hangs over the stall, beyond its sides. */
function Roof({ y }: { y: number }) {
  // Nine strips 102 apart, with centres from -408 to 408, while the stall ends at 354 on each
  // side. In JavaScript -3 % 2 is -1, which counts as true, so odd places are red on both sides.
  return (
    <node name="roof" y={y}>
      {[-4, -3, -2, -1, 0, 1, 2, 3, 4].map((place) => <Sprite frame={place % 2 ? 'shop/roof_red' : 'shop/roof_white'} x={place * 102} />)}
    </node>
  )
}

/**
 * The list and the scroll view are made by hand, since each is needed twice: as a field of the
 * view and as a part of a node. lotteryView follows only with the ref of Boxes below.
 */
function Goods({ ref }: { ref: (view: MallGoodsView) => void }) {
  const view = new MallGoodsView()
  view.mallTypeListView = part(MallSubPageView, { itemPrefab: MallPage })
  view.scrollView = new ScrollView()
  ref(view)
  return (
    <node name="goods" w={STALL} parts={[part(FillHeight, { above, below }), view.scrollView, view]}>
      <Layout kind="column" name="content" w={STALL} anchor={[0.5, 1]} gapY={12} padTop={8} padBottom={16}>
        <Boxes ref={(boxes) => (view.lotteryView = boxes)} />
        <Layout kind="column" name="pages" w={STALL} gapY={12} parts={[view.mallTypeListView]} />
      </Layout>
    </node>
  )
}
