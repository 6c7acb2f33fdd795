/*
 * Measures what the configuration tables cost: loading them in a fresh process, and asking again
 * for a fighter. The loading is timed by a bundled script that prints its result, the look-ups run
 * in this process.
 */
import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'
import { DBData } from '../../common/DBData'
import { type Measurement, median } from './measurement'

const PROCESSES = 7
const LOOK_UPS = 1_000_000

export async function benchTables(): Promise<Measurement[]> {
  return [
    { name: 'All tables, indexes and level-up experience, fresh process', value: await loadFresh(), unit: 'ms', target: 80 },
    { name: 'A fighter configuration asked for before', value: lookUpFighter(), unit: 'µs', target: 2 },
  ]
}

/** Bundles the tables as the game ships them and loads them in new processes; the middle time counts. */
async function loadFresh(): Promise<number> {
  const outDir = mkdtempSync(join(tmpdir(), 'tables-'))
  try {
    const ssr = join(import.meta.dirname, 'freshTables.ts')
    const output = { entryFileNames: 'tables.mjs', codeSplitting: false }
    await build({ configFile: false, logLevel: 'warn', build: { ssr, outDir, emptyOutDir: false, target: 'node20', rolldownOptions: { output } } })
    // Runs one after the other, as the call blocks, so the processes do not compete. The script
    // must print nothing but a number.
    const run = () => Number(execFileSync(process.execPath, [join(outDir, 'tables.mjs')], { encoding: 'utf8' }))
    return median(Array.from({ length: PROCESSES }, run))
  } finally {
    rmSync(outDir, { recursive: true })
  }
}

/** Microseconds for one of the ways by which fights and cards ask. */
function lookUpFighter(): number {
  const id = DBData.getRoleFightTypeId(9, 2, 1)
  const record = { 1001: 10000009, 3003: 1, 3004: 2 }
  let found = 0
  const start = performance.now()
  // Each pass asks twice, by id and by record, so 500,000 passes make the million look-ups. The
  // very first ones are timed too, but hardly weigh among so many.
  for (let count = 0; count < LOOK_UPS; count += 2) {
    if (DBData.getRoleConfigById(id)) found++
    if (DBData.getRoleConfig(record)) found++
  }
  const microseconds = (1000 * (performance.now() - start)) / LOOK_UPS
  // A look-up that finds nothing could be quicker, and its time would mean nothing.
  if (found !== LOOK_UPS) throw new Error('The fighter to look up does not exist')
  return microseconds
}
