import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium, type Browser } from 'playwright-core'
import { packagedChromium } from './packagedChromium'

// Draws in software where there is no graphics card.
const args = ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader']

// Chromium sets this by itself, but while its other threads read the environment: where it has to be added then, some starts crash.
process.env['FC_FONTATIONS'] = '1'

/**
 * Starts the browser named by the setting CHROMIUM, the one on the PATH, an installed Chrome or Edge,
 * or else one that is fetched as a package.
 */
export async function startChromium(): Promise<Browser> {
  const executablePath = process.env['CHROMIUM'] || findOnPath()
  if (executablePath) return chromium.launch({ executablePath, args })
  for (const channel of ['chrome', 'msedge']) {
    const installed = await chromium.launch({ channel, args }).catch(() => null)
    if (installed) return installed
  }
  return chromium.launch({ ...packagedChromium(), args })
}

function findOnPath(): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter)
  return folders.flatMap((folder) => ['chromium', 'chromium-browser', 'google-chrome'].map((name) => join(folder, name))).find(isProgram)
}

function isProgram(path: string): boolean {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}
