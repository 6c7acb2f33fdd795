import { accessSync, constants, statSync } from 'node:fs'
import { StartError } from './StartError'

const { R_OK, W_OK, X_OK } = constants

/** Says so when a file, or a folder and what is in it, cannot be used. */
export function checkAccess(path: string): void {
  try {
    accessSync(path, statSync(path).isDirectory() ? R_OK | W_OK | X_OK : R_OK | W_OK)
  } catch {
    throw new StartError(`${path} cannot be written. Set DATA_DIR to use another folder.`)
  }
}
