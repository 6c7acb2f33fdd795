import { serveFiles } from '../../server/files'
import { TestServer } from '../../tests/support/TestServer'

/** Starts the game's servers, which also send what was built into a folder, and calls back with their address. */
export async function withServer<Result>(folder: string, use: (address: string, server: TestServer) => Promise<Result>): Promise<Result> {
  const server = await TestServer.start({ client: serveFiles([folder, 'dist/assets']), clock: () => Date.now() / 1000 })
  try {
    return await use(`http://127.0.0.1:${server.port}/`, server)
  } finally {
    await server.close()
  }
}
