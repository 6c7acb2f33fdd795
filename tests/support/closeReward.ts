import type { Client } from './client'

/** Waits until the player is shown what he has got, looks at it, and taps it away. */
export async function closeReward(client: Client): Promise<void> {
  await client.until(() => client.screen('RewardUI'), 'the reward')
  client.run(1)
  client.tap('恭喜获得')
  client.run(1)
}
