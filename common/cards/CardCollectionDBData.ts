/*
 * Calling the field gives the groups as a map from id to row.
 */
import { indexBy } from '../table'
import { CardCollectionGroupConfig } from './CardCollectionGroupConfig'

export class CardCollectionDBData {
  /** By group id. */
  static readonly GetCardCollectionGroupConfig = indexBy('card_group_id', CardCollectionGroupConfig)
}
