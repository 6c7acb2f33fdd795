import type { Player } from '../Player'

/** What was reported of a player from outside the game, and what came of it. */
export const receiptTable = `
  CREATE TABLE IF NOT EXISTS receipts (
    player INTEGER NOT NULL, kind TEXT NOT NULL, id TEXT NOT NULL, result INTEGER NOT NULL, PRIMARY KEY (player, kind, id)
  ) WITHOUT ROWID
`

/** Settles a report when it comes for the first time; whoever sends it again gets the same answer, and nothing happens. */
export function settleOnce<Result extends number>(player: Player, kind: 'advert' | 'order', id: string, settle: () => Result): Result {
  const known = player.store.sql('SELECT result FROM receipts WHERE player = ? AND kind = ? AND id = ?').get(player.id, kind, id)
  if (known) return (known as { result: Result }).result
  const result = settle()
  player.store.sql('INSERT INTO receipts (player, kind, id, result) VALUES (?, ?, ?, ?)').run(player.id, kind, id, result)
  return result
}
