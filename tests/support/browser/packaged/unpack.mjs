// Unpacks the browser into node_modules/.unpacked. The package puts it into the folder for temporary files, and its
// libraries beside it only where it believes to be on a machine that lacks them.
import { mkdtempSync, renameSync } from 'node:fs'

const modules = `${import.meta.dirname}/node_modules`
process.env.TMPDIR = mkdtempSync(`${modules}/.unpacking-`)
process.env.AWS_EXECUTION_ENV = 'nodejs20.x'
const { default: chromium } = await import('@sparticuz/chromium')
await chromium.executablePath()
// Under its name only when it is whole.
renameSync(process.env.TMPDIR, `${modules}/.unpacked`)
