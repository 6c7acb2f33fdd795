/** One data table: the rows in their fixed order, with the name and version of the sheet they stand for. */
export interface Table<Row> {
  readonly excelName: string
  readonly version: string
  readonly config: readonly Row[]
}

/** Values by numeric property id, such as `props` and `props_ratio`. */
export type PropMap = ReadonlyMap<number, number>

/** Makes the rows of one table each, unless somebody has asked for them before. */
const waiting: (() => unknown)[] = []

/** Makes the rows of so many more tables ahead of need; of all if there is no number. */
export function makeRowsAhead(tables = Infinity): void {
  for (let left = tables; left > 0 && waiting.length > 0; left--) waiting.shift()!()
}

/**
 * Makes a table whose rows can be shared by all readers: nobody can change them any more. The built client trusts the
 * compiler and the tests for that: freezing would take a tenth of its start. Rows that take long to compute come as a
 * function, which runs when they are first asked for: to make them all at once would hold up the start.
 */
export function makeTable<Row extends object>(name: string, rows: Row[] | (() => Row[]), sheet = name): Table<Row> {
  const config = lazy(() => {
    const made = typeof rows === 'function' ? rows() : rows
    if (!import.meta.env?.PROD) made.forEach(freezeDeep)
    return Object.freeze(made)
  })
  if (typeof rows === 'function') waiting.push(config)
  return Object.freeze({
    excelName: `${sheet}.xlsx`,
    version: '1.0.1',
    get config() {
      return config()
    },
  })
}

/** The rows of one group from level 1 on. They follow from a formula, so each is made when it is first asked for. */
export class Levels<Row extends object> {
  private readonly rows: Row[] = []

  constructor(readonly size: number, private readonly makeRow: (level: number) => Row) {}

  get(level: number): Row | undefined {
    if (!Number.isInteger(level) || level < 1 || level > this.size) return undefined
    let row = this.rows[level - 1]
    if (!row) {
      row = this.makeRow(level)
      freezeDeep(row)
      this.rows[level - 1] = row
    }
    return row
  }
}

/** A table with a row for every level of every group. */
export interface LevelTable<Row extends object> extends Table<Row> {
  readonly groups: ReadonlyMap<number, Levels<Row>>
}

export function makeLevelTable<Row extends object>(name: string, groups: ReadonlyMap<number, Levels<Row>>, sheet: string): LevelTable<Row> {
  return {
    ...makeTable<Row>(name, [], sheet),
    groups,
    get config() {
      return [...groups.values()].flatMap((levels) => Array.from({ length: levels.size }, (_, index) => levels.get(index + 1)!))
    },
  }
}

function freezeDeep(value: object): void {
  Object.freeze(value)
  if (Array.isArray(value)) {
    // Lists hold values of one kind.
    if (typeof value[0] === 'object') value.forEach(freezePart)
    return
  }
  // Listing the values first would take three times as long.
  for (const key in value) freezePart(value[key as keyof typeof value])
}

function freezePart(part: unknown): void {
  if (typeof part === 'object' && part !== null && !Object.isFrozen(part)) freezeDeep(part)
}

/** Builds a value at its first use and keeps it for the rest of the run. */
export function lazy<Value>(build: () => Value): () => Value {
  let value: Value | undefined
  return () => (value ??= build())
}

/** The fields of a row that hold a number: rows can be found by them. */
type KeyOf<Row> = { [Field in keyof Row]-?: Row[Field] extends number ? Field : never }[keyof Row]

/** The rows of one or more like tables by this field, in ascending order. The index is built at its first use. */
export function indexBy<Row>(field: KeyOf<Row>, ...tables: readonly Table<Row>[]): () => ReadonlyMap<number, Row> {
  const keyOf = (row: Row) => row[field] as number
  return lazy(() => {
    const rows = tables.flatMap((table) => table.config).sort((a, b) => keyOf(a) - keyOf(b))
    return new Map(rows.map((row) => [keyOf(row), row]))
  })
}

/** All rows that have the same number in this field, in table order. */
export function groupBy<Row>(field: KeyOf<Row>, table: Table<Row>): () => ReadonlyMap<number, readonly Row[]> {
  return lazy(() => {
    const groups = new Map<number, Row[]>()
    for (const row of table.config) {
      const key = row[field] as number
      const group = groups.get(key)
      if (group) group.push(row)
      else groups.set(key, [row])
    }
    return groups
  })
}

/** Rows by two fields, such as group and level. */
export function indexByPair<Row>(
  outer: KeyOf<Row>,
  inner: KeyOf<Row>,
  table: Table<Row>,
): () => ReadonlyMap<number, ReadonlyMap<number, Row>> {
  const groups = groupBy(outer, table)
  return lazy(() => new Map([...groups()].map(([key, rows]) => [key, new Map(rows.map((row) => [row[inner] as number, row]))])))
}
