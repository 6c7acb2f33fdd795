/*
 * Offers the missions and the activities of the months, both keyed by their `index`.
 */
import { indexBy } from '../table'
import { MonthActivityConfig } from './MonthActivityConfig'
import { MonthTaskIDConfig } from './MonthTaskIDConfig'

export class MonthTaskDBData {
  static readonly GetMonthTaskIDConfig = indexBy('index', MonthTaskIDConfig)
  static readonly GetMonthActivityConfig = indexBy('index', MonthActivityConfig)
}
