import { RankAwardBoxState, RankStaticConfig, RankType } from '../../../common/lobby/RankConst'
import { RankDBData } from '../../../common/lobby/RankDBData'
import { UserNotification } from '../../account/UserNotification'
import type { Node } from '../../engine/Node'
import { Label, type Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { services } from '../../framework/services'
import { UIBase } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { UIManager } from '../../framework/UIManager'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import { colors, type Countdown, type TabRow } from '../../ui'
import type { MyRankInfo } from './MyRankInfo'
import { RankData, type RankListData, rankTabs } from './RankData'
import { RankNetMsg } from './RankNetMsg'
import { RankNotification } from './RankNotification'
import type { TopThreeInfo } from './TopThreeInfo'

const { CanGet, Geted } = RankAwardBoxState

interface RankOpenData {
  readonly rankType?: number
  /** Whether the player can go over to the other boards of the hall. */
  readonly showTab?: boolean
}

declare module '../../framework/ModuleDefine' {
  interface ScreenData { RankUI: RankOpenData | undefined }
}

/** A board: its first places, the player's own, and the box that he fills by it. */
export class RankUI extends UIBase<RankOpenData> {
  titleTxt!: Label
  toggleTab!: TabRow
  topThreeInfo!: TopThreeInfo
  myRankInfo!: MyRankInfo
  scrollListView!: ScrollListView<RankListData>
  emptyNode!: Node
  boxSprite!: Sprite
  boxEffectNode!: Node
  boxSpriteFrame: readonly [closed: string, open: string] = ['', '']
  /** Below the box. */
  countdown!: Countdown
  private board: number = RankType.MainStage

  protected override readonly reactions = {
    [RankNotification.ON_RANK_DATA]: this.showBoard,
    [RankNotification.ON_RANK_AWARD_RET]: this.showBox,
    // It comes with each login; what was asked while the connection was lost has not arrived.
    [RankNotification.ON_RANK_RECORD]: this.askAgain,
    // Midnight brings new values of the player, and settles the places.
    [UserNotification.ON_USER_DATA_UPDATE]: this.askAgain,
  }

  override onShow({ rankType = RankType.MainStage, showTab = false }: RankOpenData = {}): void {
    this.toggleTab.node.active = showTab
    this.switchTo(rankType)
  }

  override onClose(): void {
    tellPopupClosed(ModuleDefine.RankUI)
  }

  onClickTab(tab: number): void {
    const { board } = rankTabs[tab]
    if (board !== this.board) this.switchTo(board)
  }

  private switchTo(board: number): void {
    this.board = board
    RankNetMsg.GetInstance().reqRankData(board)
    this.showBoard()
    this.scrollListView.scrollView.scrollToTop()
    this.showBox()
  }

  /** What is known of it at once, and again when the server has answered. */
  private showBoard(): void {
    const { board } = this
    this.titleTxt.text = RankStaticConfig[board]?.name ?? ''
    this.myRankInfo.init(board)
    this.topThreeInfo.init(board)
    const rows = RankData.GetInstance().getShowList(board)
    this.scrollListView.updateShowItem(rows)
    // A board that is still on its way may be full.
    this.emptyNode.active = rows.length === 0 && RankData.GetInstance().isKnown(board)
  }

  private showBox(): void {
    const state = RankData.GetInstance().checkBoxState(this.board)
    const { node } = this.boxSprite
    this.boxSprite.frame = this.boxSpriteFrame[state === Geted ? 1 : 0]
    this.boxEffectNode.active = state === CanGet
    UIEffectHelper.SetSpriteGray(node, state !== CanGet)
    UIEffectHelper.ShakeBox(node, state === CanGet)
    rankTabs.forEach(({ board }, tab) => { this.toggleTab.redDots[tab].active = RankData.GetInstance().hasAward(board) })
    this.countdown.node.get(Label)!.color = state === Geted ? colors.health : colors.white
    this.countdown.countTo(state === Geted ? GameUtils.GetTargetTimeAfterDayEndTime(services.serverTime(), 1) : 0)
  }

  private askAgain(): void {
    RankNetMsg.GetInstance().reqRankData(this.board)
    this.showBox()
  }

  /** Midnight has filled the box again. */
  onNewDay(): void {
    this.showBox()
  }

  onClickBox(): void {
    if (RankData.GetInstance().hasAward(this.board)) RankNetMsg.GetInstance().sendGetAward(this.board)
    else GameUtils.PopCenterTips('不满足领取条件')
  }

  onClickAwardPreview(): void {
    UIManager.open(ModuleDefine.RankAwardUI, UIContainerType.popUIType, { rankType: this.board })
  }

  onClickHelp(): void {
    const helpID = RankDBData.GetRankBaseConfig().get(this.board)?.help_id
    if (helpID) UIManager.open(ModuleDefine.HelpUI, UIContainerType.popUIType, { helpID })
  }
}
