import { indexRows, lazy } from '../table'
import { SevenDayConfig } from './SevenDayConfig'
import { SevenDayTaskConfig } from './SevenDayTaskConfig'
import { SevenDayTaskIDConfig } from './SevenDayTaskIDConfig'

export class SevenTaskDBData {
  static readonly GetSevenDayTaskIDConfig = lazy(() => indexRows([SevenDayTaskIDConfig], (row) => row.index))
  static readonly GetSevenDayTaskConfig = lazy(() => indexRows([SevenDayTaskConfig], (row) => row.day))
  static readonly GetSevenDayConfig = lazy(() => indexRows([SevenDayConfig], (row) => row.active_point_limit))
}
