import { QualityStaticConfig } from '../../../common/inventory/CardConst'
import type { CardConfig } from '../../../common/inventory/CardRules'
import { parseColor } from '../../engine/textLayout'
import type { Label } from '../../engine/visuals'

/** In the colour of the card's quality. */
export function showCardName(label: Label, { name, quality }: CardConfig): void {
  label.text = name
  const color = QualityStaticConfig[quality]?.color
  if (color) label.color = parseColor(color)
}
