import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'

/** Writes a generated file, unless it is there and was made from exactly these inputs (files, by their paths). */
export function writeGenerated(output: string, inputs: readonly string[], build: () => string): void {
  const hash = createHash('sha256')
  for (const input of inputs) hash.update(`${input}\n`).update(readFileSync(input))
  const stamp = `// Generated from ${dirname(inputs[0])}, ${hash.digest('hex').slice(0, 16)}\n`
  if (existsSync(output) && readFileSync(output, 'utf8').startsWith(stamp)) return
  mkdirSync(dirname(output), { recursive: true })
  writeFileSync(output, stamp + build())
  console.log(`Generated ${output}`)
}
