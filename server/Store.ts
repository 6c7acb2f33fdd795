import Database from 'libsql'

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
  private readonly statements = new Map<string, Statement>()
  /** Told of the commit; nothing when no transaction is open. */
  private waiting: { resolve: () => void, reject: (error: unknown) => void, undo: () => void }[] | undefined

  constructor(file: string) {
    this.database = new Database(file)
    try {
      // Only one process may hold the file, since each keeps its players in memory. A killed process loses nothing that
      // was committed; only a power cut can take the last moments.
      this.database.exec('PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL')
      this.addTables(tables)
    } catch (error) {
      throw new Error(`${file} cannot be used; perhaps another server is running with it`, { cause: error })
    }
  }

  addTables(sql: string): void {
    this.database.exec(sql)
  }

  /** The prepared statement of this text. */
  sql(text: string): Statement {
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
      for (const { undo, reject } of waiting) {
        undo()
        reject(error)
      }
      return
    }
    for (const { resolve } of waiting) resolve()
  }

  close(): void {
    this.commit()
    this.database.close()
  }
}
