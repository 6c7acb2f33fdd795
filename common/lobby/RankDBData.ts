/*
 * Finds the base row of a rank board by its type.
 */
import { indexBy } from '../table'
import { RankBase } from './RankBase'

export class RankDBData {
  static readonly GetRankBaseConfig = indexBy('type', RankBase)
}
