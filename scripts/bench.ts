// Prints every measurement beside the most that it may be. Files of scripts/bench that export a function `bench…` take part.
import { readdirSync, readFileSync } from 'node:fs'
import type { Measurement } from './bench/measurement'

const folder = 'scripts/bench'

for (const file of readdirSync(folder).filter((name) => name.endsWith('.ts'))) {
  const name = /^export async function (bench\w+)/m.exec(readFileSync(`${folder}/${file}`, 'utf8'))?.[1]
  if (!name) continue
  const { [name]: bench } = (await import(`./bench/${file}`)) as Record<string, () => Promise<Measurement[]>>
  for (const measurement of await bench!()) print(measurement)
}
process.exit()

function print({ name, value, unit, target }: Measurement): void {
  console.log(`${value <= target ? '✓' : '✗'} ${name}: ${Number(value.toPrecision(3))} ${unit} (at most ${target})`)
}
