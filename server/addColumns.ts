/*
 * Compares the tables that a script of `CREATE TABLE` statements would make with those in the
 * database, and adds each missing column by `ALTER TABLE`. The script is run in an empty database
 * in memory, so that SQLite itself reads the definitions. Columns that the script no longer names
 * stay.
 */
import Database from 'libsql'
import { StartError } from './StartError'

interface Column {
  readonly table: string
  readonly name: string
  readonly type: string
  readonly notnull: number
  readonly dflt_value: string | null
  readonly pk: number
  readonly isUnique: number
}

/**
 * Origin 'u' marks the index of a UNIQUE constraint. One over several columns marks each of them,
 * as `account` and `server` of `players`.
 */
const columns = `
  SELECT t.name AS "table", c.*, EXISTS (
    SELECT 1 FROM pragma_index_list(t.name) i JOIN pragma_index_info(i.name) part WHERE i.origin = 'u' AND part.name = c.name
  ) AS isUnique
  FROM sqlite_master t JOIN pragma_table_info(t.name) c WHERE t.type = 'table'
`

/** Gives the tables that an older server has made the columns that they lack, with their defaults. */
export function addColumns(database: Database.Database, tables: string): void {
  const model = new Database(':memory:')
  model.exec(tables)
  const [known, wanted] = [database, model].map((each) => each.prepare(columns).all() as Column[])
  model.close()
  for (const column of wanted) {
    const own = known.filter(({ table }) => table === column.table)
    // A table that is not there at all is left to the caller, whose `CREATE TABLE` makes it whole.
    if (own.length === 0 || own.some(({ name }) => name === column.name)) continue
    try {
      database.exec(`ALTER TABLE ${column.table} ADD COLUMN ${column.name} ${definitionOf(column)}`)
    } catch (error) {
      throw new StartError(`The table ${column.table} of the database cannot get its new column ${column.name} (${(error as Error).message}).`)
    }
  }
}

/**
 * For `last_server` this gives `INTEGER NOT NULL DEFAULT (0)`. SQLite adds no PRIMARY KEY or
 * UNIQUE column to an existing table, so naming these stops the start instead of silently losing
 * the constraint.
 */
function definitionOf({ type, notnull, dflt_value, pk, isUnique }: Column): string {
  const value = dflt_value === null ? '' : `DEFAULT (${dflt_value})`
  return [type, notnull && 'NOT NULL', value, pk && 'PRIMARY KEY', isUnique && 'UNIQUE'].filter(Boolean).join(' ')
}
