/*
 * Builds the nodes of one page of goods and of the cells in it, and wires them to MallSubPageItem
 * and MallItem. The grid takes Good as its prefab, so each cell has a MallItem of its own.
 * Pictures and most texts start empty and are filled by initView of the two items, which needs the
 * refs set here. The heights are only starting values, as the kind of page decides them later.
 */
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { Sprite } from '../../engine/visuals'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { CardAvatarItem } from '../../inventory/faces/CardAvatarItem'
import { CardAvatar } from '../../inventory/faces/CardFaces'
import { Row, SoundButton, Tag, Text } from '../../ui'
import { MallItem } from './MallItem'
import { GOOD_HEIGHT, MallItemListView } from './MallItemListView'
import { MallSubPageItem } from './MallSubPageItem'

const WIDTH = 680
/**
 * Three cells of 222 take 666, which fits into the page width of 680.
 */
const CELL = 222

export function MallPage() {
  // Made first, because the refs and the refresh button write to it or call it. Its refreshNode
  // wraps both the count and the button, so hiding that one node removes the whole refresh part of
  // the head.
  const item = new MallSubPageItem()
  // The height given here holds until initView calls setMallType on the list, which raises it to
  // 284 for daily and item pages.
  item.goodsItemList = part(MallItemListView, { type: ListViewAlignmentType.Grid_Horizontal, horizontalNumber: 3, width: CELL, height: GOOD_HEIGHT, itemPrefab: Good })
  return (
    <Layout kind="column" name="page" w={WIDTH} padBottom={8} parts={[part(Sprite, { frame: 'shop/page' }), item]}>
      <node name="head" w={WIDTH} h={66}>
        <Text name="pageTitle" look="heading" ref={(label) => (item.titelTxt = label)} anchor={[0, 0.5]} align="left" x={-316} y={-2} />
        <node name="refresh" ref={(node) => (item.refreshNode = node)}>
          <Row x={40} y={-2} gap={0}>
            <Text look="note" text="剩余刷新次数：" />
            <Text name="refreshesLeft" ref={(label) => (item.refreshTimesTxt = label)} />
          </Row>
          <SoundButton name="btn_refresh" mustBeSeen x={232} y={-2} w={210} h={88} pressScale={0.97} onClick={() => item.onClickRefresh()}>
            <Sprite frame="ui/button/secondary" w={200} h={64}>
              <Row y={4} gap={6}>
                <Text look="label" text="刷 新" />
                <Sprite frame="" ref={(icon) => (item.refreshCostIcon = icon)} w={34} h={34} />
                <Text look="label" ref={(label) => (item.refreshCostTxt = label)} />
              </Row>
            </Sprite>
          </SoundButton>
        </node>
      </node>
      <node name="goods" anchor={[0.5, 1]} parts={[item.goodsItemList]} />
    </Layout>
  )
}

/** The picture tells more about a card; everywhere else a tap buys. */
function Good() {
  // One item for each cell; the tap handler below holds on to it, so a tap buys what that cell
  // shows at the time.
  const item = new MallItem()
  // Built ahead of the tree, since its component is needed as well as its node. It starts
  // inactive, and showItem turns it on for cards.
  const avatar = <CardAvatar y={-78} scale={0.88} active={false} />
  // Relies on CardAvatar putting a CardAvatarItem on its outermost node. If that changes, showItem
  // fails at the first good, even for one that is no card.
  item.cardAvatar = avatar.get(CardAvatarItem)!
  // Places in the upper node are negative, measured down from the top edge; those in the lower
  // node are positive, measured up from the bottom. That lets setMallType fit a cell to another
  // height by moving just these two nodes. The ground is a part of the button, which starts at 212
  // by 244.
  return (
    <node parts={[item]}>
      <SoundButton name="good" mustBeSeen w={CELL - 10} h={GOOD_HEIGHT - 8} pressScale={0.97} onClick={() => item.onClickBuy()} parts={[(item.ground = part(Sprite, { frame: 'ui/card' }))]}>
        <node name="upper" ref={(node) => (item.upperNode = node)}>
          <Sprite name="picture" frame="" ref={(picture) => (item.itemIcon = picture)} y={-74} w={158} h={120} />
          {avatar}
          <Text name="goodName" ref={(label) => (item.nameTxt = label)} y={-156} w={196} h={34} shrink />
          <Row name="limit" y={-186} gap={0} ref={(row) => (item.limitNode = row.node)}>
            <Text look="note" text="限购次数：" />
            <Text name="timesLeft" look="note" ref={(label) => (item.limitTxt = label)} />
          </Row>
          {(item.firstGiftNode = <Tag x={46} y={-16} w={130} h={40} angle={3} labelRef={(label) => (item.firstGiftTxt = label)} />)}
        </node>
        <node name="lower" ref={(node) => (item.lowerNode = node)}>
          <Sprite name="price" frame="ui/button/price" ref={(face) => (item.priceFace = face)} y={40} w={196} h={62}>
            <Row y={4} gap={6}>
              <Sprite name="ad" frame="icon/ad" ref={(icon) => (item.adIcon = icon.node)} w={38} h={38} />
              <Sprite name="currency" frame="" ref={(icon) => (item.costIcon = icon)} w={34} h={34} />
              <Text name="cost" look="button" ref={(label) => (item.costTxt = label)} scale={0.9} />
            </Row>
          </Sprite>
        </node>
      </SoundButton>
    </node>
  )
}
