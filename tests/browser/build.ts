import type { TestProject } from 'vitest/node'
import { build } from 'vite'
import { buildArt } from '../../art/build'
import { serveFiles } from '../../server/files'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'

declare module 'vitest' {
  interface ProvidedContext {
    gameAddress: string
  }
}

/** Once for all tests in the browser: builds the game as tests need it, and serves it. */
export default async function buildForTests({ provide }: TestProject): Promise<() => void> {
  await buildArt()
  await build({ mode: 'test', logLevel: 'warn', build: { outDir: '../../dist/test' } })
  const server = createServer(serveFiles(['dist/test', 'dist/assets']))
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done))
  provide('gameAddress', `http://127.0.0.1:${(server.address() as AddressInfo).port}/`)
  return () => void server.close()
}
