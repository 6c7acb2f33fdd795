/*
 * Runs the shop screen: asks for the shop data, switches between the three tabs and redraws the
 * one that is shown. A tap on a draw goes straight to LotteryRoad, while the other notifications
 * merely set isOld, which update turns into one redraw. Both switching and redrawing end in init
 * of the shown view, so each view must bear being filled again and again. A request can name a tab
 * and a page of goods to scroll to.
 */
import { MallSubType, MallTabIndex } from '../../../common/shop/MallConst'
import { AdNotice } from '../../account/sdk/AdNotice'
import { onEachOf } from '../../framework/AppFacade'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import { HallModuleIndex, type TabRequest } from '../../hall/HallConst'
import { HallSceneTypeUI } from '../../hall/HallSceneTypeUI'
import { BagNotification } from '../../inventory/BagNotification'
import type { TabRow } from '../../ui'
import type { CycleGiftView } from '../cycle/CycleGiftView'
import { CycleGfitData } from '../CycleGfitData'
import { CycleGfitNotification } from '../CycleGfitNotification'
import type { MallGiftView } from '../gifts/MallGiftView'
import { LotteryRoad, skipGuidedDraw } from '../lottery/LotteryRoad'
import { MallNetMsg } from '../MallNetMsg'
import { MallNotification } from '../MallNotification'
import type { MallGoodsView } from './MallGoodsView'

declare module '../../framework/ModuleDefine' {
  // Merged into the framework's own interface, so that the data for this screen is typed.
  interface ScreenData { MallUI: TabRequest | undefined }
}

/** Seconds until the lists have their places. */
const LAYOUT_TIME = 0.1

/** The shop: boxes and goods, gifts for money, and gifts that come again. */
export class MallUI extends HallSceneTypeUI<TabRequest> {
  tabs!: TabRow
  goodsView!: MallGoodsView
  giftView!: MallGiftView
  cycleGiftView!: CycleGiftView
  /**
   * Counts from 1; 0 means that no tab is chosen yet.
   */
  private currentTab = 0
  private readonly lotteryRoad = new LotteryRoad()
  private isOld = false

  /**
   * Whatever changes something drawn here must be in this list, or the shown tab keeps its old
   * state until it is chosen or shown again.
   */
  protected override readonly reactions = {
    [MallNotification.ON_CLICK_LOTTERY]: ({ boxLevel, times }: { boxLevel: number, times: number }) => this.lotteryRoad.open(boxLevel, times),
    ...onEachOf([
      MallNotification.ON_BOX_LOTTERY_RET,
      MallNotification.UPDATE_MALL_DATA,
      MallNotification.UPDATE_MALL_TYPE_DATA,
      MallNotification.UPDATE_MALL_ITEM,
      MallNotification.ON_DIAMOND_STORE_BUY_ITEM_RET,
      AdNotice.AD_ALL_DATA_UPDATE,
      AdNotice.AD_DATA_UPDATE,
      BagNotification.ON_BAG_ITEMS_UPDATE,
      ...Object.values(CycleGfitNotification),
    ], () => { this.isOld = true }),
  }

  override init(): void {
    MallNetMsg.GetInstance().sendRequestMallData()
  }

  override onShow(request?: TabRequest): void {
    this.showEnterAnimation(HallModuleIndex.Mall)
    // Gets past the early return in switchTab; otherwise a shop reopened on the same tab would not
    // be filled anew.
    this.currentTab = 0
    this.switchTab(request?.mallTabIndex ?? MallTabIndex.GOODS, request)
    // The tutorial leads to the box above the goods, wherever a beginner has left them.
    if (request?.goToMallType === undefined && GameVars.guideMgr.checkShowGuide(GuidePhase.Lottery)) this.goodsView.scrollView.scrollToTop()
    this.setRedPoint()
  }

  override onModuleUIEnter(): void {
    skipGuidedDraw()
  }

  switchTab(tab: number, request?: TabRequest): void {
    if (tab === this.currentTab) return
    // Set before shownView is read below, which chooses by it.
    this.currentTab = tab
    this.tabs.select(tab - 1)
    this.goodsView.node.active = tab === MallTabIndex.GOODS
    this.giftView.node.active = tab === MallTabIndex.GIFT
    this.cycleGiftView.node.active = tab === MallTabIndex.CYCLE_GIFT
    this.shownView.init()
    const page = request?.goToMallType
    // A request for the daily page does not scroll; it just opens the goods tab.
    if (tab === MallTabIndex.GOODS && page !== undefined && page !== MallSubType.DAILY) {
      // Pages are otherwise added one a frame, so the wanted one might not exist yet and
      // scrollToPage would do nothing.
      this.goodsView.mallTypeListView.showAllPages()
      this.scheduleOnce(() => this.goodsView.scrollToPage(page), LAYOUT_TIME)
    }
  }

  private get shownView(): MallGoodsView | MallGiftView | CycleGiftView {
    // Any tab other than gifts and cycle gifts falls back to the goods.
    if (this.currentTab === MallTabIndex.GIFT) return this.giftView
    return this.currentTab === MallTabIndex.CYCLE_GIFT ? this.cycleGiftView : this.goodsView
  }

  /** News often come in swarms: they are shown once a frame. A hidden tab begins anew when it is chosen. */
  override update(): void {
    if (!this.isOld) return
    // Cleared before the redraw, so that news raised during init is kept for the next frame.
    this.isOld = false
    this.shownView.init()
    this.setRedPoint()
  }

  private setRedPoint(): void {
    // The dots count from 0, the tabs from 1. This one is set whichever tab is shown.
    this.tabs.redDots[MallTabIndex.CYCLE_GIFT - 1].active = CycleGfitData.GetInstance().getRedPoint()
  }
}
