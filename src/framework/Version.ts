/*
 * Passes makeTable a single typed row that keeps both versions as plain strings.
 */
import { makeTable } from '../../common/table'

export interface VersionRow {
  index: number
  game_version: string
  file_version: string
}

export const Version = makeTable<VersionRow>('Version', [
  { index: 1, game_version: '1.01.003', file_version: '2023-10-19 20:05:32' },
])
