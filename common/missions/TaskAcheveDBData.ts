import { indexRows, lazy } from '../table'
import { AchieveTaskIDConfig } from './AchieveTaskIDConfig'

export class TaskAcheveDBData {
  static readonly GetSevenDayTaskIDConfig = lazy(() => indexRows([AchieveTaskIDConfig], (row) => row.index))
}
