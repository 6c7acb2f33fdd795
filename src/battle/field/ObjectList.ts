/** A list that can be changed while others walk it: they go on with the list as it was when they took it. */
export class ObjectList<Item> {
  private items: Item[] = []
  private isTaken = false

  /** To be read only. */
  take(): readonly Item[] {
    this.isTaken = true
    return this.items
  }

  /** Names each object once. */
  add(item: Item): void {
    if (!this.items.includes(item)) this.own().push(item)
  }

  remove(item: Item): void {
    const index = this.items.indexOf(item)
    if (index >= 0) this.own().splice(index, 1)
  }

  private own(): Item[] {
    if (this.isTaken) this.items = [...this.items]
    this.isTaken = false
    return this.items
  }
}
