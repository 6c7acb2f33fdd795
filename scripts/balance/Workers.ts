/*
 * Spreads jobs over a fixed set of child processes: each call of `run` borrows one, sends it the
 * job, awaits its single answer and passes it on to the longest waiting call.
 */
import { type ChildProcess, fork } from 'node:child_process'
import type { Jobs } from './worker'

type Job = keyof Jobs

/** Plays in several processes side by side: a process has one game only. */
export class Workers {
  private readonly all: ChildProcess[]
  private readonly free: ChildProcess[]
  private readonly waiting: ((process: ChildProcess) => void)[] = []

  constructor(count: number) {
    this.all = Array.from({ length: count }, () => fork('scripts/balance/worker.ts', { stdio: ['ignore', 'ignore', 'inherit', 'ipc'] }))
    this.free = [...this.all]
  }

  async run<Name extends Job>(name: Name, ...args: Parameters<Jobs[Name]>): Promise<Awaited<ReturnType<Jobs[Name]>>> {
    const process = this.free.pop() ?? (await new Promise<ChildProcess>((resolve) => this.waiting.push(resolve)))
    process.send({ name, args })
    const result = await new Promise<Awaited<ReturnType<Jobs[Name]>>>((resolve, reject) => {
      process.once('message', resolve)
      process.once('exit', (code) => reject(new Error(`A player has left with code ${code}`)))
    })
    // Otherwise each job would leave one more exit listener on the reused process.
    process.removeAllListeners('exit')
    const next = this.waiting.shift()
    // Handed over directly, so `free` stays empty while calls wait.
    if (next) next(process)
    else this.free.push(process)
    return result
  }

  close(): void {
    // Open channels to the children would keep this program running.
    for (const process of this.all) process.kill()
  }
}
