/*
 * Builds the popup around a CardAdvancedSelectUI and hands it both card lists and the hint through
 * refs, so these fields are filled while the tree is built, before onShow needs them. Taps travel
 * back as notifications, while the confirm button calls the screen directly. Its guide mark for
 * step 7 is due once enough cards are picked.
 */
import { AppFacade } from '../../framework/AppFacade'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import { CardNotification } from '../../inventory/CardNotification'
import { GuideMark, Inset, Popup, PrimaryButton, Text } from '../../ui'
import { CardPicks } from '../picks/CardPicks'
import { CardAdvancedSelectUI } from './CardAdvancedSelectUI'

export function SelectAdvancedCard() {
  const screen = new CardAdvancedSelectUI()
  return (
    <Popup name="SelectAdvancedCardUI" screen={screen} title="选择卡牌" w={680} h={940}>
      <Inset name="cards" y={60} w={632} h={640}>
        <CardPicks h={620} isGuided onPick={pick} ref={(list) => (screen.roleCardListView = list)} />
        <CardPicks h={620} isHero active={false} onPick={pick} ref={(list) => (screen.heroCardListView = list)} />
        <Text name="tips" look="heading" text="当前无符合条件的卡牌" ref={(label) => (screen.tipsNode = label.node)} />
      </Inset>
      <Text look="note" text="上阵中角色不显示在材料列表中" y={-284} />
      <PrimaryButton name="btn_sure" text="确 定" y={-372} w={340} h={108} onClick={() => screen.onClickSure()}>
        <GuideMark phase={GuidePhase.Card_Up} step={7} isDue={() => screen.isComplete} />
      </PrimaryButton>
    </Popup>
  )
}

/**
 * Shared by both lists; it needs no screen at hand, because the notification carries the index to
 * onSelectItem. Guide step 6 is reported after that.
 */
function pick(index: number): void {
  AppFacade.ins.sendNotification(CardNotification.ON_CLICK_SELECT_CARD_ITEM, index)
  GameVars.guideMgr.onHandleGuideStep(GuidePhase.Card_Up, 6)
}
