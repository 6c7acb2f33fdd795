import { indexRows, lazy } from '../table'
import { MonthActivityConfig } from './MonthActivityConfig'
import { MonthTaskIDConfig } from './MonthTaskIDConfig'

export class MonthTaskDBData {
  static readonly GetMonthTaskIDConfig = lazy(() => indexRows([MonthTaskIDConfig], (row) => row.index))
  static readonly GetMonthActivityConfig = lazy(() => indexRows([MonthActivityConfig], (row) => row.index))
}
