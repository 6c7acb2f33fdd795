// Prints every measurement beside the most that it may be. Files of scripts/bench that export a function `bench…` take part,
// each in a process of its own, so that none feels what another has left behind.
import { fork } from 'node:child_process'
import { once } from 'node:events'
import { readdirSync, readFileSync } from 'node:fs'
import type { Measurement } from './bench/measurement'

const [chosen] = process.argv.slice(2)
if (chosen) {
  await measure(chosen)
  process.exit()
}
for (const file of readdirSync('scripts/bench').filter((name) => name.endsWith('.ts'))) {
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
  for (const { name, value, unit, target } of await exported[benchOf(file)!]()) {
    console.log(`${value <= target ? '✓' : '✗'} ${name}: ${Number(value.toPrecision(3))} ${unit} (at most ${target})`)
  }
}
