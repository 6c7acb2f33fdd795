/*
 * Starts the real server process on database files laid out as in the first release, each lacking
 * one column, and checks whether it can bring them up to date. The helper builds such a file in a
 * fresh folder, closes it and hands over the folder, on which a test then starts a process. One
 * outcome is a login that finds the old player, the other a start that is refused with a message
 * naming table and column.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import Database from 'libsql'
import { afterAll, expect, it } from 'vitest'
import { hashPassword } from '../../server/password'
import { killProcesses, startProcess } from '../support/serverProcess'
import { TestClient } from '../support/TestServer'

const root = mkdtempSync(join(tmpdir(), 'older-'))
// The processes have the databases open, so they must have ended before the folder goes; some
// systems refuse to remove a file in use.
afterAll(async () => {
  await killProcesses()
  rmSync(root, { recursive: true })
})

/**
 * What servers have kept since the first release, with a row in each table. It stays as it is: what has become of the tables
 * since then must come to such a file by itself.
 */
const firstRelease = `
  CREATE TABLE accounts (
    id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL UNIQUE, password TEXT NOT NULL, last_server INTEGER NOT NULL DEFAULT 0
  );
  CREATE TABLE players (
    id INTEGER PRIMARY KEY AUTOINCREMENT, account INTEGER NOT NULL, server INTEGER NOT NULL, name TEXT NOT NULL UNIQUE,
    UNIQUE (account, server)
  );
  CREATE TABLE parts (player INTEGER NOT NULL, name TEXT NOT NULL, state TEXT NOT NULL, PRIMARY KEY (player, name));
  CREATE TABLE mails (
    id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL, time INTEGER NOT NULL, state INTEGER NOT NULL,
    title TEXT NOT NULL, recipient TEXT NOT NULL, brief TEXT NOT NULL, content TEXT NOT NULL, items TEXT NOT NULL
  );
  CREATE TABLE ranks (
    server INTEGER NOT NULL, board INTEGER NOT NULL, player INTEGER NOT NULL, score REAL NOT NULL, time INTEGER NOT NULL,
    header INTEGER NOT NULL, cards TEXT NOT NULL, PRIMARY KEY (board, player)
  );
  CREATE TABLE receipts (
    player INTEGER NOT NULL, kind TEXT NOT NULL, id TEXT NOT NULL, result INTEGER NOT NULL, PRIMARY KEY (player, kind, id)
  ) WITHOUT ROWID;
  CREATE TABLE redeemed (code TEXT PRIMARY KEY, uses INTEGER NOT NULL) WITHOUT ROWID;
  CREATE TABLE world_bosses (server INTEGER PRIMARY KEY, id INTEGER NOT NULL, damage REAL NOT NULL, day INTEGER NOT NULL);
  INSERT INTO players VALUES (70, 7, 1, '老玩家');
  INSERT INTO parts VALUES (70, 'mall', '{}');
  INSERT INTO mails VALUES (1, 70, 1, 1, '', '', '', '', '[]');
  INSERT INTO ranks VALUES (1, 1, 70, 5, 1, 101, '[]');
  INSERT INTO receipts VALUES (70, 'order', '1', 0);
  INSERT INTO redeemed VALUES ('code', 1);
  INSERT INTO world_bosses VALUES (1, 1, 0, 1);
`

/** A folder with such a database, from which one column is gone, as if it had come later. */
async function folderWithout(table: string, column: string): Promise<string> {
  const folder = mkdtempSync(join(root, 'data-'))
  const file = new Database(join(folder, 'game.db'))
  file.exec(firstRelease)
  // Id 7 is the account that player 70 refers to in the rows above. The hash is made at run time,
  // so this row cannot stand in the fixed text.
  file.prepare('INSERT INTO accounts (id, name, password) VALUES (7, ?, ?)').run('1', await hashPassword('secret'))
  // Names cannot be bound as parameters, so they go into the text. SQLite refuses to drop a column
  // that belongs to a key or a UNIQUE rule.
  file.exec(`ALTER TABLE ${table} DROP COLUMN ${column}`)
  file.close()
  return folder
}

it('lets its players into the file of an older release, and gives that the columns that are new', async () => {
  const { port } = await startProcess(await folderWithout('accounts', 'last_server'))
  // A newly made player would get an id above 70, so this number shows that the old row was found.
  expect((await TestClient.logIn(port)).playerId).toBe(70)
})

it('says which column an older file cannot get', async () => {
  // Unlike last_server, header is NOT NULL without a default, and SQLite cannot add such a column
  // to an existing table.
  await expect(startProcess(await folderWithout('ranks', 'header'))).rejects.toThrow(/table ranks .* column header \(.*default.*\)\.\n$/)
})
