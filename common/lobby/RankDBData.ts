import { indexRows, lazy } from '../table'
import { RankBase } from './RankBase'

export class RankDBData {
  static readonly GetRankBaseConfig = lazy(() => indexRows([RankBase], (row) => row.type))
}
