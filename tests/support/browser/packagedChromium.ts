import { execFileSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import type { LaunchOptions } from 'playwright-core'

/** How to start a Chromium that needs nothing but Node and Linux. Installs it if it is not there yet. */
export function packagedChromium(): LaunchOptions {
  if (process.platform !== 'linux' || process.arch !== 'x64') {
    throw new Error('The tests in the browser need Chromium, Chrome or Edge: install one of them, or name its program in the setting CHROMIUM')
  }
  const folder = join(import.meta.dirname, 'packaged')
  execFileSync(process.execPath, [join(import.meta.dirname, '../../../scripts/install.mjs')], { cwd: folder, stdio: 'inherit' })
  const unpacked = join(folder, 'node_modules/.unpacked')
  // Not by a script of the package: whoever has told npm to run none would lack the browser.
  if (!existsSync(unpacked)) execFileSync(process.execPath, ['unpack.mjs'], { cwd: folder, stdio: 'inherit' })
  const env = { ...process.env, LD_LIBRARY_PATH: join(unpacked, 'al2023/lib'), FONTCONFIG_FILE: join(folder, 'fonts.conf') }
  return { executablePath: join(unpacked, 'chromium'), env }
}
