/*
 * Shows an avatar for a line of a board and opens the team of its player on a tap. showSelf and
 * showEntry both end in initView, which keeps the data for the later tap. Only data with a board
 * entry opens anything.
 */
import { DefaultHeaderId } from '../../../common/account/PlayerInfoConst'
import { UserPropIds } from '../../../common/account/UserConst'
import { unpackValues } from '../../../protocol/values'
import type { PlayerHeaderItem } from '../../account/profile/PlayerHeaderItem'
import { UserData } from '../../account/UserData'
import { Component } from '../../engine/Component'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import type { RankEntry } from './RankData'

interface HeaderData {
  readonly headerId: number
  readonly clickEnable: boolean
  /**
   * Left out for the player himself; onClickItem then does nothing.
   */
  readonly rankData?: RankEntry
}

/** The avatar of somebody on a board; a tap shows his formation. */
export class PlayerHeaderItem2 extends Component {
  header!: PlayerHeaderItem
  private data: HeaderData | null = null

  initView(data: HeaderData): void {
    this.data = data
    this.header.setHeaderId(data.headerId)
    this.header.setClickEnable(data.clickEnable)
  }

  /** The player's own avatar, which shows nothing more. */
  showSelf(): void {
    this.initView({ headerId: UserData.GetInstance().getUserHeaderId(), clickEnable: false })
  }

  /**
   * The player's own entry takes the avatar from UserData instead of the board. For others, a
   * missing role or a header id of 0 gives the default avatar.
   */
  showEntry(entry: RankEntry): void {
    if (entry.id === UserData.GetInstance().getUserPropValue(UserPropIds.id)) this.showSelf()
    else this.initView({ headerId: unpackValues(entry.role?.values ?? null)[UserPropIds.header_id] || DefaultHeaderId, clickEnable: true, rankData: entry })
  }

  onClickItem(): void {
    const entry = this.data?.rankData
    if (!entry) return
    // The popup gets the place of this node in the world, moved 2 to the left, and the height as
    // scaled: 100 at a scale of 0.8 is passed as 80.
    const { x, y } = this.node.toWorld()
    UIManager.open(ModuleDefine.GuestTeamUI, UIContainerType.popUIType, {
      cards: entry.cards,
      worldPosition: { x: x - 2, y },
      height: this.header.node.height * this.node.scaleY,
    })
  }
}
