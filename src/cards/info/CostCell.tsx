/*
 * Builds one cell of a cost list, with icon, amount held and price, and hands these to a
 * CardCostItem through refs.
 */
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { RollingNumber, Row, Text } from '../../ui'
import { CardCostItem } from './CardCostItem'

/** Part of what growth costs. */
export function CostCell() {
  const item = new CardCostItem()
  // The item sits on the row itself, because CardLevelUpView.spendCosts asks the cells of its list
  // directly for a CardCostItem.
  return (
    <Row name="CardCostItem" gap={4} parts={[item]}>
      <Sprite name="icon" frame="" w={48} h={48} ref={(icon) => (item.itemIcon = icon)} />
      <Text
        name="held"
        look="label"
        ref={(label) => (item.curCountTxt = label)}
        parts={[(item.curCountNumber = part(RollingNumber, { format: GameUtils.FormatNumber }))]}
      />
      <Text name="cost" look="label" ref={(label) => (item.costCountTxt = label)} />
    </Row>
  )
}
