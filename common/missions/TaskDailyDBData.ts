import { indexRows, lazy } from '../table'
import { DailyTaskIDConfig } from './DailyTaskIDConfig'

export class TaskDailyDBData {
  static readonly GetSevenDayTaskIDConfig = lazy(() => indexRows([DailyTaskIDConfig], (row) => row.index))
}
