/*
 * Fills the player's own line from RankData and UserData for the board it is given. Nothing is
 * kept between calls, so init must run again when the board or its values change.
 */
import { UserData } from '../../account/UserData'
import { Component } from '../../engine/Component'
import type { Label } from '../../engine/visuals'
import type { PlayerHeaderItem2 } from './PlayerHeaderItem2'
import { RankData } from './RankData'
import { scoreText } from './rankTexts'

/** The player's own line below the board. */
export class MyRankInfo extends Component {
  nameTxt!: Label
  rankTxt!: Label
  scoreTxt!: Label
  /** His place at the last midnight. */
  tipsTxt!: Label
  header!: PlayerHeaderItem2

  init(board: number): void {
    const data = RankData.GetInstance()
    const place = data.getMyRankNum(board)
    const lastPlace = data.getMyLastRankNum(board)
    this.nameTxt.text = UserData.GetInstance().getUserName()
    // A place of 0 or less means no place and shows as a dash.
    this.rankTxt.text = place > 0 ? String(place) : '-'
    this.scoreTxt.text = scoreText(board, data.getMyRankScore(board))
    // Whether the earlier place counts is decided by the board's own rule, not by being above 0 as
    // for the present place.
    this.tipsTxt.text = data.checkIsInRank(lastPlace, board) ? `第${lastPlace}名` : '未上榜'
    this.header.showSelf()
  }
}
