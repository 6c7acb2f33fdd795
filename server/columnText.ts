// Over text that is no UTF-8, as a damaged disk leaves it, the database's library ends the process. What others depend on is
// therefore asked for as bytes.

/** The columns as bytes, for `textOf`. */
export function asBytes(...columns: string[]): string {
  return columns.map((column) => `CAST(${column} AS BLOB) AS ${column.split('.').at(-1)}`).join()
}

const decoder = new TextDecoder()

/** Whatever is no text in it becomes a sign of its own. */
export function textOf(bytes: Uint8Array | ArrayBuffer): string {
  return decoder.decode(bytes)
}
