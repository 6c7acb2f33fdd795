import { RoleProperties } from '../../battle/FighterConst'
import type { Item } from '../../inventory/Bag'
import type { CardConfig } from '../../inventory/CardRules'
import { recordOfEntry } from '../../tables/cards/BooksConfig'
import { DBData } from '../../tables/DBData'
import { CardDBData } from '../../tables/inventory/CardDBData'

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
