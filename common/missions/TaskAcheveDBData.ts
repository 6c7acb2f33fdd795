/*
 * Offers the missions of `AchieveTaskIDConfig`, keyed by their `index`.
 */
import { indexBy } from '../table'
import { AchieveTaskIDConfig } from './AchieveTaskIDConfig'

export class TaskAcheveDBData {
  static readonly GetSevenDayTaskIDConfig = indexBy('index', AchieveTaskIDConfig)
}
