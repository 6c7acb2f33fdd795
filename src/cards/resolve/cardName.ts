import { parseColor } from '../../engine/textLayout'
import type { Label } from '../../engine/visuals'
import { QualityStaticConfig } from '../../inventory/CardConst'
import type { CardConfig } from '../../inventory/CardRules'

/** In the colour of the card's quality. */
export function showCardName(label: Label, { name, quality }: CardConfig): void {
  label.text = name
  const color = QualityStaticConfig[quality]?.color
  if (color) label.color = parseColor(color)
}
