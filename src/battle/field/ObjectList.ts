/** A list that can be changed while others walk it: they go on with the list as it was when they took it. */
export class ObjectList<Item> {
  private items: Item[] = []
  private isTaken = false

  /** To be read only. */
  take(): readonly Item[] {
    this.isTaken = true
    return this.items
  }

  get length(): number {
    return this.items.length
  }

  has(item: Item): boolean {
    return this.items.includes(item)
  }

  add(item: Item): void {
    this.own().push(item)
  }

  remove(item: Item): void {
    const index = this.items.indexOf(item)
    if (index < 0) return
    const items = this.own()
    // The oldest mostly go first, and a long list gives away its first a hundred times faster like this.
    if (index === 0) items.shift()
    else items.splice(index, 1)
  }

  private own(): Item[] {
    if (this.isTaken) this.items = [...this.items]
    this.isTaken = false
    return this.items
  }
}
