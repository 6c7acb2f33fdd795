// Prints every measurement beside the most that it may be. On a machine slower than usual, times may be as much longer.
// Files of scripts/bench that export a function `bench…` take part, each in a process of its own, so that none feels what
// another has left behind.
import { execFileSync, fork } from 'node:child_process'
import { once } from 'node:events'
import { readFileSync } from 'node:fs'
import { namesIn } from '../art/namesIn'
import { type Measurement, median } from './bench/measurement'

/** Milliseconds that the work of bench/work.mjs takes where the limits hold as they stand. */
const USUAL_WORK = 40

const [chosen] = process.argv.slice(2)
if (chosen) {
  await measure(chosen)
  process.exit()
}
for (const file of namesIn('scripts/bench').filter((name) => name.endsWith('.ts'))) {
  if (!benchOf(file)) continue
  const [code] = await once(fork('scripts/bench.ts', [file]), 'exit')
  // What cannot be measured must not pass for measured.
  if (code !== 0) process.exitCode = 1
}

/** The name of the function in a file that measures. */
function benchOf(file: string): string | undefined {
  return /^export async function (bench\w+)/m.exec(readFileSync(`scripts/bench/${file}`, 'utf8'))?.[1]
}

async function measure(file: string): Promise<void> {
  const exported = (await import(`./bench/${file}`)) as Record<string, () => Promise<Measurement[]>>
  const before = timeWork()
  const results = await exported[benchOf(file)!]()
  // A faster machine counts as usual: no limit grows tighter.
  const slowness = Math.max(1, (before + timeWork()) / 2 / USUAL_WORK)
  console.log(`${file}, while this machine takes ${slowness.toFixed(2)} times as long as usual:`)
  for (const { name, value, unit, target } of results) {
    const limit = ['s', 'ms', 'µs'].includes(unit) ? target * slowness : target
    console.log(`${value <= limit ? '✓' : '✗'} ${name}: ${short(value)} ${unit} (at most ${short(limit)})`)
  }
}

/** In processes of its own: what is measured can't slow it down. */
function timeWork(): number {
  return median(Array.from({ length: 9 }, () => Number(execFileSync(process.execPath, ['scripts/bench/work.mjs'], { encoding: 'utf8' }))))
}

function short(value: number): number {
  return Number(value.toPrecision(3))
}
