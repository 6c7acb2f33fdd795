/*
 * Sends the server what no proper client would send: broken frames, bodies of the wrong type, a
 * huge frame, endless pieces, floods of requests. After each of these another player, or the same
 * one, still has to get his answer. One server runs for the whole file, with a witness among its
 * features that notes who has left and counts heartbeats, which the connections themselves cannot
 * tell.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { encodeFrame } from '../../protocol/frame'
import { messageType, messageTypes, MsgDef } from '../../protocol/messages'
import type { Feature } from '../../server/Feature'
import { features } from '../../server/features'
import { TestClient, TestServer } from '../support/TestServer'

const { cl2gs, common } = MsgDef

/** Who has left, and how many heartbeats were heard. */
const left: number[] = []
let heard = 0
const witness: Feature = {
  name: 'witness',
  requests: { [common.cs_heart_beat_pone]: () => void heard++ },
  leave: ({ id }) => void left.push(id),
}

let server: TestServer
beforeAll(async () => {
  server = await TestServer.start({ features: [...features, witness] })
})
afterAll(() => server.close())

/** The same bytes in every run. */
function noise(length: number, seed: number): Buffer {
  const bytes = Buffer.alloc(length)
  let state = seed
  for (let i = 0; i < length; i++) {
    state = (Math.imul(state, 1_103_515_245) + 12_345) >>> 0
    bytes[i] = state >>> 24
  }
  return bytes
}

/**
 * The length is a parameter of its own, so that it can contradict the body. A true one counts the
 * 10 bytes of the header too.
 */
function withHeader(id: number, length: number, body: Buffer): Buffer {
  const header = Buffer.alloc(10)
  header.writeUInt16LE(id, 0)
  header.writeUInt32LE(length, 2)
  return Buffer.concat([header, body])
}

it('does not hear broken frames, before a login and after it', async () => {
  // First frames shorter than a header, then lengths too great and too small, then true lengths
  // around an empty or random body for each known message, and at last 0 to 597 bytes of pure
  // noise.
  const frames = [
    Buffer.alloc(0),
    Buffer.alloc(9),
    withHeader(cl2gs.cs_role_set_fight_formation, 9999, Buffer.alloc(4)),
    withHeader(cl2gs.cs_role_set_fight_formation, 10, Buffer.alloc(4)),
    withHeader(1, 14, Buffer.alloc(4)),
    withHeader(cl2gs.cs_create_role, 10, Buffer.alloc(0)),
    ...[...messageTypes.keys()].flatMap((id) => [5, 40, 300].map((length) => withHeader(id, length + 10, noise(length, id)))),
    ...Array.from({ length: 200 }, (_, seed) => noise(seed * 3, seed + 1)),
  ]
  const stranger = await TestClient.connect(server.port)
  const player = await server.logIn()
  for (const frame of frames) {
    stranger.socket.send(frame)
    player.socket.send(frame)
  }
  // Whatever happened to those two, the server is well.
  const other = await server.logIn({ account: '2' })
  expect(await other.ask(cl2gs.cs_role_set_fight_formation)).toHaveLength(1)
  expect(await player.ask(cl2gs.cs_role_set_fight_formation)).not.toHaveLength(0)
})

it('reads a body as the type of its id, whatever it was meant to be', async () => {
  const player = await server.logIn()
  const body = messageType(cl2gs.cs_end_fight)
  player.socket.send(encodeFrame(cl2gs.cs_role_set_fight_formation, body, { stageType: 1, roleDamage: [{ itemID: 1, damage: 2 }] }))
  expect(await player.ask(cl2gs.cs_role_set_fight_formation)).not.toHaveLength(0)
})

it('ends only the connection that sends a huge frame', async () => {
  const player = await server.logIn()
  const attacker = await TestClient.connect(server.port)
  // Without a listener, an error event of the socket would be thrown and end the test.
  attacker.socket.on('error', () => {})
  attacker.socket.send(Buffer.alloc(100_000_000))
  await attacker.closed
  expect(await player.ask(cl2gs.cs_role_set_fight_formation)).toHaveLength(1)
})

it('gives up a client whose message comes in hundreds of pieces', async () => {
  const attacker = await TestClient.connect(server.port)
  // With fin false each piece continues the same message, which therefore never ends.
  for (let piece = 0; piece < 200; piece++) attacker.socket.send('x', { fin: false })
  expect(await attacker.closed).toBe(1008)
})

it('gives up a client that asks on and on and reads no answer', async () => {
  const greedy = await server.logIn({ account: '3' })
  // It stops reading, so the answers have to wait on the server's side.
  greedy.socket.pause()
  for (let request = 0; request < 30_000; request++) greedy.send(cl2gs.cs_request_mall_data)
  const player = await server.logIn()
  expect(await player.ask(cl2gs.cs_role_set_fight_formation)).toHaveLength(1)
  await expect.poll(() => left).toContain(greedy.playerId)
  // Only a socket that reads again can notice its end. 1006 stands for a connection that went
  // without a closing frame.
  greedy.socket.resume()
  expect(await greedy.closed).toBe(1006)
})

it('answers others while somebody sends thousands of requests at once', async () => {
  const [greedy, player] = [await server.logIn({ account: '4' }), await server.logIn({ account: '5' })]
  for (let request = 0; request < 3000; request++) greedy.send(common.cs_heart_beat_pone)
  await expect.poll(() => heard, { interval: 0 }).toBeGreaterThan(0)
  // This request is sent behind 3000 others. Its answer has to come before half of them are heard.
  await player.ask(cl2gs.cs_role_set_fight_formation)
  expect(heard).toBeLessThan(1500)
})
