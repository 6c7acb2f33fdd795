/*
 * Lets a player change his name and avatar. A new name is checked, paid for and then stored in the
 * `players` table, while the avatar and the count of renames are player values, which `setValues`
 * also sends to him.
 */
import { DefaultHeaderId, RenameResult } from '../../common/account/PlayerInfoConst'
import { hasOnlyNameCharacters, isNameTooLong, renameCost } from '../../common/account/PlayerNameRules'
import { StringFilterData } from '../../common/account/StringFilterData'
import { UserPropIds } from '../../common/account/UserConst'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import type { Player } from '../Player'
import { payItems } from './bag'
import { ownsBook } from './books'
import { getValue, setValues } from './playerValues'

const { cl2gs } = MsgDef

function rename(player: Player, name: string): RenameResult {
  if (!hasOnlyNameCharacters(name) || isNameTooLong(name) || StringFilterData.GetInstance().HasWarningWords(name)) return RenameResult.ILLEGAL_NAME
  // Also his own.
  if (player.store.sql('SELECT 1 FROM players WHERE name = ?').get(name)) return RenameResult.SAME_NAME
  const count = getValue(player, UserPropIds.rename_count)
  // Payment comes after the other checks, so a refused name costs nothing. The price goes by
  // earlier renames: `renameCost(0)` for the first, `renameCost(1)` for the second.
  if (!payItems(player, renameCost(count))) return RenameResult.DB_ERROR
  // The boards join this table for names, so `ranks` needs no rewrite.
  player.store.sql('UPDATE players SET name = ? WHERE id = ?').run(name, player.id)
  setValues(player, { [UserPropIds.rename_count]: count + 1 })
  return RenameResult.SUCCESS
}

/** The player's name and avatar. */
export const profile: Feature = {
  name: 'profile',
  requests: {
    [cl2gs.cs_role_rename](player, { newName }) {
      player.send(cl2gs.sc_role_rename_ret, { result: rename(player, newName), newName })
    },
    [cl2gs.cs_role_header](player, { newheaderID }) {
      // A header he may not use is dropped without an answer.
      if (newheaderID === DefaultHeaderId || ownsBook(player, newheaderID)) setValues(player, { [UserPropIds.header_id]: newheaderID })
    },
  },
}
