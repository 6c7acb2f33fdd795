import { indexRows, lazy } from '../table'
import { FirstRechargeAward } from './FirstRechargeAward'
import { FirstRechargeConfig } from './FirstRechargeConfig'

/** The login gifts by their item, and their awards. */
export class FirstRechargeDBData {
  static readonly GetFirstRechargeConfig = lazy(() => indexRows([FirstRechargeConfig], (row) => row.item_index))
  static readonly GetFirstRechargeAwardConfig = lazy(() => indexRows([FirstRechargeAward], (row) => row.award_id))
}
