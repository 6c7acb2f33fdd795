import { indexRows, lazy } from '../table'
import { WeeklyActivityConfig } from './WeeklyActivityConfig'
import { WeeklyTaskIDConfig } from './WeeklyTaskIDConfig'

export class WeekTaskDBData {
  static readonly GetWeeklyTaskIDConfig = lazy(() => indexRows([WeeklyTaskIDConfig], (row) => row.index))
  static readonly GetWeeklyActivityConfig = lazy(() => indexRows([WeeklyActivityConfig], (row) => row.index))
}
