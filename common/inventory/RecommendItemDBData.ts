import { indexRows, lazy } from '../table'
import { RecommendItemConfig } from './RecommendItemConfig'

/** The purchases that are offered, by occasion. */
export class RecommendItemDBData {
  static readonly GetRecommendItemConfig = lazy(() => indexRows([RecommendItemConfig], (row) => row.scene_id))
}
