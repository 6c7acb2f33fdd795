import type { common } from './generated/schema'

/** Values by property id, as they travel: the value of key number i is val number i. */
export function packValues(values: Iterable<readonly [number, number]>): common.value {
  const pairs = [...values]
  return { key: pairs.map(([key]) => key), val: pairs.map(([, value]) => value) }
}

export function unpackValues(values: common.value | null): Map<number, number> {
  return new Map(values?.key.map((key, index) => [key, values.val[index] ?? 0]))
}
