import { makeTable } from '../table'

/** How energy comes back by itself. The notice in `server/content/notice.dat` tells players so. */
export interface EnergyRow {
  /** Seconds for each point. */
  readonly interval: number
  /** From so much on none comes back. */
  readonly max_times: number
}

export const EnergyConfig = makeTable<EnergyRow>('EnergyConfig', [{ interval: 300, max_times: 30 }])
