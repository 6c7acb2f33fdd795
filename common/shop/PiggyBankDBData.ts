import { indexRows, lazy } from '../table'
import { PiggyBank } from './PiggyBank'

export class PiggyBankDBData {
  static readonly GetPiggyBankConfig = lazy(() => indexRows([PiggyBank], (row) => row.grade))
}
