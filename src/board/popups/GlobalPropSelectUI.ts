import { AdResultCode, AdSceneId } from '../../../common/account/AdConst'
import { SkillPropSelectType } from '../../../common/battle/BattleConst'
import type { OfferItem } from '../../../common/battle/picks/offers'
import { AdData } from '../../account/sdk/AdData'
import { AdManager } from '../../account/sdk/AdManager'
import { AdNotice } from '../../account/sdk/AdNotice'
import { dressAdButton } from '../../account/sdk/dressAdButton'
import { BattleNotification } from '../../battle/BattleNotification'
import { BattleFieldManager } from '../../battle/field/BattleFieldManager'
import { battleServices } from '../../battle/services'
import type { Node } from '../../engine/Node'
import { dropTouch } from '../../engine/touch'
import { AppFacade, type NotificationBodies } from '../../framework/AppFacade'
import { GameVars } from '../../framework/GameVars'
import { UIBase } from '../../framework/UIBase'
import type { SoundButton } from '../../ui'
import type { PropSelectItem } from './PropSelectItem'

/** Seconds until the last card lies in its place and can have been noticed. */
const UNSEEN_TIME = 0.5

export interface PropSelectData {
  propList: readonly OfferItem[]
  type: SkillPropSelectType
  boxLevel?: number
  /** The cell of a box in the maze. */
  mazeGridId?: number
}

declare module '../../framework/ModuleDefine' {
  interface ScreenData { PropSelectUI: PropSelectData }
}

/** Offers up to three picks, of which the player takes one. */
export class GlobalPropSelectUI extends UIBase<PropSelectData> {
  /** From left to right. */
  readonly items: PropSelectItem[] = []
  adRefreshButton!: SoundButton
  private _data!: PropSelectData
  private _propList: readonly OfferItem[] = []
  /** One pick for one opening. */
  private isPicked = false

  protected override readonly reactions = {
    [BattleNotification.ON_EXIT_BATTLE]: () => this.closeSelf(false),
    [AdNotice.AD_DATA_UPDATE]: this.onAdDataUpdate,
  }

  override onShow(data: PropSelectData): void {
    this._data = data
    this.isPicked = false
    this.adRefreshBtnNode.active = true
    dressAdButton(this.adRefreshButton, AdSceneId.REFRESH_SKILL_SELECTION)
    this.showSkillSelection(data.propList)
  }

  private get adRefreshBtnNode(): Node {
    return this.adRefreshButton.node
  }

  /** A finger that is down already or on its way means none of the new cards. */
  private showSkillSelection(propList: readonly OfferItem[]): void {
    dropTouch()
    this.ignoreTouches(UNSEEN_TIME)
    this._propList = propList
    this.items.forEach((item, index) => item.show(propList[index]))
  }

  /** An empty place gives nothing, but lets the battle go on; a box of the maze waits for a pick. */
  onClickTag(index: number): void {
    const isNothing = this._data.type === SkillPropSelectType.MAZE_STAGE && !this._propList[index]
    if (this.isPicked || isNothing) return
    this.isPicked = true
    GameVars.guideMgr.waitToNext()
    this.adRefreshBtnNode.active = false
    this.items.forEach((item, place) => item.leave(place === index))
    const { mazeGridId } = this._data
    AppFacade.ins.sendNotification(BattleNotification.ON_SELECT_PROP_ITEM, { propItem: this._propList[index], mazeGridId })
    this.closeSelf()
  }

  onClickAdRefresh(): void {
    AdManager.GetInstance().showAd(AdSceneId.REFRESH_SKILL_SELECTION)
  }

  /** A watched advert pays for one new offer. */
  private onAdDataUpdate({ adId, returnCode }: NotificationBodies['AD_DATA_UPDATE']): void {
    const isOwn = adId === AdData.GetInstance().getAdId(AdSceneId.REFRESH_SKILL_SELECTION)
    if (!isOwn || returnCode !== AdResultCode.SUCCESS || !this.adRefreshBtnNode.active) return
    const propList = this.drawAgain()
    if (!propList) return
    this.showSkillSelection(propList)
    this.items.forEach((item) => item.turnOver())
    this.adRefreshBtnNode.active = false
  }

  private drawAgain(): readonly OfferItem[] | undefined {
    const { type, boxLevel = 0, mazeGridId = 0 } = this._data
    if (type === SkillPropSelectType.MAZE_STAGE) return battleServices.maze.getOpenBoxSelection(mazeGridId)
    const picks = BattleFieldManager.GetInstance().getCurShowBattleField()?.getBattleGlobal().getPropController()
    return type === SkillPropSelectType.BOX ? picks?.getOpenBoxPropSelection(boxLevel) : picks?.getLevelUpSelection()
  }

  override onClose(): void {
    AppFacade.ins.sendNotification(BattleNotification.ON_PROP_SELECT_UI_CLOSE)
  }
}
