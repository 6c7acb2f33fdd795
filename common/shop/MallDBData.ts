import { indexBy } from '../table'
import { CurrencyExchange } from './CurrencyExchange'
import { DiamondStore } from './DiamondStore'
import { LotteryWeightConfig } from './LotteryWeightConfig'

/** What the shop sells, by its keys. */
export class MallDBData {
  /** The boxes that always stand there, by level. */
  static readonly GetLotteryConfig = indexBy('box_level', LotteryWeightConfig)
  /** What a missing key costs, by the key's item type. */
  static readonly GetCurrencyExchangeConfig = indexBy('before_type_id', CurrencyExchange)
  /** What is sold for money, by product. */
  static readonly GetDiamondStoreConfig = indexBy('index', DiamondStore)
}
