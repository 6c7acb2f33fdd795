/*
 * Builds the table for `阳光花房` from the rows that `resourceStages` returns.
 */
import { makeTable } from '../table'
import { resourceStages } from './resourceStages'

export const SunnyStageConfig = makeTable('SunnyStageConfig', () => resourceStages('阳光花房', 3, 25))
