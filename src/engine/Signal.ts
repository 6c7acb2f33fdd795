import { guarded } from './guard'

/** An event of one component that others may listen to. */
export class Signal<Args extends unknown[] = []> {
  private readonly listeners = new Set<(...args: Args) => void>()

  /** The result ends the listening. */
  listen(listener: (...args: Args) => void): () => void {
    this.listeners.add(listener)
    return () => this.listeners.delete(listener)
  }

  /** Calls the listener at the next event only. */
  once(listener: (...args: Args) => void): () => void {
    const stop = this.listen((...args) => {
      stop()
      listener(...args)
    })
    return stop
  }

  clear(): void {
    this.listeners.clear()
  }

  /** Reaches everyone who listens at this moment and has not left by their turn. */
  emit(...args: Args): void {
    for (const listener of [...this.listeners]) if (this.listeners.has(listener)) guarded(listener, ...args)
  }
}
