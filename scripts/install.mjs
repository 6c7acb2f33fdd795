// Installs the packages of the folder in which it runs, on a fresh clone or after the lock file has changed; otherwise does nothing.
// The build needs those for development too, also where NODE_ENV says production.
import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'

// As package.json says. Under another one npm leaves out packages without a word.
const needed = 'Node 20.19, or 22.12 and newer'
const [major, minor] = process.versions.node.split('.').map(Number)
if (major < 20 || major === 21 || (major === 20 && minor < 19) || (major === 22 && minor < 12)) {
  console.error(`The game needs ${needed}. This is ${process.versions.node}.`)
  process.exit(1)
}

const stampFile = 'node_modules/.installed'
const command = ['ci', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error']
// With the needed Node in it: what was installed under one that would not do lacks packages.
const stamp = createHash('sha256').update([needed, ...command].join()).update(readFileSync('package-lock.json')).digest('hex')
const installed = existsSync(stampFile) && readFileSync(stampFile, 'utf8') === stamp

if (!installed) {
  console.log('Installing packages …')
  const result = spawnSync('npm', command, { stdio: 'inherit', shell: process.platform === 'win32' })
  if (result.status !== 0) process.exit(result.status ?? 1)
  writeFileSync(stampFile, stamp)
}
