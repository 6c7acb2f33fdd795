import { indexBy } from '../table'
import { FirstRechargeAward } from './FirstRechargeAward'
import { FirstRechargeConfig } from './FirstRechargeConfig'

/** The login gifts by their item, and their awards. */
export class FirstRechargeDBData {
  static readonly GetFirstRechargeConfig = indexBy('item_index', FirstRechargeConfig)
  static readonly GetFirstRechargeAwardConfig = indexBy('award_id', FirstRechargeAward)
}
