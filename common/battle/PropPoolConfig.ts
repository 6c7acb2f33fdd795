import { makeTable } from '../table'

/** One prop of a pool and its chance there. */
export interface PropPoolRow {
  readonly pool_id: number
  readonly prop_cfg_id: number
  readonly weight: number
}

type Entry = readonly [prop: number, weight: number]

/** Props that share a weight. */
function each(weight: number, ...props: number[]): Entry[] {
  return props.map((prop) => [prop, weight])
}

/**
 * The pools in table order: the boxes of the board, the level-up offer, the boxes of the maze. Those of the level-up
 * (91 to 93) must hold nothing that changes the board: the fight would stand still after the pick.
 */
const pools: readonly (readonly [pool: number, ...entries: Entry[]])[] = [
  [1, ...each(500, 1001, 1002, 1003, 1004), [1013, 400], ...each(500, 1014, 1024, 1025)],
  [2, ...each(500, 1005, 1006, 1007, 1008, 1015), [1017, 200], ...each(500, 1018, 1019, 1027, 1028, 1029)],
  [3, ...each(500, 1009, 1010, 1011, 1012, 1016), ...each(100, 1020, 1021, 1022), [1023, 200], [1026, 100]],
  [4, ...each(500, 1001, 1002, 1003, 1004, 1013, 1014, 1024, 1025)],
  [5, ...each(500, 1005, 1006, 1007, 1008, 1015, 1017, 1018, 1019, 1027, 1028, 1029)],
  [6, ...each(500, 1009, 1010, 1011, 1012, 1016), ...each(200, 1020, 1021), ...each(500, 1022, 1023), [1026, 200]],
  [7, ...each(100, 1001, 1002, 1003, 1004), [1013, 500], [1014, 100], ...each(500, 1024, 1025)],
  [8, ...each(100, 1005, 1006, 1007, 1008), ...each(500, 1015, 1017, 1018, 1019, 1027, 1028, 1029)],
  [9, ...each(500, 1009, 1010, 1011, 1012, 1016, 1020, 1021), ...each(200, 1022, 1023), [1026, 500]],
  [91, ...each(500, 1001, 1002, 1003, 1004)],
  [92, ...each(250, 1005, 1006, 1007, 1008, 1030, 1031)],
  [93, ...each(100, 1009, 1010, 1011, 1012, 1032, 1033)],
  [11, ...each(500, 1001, 1002, 1003), [1013, 200]],
  [12, ...each(500, 1005, 1006, 1007, 1018, 1019, 1027, 1028, 1029)],
  [13, ...each(500, 1009, 1010, 1011), ...each(100, 1020, 1021, 1022, 1026)],
  [14, ...each(500, 1001, 1002, 1003, 1013)],
  [15, ...each(500, 1005, 1006, 1007, 1018, 1019, 1027, 1028, 1029)],
  [16, ...each(500, 1009, 1010, 1011), ...each(200, 1020, 1021, 1022, 1026)],
  [17, ...each(100, 1001, 1002, 1003), [1013, 500]],
  [18, ...each(100, 1005, 1006, 1007), ...each(500, 1018, 1019, 1027, 1028, 1029)],
  [19, ...each(500, 1009, 1010, 1011), ...each(100, 1020, 1021, 1022, 1026)],
]

const rows = pools.flatMap(([pool_id, ...entries]) =>
  entries.map(([prop_cfg_id, weight]): PropPoolRow => ({ pool_id, prop_cfg_id, weight })),
)

export const PropPoolConfig = makeTable('PropPoolConfig', rows)
