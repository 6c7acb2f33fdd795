import { INCOMPLETE_FORMATION } from '../../../common/stages/StageConst'
import type { Node } from '../../engine/Node'
import type { Sprite } from '../../engine/visuals'
import { onEachOf } from '../../framework/AppFacade'
import { CCHelper } from '../../framework/CCHelper'
import { CommonNotice } from '../../framework/CommonNotice'
import { featureOf } from '../../framework/features'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import { ModuleData } from '../../framework/ModuleData'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase, UICacheType } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { HallModuleIndex, type TabRequest } from '../../hall/HallConst'
import { HallData } from '../../hall/HallData'
import { HallNotification } from '../../hall/HallNotification'
import { hallTabs } from '../../hall/hallTabs'
import { BagData } from '../../inventory/BagData'
import { Card as CardItems } from '../../inventory/Card'
import { CardData } from '../../inventory/CardData'
import { MallNetMsg } from '../../shop/MallNetMsg'
import { StageData } from '../../stages/StageData'
import { hallNews } from './hallNews'

const { NONE, Mall, Card, Farm, Boss, SpecialStage, HeroDevelop, Temple } = HallModuleIndex

declare module '../../framework/ModuleDefine' {
  interface ScreenData { HallBottomUI: { selectIndex: HallModuleIndex } }
}

/** The bar of tabs: opens their screens, one at a time, and tells where something waits. */
export class HallBottomUI extends UIBase<{ selectIndex: HallModuleIndex }> {
  /** The two looks of each tab, by index. */
  readonly selectNodeList: Node[] = []
  readonly unselectNodeList: Node[] = []
  /** The signs of tabs that the player has still to come to, by index. */
  readonly lockList: { icon: Sprite; lock: Node }[] = []
  /** From the main stages to their neighbours, and back. */
  nodeBoss!: Node
  nodeSpecialStage!: Node
  leftFarmNode!: Node
  rightFarmNode!: Node
  shopRedPoint!: Node
  cardRedPoint!: Node
  bossRedPoint!: Node
  specialStageRedPoint!: Node
  heroDevelopRedPoint!: Node
  templeRedPoint!: Node
  protected override _cacheType: UICacheType = UICacheType.CACHE
  /** The tab whose screen is open. */
  private currSelect: HallModuleIndex = NONE
  private areMarksOld = false

  protected override readonly reactions = {
    ...onEachOf(hallNews(), () => { this.areMarksOld = true }),
    [HallNotification.CLOSE_HALL_VIEW]: this.closeCurrentTab,
    [HallNotification.SHOW_HALL_SCENE_MODULE]: this.showTab,
    [HallNotification.ON_HALL_MODULE_SHOW]: this.onTabShown,
    [CommonNotice.RECEIVED_GUIDE_DATA]: this.skipGrowth,
    [CommonNotice.GUIDE_STEP_COMPLETED]: this.skipGrowth,
  }

  override onShow(data?: { selectIndex: HallModuleIndex }): void {
    this.showTab({ index: data?.selectIndex ?? Farm })
    this.showMarks()
    this.skipGrowth()
  }

  /** Without the bar there are no tabs, also when the player leaves the game. */
  override onClose(): void {
    if (this.currSelect !== NONE) this.closeCurrentTab()
  }

  // Tabs

  /** A tap on a tab, or on one of the ways between the stages. */
  onClickTab(index: HallModuleIndex): void {
    if (index === Card) GameVars.guideMgr.onHandleGuideStep(GuidePhase.Card_Up, 1)
    if (index === this.currSelect) return
    const { moduleId, needsFormation } = hallTabs[index]
    if (needsFormation && !this.checkCardFightGroup()) return
    if (!ModuleData.GetInstance().checkModuleOpen(moduleId, true)) return
    if (index === Mall) {
      GameVars.guideMgr.onHandleGuideStep(GuidePhase.Lottery, 1)
      MallNetMsg.GetInstance().sendRequestMallData()
    }
    if (index === Boss) StageData.GetInstance().isShowBossRedPoint = false
    if (index === SpecialStage) StageData.GetInstance().isShowSpecialStageRedPoint = false
    this.showMarks()
    this.showTab({ index })
  }

  /** Nobody leaves the cards for a fight with an empty slot. */
  private checkCardFightGroup(): boolean {
    if (this.currSelect !== Card || CardData.GetInstance().checkTempFightCardGroup()) return true
    UIManager.open(ModuleDefine.CenterTipsUI, UIContainerType.popUIType, { tipsTxt: INCOMPLETE_FORMATION })
    return false
  }

  private showTab(request: TabRequest): void {
    const { screen } = hallTabs[request.index]
    this.showSelection(request.index)
    UIManager.openAny(screen, UIContainerType.sceenType, request.index === Mall ? request : undefined)
  }

  /** The boss and the special stages have no tab of their own on the bar. */
  private showSelection(selected: HallModuleIndex): void {
    this.selectNodeList.forEach((node, index) => { node.active = index === selected })
    this.unselectNodeList.forEach((node, index) => { node.active = index !== selected })
    CCHelper.PlayDefaultAnimation(this.selectNodeList[selected])
    this.nodeBoss.active = selected === Farm
    this.nodeSpecialStage.active = selected === Farm
    this.leftFarmNode.active = selected === SpecialStage
    this.rightFarmNode.active = selected === Boss
  }

  /** The new tab covers all others, which can go now; unless one of them slides in over it already. */
  private onTabShown(index: HallModuleIndex): void {
    if (index !== HallData.GetInstance().currShowUIIndex) return
    for (const { screen } of hallTabs) if (screen !== hallTabs[index].screen && UIManager.getScreen(screen)) UIManager.close(screen)
    this.select(NONE)
    this.select(index)
  }

  private closeCurrentTab(): void {
    UIManager.close(hallTabs[this.currSelect]?.screen)
    this.select(NONE)
  }

  private select(index: HallModuleIndex): void {
    const hall = HallData.GetInstance()
    hall.lastShowUIIndex = this.currSelect
    hall.currShowUIIndex = index
    this.currSelect = index
  }

  /** The tutorial lets a card grow: without one that can, it goes on to the shop. */
  private skipGrowth(): void {
    const { guideMgr } = GameVars
    if (!guideMgr.checkShowGuide(GuidePhase.Card_Up)) return
    const role = BagData.GetInstance().getItem(CardData.GetInstance().getFightRoleCardList()[0])
    if (!role || !CardItems.CheckShowCardQualityUpRedPoint(role)) guideMgr.endGuide(GuidePhase.Card_Up)
  }

  /** The open tab counts as pressed. */
  isTabOpen(index: HallModuleIndex): boolean {
    return index === this.currSelect
  }

  // Locks and red points

  /** News often come in swarms: the marks are looked at once a frame. */
  override update(): void {
    if (this.areMarksOld) this.showMarks()
  }

  private showMarks(): void {
    this.areMarksOld = false
    this.lockList.forEach(({ icon, lock }, index) => {
      lock.active = !ModuleData.GetInstance().checkModuleOpen(hallTabs[index].moduleId)
      icon.gray = lock.active
    })
    this.shopRedPoint.active = hasRedPoint(Mall)
    this.cardRedPoint.active = hasRedPoint(Card)
    this.bossRedPoint.active = hasRedPoint(Boss)
    this.specialStageRedPoint.active = hasRedPoint(SpecialStage)
    this.heroDevelopRedPoint.active = hasRedPoint(HeroDevelop)
    this.templeRedPoint.active = hasRedPoint(Temple)
  }
}

/** Nothing waits behind a tab that cannot be opened. */
function hasRedPoint(index: HallModuleIndex): boolean {
  const feature = featureOf(hallTabs[index].moduleId)
  return feature.checkIsOpen() && feature.getRedPoint()
}
