import { regionOf } from './origin'

/** Begins a piece of work; false when that has happened before. */
type Start = () => boolean

/** What waits, by who it comes from: of each of them one goes, then it is the next one's turn. */
class Queue {
  private readonly waiting = new Map<string, Start[]>()

  push(from: string, start: Start): void {
    const others = this.waiting.get(from)
    if (others) others.push(start)
    else this.waiting.set(from, [start])
  }

  shift(): Start | undefined {
    for (const [from, starts] of this.waiting) {
      const start = starts.shift()
      this.waiting.delete(from)
      if (starts.length > 0) this.waiting.set(from, starts)
      return start
    }
    return undefined
  }
}

/**
 * Lets a few pieces of work run at once. Of those that wait, one of a known player's and one of a new one's take turns.
 * Each waits in two queues: in one a whole region has one turn, so that nobody's many networks keep all others waiting; in
 * the other each address has its own, so that a town waits no longer than a household.
 */
export class Turns {
  private running = 0
  private readonly known = { regions: new Queue(), addresses: new Queue() }
  private readonly fresh = { regions: new Queue(), addresses: new Queue() }
  /** The next one first. */
  private readonly order = [this.known.regions, this.fresh.regions, this.known.addresses, this.fresh.addresses]

  constructor(private readonly most: number) {}

  async run<Result>(from: string, isKnown: boolean, work: () => Promise<Result>): Promise<Result> {
    if (this.running < this.most) this.running += 1
    // The turn is handed on by whoever has finished.
    else await this.wait(from, isKnown ? this.known : this.fresh)
    try {
      return await work()
    } finally {
      if (!this.startNext()) this.running -= 1
    }
  }

  private wait(from: string, { regions, addresses }: typeof this.known): Promise<void> {
    return new Promise((resolve) => {
      let isWaiting = true
      const start = () => {
        const isFirst = isWaiting
        isWaiting = false
        resolve()
        return isFirst
      }
      regions.push(regionOf(from), start)
      addresses.push(from, start)
    })
  }

  private startNext(): boolean {
    for (let count = 0; count < this.order.length; count++) {
      const queue = this.order.shift()!
      this.order.push(queue)
      for (let start = queue.shift(); start; start = queue.shift()) if (start()) return true
    }
    return false
  }
}
