/** What waits, by who it comes from: of each of them one goes, then it is the next one's turn. */
class Queue {
  private readonly waiting = new Map<string, (() => void)[]>()

  push(from: string, start: () => void): void {
    const others = this.waiting.get(from)
    if (others) others.push(start)
    else this.waiting.set(from, [start])
  }

  shift(): (() => void) | undefined {
    for (const [from, starts] of this.waiting) {
      const start = starts.shift()
      this.waiting.delete(from)
      if (starts.length > 0) this.waiting.set(from, starts)
      return start
    }
    return undefined
  }
}

/** Lets a few pieces of work run at once. Of those that wait, one of a known player's and one of a new one's take turns. */
export class Turns {
  private running = 0
  private readonly known = new Queue()
  private readonly fresh = new Queue()
  private readonly order = [this.known, this.fresh]

  constructor(private readonly most: number) {}

  async run<Result>(from: string, isKnown: boolean, work: () => Promise<Result>): Promise<Result> {
    if (this.running < this.most) this.running += 1
    // The turn is handed on by whoever has finished.
    else await new Promise<void>((resolve) => (isKnown ? this.known : this.fresh).push(from, resolve))
    try {
      return await work()
    } finally {
      const next = this.next()
      if (next) next()
      else this.running -= 1
    }
  }

  private next(): (() => void) | undefined {
    const [first, second] = this.order.reverse()
    return first!.shift() ?? second!.shift()
  }
}
