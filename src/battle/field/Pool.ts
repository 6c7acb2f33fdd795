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
  /** Keys under which something came back since the last battle. */
  private readonly recent = new Set<string | number>()

  constructor(private readonly options: PoolOptions<Item>) {}

  take(key: string | number = ''): Item | undefined {
    return this.idle.get(key)?.pop()
  }

  give(item: Item, key: string | number = ''): void {
    const { limit = Infinity, nodeOf, staysInTree } = this.options
    const waiting = this.idle.get(key) ?? []
    this.idle.set(key, waiting)
    this.recent.add(key)
    if (waiting.length >= limit) {
      nodeOf(item).destroy()
      return
    }
    if (staysInTree) nodeOf(item).active = false
    else nodeOf(item).detach()
    waiting.push(item)
  }

  /** Destroys what the last battle had no use for, and gives everything else that waits for the next one. */
  endBattle(): Item[] {
    for (const [key, waiting] of this.idle) {
      if (this.recent.has(key)) continue
      for (const item of waiting) this.options.nodeOf(item).destroy()
      this.idle.delete(key)
    }
    this.recent.clear()
    return [...this.idle.values()].flat()
  }

  clear(): void {
    this.idle.clear()
  }
}
