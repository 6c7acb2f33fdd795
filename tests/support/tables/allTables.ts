/*
 * Collects the config tables exported under common into one map at import, for checks that walk
 * them all or ask for one by name.
 */
import type { Table } from '../../../common/table'

export type Row = Readonly<Record<string, unknown>>

const modules = import.meta.glob<Record<string, unknown>>('../../../common/**/*.ts', { eager: true })

function isTable(value: unknown): value is Table<Row> {
  return typeof value === 'object' && value !== null && 'excelName' in value && 'config' in value
}

/** Every table that stands under common, by the name it is exported under. */
export const allTables = new Map(
  Object.values(modules).flatMap((module) =>
    Object.entries(module).flatMap(([name, value]) => (isTable(value) ? [[name, value] as const] : [])),
  ),
)

export function rowsOf(name: string): readonly Row[] {
  // An unknown name gives an empty list, not an error.
  return allTables.get(name)?.config ?? []
}
