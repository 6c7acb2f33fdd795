import { download } from './download'
import type { SoundReply } from './soundWorker'
// oxlint-disable-next-line import/default -- made by the bundler
import program from './soundWorker.ts?worker&url'

/** Times that its program is fetched anew. */
const REPEATS = 3

/** Has sounds computed beside the game, one after the other. */
export class SoundMaker {
  /** Who waits, by the path of the sound. */
  private readonly orders = new Map<string, (samples: SoundReply['samples']) => void>()
  private repeats = 0
  private worker = this.start()

  make(path: string): Promise<SoundReply['samples']> {
    return new Promise((done) => {
      this.orders.set(path, done)
      this.worker.postMessage(path, [])
    })
  }

  private start(): Worker {
    const worker = new Worker(program, { type: 'module' })
    worker.addEventListener('message', ({ data }: MessageEvent<SoundReply>) => {
      this.orders.get(data.path)?.(data.samples)
      this.orders.delete(data.path)
    })
    worker.addEventListener('error', () => {
      worker.terminate()
      void this.startAgain()
    })
    return worker
  }

  /** The browser asks only once for the program: when that fails, all would stay silent. */
  private async startAgain(): Promise<void> {
    if (this.repeats === REPEATS) return
    this.repeats += 1
    await download(program, { cache: 'reload' })
    this.worker = this.start()
    for (const path of this.orders.keys()) this.worker.postMessage(path, [])
  }
}
