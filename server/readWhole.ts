import { readFile, stat } from 'node:fs/promises'
import { setTimeout as wait } from 'node:timers/promises'

/** Milliseconds after its last change in which a file may be half-written. */
const WRITING_TIME = 500

/** Reads a file once nobody writes to it any more. */
export async function readWhole(file: string): Promise<Buffer> {
  const content = await readFile(file)
  // Asked for afterwards: somebody may have begun to write in between.
  const age = Date.now() - (await stat(file)).mtimeMs
  if (Math.abs(age) >= WRITING_TIME) return content
  await wait(WRITING_TIME - age)
  return readWhole(file)
}
