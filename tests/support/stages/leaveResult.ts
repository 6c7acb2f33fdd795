import type { Client } from '../client'

/** Waits for the result of the fight, looks at it, and goes on. */
export async function leaveResult(client: Client): Promise<void> {
  await client.until(() => client.find('btn_ok'), 'the result')
  client.run(1)
  client.tap('btn_ok')
}
