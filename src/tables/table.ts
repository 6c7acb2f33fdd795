/** One data table: the rows in their fixed order, with the name and version of the sheet they stand for. */
export interface Table<Row> {
  readonly excelName: string
  readonly version: string
  readonly config: readonly Row[]
}

/** Values by numeric property id, such as `props` and `props_ratio`. */
export type PropMap = ReadonlyMap<number, number>

/** Makes a table whose rows can be shared by all readers: nobody can change them any more. */
export function makeTable<Row extends object>(name: string, rows: Row[], sheet = name): Table<Row> {
  rows.forEach(freezeDeep)
  return Object.freeze({ excelName: `${sheet}.xlsx`, version: '1.0.1', config: Object.freeze(rows) })
}

function freezeDeep(value: object): void {
  Object.freeze(value)
  if (Array.isArray(value)) {
    value.forEach(freezePart)
    return
  }
  // Listing the values first would take three times as long.
  for (const key in value) freezePart(value[key as keyof typeof value])
}

function freezePart(part: unknown): void {
  if (typeof part === 'object' && part !== null && !Object.isFrozen(part)) freezeDeep(part)
}

/** Rows of one or more tables by key, in ascending key order. */
export function indexRows<Row>(tables: readonly Table<Row>[], keyOf: (row: Row) => number): ReadonlyMap<number, Row> {
  const entries = tables.flatMap((table) => table.config.map((row) => [keyOf(row), row] as const))
  return new Map(entries.sort((a, b) => a[0] - b[0]))
}

/** All rows of each key, in table order. */
export function groupRows<Row>(table: Table<Row>, keyOf: (row: Row) => number): ReadonlyMap<number, readonly Row[]> {
  const groups = new Map<number, Row[]>()
  for (const row of table.config) {
    const key = keyOf(row)
    const group = groups.get(key)
    if (group) group.push(row)
    else groups.set(key, [row])
  }
  return groups
}

/** Rows by two keys, such as group and level. */
export function indexPairs<Row>(
  table: Table<Row>,
  outerKeyOf: (row: Row) => number,
  innerKeyOf: (row: Row) => number,
): ReadonlyMap<number, ReadonlyMap<number, Row>> {
  const index = new Map<number, Map<number, Row>>()
  for (const row of table.config) {
    const key = outerKeyOf(row)
    let rows = index.get(key)
    if (!rows) index.set(key, (rows = new Map()))
    rows.set(innerKeyOf(row), row)
  }
  return index
}

/** Builds a value at its first use and keeps it for the rest of the run. */
export function lazy<Value>(build: () => Value): () => Value {
  let value: Value | undefined
  return () => (value ??= build())
}

/** An index by `type_id` over like tables, built at its first use. */
export function byTypeId<Row extends { readonly type_id: number }>(...tables: readonly Table<Row>[]) {
  return lazy(() => indexRows(tables, (row) => row.type_id))
}

/** An index by `id` over like tables, built at its first use. */
export function byId<Row extends { readonly id: number }>(...tables: readonly Table<Row>[]) {
  return lazy(() => indexRows(tables, (row) => row.id))
}
