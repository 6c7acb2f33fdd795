/*
 * Lists what a maze cell can hold and numbers the contents by their place in one long list.
 * `MazeFloorConfig` fills its floors with these numbers, written there as constants and ranges,
 * and `MazeRules` looks them up again to tell monsters from the rest. The order is therefore
 * fixed: a content inserted before the end shifts the meaning of each later id.
 */
import type { ItemRecord } from '../../inventory/BagConst'
import { ItemTypeId } from '../../inventory/ItemConst'
import { item } from '../../items'
import { range } from '../../range'
import { makeTable } from '../../table'
import { MazeGridType } from './MazeStageConst'

/** What a cell of the maze can hold. */
export interface MazeGridRow {
  readonly id: number
  readonly type: MazeGridType
  readonly award: readonly Readonly<ItemRecord>[]
  /** Boxes: how good their offers are. */
  readonly box_level?: number
  /** Monsters: the day of the maze stage that is fought. Boxes: the day whose props they offer. */
  readonly day?: number
}

const { COIN, GOLDEN_POWDER, ENERGY, SUNNY, DIAMOND, KEY_01, KEY_02, KEY_03, KEY_04 } = ItemTypeId
const { NONE, ITEM, MONSTER, BOX, NEXT } = MazeGridType

/**
 * In the order of the columns of the mixed amounts: `[500, 50, 2, 100, 2]` gives 500 COIN, 50
 * GOLDEN_POWDER and so on.
 */
const mixed = [COIN, GOLDEN_POWDER, ENERGY, SUNNY, DIAMOND]
/**
 * Must keep rising, because `MazeFloorConfig` reaches further into the list for later stages.
 */
const coins = [50, 60, 80, 100, 120, 150, 180, 200, 220, 250, 280, 300, 320, 350, 380, 400, 420, 450, 480, 500]

const items = (typeId: number, counts: readonly number[]) => counts.map((count) => item(typeId, count))
const row = (type: MazeGridType, more: Partial<MazeGridRow> = {}) => ({ type, award: [], ...more })
const itemRow = (given: Readonly<ItemRecord>) => row(ITEM, { award: [given] })

/** In the order of their ids, from 1 on. */
const contents: readonly Omit<MazeGridRow, 'id'>[] = [
  row(NONE),
  ...[[500, 50, 2, 100, 2], [800, 80, 2, 150, 5], [1000, 100, 5, 200, 10]]
    .flatMap((counts) => counts.map((count, index) => itemRow(item(mixed[index], count)))),
  ...[KEY_01, KEY_02, KEY_03, KEY_04].map((key) => itemRow(item(key, 1))),
  row(BOX, { box_level: 101, day: 1 }),
  row(BOX, { box_level: 102, day: 4 }),
  row(BOX, { box_level: 103, day: 4 }),
  row(NEXT),
  ...range(1, 30).map((day) => row(MONSTER, { day })),
  ...[
    ...items(COIN, coins),
    ...items(SUNNY, range(2, 10).map((ten) => 10 * ten)),
    ...items(ENERGY, range(1, 5)),
    ...items(DIAMOND, range(1, 10)),
    ...items(GOLDEN_POWDER, range(1, 10).map((five) => 5 * five)),
  ].map(itemRow),
]

/**
 * The ids come out as 1 for an empty cell, 2 to 16 mixed finds, 17 to 20 keys, 21 to 23 boxes, 24
 * the exit, 25 to 54 the monsters of days 1 to 30 (day 7 is 31), and 55 to 108 the small finds.
 */
export const MazeGridConfig = makeTable<MazeGridRow>('MazeGridConfig', contents.map((content, index) => ({ id: index + 1, ...content })), 'MazeStageConfig')
