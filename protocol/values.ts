import type { common } from './generated/schema'

/** Values by property id, as they travel: the value of key number i is val number i. */
export function packValues(values: Readonly<Record<number, number | undefined>>): common.value {
  const entries = Object.entries(values)
  return { key: entries.map(([key]) => Number(key)), val: entries.map(([, value]) => value ?? 0) }
}

/** A key that stands there twice has its later value; one without a value is left out. */
export function unpackValues(values: common.value | null): Record<number, number> {
  const record: Record<number, number> = {}
  const { key = [], val = [] } = values ?? {}
  // From the last key down: V8 gives an object that grows upwards by keys like these 24 KB, and else half a KB.
  for (let i = Math.min(key.length, val.length) - 1; i >= 0; i--) record[key[i]] ??= val[i]
  return record
}
