/*
 * Holds the golden powder stages, built by the shared resource stage builder.
 */
import { makeTable } from '../table'
import { resourceStages } from './resourceStages'

export const GoldenPowderStageConfig = makeTable('GoldenPowderStageConfig', () => resourceStages('金粉作坊', 4, 23))
