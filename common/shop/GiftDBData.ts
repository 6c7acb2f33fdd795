import { indexBy } from '../table'
import { GiftConfig } from './GiftConfig'

/** The gifts by product. */
export class GiftDBData {
  static readonly GetGiftConfig = indexBy('index', GiftConfig)
}
