/** One named part of what the server knows of a player: plain data that survives JSON. */
export interface Part<State extends object> {
  readonly name: string
  /** The part of a new player. Fields added to it later, and entries of the records in it, are filled in for old ones. */
  readonly create: () => State
}

export function definePart<State extends object>(name: string, create: () => State): Part<State> {
  return { name, create }
}

/** A part as seen by those who must not change it. */
export type Frozen<T> = { readonly [K in keyof T]: Frozen<T[K]> }
