import { indexRows, lazy } from '../table'
import { DailyRechargeAwardId } from './DailyRechargeAwardId'

export class DailyRechargeDBData {
  static readonly GetDailyRechargeAwardIdConfig = lazy(() => indexRows([DailyRechargeAwardId], (row) => row.award_id))
}
