import { spawn, type ChildProcess } from 'node:child_process'

export interface Running {
  port: number
  process: ChildProcess
  output: string[]
  ended: Promise<unknown>
}

const started: Pick<Running, 'process' | 'ended'>[] = []

/** There every signal kills. So the server takes the end of its input for Ctrl+C. */
const isWindows = process.platform === 'win32'
const hearEnd = isWindows ? ['--import', "data:text/javascript,process.stdin.once('end',()=>process.emit('SIGINT')).resume()"] : []

/** Starts a server as players do, with a folder of its own; fails with what it says when it cannot start. */
export async function startProcess(folder: string, env: NodeJS.ProcessEnv = {}, command = [process.execPath, '--import', 'tsx', ...hearEnd, 'server/main.ts']): Promise<Running> {
  // Some shells name their machine in HOST.
  const server = spawn(command[0], command.slice(1), { env: { ...process.env, HOST: '', PORT: '0', DATA_DIR: folder, ...env } })
  const ended = new Promise((resolve) => server.once('exit', resolve))
  started.push({ process: server, ended })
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
  return { port, process: server, output, ended }
}

/** Asks it to end, and waits for that. */
export async function stopProcess({ process, ended }: Running): Promise<void> {
  if (isWindows) process.stdin!.end()
  else process.kill()
  await ended
}

/** Windows removes no folder with files that somebody still has open. */
export async function killProcesses(): Promise<void> {
  for (const { process } of started) process.kill('SIGKILL')
  await Promise.all(started.map(({ ended }) => ended))
}
