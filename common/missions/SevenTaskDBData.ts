/*
 * Offers the missions, days and boxes of the first seven days.
 */
import { indexBy } from '../table'
import { SevenDayConfig } from './SevenDayConfig'
import { SevenDayTaskConfig } from './SevenDayTaskConfig'
import { SevenDayTaskIDConfig } from './SevenDayTaskIDConfig'

export class SevenTaskDBData {
  static readonly GetSevenDayTaskIDConfig = indexBy('index', SevenDayTaskIDConfig)
  static readonly GetSevenDayTaskConfig = indexBy('day', SevenDayTaskConfig)
  /**
   * Keyed by the points that open a box, such as 250, and not by the box number that `boxStateOf`
   * counts from 1.
   */
  static readonly GetSevenDayConfig = indexBy('active_point_limit', SevenDayConfig)
}
