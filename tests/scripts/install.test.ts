import { spawnSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { expect, test } from 'vitest'

const script = resolve('scripts/install.mjs')

/** What the start says on such a machine, in a folder without packages to install. */
function installOn(machine: { versions?: { node: string }, platform?: string, arch?: string }, cwd = import.meta.dirname) {
  const properties = Object.fromEntries(Object.entries(machine).map(([name, value]) => [name, { value }]))
  const pretend = `data:text/javascript,Object.defineProperties(process,${JSON.stringify(properties)})`
  const { status, stderr } = spawnSync(process.execPath, ['--import', pretend, script], { cwd, encoding: 'utf8' })
  return { status, said: stderr }
}

test('a Node under which packages would be left out is named before anything is installed', () => {
  for (const node of ['18.20.4', '20.18.3', '21.7.3', '22.11.0']) {
    expect(installOn({ versions: { node } })).toEqual({ status: 1, said: `The game needs Node 20.19, or 22.12 and newer. This is ${node}.\n` })
  }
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
