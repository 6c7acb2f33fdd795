import { UserPropIds } from '../../common/account/UserConst'
import type { Item } from '../../common/inventory/Bag'
import { RankType } from '../../common/lobby/RankConst'
import type { cl2gs_top } from '../../protocol/generated/schema'
import { packValues } from '../../protocol/values'
import { asBytes, textOf } from '../columnText'
import type { Player } from '../Player'

/** A row keeps all that a board shows of a player but for his name, so that nobody's bag is read for it. */
export const rankTables = `
  CREATE TABLE IF NOT EXISTS ranks (
    server INTEGER NOT NULL, board INTEGER NOT NULL, player INTEGER NOT NULL, score REAL NOT NULL, time INTEGER NOT NULL,
    header INTEGER NOT NULL, cards TEXT NOT NULL, PRIMARY KEY (board, player)
  );
  CREATE INDEX IF NOT EXISTS ranks_by_score ON ranks (server, board, score DESC, time, player);
`

interface RankRow {
  readonly player: number
  readonly score: number
  readonly time: number
  readonly header: number
  readonly cards: ArrayBuffer
  readonly name: ArrayBuffer
}

/** Which field tells the score of each board. */
const scoreFields: Readonly<Record<number, 'mainStageID' | 'level' | 'towerStageID' | 'worldBossDamage'>> = {
  [RankType.MainStage]: 'mainStageID',
  [RankType.Level]: 'level',
  [RankType.TowerStage]: 'towerStageID',
  [RankType.WorldBoss]: 'worldBossDamage',
}

/** `time`: when he reached this score; of equal ones the earlier stands first. */
export function writeRank(player: Player, board: number, score: number, time: number, header: number, cards: readonly Item[]): void {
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

/** The same, but 0 for whoever comes after so many: to know that costs little, however many play. */
export function placeAmong(player: Player, board: number, places: number): number {
  const leaders = player.store
    .sql('SELECT player FROM ranks WHERE server = ? AND board = ? ORDER BY score DESC, time, player LIMIT ?')
    .all(player.row.server, board, places) as Pick<RankRow, 'player'>[]
  return 1 + leaders.findIndex((row) => row.player === player.id)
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
    [scoreFields[board]]: score,
  }))
}
