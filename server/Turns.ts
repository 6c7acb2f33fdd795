/** What waits, by who it comes from: of each of them one goes, then it is the next one's turn. */
class Queue {
  private readonly starts: (() => void)[] = []
  private readonly groups = new Map<string, Queue>()

  push([group, ...others]: readonly string[], start: () => void): void {
    if (group === undefined) {
      this.starts.push(start)
      return
    }
    const queue = this.groups.get(group) ?? new Queue()
    this.groups.set(group, queue)
    queue.push(others, start)
  }

  shift(): (() => void) | undefined {
    for (const [group, queue] of this.groups) {
      this.groups.delete(group)
      const start = queue.shift()
      if (queue.starts.length > 0 || queue.groups.size > 0) this.groups.set(group, queue)
      return start
    }
    return this.starts.shift()
  }
}

/**
 * Lets a few pieces of work run at once. Of those that wait, one of a known player's and one of a new one's take turns.
 * `from` names whom the work comes from, the widest group first: all in it have one turn together.
 */
export class Turns {
  private running = 0
  private readonly known = new Queue()
  private readonly fresh = new Queue()
  private readonly order = [this.known, this.fresh]

  constructor(private readonly most: number) {}

  async run<Result>(from: readonly string[], isKnown: boolean, work: () => Promise<Result>): Promise<Result> {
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
