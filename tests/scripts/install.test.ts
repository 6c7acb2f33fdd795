/*
 * Runs the install script as a child process and checks what it says and how it ends. The refusals
 * come from machines that are only pretended, or from folders with awkward names, and nothing gets
 * installed in them. The last test puts a false npm in front of the real one, to see that the
 * script outlives an interrupt until npm is done.
 */
import { spawn, spawnSync } from 'node:child_process'
import { once } from 'node:events'
import { existsSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { expect, test } from 'vitest'

const script = resolve('scripts/install.mjs')

/** What the start says on such a machine, in a folder without packages to install. */
function installOn(machine: { versions?: { node: string }, platform?: string, arch?: string }, cwd = import.meta.dirname) {
  // Each value becomes a property descriptor for the process object. The import runs before the
  // script, which then reads the pretended version or platform as if it were real.
  const properties = Object.fromEntries(Object.entries(machine).map(([name, value]) => [name, { value }]))
  const pretend = `data:text/javascript,Object.defineProperties(process,${JSON.stringify(properties)})`
  const { status, stderr } = spawnSync(process.execPath, ['--import', pretend, script], { cwd, encoding: 'utf8' })
  return { status, said: stderr }
}

test('a Node under which packages would be left out is named before anything is installed', () => {
  // Just below each limit, and 21.7.3, which is newer than 20.19 and refused all the same.
  for (const node of ['18.20.4', '20.18.3', '21.7.3', '22.11.0']) {
    expect(installOn({ versions: { node } })).toEqual({ status: 1, said: `The game needs Node 20.19, or 22.12 and newer. This is ${node}.\n` })
  }
  // These pass the check of the version and fail later, because the folder has no
  // package-lock.json.
  for (const node of ['20.19.0', '22.12.0', '24.0.0']) expect(installOn({ versions: { node } }).said).toContain('package-lock.json')
  expect(installOn({ platform: 'win32', arch: 'arm64' })).toEqual({ status: 1, said: expect.stringMatching(/^On Windows on ARM .* Node for x64.*\n$/) })
})

test('a folder in which the tools fail is named before anything is installed', () => {
  const root = mkdtempSync(join(tmpdir(), 'install-'))
  for (const name of ['C#', '100%']) {
    const folder = join(root, name)
    mkdirSync(folder)
    expect(installOn({}, folder)).toEqual({ status: 1, said: expect.stringContaining(`${name}: move it to a folder without #, ? and % in its path.\n`) })
  }
  rmSync(root, { recursive: true })
})

// On Windows nobody else can press Ctrl+C.
test.skipIf(process.platform === 'win32')('after Ctrl+C it lasts until npm has cleaned up: the next install must not begin before', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'install-'))
  writeFileSync(join(folder, 'package-lock.json'), '{}')
  // The handler is in place before 'at work' is printed, so a signal sent after that line cannot
  // come too early. The interval keeps the process alive until then.
  const npm = "process.once('SIGINT', () => setTimeout(() => { require('fs').writeFileSync('clean', ''); process.exit(1) }, 300)); setInterval(() => {}, 1000); console.log('at work')"
  writeFileSync(join(folder, 'npm'), `#!${process.execPath}\n${npm}\n`, { mode: 0o755 })
  // Detached, it leads a process group of its own. The negative id below reaches that group, and
  // not the test itself.
  const install = spawn(process.execPath, [script], { cwd: folder, env: { ...process.env, PATH: `${folder}:${process.env['PATH']}` }, detached: true })
  const ended = once(install, 'exit')
  await new Promise<void>((done) => { install.stdout.on('data', (said) => { if (String(said).includes('at work')) done() }) })
  // To all that it has started, as a terminal does.
  process.kill(-install.pid!, 'SIGINT')
  // Code 1 without a signal: the script has ended by itself and was not killed.
  expect(await ended).toEqual([1, null])
  expect(existsSync(join(folder, 'clean'))).toBe(true)
  rmSync(folder, { recursive: true })
})
