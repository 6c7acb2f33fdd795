/*
 * Opens the card and stage popups with fixed data. The card goes two ways: packed into the bag, as
 * a server message would bring it, and unpacked to the popup as its argument.
 */
import { BagItemIdx, BagSubType, BagType } from '../../../common/inventory/BagConst'
import { StageType } from '../../../common/stages/StageConst'
import { packValues } from '../../../protocol/values'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { BagNetMsgManager } from '../../inventory/BagNetMsgManager'

const { popUIType } = UIContainerType

/** A role's card at its best, with the longest sentences. */
const phoenix = {
  [BagItemIdx.id]: 1,
  [BagItemIdx.type_id]: 10_000_040,
  [BagItemIdx.sub_type]: BagSubType.ROLE_CARD,
  [BagItemIdx.group_id]: 40,
  [BagItemIdx.count]: 1,
  [BagItemIdx.level]: 255,
  [BagItemIdx.quality]: 15,
}

export const cardSamples = {
  strongCard: () => {
    // The bag gets the card first, so that it already holds card 1 when the popup opens.
    BagNetMsgManager.GetInstance().onSendBagItems({ bagType: BagType.TYPE_CARD, items: [{ values: packValues(phoenix) }] })
    UIManager.open(ModuleDefine.CardInfoUI, popUIType, phoenix)
  },
  stageInfo: () => UIManager.open(ModuleDefine.StageInfoUI, popUIType, { stageType: StageType.Main, stageId: 50 }),
}
