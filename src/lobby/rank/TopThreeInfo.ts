/*
 * Shows the first three entries of a board on the podium, taking them from RankData each time init
 * is called.
 */
import { Component } from '../../engine/Component'
import type { Label } from '../../engine/visuals'
import type { PlayerHeaderItem2 } from './PlayerHeaderItem2'
import { RankData } from './RankData'
import { scoreText } from './rankTexts'

/** The first three of a board. */
export class TopThreeInfo extends Component {
  /**
   * Filled by the layout's refs, like the two lists below; one index means the same place in all
   * three.
   */
  nameTxtList: Label[] = []
  scoreTxtList: Label[] = []
  rootNodeList: PlayerHeaderItem2[] = []

  init(board: number): void {
    const data = RankData.GetInstance()
    const entries = data.getTopThree(board)
    // Runs over the places, not the entries. With two entries, the third header is hidden and its
    // texts are emptied, so nothing of the previous board remains.
    this.rootNodeList.forEach((header, place) => {
      const entry = entries[place]
      header.node.active = entry !== undefined
      this.nameTxtList[place].text = entry?.role?.name ?? ''
      this.scoreTxtList[place].text = entry ? scoreText(board, data.getScore(board, entry)) : ''
      if (entry) header.showEntry(entry)
    })
  }
}
