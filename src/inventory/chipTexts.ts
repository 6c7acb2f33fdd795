import { DBData } from '../../common/DBData'
import { AttackPropStaticConfig, QualityStaticConfig } from '../../common/inventory/CardConst'
import { chipConfig, chipQuality, chipRoleTypeId } from '../../common/inventory/ChipRules'

export interface ChipTexts {
  name: string
  desc: string
  useDesc: string
}

/** What the player reads about a chip; with `isNameOnly` the other two texts are left as they stand in the table. */
export function chipTexts(typeId: number, isNameOnly = false): ChipTexts {
  const chip = chipConfig(typeId)
  if (!chip) return { name: '', desc: '', useDesc: '' }
  const values: Readonly<Record<string, string | undefined>> = {
    '%V1%': String(chip.need_count),
    '%V2%': QualityStaticConfig[chipQuality(typeId)]?.name,
    '%V3%': DBData.getCardTypeBaseConfig().get(chipRoleTypeId(typeId))?.name,
    '%V4%': AttackPropStaticConfig[chip.attribute_chip ?? 0]?.txt,
  }
  const fill = (text: string) => text.replace(/%V[1-4]%/g, (word) => values[word] ?? '')
  const { name, desc, use_desc } = chip
  return { name: fill(name), desc: isNameOnly ? desc : fill(desc), useDesc: isNameOnly ? use_desc : fill(use_desc) }
}
