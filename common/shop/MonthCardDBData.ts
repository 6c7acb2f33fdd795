/*
 * Gives access to the month cards by their product number.
 */
import { indexBy } from '../table'
import { MonthCardConfig } from './MonthCardConfig'

export class MonthCardDBData {
  static readonly GetMonthCardConfig = indexBy('index', MonthCardConfig)
}
