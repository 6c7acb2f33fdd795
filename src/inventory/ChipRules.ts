import { DBData } from '../tables/DBData'
import type { ChipRow } from '../tables/inventory/Chip'
import type { DropRow } from '../tables/inventory/Drop'
import { ItemDBData } from '../tables/inventory/ItemDBData'
import type { Item } from './Bag'
import { BagItemIdx, ChipType } from './BagConst'
import { AttackPropStaticConfig, QualityStaticConfig } from './CardConst'
import { ItemIconRootPath } from './ItemConst'
import { isChip } from './ItemRules'

export function chipConfig(typeId: number): ChipRow | undefined {
  return isChip(typeId) ? (ItemDBData.GetItemMap().get(typeId) as ChipRow | undefined) : undefined
}

/** The cards that a fusion may give. */
export function chipDrops(typeId: number): readonly DropRow[] {
  const chip = chipConfig(typeId)
  return (chip && ItemDBData.GetChipDropListByPoolID(chip.chip_pool)) ?? []
}

/** The card that stands for all that the chip may give; an empty record for no chip. */
export function chipFirstAward(typeId: number): Item {
  return chipDrops(typeId)[0]?.item[0] ?? {}
}

export function chipQuality(typeId: number): number {
  return chipFirstAward(typeId)[BagItemIdx.quality] ?? 1
}

export function chipRoleTypeId(typeId: number): number {
  return chipFirstAward(typeId)[BagItemIdx.type_id] ?? 1
}

/** How many chips so many fusions take. */
export function chipCost(typeId: number, fusions: number): number {
  return (chipConfig(typeId)?.need_count ?? 0) * fusions
}

export function chipIcon(typeId: number): string | undefined {
  const chip = chipConfig(typeId)
  if (!chip) return undefined
  const element = chip.main_type === ChipType.ATTACK_PROP_CHIP && AttackPropStaticConfig[chip.attribute_chip ?? 0]
  return `${ItemIconRootPath}${element ? element.chipIconPath : 'icon_item_fragment_'}${chipQuality(typeId)}`
}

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
