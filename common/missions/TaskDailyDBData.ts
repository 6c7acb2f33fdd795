/*
 * Offers the missions of `DailyTaskIDConfig`, keyed by their `index`.
 */
import { indexBy } from '../table'
import { DailyTaskIDConfig } from './DailyTaskIDConfig'

export class TaskDailyDBData {
  static readonly GetSevenDayTaskIDConfig = indexBy('index', DailyTaskIDConfig)
}
