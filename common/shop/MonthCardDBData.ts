import { indexRows, lazy } from '../table'
import { MonthCardConfig } from './MonthCardConfig'

export class MonthCardDBData {
  static readonly GetMonthCardConfig = lazy(() => indexRows([MonthCardConfig], (row) => row.index))
}
