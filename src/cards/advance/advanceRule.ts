import { BagItemIdx } from '../../../common/inventory/BagConst'
import { Card } from '../../inventory/Card'

/** Which cards an advance costs, beside its items. */
export interface AdvanceRule {
  readonly count: number
  /** Of every spent card. */
  readonly quality: number
  /** Cards of the same type, or else of the same element. */
  readonly isSameType: boolean
}

/** For a card of this quality; the highest quality costs none. */
export function advanceRuleOf(quality: number): AdvanceRule {
  const { same_type_card: ofType, same_nature_card: ofElement } = Card.GetQualityUpCostCardConfig(quality)
  const isSameType = (ofType?.[BagItemIdx.count] ?? 0) > 0
  const rule = isSameType ? ofType : ofElement
  return { count: rule?.[BagItemIdx.count] ?? 0, quality: rule?.[BagItemIdx.quality] ?? 1, isSameType }
}
