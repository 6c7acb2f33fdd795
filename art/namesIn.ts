import { readdirSync } from 'node:fs'
import { basename } from 'node:path'

/** What lies in a folder of ours, but for what editors and systems put beside it, such as `.#Mail.tsx` and `._Mail.tsx`. */
export function namesIn(folder: string, { recursive = false } = {}): string[] {
  return readdirSync(folder, { recursive, encoding: 'utf8' }).filter((path) => /^\w/.test(basename(path)))
}
