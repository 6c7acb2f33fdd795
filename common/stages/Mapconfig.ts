import { makeTable } from '../table'

/** The images of a stage's map; `StageConst` knows their folders. */
export interface MapRow {
  readonly id: number
  /** The ground behind the board. */
  readonly map: string
  /** The two board cells that alternate. */
  readonly grid1: string
  readonly grid2: string
  readonly icon: string
}

function mapRow(id: number, map: string, icon: string): MapRow {
  return { id, map, grid1: `${map}_01`, grid2: `${map}_02`, icon }
}

/** Grounds 1 to 4 are a meadow, a desert, a snowfield and a castle by night; 201 to 203 serve the boss stage. */
export const Mapconfig = makeTable('Mapconfig', [
  mapRow(1, 'map_01', 'icon_stage_01'),
  mapRow(2, 'map_02', 'icon_stage_02'),
  mapRow(3, 'map_03', 'icon_stage_03'),
  mapRow(4, 'map_04', 'icon_stage_04'),
  mapRow(201, 'map_01', 'icon_stage_boss'),
  mapRow(202, 'map_02', 'icon_stage_boss'),
  mapRow(203, 'map_03', 'icon_stage_boss'),
])
