// Installs the packages of the folder in which it runs, on a fresh clone or after the lock file has changed; otherwise does nothing.
// The build needs those for development too, also where NODE_ENV says production.
import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'

const stampFile = 'node_modules/.installed'
const command = ['ci', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error']
const stamp = createHash('sha256').update(command.join()).update(readFileSync('package-lock.json')).digest('hex')
const installed = existsSync(stampFile) && readFileSync(stampFile, 'utf8') === stamp

if (!installed) {
  console.log('Installing packages …')
  const result = spawnSync('npm', command, { stdio: 'inherit', shell: process.platform === 'win32' })
  if (result.status !== 0) process.exit(result.status ?? 1)
  writeFileSync(stampFile, stamp)
}
