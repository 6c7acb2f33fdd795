import { Sprite } from '../../engine/visuals'
import { ItemTypeId } from '../../inventory/ItemConst'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { Inset, ItemCell, Popup, PriceButton, PrimaryButton, Row, Text } from '../../ui'
import { BuyAPUI } from './BuyAPUI'
import { BuyItemUI } from './BuyItemUI'

const { ENERGY, DIAMOND } = ItemTypeId

export function BuyEnergy() {
  const screen = new BuyAPUI()
  return (
    <Popup name="BuyAPUI" screen={screen} title="体力购买" w={520} h={560}>
      <Inset y={56} w={440} h={290} />
      <ItemCell
        icon={ItemGlobal.GetItemIcon(ENERGY)}
        frame={ItemGlobal.GetItemFramePath(ENERGY)}
        countRef={(label) => (screen.itemNumTxt = label)}
        y={96}
        w={150}
        h={150}
      />
      <Row y={-44} gap={10}>
        <Text text="今日剩余次数" />
        <Text look="heading" ref={(label) => (screen.leftNumTxt = label)} />
      </Row>
      <PriceButton
        name="btn_buy"
        icon={ItemGlobal.GetItemIcon(DIAMOND)}
        labelRef={(label) => (screen.costNumTxt = label)}
        y={-180}
        w={260}
        onClick={() => screen.onClickBuy()}
      />
    </Popup>
  )
}

export function BuyTicket() {
  const screen = new BuyItemUI()
  return (
    <Popup name="BuyItemUI" screen={screen} title="道具购买" w={520} h={600}>
      <Inset y={70} w={440} h={310} />
      <ItemCell frameRef={(frame) => (screen.frameSprite = frame)} iconRef={(icon) => (screen.iconSprite = icon)} y={126} w={150} h={150} />
      <Text look="heading" ref={(label) => (screen.descLabel = label)} y={16} />
      <Row y={-40} gap={6}>
        <Sprite frame="" ref={(icon) => (screen.costIcon = icon)} w={44} h={44} />
        <Text look="heading" ref={(label) => (screen.costNumLabel = label)} />
      </Row>
      <PrimaryButton name="btn_buy" text="购 买" y={-190} w={260} onClick={() => screen.onClickBuy()} />
    </Popup>
  )
}
