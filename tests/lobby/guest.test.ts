/*
 * Opens the team bubble of another player at two heights and checks on which side of him it
 * stands, which arrow it shows and what its rows say.
 */
import { expect, test } from 'vitest'
import { item } from '../../common/items'
import { createClient } from '../support/client'
import { wire } from '../support/items'

test('another player\'s team stands above his avatar, or below it where there is no room', async () => {
  const client = await createClient()
  const cards = [10000009, 30000002, 10000011].map((typeId) => wire(item(typeId, 1, 4)))
  const show = (y: number) => {
    client.open('GuestTeamUI', { cards, worldPosition: { x: 100, y }, height: 100 })
    const bubble = client.get('bubble')
    const arrows = ['arrowUp', 'arrowDown'].filter((name) => bubble.child(name)!.active)
    // With y at 300 the bubble lies higher, so the sign is 1 and arrowDown shows; at 1350 it is -1
    // with arrowUp.
    return [Math.sign(bubble.toWorld().y - y), arrows]
  }
  expect([show(300), show(1350)]).toEqual([[1, ['arrowDown']], [-1, ['arrowUp']]])
  expect(client.texts().filter((text) => text.startsWith('等级'))).toHaveLength(2)
  expect(client.texts()).toContain('银河爷爷')
})
