import type Database from 'libsql'
import { addColumns } from './addColumns'
import { openDatabase } from './openDatabase'

type Statement = Database.Statement

const tables = `
  CREATE TABLE IF NOT EXISTS accounts (
    id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL UNIQUE, password TEXT NOT NULL, last_server INTEGER NOT NULL DEFAULT 0
  );
  CREATE TABLE IF NOT EXISTS players (
    id INTEGER PRIMARY KEY AUTOINCREMENT, account INTEGER NOT NULL, server INTEGER NOT NULL, name TEXT NOT NULL UNIQUE,
    UNIQUE (account, server)
  );
  CREATE TABLE IF NOT EXISTS parts (
    player INTEGER NOT NULL, name TEXT NOT NULL, state TEXT NOT NULL, PRIMARY KEY (player, name)
  );
`

/**
 * All that outlives the process, in one file. The pieces of work of one turn of the event loop are committed together;
 * each of them is done wholly or not at all.
 */
export class Store {
  private readonly database: Database.Database
  private readonly lock: Database.Database
  private readonly statements = new Map<string, Statement>()
  /** Told of the commit; nothing when no transaction is open. */
  private waiting: { resolve: () => void, reject: (error: unknown) => void, undo: () => void }[] | undefined

  constructor(file: string) {
    const { database, lock } = openDatabase(file)
    this.database = database
    this.lock = lock
    this.addTables(tables)
  }

  /** By `CREATE TABLE IF NOT EXISTS …`. What an older server has kept gets the columns that are new. */
  addTables(sql: string): void {
    addColumns(this.database, sql)
    this.database.exec(sql)
  }

  /** The prepared statement of this text. */
  sql(text: string): Statement {
    // The library would end the whole process.
    if (!this.database.open) throw new Error('The store is closed')
    let statement = this.statements.get(text)
    if (!statement) this.statements.set(text, (statement = this.database.prepare(text)))
    return statement
  }

  /**
   * Runs the work at once, in a transaction. The promise is kept as soon as the work is committed. When the work throws,
   * or cannot be committed, the file is as if it had never run; `undo` is called to say the same to the memory.
   */
  async run(work: () => void, undo = (): void => {}): Promise<void> {
    const waiting = this.waiting ?? this.begin()
    this.sql('SAVEPOINT work').run()
    try {
      work()
    } catch (error) {
      undo()
      if (this.database.inTransaction) this.sql('ROLLBACK TO work').run()
      // A full disk has ended the whole transaction, with all that was waiting for it.
      else this.commit()
      throw error
    } finally {
      if (this.database.inTransaction) this.sql('RELEASE work').run()
    }
    return new Promise((resolve, reject) => waiting.push({ resolve, reject, undo }))
  }

  private begin(): NonNullable<typeof this.waiting> {
    this.sql('BEGIN IMMEDIATE').run()
    setImmediate(() => this.commit())
    return (this.waiting = [])
  }

  private commit(): void {
    const waiting = this.waiting
    if (!waiting) return
    this.waiting = undefined
    try {
      this.sql('COMMIT').run()
    } catch (error) {
      if (this.database.inTransaction) this.sql('ROLLBACK').run()
      // Each undoes what it has found, so the last one comes first.
      for (const { undo, reject } of waiting.reverse()) {
        undo()
        reject(error)
      }
      return
    }
    for (const { resolve } of waiting) resolve()
  }

  close(): void {
    this.commit()
    // All goes into the one file, so that it can be copied, and nothing beside it is needed.
    this.database.exec('PRAGMA wal_checkpoint(TRUNCATE)')
    this.database.close()
    this.lock.close()
  }
}
