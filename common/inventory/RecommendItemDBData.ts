import { indexBy } from '../table'
import { RecommendItemConfig } from './RecommendItemConfig'

/** The purchases that are offered, by occasion. */
export class RecommendItemDBData {
  static readonly GetRecommendItemConfig = indexBy('scene_id', RecommendItemConfig)
}
