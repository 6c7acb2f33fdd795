import { readHeader } from '../../protocol/frame'
import type { GameNetWork } from '../../src/net/GameNetWork'
import type { Client } from './client'
import { patience } from './patience'
import { MARK, MARK_ANSWER } from './TestClient'

/** Lets some seconds pass on a line without delay: the server's answers come with the next frame, however busy the machine is. */
export async function playOn(client: Client, seconds: number): Promise<void> {
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  const end = client.now + seconds * 1000
  while (client.now < end - 1) {
    await hearServer(GameNetWork.GetInstance())
    client.frame()
  }
}

/** Waits until the server has answered everything that it was asked for. */
function hearServer(network: GameNetWork): Promise<void> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('The server does not answer')), patience())
    const receive = network.onRealWSMessage
    network.onRealWSMessage = (bytes) => {
      if (readHeader(bytes)?.id !== MARK_ANSWER) return receive.call(network, bytes)
      network.onRealWSMessage = receive
      clearTimeout(timer)
      resolve()
    }
    // Also what this frame would keep for the next one.
    network.sendCount = 0
    network.sendMessage(MARK)
  })
}
