// Makes what is generated and not kept in the repository. Each step does nothing when its inputs have not changed.
import { buildArt } from '../art/build'
import { generateMessages } from './generateMessages'

generateMessages()
await buildArt()
