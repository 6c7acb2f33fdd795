import { UserPropIds } from '../../common/account/UserConst'
import type { Item } from '../../common/inventory/Bag'
import { rankScoreFields } from '../../common/lobby/RankConst'
import type { cl2gs_top } from '../../protocol/generated/schema'
import { packValues } from '../../protocol/values'
import { asBytes, textOf } from '../columnText'
import { DAY, type Player } from '../Player'

/** What a board keeps of the past: awards don't tell further places apart. */
export const KEPT_PLACES = 50
/** Seconds. Everybody's midnight is the beginning of one, wherever he lives. */
const QUARTER_HOUR = 900

/**
 * A row of `ranks` keeps all that a board shows of a player but for his name, so that nobody's bag is read for it. One of
 * `past_ranks` has the first players of a board, as they stood when a quarter of an hour began.
 */
export const rankTables = `
  CREATE TABLE IF NOT EXISTS ranks (
    server INTEGER NOT NULL, board INTEGER NOT NULL, player INTEGER NOT NULL, score REAL NOT NULL, time INTEGER NOT NULL,
    header INTEGER NOT NULL, cards TEXT NOT NULL, PRIMARY KEY (board, player)
  );
  CREATE INDEX IF NOT EXISTS ranks_by_score ON ranks (server, board, score DESC, time, player);
  CREATE TABLE IF NOT EXISTS past_ranks (
    server INTEGER NOT NULL, board INTEGER NOT NULL, time INTEGER NOT NULL, players TEXT NOT NULL, PRIMARY KEY (server, board, time)
  ) WITHOUT ROWID;
`

interface RankRow {
  readonly player: number
  readonly score: number
  readonly time: number
  readonly header: number
  readonly cards: ArrayBuffer
  readonly name: ArrayBuffer
}

/** `time`: when he reached this score; of equal ones the earlier stands first. */
export function writeRank(player: Player, board: number, score: number, time: number, header: number, cards: readonly Item[]): void {
  keepPast(player, board)
  player.store
    .sql('INSERT OR REPLACE INTO ranks (server, board, player, score, time, header, cards) VALUES (?, ?, ?, ?, ?, ?, ?)')
    .run(player.row.server, board, player.id, score, time, header, JSON.stringify(cards))
}

/** 0 for a player who is not on the board. */
export function placeOf(player: Player, board: number): number {
  const { store, row: { server } } = player
  const own = store.sql('SELECT score, time FROM ranks WHERE board = ? AND player = ?').get(board, player.id) as Pick<RankRow, 'score' | 'time'> | undefined
  if (!own) return 0
  const { score, time } = own
  const count = (condition: string, ...values: number[]) => {
    const row = store.sql(`SELECT count(*) AS players FROM ranks WHERE server = ? AND board = ? AND ${condition}`).get(server, board, ...values)
    return (row as { players: number }).players
  }
  return 1 + count('score > ?', score) + count('score = ? AND time < ?', score, time) + count('score = ? AND time = ? AND player < ?', score, time, player.id)
}

function firstPlayers({ store, row: { server } }: Player, board: number): string {
  const rows = store.sql('SELECT player FROM ranks WHERE server = ? AND board = ? ORDER BY score DESC, time, player LIMIT ?').all(server, board, KEPT_PLACES)
  return (rows as Pick<RankRow, 'player'>[]).map((row) => row.player).join()
}

/** Comes before each change of a board, and notes with the first one of a quarter of an hour how it has stood until then. */
function keepPast(player: Player, board: number): void {
  const { store, now, row: { server } } = player
  const time = now - (now % QUARTER_HOUR)
  if (store.sql('SELECT 1 FROM past_ranks WHERE server = ? AND board = ? AND time = ?').get(server, board, time)) return
  // A clock that was ahead has left some of times to come.
  store.sql('DELETE FROM past_ranks WHERE server = ? AND board = ? AND time NOT BETWEEN ? AND ?').run(server, board, time - 2 * DAY, time)
  store.sql('INSERT INTO past_ranks (server, board, time, players) VALUES (?, ?, ?, ?)').run(server, board, time, firstPlayers(player, board))
}

/** His place when his day began; 0 behind the places that are kept. */
export function placeAtMidnight(player: Player, board: number): number {
  const { store, midnight, now, row: { server } } = player
  const past = store
    .sql(`SELECT ${asBytes('players')} FROM past_ranks WHERE server = ? AND board = ? AND time BETWEEN ? AND ? ORDER BY time LIMIT 1`)
    .get(server, board, midnight, now) as { players: ArrayBuffer } | undefined
  // Without one nothing has changed since then.
  const players = past ? textOf(past.players) : firstPlayers(player, board)
  return 1 + players.split(',').indexOf(String(player.id))
}

export function leadersOf(player: Player, board: number, places: number): cl2gs_top.top_data[] {
  const rows = player.store
    .sql(`SELECT player, score, header, ${asBytes('cards', 'players.name')} FROM ranks JOIN players ON players.id = ranks.player WHERE ranks.server = ? AND board = ? ORDER BY score DESC, time, player LIMIT ?`)
    .all(player.row.server, board, places) as RankRow[]
  return rows.map(({ player: id, score, header, cards, name }) => ({
    id,
    role: { name: textOf(name), serverID: 0, serverName: '', values: packValues({ [UserPropIds.header_id]: header }) },
    cards: (JSON.parse(textOf(cards)) as Item[]).map((card) => ({ values: packValues(card) })),
    mainStageID: 0,
    level: 0,
    towerStageID: 0,
    worldBossDamage: 0,
    [rankScoreFields[board]]: score,
  }))
}
