/*
 * Takes the SQL statements for deleting an account out of the documentation and runs them on a
 * real database, so that the guide cannot fall behind the tables. Three players are created, two
 * are deleted, and the third must remain everywhere.
 */
import { readFileSync } from 'node:fs'
import { expect, it } from 'vitest'
import { sendMail } from '../../server/features/mailbox'
import { settleOnce } from '../../server/features/receipts'
import { TestServer } from '../support/TestServer'

it('leaves nothing of the players whom an operator deletes, one after the other, and all of the others', async () => {
  const server = await TestServer.start()
  const ids: number[] = []
  for (const account of ['1', '2', '3']) {
    const { playerId } = await server.logIn({ account })
    await server.edit(playerId, (player) => {
      // A mail and a receipt for each player, so that these tables too have rows to delete.
      sendMail(player, { title: '', brief: '', content: '' })
      settleOnce(player, 'order', '1', () => 0)
    })
    ids.push(playerId)
  }
  const [deletion] = /-- delete account 12345[^`]*/.exec(readFileSync('docs/running.md', 'utf8'))!
  const known = await server.edit(ids[2], ({ store }) => {
    // The tables are found by their column and not by a list. A new table that names players fails
    // the last check until it is considered here.
    const tables = store.sql("SELECT t.name FROM sqlite_master t, pragma_table_info(t.name) c WHERE c.name = 'player' ORDER BY t.name").all() as { name: string }[]
    const playersIn = (name: string) => store.sql(`SELECT DISTINCT player FROM ${name}`).all().map((row) => (row as { player: number }).player)
    for (const account of ['1', '2']) {
      // The text after the last semicolon is no statement and is dropped.
      for (const statement of deletion.replaceAll('12345', account).trim().split(/;\n?/).slice(0, -1)) store.sql(statement).run()
    }
    return Object.fromEntries(tables.map(({ name }) => [name, playersIn(name)]))
  })
  expect(known).toEqual({ mails: [ids[2]], parts: [ids[2]], ranks: [ids[2]], receipts: [ids[2]] })
  await server.close()
})
