/*
 * Fills the award popup. When shown, the screen fetches the rows of the requested board from
 * rankAwards and gives them to the list, whose items turn each row into a background, a medal or
 * text, and rewards. A row covers the places from min to max; equal values mean a single place.
 */
import type { RankAwardRow } from '../../../common/lobby/RankAwardConfig'
import { rankAwards } from '../../../common/lobby/RankRules'
import type { Label, Sprite } from '../../engine/visuals'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { UIBase } from '../../framework/UIBase'
import type { Reward } from '../../inventory/rewards/RewardItem'

/**
 * Merges into the framework's interface at type level and adds nothing at run time.
 */
declare module '../../framework/ModuleDefine' {
  interface ScreenData { RankAwardUI: { rankType: number } }
}

/** What each place of a board is worth. */
export class RankAwardUI extends UIBase<{ rankType: number }> {
  scrollListView!: ScrollListView<RankAwardRow>

  override onShow(data?: { rankType: number }): void {
    this.scrollListView.setDataList(rankAwards(data?.rankType ?? 0))
    // Without this a reopened list could stay where it was last scrolled.
    this.scrollListView.scrollView.scrollToTop()
  }
}

/** A single place with its medal, or some together. */
export class RankAwardListItem extends ListViewItem<RankAwardRow> {
  rankTxt!: Label
  rankIcon!: Sprite
  bgSprite!: Sprite
  awardList!: CustomLayout<Reward>
  /** For the first, the second and the third place, and for all others. */
  bgSpriteFrameList: readonly string[] = []
  rankIconSpriteFrameList: readonly string[] = []

  /**
   * Sets every visible part for both cases, so nothing of an earlier row remains. Min 2 and max 2
   * give index 1 for background and medal, and no text. Min 4 and max 10 give background 3, no
   * medal and "第4~10名". A max of -1 marks the unranked row, whose min must differ from it, or it
   * would pass for a single place.
   */
  override initView({ min, max, award }: RankAwardRow): void {
    const isSingle = min === max
    this.bgSprite.frame = this.bgSpriteFrameList[isSingle ? max - 1 : 3]
    this.rankIcon.node.active = isSingle
    if (isSingle) this.rankIcon.frame = this.rankIconSpriteFrameList[max - 1]
    this.rankTxt.text = isSingle ? '' : max === -1 ? '未上榜' : `第${min}~${max}名`
    this.awardList.setDataList(award)
  }
}
