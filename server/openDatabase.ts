import { existsSync, statSync } from 'node:fs'
import Database from 'libsql'
import { checkAccess } from './checkAccess'
import { StartError } from './StartError'

const ELSEWHERE = 'Set DATA_DIR to use another folder.'

/** Milliseconds that a request waits for a tool that writes to the file. */
const PATIENCE = 1000

/**
 * Opens the file for this server alone, and the lock that keeps others out until it is closed. A file that is damaged, or
 * has lost its content, stays as it is.
 */
export function openDatabase(file: string): { database: Database.Database, lock: Database.Database } {
  const isInMemory = file === ':memory:'
  const lockFile = isInMemory ? file : `${file}.lock`
  const isOld = !isInMemory && existsSync(file)
  for (const path of isInMemory ? [] : [file, lockFile].filter((path) => existsSync(path))) {
    if (statSync(path).isDirectory()) throw new StartError(`${path} is a folder, but must be a file. ${ELSEWHERE}`)
    checkAccess(path)
  }
  // Each server keeps its players in memory, so there may be only one. The lock has a file of its own: tools that read the
  // database, such as for a backup, need not wait for the server's end.
  const lock = new Database(lockFile)
  const database = new Database(file, { timeout: PATIENCE })
  try {
    lock.exec('PRAGMA journal_mode = MEMORY; BEGIN EXCLUSIVE')
    const { quick_check } = database.prepare('PRAGMA quick_check(1)').get() as { quick_check: string }
    if (quick_check !== 'ok') throw new StartError(damaged(file, quick_check))
    if (isOld && !database.prepare('SELECT 1 FROM sqlite_master').get()) {
      throw new StartError(`${file} is empty: its players may have been in a file beside it that is gone. Put a backup in its place, or delete it to begin anew. ${ELSEWHERE}`)
    }
    // A killed process loses nothing that was committed; only a power cut can take the last moments.
    database.exec('PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL')
    return { database, lock }
  } catch (error) {
    const code = (error as { code?: string }).code
    if (code === 'SQLITE_BUSY') throw new StartError(`Another server is running with ${file}. ${ELSEWHERE}`)
    if (code === 'SQLITE_NOTADB' || code === 'SQLITE_CORRUPT') throw new StartError(damaged(file, (error as Error).message))
    throw error
  }
}

function damaged(file: string, reason: string): string {
  return `${file} is damaged and was left as it is (${reason.trim()}). Put a backup in its place. ${ELSEWHERE}`
}
