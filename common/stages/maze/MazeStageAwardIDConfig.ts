/*
 * Maps award ids to items for two uses. `MazeBoxAwardConfig` forms the ids 1001 to 1005 as 1000
 * plus the number of the box, while `MazeStageDaysAward` names 1 for an ordinary day and 2 for
 * every tenth. An id without a row here ends as an empty award in `mazeAward`, not as an error.
 */
import type { ItemRecord } from '../../inventory/BagConst'
import { ItemTypeId } from '../../inventory/ItemConst'
import { item } from '../../items'
import { makeTable } from '../../table'

export interface MazeStageAwardIDRow {
  readonly award_id: number
  readonly awards: readonly Readonly<ItemRecord>[]
}

const { DIAMOND, KEY_03, KEY_04, EXP, COIN } = ItemTypeId

/** What lies in the kill boxes, then what a won fight brings. */
export const MazeStageAwardIDConfig = makeTable<MazeStageAwardIDRow>(
  'MazeStageAwardIDConfig',
  [
    { award_id: 1001, awards: [item(DIAMOND, 50)] },
    { award_id: 1002, awards: [item(KEY_03, 1)] },
    { award_id: 1003, awards: [item(DIAMOND, 100), item(KEY_03, 1)] },
    { award_id: 1004, awards: [item(DIAMOND, 100)] },
    { award_id: 1005, awards: [item(DIAMOND, 200), item(KEY_04, 1)] },
    { award_id: 1, awards: [item(EXP, 2), item(COIN, 200)] },
    { award_id: 2, awards: [item(EXP, 5), item(COIN, 500)] },
  ],
  'MazeStageConfig',
)
