import type { common } from './generated/schema'

/** Values by property id, as they travel: the value of key number i is val number i. */
export function packValues(values: Readonly<Record<number, number | undefined>>): common.value {
  const entries = Object.entries(values)
  return { key: entries.map(([key]) => Number(key)), val: entries.map(([, value]) => value ?? 0) }
}

export function unpackValues(values: common.value | null): Record<number, number> {
  return Object.fromEntries(values?.key.map((key, index) => [key, values.val[index] ?? 0]) ?? [])
}
