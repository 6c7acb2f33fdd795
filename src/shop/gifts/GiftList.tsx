/*
 * Builds the scrolling list of gifts and the look of one row. GiftList connects a MallGiftView to
 * its list and hands the view to the caller, who has to call init on it to fill the rows. Each row
 * makes its own MallGiftItem, which writes the name, price and awards of its gift into the nodes
 * given to it here.
 */
import type { GiftMallRow } from '../../../common/shop/GiftMallConfig'
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { FillHeight, PriceButton, Text } from '../../ui'
import { MallGiftItem } from './MallGiftItem'
import { MallGiftView } from './MallGiftView'

/**
 * Both distances go unchanged to FillHeight.
 */
interface GiftListProps {
  above: number
  below: number
  ref: (view: MallGiftView) => void
}

export function GiftList({ above, below, ref }: GiftListProps) {
  const view = new MallGiftView()
  // Gift is passed as a function, not called, so that the list can build rows itself, each with
  // its own item and award list.
  const list = part(ScrollListView<GiftMallRow>, { type: ListViewAlignmentType.Vertical, width: 680, height: 206, paddingTop: 10, paddingBottom: 16, itemPrefab: Gift })
  view.scrollListView = list
  ref(view)
  // The node starts inactive, and nothing here switches it on.
  return (
    <node name="gifts" w={690} active={false} parts={[part(FillHeight, { above, below }), new ScrollView(), list, view]}>
      <node name="content" w={690} anchor={[0.5, 1]} />
    </node>
  )
}

function Gift() {
  const item = new MallGiftItem()
  // Set before the markup, because the awards layout takes this list as a part.
  item.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <RewardCell /> })
  return (
    <node parts={[item]}>
      <Sprite name="gift" frame="" w={668} h={196} ref={(ground) => (item.bgSpr = ground)}>
        <Text name="giftName" look="title" ref={(label) => (item.titleTxt = label)} anchor={[0, 0.5]} align="left" x={-306} y={62} scale={0.8} />
        <Layout gapX={10} name="awards" anchor={[0, 0.5]} x={-308} y={-22} h={118} parts={[item.awardList]} />
        <Text name="giftPrice" look="heading" ref={(label) => (item.priceTxt = label)} x={212} y={44} />
        <PriceButton name="btn_buy" text="购 买" x={212} y={-32} w={196} h={84} onClick={() => item.onClickBuy()} />
      </Sprite>
    </node>
  )
}
