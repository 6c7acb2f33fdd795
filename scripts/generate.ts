// Makes what is generated and not kept in the repository. Each step does nothing when its inputs have not changed.
import { buildArt } from '../art/build'
import { generateMessages } from './generateMessages'

generateMessages()
// Types are checked first: what a picture lacks, the compiler says best.
if (!process.argv.includes('--messages')) await buildArt()
