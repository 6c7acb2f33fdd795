/*
 * Formats scores for the podium and the list rows; an undefined score counts as 0.
 */
import { RankStaticConfig } from '../../../common/lobby/RankConst'
import { GameUtils } from '../../framework/GameUtils'

/** Short, with the board's unit. */
export function scoreText(board: number, score = 0): string {
  return `${GameUtils.FormatNumber(score)}${RankStaticConfig[board]?.scoreTips ?? ''}`
}
