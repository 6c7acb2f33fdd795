/*
 * Lets callers find a day's recharge award by its `award_id`.
 */
import { indexBy } from '../table'
import { DailyRechargeAwardId } from './DailyRechargeAwardId'

export class DailyRechargeDBData {
  static readonly GetDailyRechargeAwardIdConfig = indexBy('award_id', DailyRechargeAwardId)
}
