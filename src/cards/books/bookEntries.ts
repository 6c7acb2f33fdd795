import { RoleProperties } from '../../../common/battle/FighterConst'
import { recordOfEntry } from '../../../common/cards/BooksConfig'
import { DBData } from '../../../common/DBData'
import type { Item } from '../../../common/inventory/Bag'
import { CardDBData } from '../../../common/inventory/CardDBData'
import type { CardConfig } from '../../../common/inventory/CardRules'

/** A card as the codex shows it, with what its entry pays. */
export interface BookEntry extends CardConfig {
  readonly award?: readonly Item[]
}

export function roleEntries(): BookEntry[] {
  return CardDBData.getRoleBooksConfig().flatMap((row) => {
    const config = DBData.getRoleConfig(recordOfEntry(row))
    return config ? [{ ...config, award: row.award }] : []
  })
}

export function elementOfEntry({ props }: BookEntry): number | undefined {
  return props.get(RoleProperties.special_attack)
}
