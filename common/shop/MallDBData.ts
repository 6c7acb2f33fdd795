import { indexRows, lazy } from '../table'
import { CurrencyExchange } from './CurrencyExchange'
import { DiamondStore } from './DiamondStore'
import { LotteryWeightConfig } from './LotteryWeightConfig'

/** What the shop sells, by its keys. */
export class MallDBData {
  /** The boxes that always stand there, by level. */
  static readonly GetLotteryConfig = lazy(() => indexRows([LotteryWeightConfig], (row) => row.box_level))
  /** What a missing key costs, by the key's item type. */
  static readonly GetCurrencyExchangeConfig = lazy(() => indexRows([CurrencyExchange], (row) => row.before_type_id))
  /** What is sold for money, by product. */
  static readonly GetDiamondStoreConfig = lazy(() => indexRows([DiamondStore], ({ index }) => index))
}
