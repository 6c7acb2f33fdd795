/*
 * Fills one row of the board's list with place, name, score and header.
 */
import type { Label } from '../../engine/visuals'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import type { PlayerHeaderItem2 } from './PlayerHeaderItem2'
import { RankData, type RankListData } from './RankData'
import { scoreText } from './rankTexts'

/** A place below the first three. */
export class RankListItem extends ListViewItem<RankListData> {
  rankTxt!: Label
  scoreTxt!: Label
  nameTxt!: Label
  header!: PlayerHeaderItem2

  override initView({ rankData, rankType }: RankListData): void {
    // Index 0 is the fourth place, because getShowList cuts off the three podium entries. The 4
    // must change together with that cut.
    this.rankTxt.text = String(this.index + 4)
    // An entry without a role blanks the name, so no earlier one stays.
    this.nameTxt.text = rankData.role?.name ?? ''
    this.scoreTxt.text = scoreText(rankType, RankData.GetInstance().getScore(rankType, rankData))
    this.header.showEntry(rankData)
  }
}
