import type { Node } from '../../engine/Node'

export interface PoolOptions<Item> {
  /** The most that wait under one key; what comes back beyond that is destroyed. */
  limit?: number
  nodeOf: (item: Item) => Node
  /** Waits hidden at its place, not outside the tree. */
  staysInTree?: boolean
}

/** Keeps things that are out of use for the next time; the last one back is the first to go. */
export class Pool<Item> {
  private readonly idle = new Map<string | number, Item[]>()

  constructor(private readonly options: PoolOptions<Item>) {}

  take(key: string | number = ''): Item | undefined {
    return this.idle.get(key)?.pop()
  }

  give(item: Item, key: string | number = ''): void {
    const { limit = Infinity, nodeOf, staysInTree } = this.options
    const waiting = this.idle.get(key) ?? []
    this.idle.set(key, waiting)
    if (waiting.length >= limit) {
      nodeOf(item).destroy()
      return
    }
    if (staysInTree) nodeOf(item).active = false
    else nodeOf(item).detach()
    waiting.push(item)
  }

  /** Everything that is out of use. */
  waiting(): Item[] {
    return [...this.idle.values()].flat()
  }

  clear(): void {
    this.idle.clear()
  }
}
