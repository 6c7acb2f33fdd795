/*
 * Builds the popup that sells the small and the big month card, and ties its markup to the objects
 * that drive it. MonthCards makes one MonthCardUI; Card makes a MonthCardItem for each of the two
 * offers and hands it to the screen, whose refresh then calls updateView on both. Refs store the
 * labels, icons and buttons in the item as the tree is built, so the item must exist before its
 * markup. Clicks go the other way, from the two buttons to the item's onClickBuy and onClickTake.
 */
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { Popup, PriceButton, PrimaryButton, RedDot, Row, Tag, Text } from '../../ui'
import { MonthCardType } from './MonthCardData'
import { MonthCardItem } from './MonthCardItem'
import { MonthCardUI } from './MonthCardUI'

export function MonthCards() {
  const screen = new MonthCardUI()
  return (
    <Popup name="MonthCardUI" screen={screen} title="月 卡" w={680} h={1020}>
      <Card index={MonthCardType.Small} name="小月卡" look="small" y={226} ref={(card) => screen.cards.push(card)} />
      <Card index={MonthCardType.Big} name="大月卡" look="big" y={-238} ref={(card) => screen.cards.push(card)} />
    </Popup>
  )
}

interface CardProps {
  index: number
  name: string
  /**
   * Completes the names of pictures and buttons: 'big' leads to offer/card_big, offer/moon_big and
   * btn_buy_big.
   */
  look: 'small' | 'big'
  y: number
  /**
   * Card calls this itself, and passes the logic object of the card, not its node.
   */
  ref: (card: MonthCardItem) => void
}

function Card({ index, name, look, y, ref }: CardProps) {
  const card = new MonthCardItem()
  card.index = index
  // Made ahead of the markup because two places need the same list: the item, which holds it as
  // awardList, and the awards Layout, which carries it as a part.
  card.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <RewardCell /> })
  // At this moment the item has its index and list, but no labels or buttons yet, as the refs
  // below set those. Whoever receives it may keep it, but can't count on its view.
  ref(card)
  // The buy and the take button lie on the same spot, x 196 and y -118, so only one of them should
  // be visible at a time.
  return (
    <Sprite name={`card_${look}`} frame={`offer/card_${look}`} y={y} w={636} h={450} parts={[card]}>
      <Sprite frame="ui/rays" x={206} y={118} w={300} h={300} opacity={130} />
      <Sprite frame={`offer/moon_${look}`} x={206} y={122} scale={1.3} />
      <Text look="title" text={name} anchor={[0, 0.5]} align="left" x={-292} y={174} scale={1.2} />
      <Row name="running" x={-20} y={172} gap={8} ref={(row) => (card.boughtMark = row.node)}>
        <Sprite frame="ui/tick" w={40} h={40} />
        <Text look="label" ref={(label) => (card.leftDaysTxt = label)} />
      </Row>
      <node x={-54} y={172} ref={(node) => (card.inactiveTxt = node)}>
        <Tag color="gray" text="未激活" />
      </node>
      <Row anchor={[0, 0.5]} x={-292} y={112} gap={8}>
        <Text look="label" text="立即获得" />
        {[0, 1].map(() => [
          <Sprite frame="" w={42} h={42} ref={(icon) => card.icons.push(icon)} />,
          <Text look="label" ref={(label) => card.countTxts.push(label)} />,
        ])}
      </Row>
      <Sprite frame="ui/inset" x={-108} y={-68} w={372} h={252}>
        <Text look="heading" text="每日可获得" y={88} />
        <Layout name="awards" y={-20} h={118} scale={0.94} gapX={8} parts={[card.awardList]} />
      </Sprite>
      <Row x={196} y={-14} gap={6} padLeft={14} padRight={14} h={48} parts={[part(Sprite, { frame: 'ui/pill' })]}>
        <Text look="label" text="总价值" scale={0.9} />
        <Sprite frame={ItemGlobal.GetItemIcon(ItemTypeId.DIAMOND) ?? ''} w={32} h={32} />
        <Text name="value" look="gold" scale={0.9} ref={(label) => (card.valueTxt = label)} />
      </Row>
      <PriceButton name={`btn_buy_${look}`} x={196} y={-118} w={210} h={124} ref={(button) => (card.btnBuy = button.node)} onClick={() => card.onClickBuy()}>
        <Text look="button" text="购买" y={28} />
        <Text look="gold" y={-16} ref={(label) => (card.priceTxt = label)} scale={1.1} />
      </PriceButton>
      <PrimaryButton name={`btn_take_${look}`} x={196} y={-118} w={210} h={110} ref={(button) => (card.btnTake = button)} labelRef={(label) => (card.takeTxt = label)} onClick={() => card.onClickTake()}>
        <RedDot x={94} y={44} ref={(dot) => (card.redPoint = dot)} />
      </PrimaryButton>
    </Sprite>
  )
}
