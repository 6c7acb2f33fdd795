/*
 * Lays out the row of one gift and gives its labels, pictures and button to a
 * MonthWeekActiveGiftItem. The row itself decides nothing: texts, colours and the look of the
 * button come from initView() of the item, and a click goes to its onClickBuy().
 */
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { PriceButton, Row, Text } from '../../ui'
import { MonthWeekActiveGiftItem } from './MonthWeekActiveGiftItem'
import { taskRowSize } from './TaskRow'

/**
 * The ground below is 200 high, so 6 are left over for the gap between two rows.
 */
export const giftRowHeight = 206

/** One gift of an activity in a list. */
export function GiftRow({ item = new MonthWeekActiveGiftItem() }: { item?: MonthWeekActiveGiftItem }) {
  // The default item is made anew at each call, so rows built without one don't share their state.
  item.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <RewardCell /> })
  // Every ref has to be filled before initView(), which writes to the limit labels and dresses the
  // button without checking that they exist.
  return (
    <node name="gift" parts={[item]}>
      <Sprite name="ground" frame="" w={taskRowSize.width} h={200} ref={(ground) => (item.bgSpr = ground)}>
        <Text name="giftName" look="title" scale={0.8} anchor={[0, 0.5]} align="left" x={-280} y={62} ref={(label) => (item.titleTxt = label)} />
        <Sprite name="strip" frame="" x={-94} y={-24} w={390} h={132} ref={(strip) => (item.awardBgSpr = strip)}>
          <Row gap={6} h={118} parts={[item.awardList]} />
        </Sprite>
        <Row name="limit" gap={6} x={204} y={66} h={32}>
          <Text name="limitTips" look="body" text="限购次数" ref={(label) => (item.limitTipsTxt = label)} />
          <Text name="limitNum" look="label" ref={(label) => (item.limitNumTxt = label)} />
        </Row>
        <Text name="giftPrice" look="heading" x={204} y={26} ref={(label) => (item.priceTxt = label)} />
        <PriceButton name="btn_buy" text="购 买" x={204} y={-40} w={176} h={84} ref={(button) => (item.buyBtn = button)} onClick={() => item.onClickBuy()} />
      </Sprite>
    </node>
  )
}
