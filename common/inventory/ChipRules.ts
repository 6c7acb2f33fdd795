import type { Item } from './Bag'
import { BagItemIdx, ChipType } from './BagConst'
import { AttackPropStaticConfig, ChipIconPath } from './CardConst'
import type { ChipRow } from './Chip'
import type { DropRow } from './Drop'
import { ItemIconRootPath } from './ItemConst'
import { ItemDBData } from './ItemDBData'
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
  return `${ItemIconRootPath}${element ? element.chipIconPath : ChipIconPath}${chipQuality(typeId)}`
}
