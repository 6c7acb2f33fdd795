/*
 * Offers the missions and the activities of the weeks, both keyed by their `index`.
 */
import { indexBy } from '../table'
import { WeeklyActivityConfig } from './WeeklyActivityConfig'
import { WeeklyTaskIDConfig } from './WeeklyTaskIDConfig'

export class WeekTaskDBData {
  static readonly GetWeeklyTaskIDConfig = indexBy('index', WeeklyTaskIDConfig)
  static readonly GetWeeklyActivityConfig = indexBy('index', WeeklyActivityConfig)
}
