/*
 * Starts the real development server as a process of its own and asks it for two files by their
 * absolute paths: a source, which it must give, and the database of its players, which it must
 * refuse.
 */
import { rmSync } from 'node:fs'
import { posix, resolve } from 'node:path'
import { normalizePath } from 'vite'
import { expect, test } from 'vitest'
import { killProcesses, startProcess } from '../support/serverProcess'

test('the development server gives phones in the network its sources, but not its players', async () => {
  const folder = resolve('dist/dev-test')
  const { port } = await startProcess(folder, {}, [process.execPath, '--import', 'tsx', 'scripts/dev.ts'])
  const ask = async (file: string) => (await fetch(`http://127.0.0.1:${port}${posix.join('/@fs', normalizePath(file))}`)).status
  const answers = [await ask(resolve('common/DBData.ts')), await ask(`${folder}/game.db`)]
  // The process ends before its folder is removed, and both happen before the check, so that a
  // failure leaves nothing behind.
  await killProcesses()
  rmSync(folder, { recursive: true })
  expect(answers).toEqual([200, 403])
})
