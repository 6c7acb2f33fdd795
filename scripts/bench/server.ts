/*
 * Starts the server in a process of its own, with an empty data folder, and loads it through real
 * connections. The same thousand players go through three phases: a request a second, the same
 * beside 5,000 idle connections, and requests without pause once those are gone. Answer times are
 * taken on this side, while memory and processor time are asked of the server process by message.
 * The codec is measured in this process, after all clients have been cut off.
 */
import { fork, type ChildProcess } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { encodeFrame, HEADER_LENGTH, readHeader } from '../../protocol/frame'
import { messageType, MsgDef } from '../../protocol/messages'
import { TestClient } from '../../tests/support/TestClient'
import type { Measurement } from './measurement'
import { ask, logIn, type Player } from './roundOfPlay'
import type { Usage } from './serverProcess'

const { cl2gs, cl2ls } = MsgDef
const PLAYERS = 1000
const IDLE_CONNECTIONS = 5000
const SECONDS = 60
/** Of players who never pause. */
const HASTY_SECONDS = 20

/** The protocol's codec, and the server under the load of a thousand players. */
export async function benchServer(seconds = SECONDS): Promise<Measurement[]> {
  const folder = mkdtempSync(join(tmpdir(), 'bench-'))
  // Port 0 lets the system choose a free one. The output is piped because the port is read from
  // it, and `ipc` carries the questions of `usageOf`.
  const server = fork('scripts/bench/serverProcess.ts', {
    execArgv: ['--import', 'tsx'],
    env: { ...process.env, PORT: '0', DATA_DIR: folder },
    stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
  })
  try {
    // The first output must hold a line that ends in a colon and the port.
    const [greeting] = await once(server.stdout!, 'data')
    const port = Number(/:(\d+)$/m.exec(String(greeting))?.[1])
    const players = await logInAll(port)

    const busy = await play(players, seconds)
    // Taken before the idle connections open, so that the later difference is what they add.
    const { memory } = await usageOf(server)
    const idle = await Promise.all(Array.from({ length: IDLE_CONNECTIONS }, () => idleAway(port)))
    const crowded = await play(players, seconds)
    const crowdedMemory = (await usageOf(server)).memory
    for (const client of idle) client.socket.terminate()
    const hasty = await hurry(server, players)
    for (const { client } of players) client.socket.terminate()

    const crowd = `${PLAYERS} players`
    const fullCrowd = `${crowd} and ${IDLE_CONNECTIONS} idle connections`
    return [
      { name: 'A frame encoded and decoded, 300,000 a second', value: frameTime(), unit: 'µs', target: 3.3 },
      { name: `Server with ${crowd}: 99 of 100 answers within`, value: busy.p99, unit: 'ms', target: 50 },
      { name: `Server with ${crowd}: requests without their answer`, value: busy.lost, unit: '', target: 0 },
      { name: `Server with ${crowd}: memory`, value: memory, unit: 'MB', target: 350 },
      { name: `Server with ${fullCrowd}: 99 of 100 answers within`, value: crowded.p99, unit: 'ms', target: 50 },
      { name: `Server with ${fullCrowd}: requests without their answer`, value: crowded.lost, unit: '', target: 0 },
      { name: `Server with ${fullCrowd}: more memory`, value: crowdedMemory - memory, unit: 'MB', target: 100 },
      { name: `Server with ${crowd} who never pause: processor time of a request`, value: hasty.time, unit: 'ms', target: 0.15 },
      { name: `Server with ${crowd} who never pause: requests without their answer`, value: hasty.lost, unit: '', target: 0 },
    ]
  } finally {
    // The process goes first, since it works in the folder that is removed next.
    server.kill('SIGKILL')
    rmSync(folder, { recursive: true, force: true })
  }
}

/** Microseconds for a typical message, there and back. */
function frameTime(): number {
  const type = messageType(cl2gs.sc_update_bag_item_values)
  const message = { bagType: 3, itemID: 1234, values: { key: [3002, 3003], val: [1, 20_000_000_000] } }
  const rounds = 500_000
  let start = 0
  // The rounds below zero only warm the code up; the clock starts at round 0, so 500,000 of the
  // million count. If those took 1,650 ms, a frame took 3.3 µs.
  for (let round = -rounds; round < rounds; round++) {
    if (round === 0) start = performance.now()
    const frame = encodeFrame(cl2gs.sc_update_bag_item_values, type, message)
    type.decode(frame.subarray(HEADER_LENGTH, readHeader(frame)?.length))
  }
  return ((performance.now() - start) * 1000) / rounds
}

async function logInAll(port: number): Promise<Player[]> {
  const players: Player[] = []
  while (players.length < PLAYERS) {
    // Fifty log in at a time, and the next fifty wait for them. Accounts run from "0" to "999"; a
    // number of players that is no multiple of 50 would be exceeded.
    const accounts = Array.from({ length: 50 }, (_, index) => String(players.length + index))
    players.push(...(await Promise.all(accounts.map((account) => logIn(port, account)))))
  }
  return players
}

/** Logs in and goes no further: the server closes connections from which no login comes. */
async function idleAway(port: number): Promise<TestClient> {
  const client = await TestClient.connect(port)
  client.send(cl2ls.cs_login_authenticate, { accountName: '0', accountPWD: 'secret' })
  await client.next(cl2ls.sc_login_authenticate_ret)
  return client
}

/** Every player asks once a second, at a moment of his own. */
async function play(players: readonly Player[], seconds: number): Promise<{ p99: number, lost: number }> {
  const times: number[] = []
  const start = performance.now()
  await Promise.all(players.map(async (player, index) => {
    for (let turn = 0; turn < seconds; turn++) {
      // Moments are reckoned from the common start, so slow answers do not shift the later ones:
      // of 1,000 players, number 250 asks at 0.25 s, 1.25 s and so on. Who is answered too late
      // for his next moment asks at once.
      await wait(start + (turn + index / players.length) * 1000 - performance.now())
      const sent = performance.now()
      if (await ask(player)) times.push(performance.now() - sent)
    }
  }))
  times.sort((a, b) => a - b)
  // With 60,000 answers this is the one at index 59,400. Refused and unanswered requests left no
  // time and so count as lost; without any answer the result is Infinity, which no target allows.
  return { p99: times[Math.floor(times.length * 0.99)] ?? Infinity, lost: players.length * seconds - times.length }
}

/** Every player asks again as soon as he is answered: the server has no rest. */
async function hurry(server: ChildProcess, players: readonly Player[]): Promise<{ time: number, lost: number }> {
  const before = await usageOf(server)
  const end = performance.now() + HASTY_SECONDS * 1000
  let answered = 0
  let lost = 0
  await Promise.all(players.map(async (player) => {
    // The end is looked at only before asking, so a request under way is still waited for and
    // counted.
    while (performance.now() < end) {
      if (await ask(player)) answered += 1
      else lost += 1
    }
  }))
  return { time: ((await usageOf(server)).time - before.time) / answered, lost }
}

/**
 * The next message is taken for the answer, whatever it is, so calls must follow one another and
 * not overlap.
 */
async function usageOf(server: ChildProcess): Promise<Usage> {
  server.send('usage')
  const [usage] = await once(server, 'message')
  return usage as Usage
}
