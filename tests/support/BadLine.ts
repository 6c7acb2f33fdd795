import { type AddressInfo, connect, createServer, type Server, type Socket } from 'node:net'
import type { TestServer } from './TestServer'

/** A line between client and server that may be slow, or go dead without a word. */
export class BadLine {
  /** Milliseconds that everything takes on it. */
  delay = 0
  /** Nothing gets through, and nobody is told. */
  isDead = false
  /** Counts the networks in which the device has been: what was opened in an earlier one is dead. */
  private network = 0

  private constructor(private readonly line: Server) {}

  static async to(server: TestServer): Promise<BadLine> {
    const line = createServer((near) => {
      const far = connect(server.port, '127.0.0.1')
      const { network } = bad
      bad.carry(near, far, network)
      bad.carry(far, near, network)
    })
    const bad = new BadLine(line)
    await new Promise<void>((resolve) => line.listen(0, '127.0.0.1', resolve))
    return bad
  }

  /** Where a game finds the server through it: an option of the client. */
  get cdnRoot(): string {
    return `http://127.0.0.1:${(this.line.address() as AddressInfo).port}/vexo/Android/`
  }

  /** The device walks out of one network and into another. */
  changeNetwork(): void {
    this.network += 1
  }

  close(): void {
    this.line.close()
  }

  private carry(from: Socket, to: Socket, network: number): void {
    const later = (work: () => void) => setTimeout(() => void (this.isDead || network !== this.network || work()), this.delay)
    from.on('data', (data) => later(() => to.write(data)))
    from.on('close', () => later(() => to.destroy()))
    from.on('error', () => {})
  }
}
