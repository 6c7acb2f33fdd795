import { makeTable } from '../table'

const rows = Array.from({ length: 57 }, () => ({ fly_start: {} }))

/** Kept with the other sheets; nothing reads it. */
export const UnlockFun = makeTable('UnlockFun', rows, 'GameSys')
