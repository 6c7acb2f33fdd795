import { BagItemIdx } from './BagConst'
import { InitRole, type InitRoleRow } from './InitRole'

/** What a new player starts with. */
export class CommonDBData {
  static GetInitRoleConfig(): readonly InitRoleRow[] {
    return InitRole.config
  }

  /** The card types of the first formation, the hero's first. */
  static GetInitCardTypeGroup(): number[] {
    const group: number[] = []
    for (const { item } of InitRole.config) {
      const slot = item[BagItemIdx.fight_slot]
      if (slot) group[slot - 1] = item[BagItemIdx.type_id]
    }
    return group
  }
}
