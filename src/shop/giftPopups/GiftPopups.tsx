/*
 * Builds the popups that each offer one gift. Every popup creates its screen first, with its
 * entry, and hands it down; the markup then fills the screen's fields through refs, and the screen
 * writes texts and awards into them when shown. GiftPopup draws what all share, PaidGift adds the
 * price button, and the exported functions supply title, figure and words. A new paid gift needs
 * only a module entry, a gift id and these props.
 */
import { HeroAnimationEnum } from '../../../common/battle/BattleConst'
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { HallGiftID } from '../../../common/shop/GiftConst'
import { part, type Place } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { RewardGiftCell } from '../../inventory/rewards/RewardCells'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { Column, Inset, Popup, PriceButton, PrimaryButton, RedDot, Row, SpeechBubble, Text, TimeLeft } from '../../ui'
import { HillScene } from '../HillScene'
import { ChargeAwardGiftUI } from './ChargeAwardGiftUI'
import { type GiftPopupUI, PaidGiftUI } from './GiftPopupUI'
import { LimitedTimeGiftUI } from './LimitedTimeGiftUI'

// The popups that each sell or give one gift.

export const NociveGift = () => <PaidGift screen={part(PaidGiftUI, { entry: ModuleDefine.NociveGiftUI, itemIndex: HallGiftID.NociveGiftID })} title="新手礼包" figure="B019" words={'想打败\n我嘛？'} />
/**
 * The index is both the product that is paid for and the key of the gift config, so one id is
 * enough here. The long form gets a second award line, and with it room for six items instead of
 * one row.
 */
export const PremiumGift = () => <PaidGift screen={part(PaidGiftUI, { entry: ModuleDefine.PremiumGiftUI, itemIndex: HallGiftID.PremiumGiftID })} isLong title="超值礼包" figure="H002" words={'这也太划\n算了吧!'} />
export const SaleGift = () => <PaidGift screen={part(PaidGiftUI, { entry: ModuleDefine.SaleGiftUI, itemIndex: HallGiftID.SaleGiftID })} title="特惠礼包" figure="H003" words={'看的我都\n想买了！'} />

export function LimitedTimeGift() {
  // LimitedTimeGiftUI extends PaidGiftUI, so PaidGift can draw it; only the two time texts are
  // added as children.
  const screen = part(LimitedTimeGiftUI, { entry: ModuleDefine.LimitedTimeGiftUI, itemIndex: HallGiftID.LimitedTimeGiftID })
  return (
    <PaidGift screen={screen} isLong title="限时礼包" figure="H004" words="我就带着礼包飞走了！">
      <Row y={-388} gap={6}>
        <Text look="note" text="活动时间:" />
        <TimeLeft format={(seconds) => screen.updateLeftTime(seconds)} onEnd={() => screen.closeSelf()} ref={(time) => (screen.leftTime1 = time)} />
      </Row>
      <Text look="label" ref={(label) => (screen.leftTime2 = label)} x={150} y={206} />
    </PaidGift>
  )
}

export function ChargeAwardGift() {
  // There is no item index and no price, because nothing is paid here; so this uses GiftPopup
  // directly with a plain button of its own.
  const screen = part(ChargeAwardGiftUI, { entry: ModuleDefine.ChargeAwardGiftUI })
  return (
    <GiftPopup screen={screen} title="福利礼包" figure="H001" words={'这些都是\n送你的！'}>
      <Text look="note" text="充值任意金额即可领取" y={-388} />
      <PrimaryButton name="btn_take" text="领 取" y={-316} w={330} h={96} onClick={() => screen.onClickBuy()}>
        <RedDot x={152} y={36} ref={(dot) => (screen.redPointNode = dot)} />
      </PrimaryButton>
    </GiftPopup>
  )
}

/**
 * The screen type is a parameter because PaidGift needs onClickBuy and priceTxt, while GiftPopup
 * gets by with the shared base.
 */
interface GiftProps<Screen> extends Pick<Place, 'children'> {
  screen: Screen
  title: string
  /** Who praises it, and how. */
  figure: string
  /**
   * Goes into a speech bubble of fixed size, so most callers break the line by hand.
   */
  words: string
  /** Has a second line of awards. */
  isLong?: boolean
}

/**
 * Everything but the screen and the children passes straight on to GiftPopup; the children go in
 * after the button.
 */
function PaidGift({ screen, children, ...props }: GiftProps<PaidGiftUI>) {
  return (
    <GiftPopup screen={screen} {...props}>
      <PriceButton name="btn_buy" y={-316} w={330} h={96} onClick={() => screen.onClickBuy()}>
        <Row y={4} gap={16}>
          <Text look="gold" ref={(label) => (screen.priceTxt = label)} scale={1.15} />
          <Text look="button" text="购 买" />
        </Row>
      </PriceButton>
      {children}
    </GiftPopup>
  )
}

function GiftPopup({ screen, title, figure, words, isLong = false, children }: GiftProps<GiftPopupUI>) {
  // Each call adds a list to the screen, and showOffer chooses its layout by how many there are.
  // It must therefore be called once per line that is really drawn, from top to bottom; an extra
  // call would make a short popup split its items by three.
  const line = () => {
    const list = part(CustomLayout<Reward>, { itemPrefab: () => <RewardGiftCell named /> })
    screen.awardLists.push(list)
    return list
  }
  // The left figure is fixed and scaled by the first letter of its prefab name, 1.2 for B019 and
  // 1.9 for H002. The right loader has no prefab until showCardItem gives it the gift's card.
  const guests = [
    <node x={-190} y={-4} scale={figure.startsWith('B') ? 1.2 : 1.9}><LoadHeroPrefab prefabName={figure} isPlay heroAnimaEnum={HeroAnimationEnum.Idle} /></node>,
    <node x={196} y={26} scale={2.5}><LoadHeroPrefab ref={(loader) => (screen.cardLoader = loader)} /></node>,
  ]
  return (
    <Popup name={screen.entry.prefabName} screen={screen} title={title} w={620} h={860}>
      <HillScene sky={3} y={250} guests={guests}>
        <SpeechBubble text={words} x={-64} y={-2} lean={64} w={210} h={92} />
      </HillScene>
      <Sprite frame="ui/tag/purple" color={0x7a5a9c} y={98} w={596} h={60} ref={(strip) => (screen.descNode = strip.node)}>
        <Text look="label" rich scale={1.15} ref={(label) => (screen.descRichText = label)} />
      </Sprite>
      <Inset y={-67} w={580} h={262} />
      <Column y={-67} gap={12}>
        <Column gap={2} ref={(column) => (screen.btmNode = column.node)}>
          <Text ref={(label) => (screen.exclusiveSkillsTxt = label)} />
          <Text ref={(label) => (screen.passiveSkillsTxt = label)} />
        </Column>
        <Layout name="awards" gapX={20} h={150} parts={[line()]} />
        {isLong && <Layout name="more_awards" gapX={20} h={150} parts={[line()]} />}
      </Column>
      <Row ref={(row) => (screen.valueNode = row.node)} y={-232} gap={8} padLeft={18} padRight={18} h={48} parts={[part(Sprite, { frame: 'ui/pill' })]}>
        <Text look="label" text="总价值" />
        <Sprite frame={ItemGlobal.GetItemIcon(ItemTypeId.DIAMOND) ?? ''} w={34} h={34} />
        <Text look="gold" ref={(label) => (screen.valuePriceTxt = label)} />
      </Row>
      {children}
    </Popup>
  )
}
