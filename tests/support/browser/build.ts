import { build } from 'vite'
import type { TestProject } from 'vitest/node'
import { buildArt } from '../../../art/build'
import { serveFiles } from '../../../server/files'
import { TestServer } from '../TestServer'
import { startChromium } from './chromium'

declare module 'vitest' {
  interface ProvidedContext {
    gameAddress: string
  }
}

/** Once for all tests in the browser: builds the game as tests need it, and starts its servers. */
export default async function buildForTests({ provide }: TestProject): Promise<() => void> {
  // Fetches the browser if need be, before all tests ask for it at once. Where there is none, they say so themselves.
  await startChromium().then((browser) => browser.close(), () => {})
  await buildArt()
  await build({ mode: 'test', logLevel: 'warn', build: { outDir: '../../dist/test' } })
  // Tests let the game's time pass faster than their own, and the server believes no battle that was too short.
  const [start, noon] = [Date.now() / 1000, Math.floor(Date.now() / 86_400_000) * 86_400 + 43_200]
  const clock = () => noon + (Date.now() / 1000 - start) * 20
  const server = await TestServer.start({ client: serveFiles(['dist/test', 'dist/assets']), clock })
  provide('gameAddress', `http://127.0.0.1:${server.port}/`)
  return () => void server.close()
}
