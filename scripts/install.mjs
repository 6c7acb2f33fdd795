// Installs the packages of the folder in which it runs, on a fresh clone or after the lock file has changed; otherwise does nothing.
// The build needs those for development too, also where NODE_ENV says production, and the optional ones: its programs for each machine.
import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'

/** Says before anything is installed what would otherwise show late, or as something else. */
function stop(reason) {
  console.error(reason)
  process.exit(1)
}

// As package.json says. Under another one npm leaves out packages without a word.
const needed = 'Node 20.19, or 22.12 and newer'
const [major, minor] = process.versions.node.split('.').map(Number)
if (major < 20 || major === 21 || (major === 20 && minor < 19) || (major === 22 && minor < 12)) stop(`The game needs ${needed}. This is ${process.versions.node}.`)
// The database has no program for it.
if (process.platform === 'win32' && process.arch === 'arm64') stop('On Windows on ARM the game needs Node for x64: install that instead of the one for ARM64.')
// These have a meaning in addresses, for which the tools take paths.
if (/[#?%]/.test(process.cwd())) stop(`The tools that build and test the game fail in ${process.cwd()}: move it to a folder without #, ? and % in its path.`)

const stampFile = 'node_modules/.installed'
const command = 'npm ci --include=dev --include=optional --no-audit --no-fund --loglevel=error'
// With the needed Node in it: what was installed under one that would not do lacks packages.
const stamp = createHash('sha256').update(needed + command).update(readFileSync('package-lock.json')).digest('hex')
const installed = existsSync(stampFile) && readFileSync(stampFile, 'utf8') === stamp

if (!installed) {
  console.log('Installing packages …')
  // After Ctrl+C npm takes away again what it has brought: whoever starts anew meanwhile would lose his packages. So this waits for its end.
  process.on('SIGINT', () => {})
  // In a folder of a workspace it would install what the folder above needs.
  const result = spawnSync(`${command} --workspaces=false`, { stdio: 'inherit', shell: true })
  if (result.status !== 0) process.exit(result.status ?? 1)
  writeFileSync(stampFile, stamp)
}
