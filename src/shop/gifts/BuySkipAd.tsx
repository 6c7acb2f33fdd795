/*
 * Builds the popup that sells the skipping of adverts. The markup is fixed except for two things,
 * the price and the awards, which BuySkipAdUI fills in when it is shown. The price label reaches
 * the screen through a ref, the award list by direct assignment.
 */
import { HeroAnimationEnum } from '../../../common/battle/BattleConst'
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { Popup, PriceButton, Row, Text } from '../../ui'
import { BuySkipAdUI } from './BuySkipAdUI'

export function BuySkipAd() {
  const screen = new BuySkipAdUI()
  // The list has to exist before the markup, which hands this same object to the awards layout as
  // a part. Left to a later step, the layout would get undefined and the screen would have no list
  // to fill.
  screen.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <RewardCell named /> })
  return (
    <Popup name="BuySkipAdUI" screen={screen} title="免广告礼包" w={600} h={790}>
      <Sprite frame="shop/panel_gold" y={140} w={530} h={380} />
      <Sprite frame="ui/rays" x={-130} y={150} w={300} h={300} opacity={150} />
      <Sprite frame="ui/shadow" x={-130} y={24} w={180} h={40} />
      <node x={-130} y={120} scale={1.3}>
        <LoadHeroPrefab prefabName="B019" isPlay heroAnimaEnum={HeroAnimationEnum.Idle} />
      </node>
      <Text look="title" text={'再也不用\n看广告了！'} x={112} y={150} scale={0.95} />
      <Text look="label" text="免除广告，告别时间等待！" y={-16} />
      <Layout name="awards" gapX={20} y={-142} h={150} parts={[screen.awardList]} />
      <PriceButton name="btn_buy" y={-300} w={330} h={92} onClick={() => screen.onClickBuy()}>
        <Row y={4} gap={16}>
          <Text name="skipAdPrice" look="gold" ref={(label) => (screen.priceTxt = label)} scale={1.15} />
          <Text look="button" text="购 买" />
        </Row>
      </PriceButton>
    </Popup>
  )
}
