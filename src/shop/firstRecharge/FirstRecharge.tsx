/*
 * Builds the popup of the first purchase gifts: a scene and a tab for each gift, three day rows,
 * the buttons to buy or claim, and a panel that sells all gifts together. FirstRechargeUI receives
 * the parts through refs and handles the clicks. Single parts go into fields, while scenes and day
 * rows are pushed into arrays, so their order on the screen object is the order in which they are
 * built here.
 */
import { HeroAnimationEnum } from '../../../common/battle/BattleConst'
import { FirstRechargeStaticConfig } from '../../../common/shop/FirstRechargeConst'
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { ListRow, Popup, PriceButton, PrimaryButton, RedDot, Row, Tabs, Text } from '../../ui'
import { HillScene } from '../HillScene'
import { priceOf } from '../priceOf'
import { FirstRechargeItem } from './FirstRechargeItem'
import { FirstRechargeUI } from './FirstRechargeUI'

/** The roles that the gifts bring on their first day. */
const roles = ['R0110', 'R0310', 'R0300']

/**
 * The day rows stand 136 apart, at 4, -132 and -268, and enter `dayItems` in that order, first day
 * first. `btn_buy` and `btn_take` share one place and size, so the screen must show no more than
 * one of them at a time. For the buy button and the panel below it the screen gets the node, for
 * the claim button the button itself.
 */
export function FirstRecharge() {
  const screen = new FirstRechargeUI()
  return (
    <Popup name="FirstRechargeUI" screen={screen} title="首购 优惠" w={650} h={966} y={84}>
      <node name="scene" y={310}>
        {roles.map((role, index) => {
          // The three guests stand at the same spot, one in each scene, so only one scene should
          // be visible at a time.
          const guest = <node x={-150} y={6} scale={3.8}><LoadHeroPrefab prefabName={role} isPlay heroAnimaEnum={HeroAnimationEnum.Idle} /></node>
          // The skies are numbered from 1, so the index 0 to 2 becomes 1 to 3. The cast holds only
          // as long as there are three roles; a fourth would ask for sky 4 without an error from
          // the type checker.
          return <HillScene sky={(index + 1) as 1 | 2 | 3} guests={guest} ref={(scene) => screen.scenes.push(scene)} />
        })}
        <Sprite name="slogan" frame="" ref={(sprite) => (screen.descSprite = sprite)} x={126} y={36} />
      </node>
      <Tabs
        names={FirstRechargeStaticConfig.map(({ mallIdx }) => `${priceOf(mallIdx)}礼包`)}
        w={600}
        y={118}
        onSelect={(index) => screen.selectTab(index)}
        ref={(tabs) => (screen.tabs = tabs)}
      />
      {['第一天', '第二天', '第三天'].map((name, index) => <Day name={name} y={4 - index * 136} ref={(item) => screen.dayItems.push(item)} />)}
      <PriceButton name="btn_buy" y={-398} w={340} h={96} ref={(button) => (screen.btnBuy = button.node)} onClick={() => screen.onClickBuy()}>
        <Row y={4} gap={14}>
          <Text look="button" text="购买" />
          <Text name="buyPrice" look="gold" ref={(label) => (screen.buyPriceTxt = label)} scale={1.2} />
        </Row>
      </PriceButton>
      <PrimaryButton name="btn_take" text="领取" y={-398} w={340} h={96} ref={(button) => (screen.btnTake = button)} onClick={() => screen.onClickTake()}>
        <RedDot x={158} y={38} ref={(dot) => (screen.takeRedPoint = dot)} />
      </PrimaryButton>
      <Sprite name="all" frame="shop/panel_gold" y={-572} w={640} h={162} ref={(panel) => (screen.btnBuyAll = panel.node)}>
        {roles.map((role, index) => (
          <node x={index * 92 - 246} y={4} scale={1.4}>
            <LoadHeroPrefab prefabName={role} />
          </node>
        ))}
        <PriceButton name="btn_buy_all" x={164} y={28} w={270} h={84} onClick={() => screen.onClickBuyAll()}>
          <Row y={4} gap={10}>
            <Text look="button" text="购买" scale={0.9} />
            <Text name="buyAllPrice" look="gold" ref={(label) => (screen.buyAllPriceTxt = label)} scale={1.1} />
          </Row>
        </PriceButton>
        <Text look="label" text="单独任意购买礼包后，85折购买优惠消失" y={-44} scale={0.92} />
      </Sprite>
    </Popup>
  )
}

/**
 * The row knows only its name and height; which gift it shows is told to the item later through
 * `initView`. `ref` runs before the tree is built, so the caller may store the item there but not
 * fill it yet, as its marks are still unset.
 */
function Day({ name, y, ref }: { name: string; y: number; ref: (item: FirstRechargeItem) => void }) {
  const item = new FirstRechargeItem()
  item.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <RewardCell /> })
  ref(item)
  return (
    <node name="day" y={y} parts={[item]}>
      <ListRow w={596} h={130}>
        <Sprite name="now" frame="mode/now" w={606} h={140} ref={(frame) => (item.nowMark = frame.node)} />
        <Text look="heading" text={name} x={-208} />
        <Sprite frame="ui/tick" w={46} h={46} x={-148} y={26} ref={(mark) => (item.takenMark = mark.node)} />
        <Layout name="awards" x={70} h={118} gapX={18} parts={[item.awardList]} />
      </ListRow>
    </node>
  )
}
