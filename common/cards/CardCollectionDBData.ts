import { indexRows, lazy } from '../table'
import { CardCollectionGroupConfig } from './CardCollectionGroupConfig'

export class CardCollectionDBData {
  /** By group id. */
  static readonly GetCardCollectionGroupConfig = lazy(() => indexRows([CardCollectionGroupConfig], (row) => row.card_group_id))
}
