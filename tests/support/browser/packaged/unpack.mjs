// Unpacks the browser into node_modules/.unpacked. The package puts it into the folder for temporary files, and its
// libraries beside it only where it believes to be on a machine that lacks them.
import { mkdirSync } from 'node:fs'

process.env.TMPDIR = `${import.meta.dirname}/node_modules/.unpacked`
process.env.AWS_EXECUTION_ENV = 'nodejs20.x'
mkdirSync(process.env.TMPDIR)
const { default: chromium } = await import('@sparticuz/chromium')
await chromium.executablePath()
