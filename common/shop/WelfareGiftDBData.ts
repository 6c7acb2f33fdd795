import { indexRows, lazy } from '../table'
import { WelfareGift } from './WelfareGift'

export class WelfareGiftDBData {
  static readonly GetWelfareGiftConfig = lazy(() => indexRows([WelfareGift], ({ id }) => id))
}
