import { spawn, type ChildProcess } from 'node:child_process'

export interface Running {
  port: number
  process: ChildProcess
  output: string[]
}

const started: ChildProcess[] = []

/** Starts a server as players do, with a folder of its own; fails with what it says when it cannot start. */
export async function startProcess(folder: string, env: NodeJS.ProcessEnv = {}, command = [process.execPath, '--import', 'tsx', 'server/main.ts']): Promise<Running> {
  const server = spawn(command[0], command.slice(1), { env: { ...process.env, PORT: '0', DATA_DIR: folder, ...env } })
  started.push(server)
  const output: string[] = []
  server.stderr.on('data', (text) => output.push(String(text)))
  const port = await new Promise<number>((resolve, reject) => {
    server.on('close', () => reject(new Error(output.join(''))))
    server.stdout.on('data', (text) => {
      output.push(String(text))
      const address = /http:\/\/[^:]+:(\d+)/.exec(output.join(''))
      if (address) resolve(Number(address[1]))
    })
  })
  return { port, process: server, output }
}

/** Asks it to end, and waits for that. */
export async function stopProcess({ process }: Running): Promise<void> {
  const ended = new Promise((resolve) => process.once('close', resolve))
  process.kill()
  await ended
}

export function killProcesses(): void {
  for (const process of started) process.kill('SIGKILL')
}
