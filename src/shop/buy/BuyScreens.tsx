/*
 * Lays out two purchase dialogs, one for energy and one for tickets. Each creates its screen
 * object first and then the nodes, whose `ref` callbacks store labels, icons and the advert button
 * in the screen's fields. The screen writes into these from `showItemInfo` and `setADInfo`, so a
 * label without its callback would leave a field undefined and the write would fail. Clicks go the
 * other way, from the buttons to the screen.
 */
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import type { Place } from '../../engine/jsxRuntime'
import { type Label, Sprite } from '../../engine/visuals'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { Inset, ItemCell, Popup, PriceButton, PrimaryButton, Row, Text } from '../../ui'
import { BuyAPUI } from './BuyAPUI'
import { BuyItemUI } from './BuyItemUI'

const { ENERGY, DIAMOND } = ItemTypeId
/** Tips in the middle of the screen then lie on the title, not on what is bought. */
const LOW = -260

export function BuyEnergy() {
  const screen = new BuyAPUI()
  // The offers' centres lie 292 apart and each panel is 276 wide, which leaves a gap of 16 between
  // them.
  return (
    <Popup name="BuyAPUI" screen={screen} title="体力购买" y={LOW} w={640} h={560}>
      <EnergyOffer x={-146} numberRef={(label) => (screen.itemNumTxt = label)} leftRef={(label) => (screen.leftNumTxt = label)}>
        <PriceButton
          name="btn_buy"
          icon={ItemGlobal.GetItemIcon(DIAMOND)}
          labelRef={(label) => (screen.costNumTxt = label)}
          w={250}
          h={96}
          onClick={() => screen.onClickBuy()}
        />
      </EnergyOffer>
      <EnergyOffer x={146} numberRef={(label) => (screen.itemNumADTxt = label)} leftRef={(label) => (screen.leftNumADTxt = label)}>
        <PrimaryButton name="btn_ad" icon="icon/ad" text="免费" ref={(button) => (screen.adButton = button)} w={250} h={96} onClick={() => screen.onClickAD()} />
      </EnergyOffer>
    </Popup>
  )
}

interface EnergyOfferProps extends Omit<Place, 'parts'> {
  numberRef: (label: Label) => void
  /** How often it is left today. */
  leftRef: (label: Label) => void
}

/** Some energy above the button that gets it. */
function EnergyOffer({ numberRef, leftRef, children, ...props }: EnergyOfferProps) {
  // Icon and frame are fixed, as both sides give energy; just the count comes later, through
  // `numberRef`. The button passed as child sits in a node of its own at -170, so callers give it
  // no position.
  return (
    <node {...props}>
      <Inset y={56} w={276} h={290} />
      <ItemCell icon={ItemGlobal.GetItemIcon(ENERGY)} frame={ItemGlobal.GetItemFramePath(ENERGY)} countRef={numberRef} y={96} w={150} h={150} />
      <LeftToday y={-44} leftRef={leftRef} />
      <node y={-170}>{children}</node>
    </node>
  )
}

function LeftToday({ leftRef, ...props }: Pick<EnergyOfferProps, 'leftRef' | 'y'>) {
  return (
    <Row {...props} gap={10}>
      <Text text="今日剩余次数" />
      <Text look="heading" ref={leftRef} />
    </Row>
  )
}

export function BuyTicket() {
  const screen = new BuyItemUI()
  // Which item is sold is known only when `showItemInfo` runs, so the cell hands out its frame and
  // icon to be filled then, instead of taking them ready-made as in `EnergyOffer`.
  return (
    <Popup name="BuyItemUI" screen={screen} title="道具购买" y={LOW - 20} w={520} h={600}>
      <Inset y={70} w={440} h={310} />
      <ItemCell frameRef={(frame) => (screen.frameSprite = frame)} iconRef={(icon) => (screen.iconSprite = icon)} y={126} w={150} h={150} />
      <Text look="heading" ref={(label) => (screen.descLabel = label)} y={16} />
      <Row y={-40} gap={6}>
        <Sprite frame="" ref={(icon) => (screen.costIcon = icon)} w={44} h={44} />
        <Text look="heading" ref={(label) => (screen.costNumLabel = label)} />
      </Row>
      <LeftToday y={-118} leftRef={(label) => (screen.leftNumLabel = label)} />
      <PriceButton name="btn_buy" text="购 买" y={-204} w={260} onClick={() => screen.onClickBuy()} />
    </Popup>
  )
}
