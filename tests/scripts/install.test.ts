import { spawnSync } from 'node:child_process'
import { resolve } from 'node:path'
import { expect, test } from 'vitest'

const script = resolve('scripts/install.mjs')

/** What the start says under a version of Node, in a folder without packages to install. */
function installUnder(version: string): string {
  const pretend = `data:text/javascript,Object.defineProperty(process,'versions',{value:{node:'${version}'}})`
  return spawnSync(process.execPath, ['--import', pretend, script], { cwd: import.meta.dirname, encoding: 'utf8' }).stderr
}

test('a Node under which packages would be left out is named before anything is installed', () => {
  for (const version of ['18.20.4', '20.18.3', '21.7.3', '22.11.0']) expect(installUnder(version)).toBe(`The game needs Node 20.19, or 22.12 and newer. This is ${version}.\n`)
  for (const version of ['20.19.0', '22.12.0', '24.0.0']) expect(installUnder(version)).toContain('package-lock.json')
})
