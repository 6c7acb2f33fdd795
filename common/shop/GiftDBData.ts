import { indexRows, lazy } from '../table'
import { GiftConfig } from './GiftConfig'

/** The gifts by product. */
export class GiftDBData {
  static readonly GetGiftConfig = lazy(() => indexRows([GiftConfig], ({ index }) => index))
}
