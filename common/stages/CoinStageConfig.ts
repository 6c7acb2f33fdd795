/*
 * Holds the coin stages, built by the shared resource stage builder.
 */
import { makeTable } from '../table'
import { resourceStages } from './resourceStages'

export const CoinStageConfig = makeTable('CoinStageConfig', () => resourceStages('金币山洞', 2, 27))
