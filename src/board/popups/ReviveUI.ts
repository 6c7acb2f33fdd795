import { AdResultCode, AdSceneId, AdStatus } from '../../../common/account/AdConst'
import { HeroAnimaNameDefine } from '../../../common/battle/BattleConst'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { getHeroPrefabPathByFightTypeId } from '../../../common/prefabPaths'
import { AdData } from '../../account/sdk/AdData'
import { AdManager } from '../../account/sdk/AdManager'
import { AdNotice } from '../../account/sdk/AdNotice'
import { BuySkipAdData } from '../../account/sdk/BuySkipAdData'
import { dressAdButton } from '../../account/sdk/dressAdButton'
import { BattleNotification } from '../../battle/BattleNotification'
import { BattleFieldManager } from '../../battle/field/BattleFieldManager'
import { instantiate } from '../../engine/assets'
import { Figure } from '../../engine/Figure'
import type { Node } from '../../engine/Node'
import { stopTweens, tween } from '../../engine/tween'
import type { Label, Sprite } from '../../engine/visuals'
import { AppFacade, type NotificationBodies } from '../../framework/AppFacade'
import { CCHelper } from '../../framework/CCHelper'
import { GameUtils } from '../../framework/GameUtils'
import { UIBase } from '../../framework/UIBase'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { UIManager } from '../../framework/UIManager'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { GameNetWork } from '../../net/GameNetWork'
import { HeartBeat } from '../../net/HeartBeat'
import { LONGEST_WAIT, MOST_SILENCES } from '../../net/NetConst'
import { StageData } from '../../stages/StageData'
import { StageNetMsg } from '../../stages/StageNetMsg'
import { SETTLED_TIP } from '../../stages/tellLateResult'
import type { SoundButton } from '../../ui'

/** Seconds to decide. */
const TIME = 10
/** With so many left the player may give up. */
const CLOSABLE_FROM = 7
/** Seconds after which the falling hero lies on the ground; then he would fade. */
const FALL_TIME = 0.42

/** Nothing comes of the advert. */
const adFailures: readonly string[] = [AdStatus.FAILED, AdStatus.CLOSED, AdStatus.LOAD_FAILED]
/** It was watched: the server will say what it brings. */
const adEnds: readonly string[] = [AdStatus.END, AdStatus.SUCCESS]

/** What the countdown waits for. */
type Wait = 'nothing' | 'advert' | 'server'

declare module '../../framework/ModuleDefine' {
  interface ScreenData { BattleReviveUI: number }
}

/** Offers the fallen hero's life before the battle is lost. */
export class ReviveUI extends UIBase<number> {
  heroRootNode!: Node
  leftTimeLabel!: Label
  /** Shows how much of the time is left. */
  clockSprite!: Sprite
  closeTipsNode!: Node
  costIconSprite!: Sprite
  costLabel!: Label
  adButton!: SoundButton
  private _leftTime = TIME
  private _isCanClose = false
  private wait: Wait = 'nothing'
  /** Asks the server once more for what the player has asked for. */
  private askAgain: (() => boolean) | null = null
  /** On how many connections it has been silent since. */
  private silences = 0

  protected override readonly reactions = {
    [BattleNotification.ON_HERO_REVIVE_RESULT]: this.onReviveResult,
    [BattleNotification.HERO_REVIVE_REFUSED]: this.onRefused,
    [BattleNotification.HERO_REVIVE_UNANSWERED]: this.onUnanswered,
    [AdNotice.AD_STATUS_UPDATE]: this.onAdStatusUpdate,
    [AdNotice.AD_DATA_UPDATE]: this.onAdDataUpdate,
  }

  override onShow(heroTypeId = 0): void {
    this.showHero(heroTypeId)
    this.closeTipsNode.active = false
    this.startTimeDown()
    this.showCost()
    dressAdButton(this.adButton, AdSceneId.HERO_REVIVE)
  }

  private showHero(heroTypeId: number): void {
    CCHelper.LoadPrefab(getHeroPrefabPathByFightTypeId(heroTypeId), (prefab) => {
      if (!this.heroRootNode.isValid) return
      const hero = instantiate(prefab)
      hero.setScale(1.5)
      this.heroRootNode.addChild(hero)
      const figure = hero.getBelow(Figure)
      figure?.play(HeroAnimaNameDefine.Die)
      figure?.scheduleOnce(() => (figure.paused = true), FALL_TIME)
    })
  }

  private showCost(): void {
    const [cost] = StageData.GetInstance().getReviveCost()
    if (!cost) return
    ItemGlobal.LoadItemIcon(this.costIconSprite, cost[BagItemIdx.type_id])
    this.costLabel.text = String(cost[BagItemIdx.count])
  }

  // The countdown

  private startTimeDown(): void {
    this.wait = 'nothing'
    this.showTime()
    this.unscheduleAll()
    this.schedule(this.timeDown, 1)
  }

  private stopTimeDown(wait: Wait): void {
    this.wait = wait
    this.unscheduleAll()
    stopTweens(this.clockSprite)
  }

  /** While something lies over the popup, the player can't decide. */
  private readonly timeDown = (): void => {
    if (!UIManager.isOnTop(this)) return
    this._leftTime -= 1
    this.showTime()
    if (this._leftTime <= 0) this.onTimeOut()
    else if (this._leftTime <= CLOSABLE_FROM && !this._isCanClose) this.allowClose()
  }

  private showTime(): void {
    this.leftTimeLabel.text = String(this._leftTime)
    stopTweens(this.clockSprite)
    tween(this.clockSprite, { to: { fill: Math.max(0, this._leftTime - 1) / TIME }, time: 1 })
    const { node } = this.leftTimeLabel
    stopTweens(node)
    node.scale = 1.3
    tween(node, { to: { scale: 1 }, time: 0.3, ease: 'backOut' })
  }

  private allowClose(): void {
    this._isCanClose = true
    this.closeTipsNode.active = true
    UIEffectHelper.FadeInAndOut(this.closeTipsNode)
  }

  private onTimeOut(): void {
    this.stopTimeDown('nothing')
    this.closeSelf()
    AppFacade.ins.sendNotification(BattleNotification.ON_HERO_REVIVE_RESULT, { isRevive: false })
  }

  // Ways back into the fight

  onClickReviveByDiamond(): void {
    if (this.wait === 'server' || !ItemGlobal.CheckCost(StageData.GetInstance().getReviveCost(), true)) return
    this.ask(() => StageNetMsg.GetInstance().sendReviveReq())
  }

  /** Who owns the item that stands for adverts has his life from the server at once. */
  onClickAd(): void {
    if (this.wait !== 'nothing') return
    const show = () => AdManager.GetInstance().showAd(AdSceneId.HERO_REVIVE)
    if (BuySkipAdData.GetInstance().checkIsBuySkipItem()) this.ask(show)
    else if (show()) this.waitForAdvert()
  }

  private ask(request: () => boolean): void {
    const ask = () => isFightOpen() && request()
    // While the line is away, its next connection asks.
    if (!ask() && GameNetWork.GetInstance().checkInGame(false)) return
    this.askAgain = ask
    this.silences = 0
    this.waitForServer()
  }

  private onAdStatusUpdate({ placement_id, ad_status }: { placement_id: string; ad_status: string }): void {
    if (this.wait !== 'advert' || !isOwnAdvert(placement_id)) return
    if (adFailures.includes(ad_status)) this.startTimeDown()
    else if (adEnds.includes(ad_status)) this.waitForServer()
    else if (ad_status === AdStatus.START) this.onAdStart()
  }

  /** It may take its time; should its end never be told, the player can still leave. */
  private onAdStart(): void {
    this.stopTimeDown('advert')
    if (!this._isCanClose) this.allowClose()
  }

  private onAdDataUpdate({ adId, returnCode }: NotificationBodies['AD_DATA_UPDATE']): void {
    if (isOwnAdvert(adId) && returnCode !== AdResultCode.SUCCESS) this.goOn()
  }

  /** Lets the time stand still, but not for ever: it may never begin. */
  private waitForAdvert(): void {
    this.stopTimeDown('advert')
    this.scheduleOnce(this.goOn, LONGEST_WAIT)
  }

  /** Only the server ends this, neither time nor taps: the life may be paid already. If it is silent, a new connection asks it. */
  private waitForServer(): void {
    this.stopTimeDown('server')
    this.schedule(() => HeartBeat.GetInstance().renewConnection(), LONGEST_WAIT)
  }

  /** Who waits for an advert goes on doing so. */
  private onRefused(): void {
    if (this.wait === 'server') this.goOn()
  }

  /** What was asked for has never arrived, or the server fails at it. */
  private onUnanswered(): void {
    if (this.wait !== 'server') return
    this.silences += 1
    if (this.silences >= MOST_SILENCES || !this.askAgain?.()) this.goOn()
  }

  /** Counts on from the second at which it stopped. */
  private readonly goOn = (): void => {
    this.askAgain = null
    if (this.wait !== 'nothing') this.startTimeDown()
  }

  // The end

  override onClickClose(): void {
    if (!this._isCanClose || this.wait === 'server') return
    AppFacade.ins.sendNotification(BattleNotification.ON_HERO_REVIVE_RESULT, { isRevive: false })
  }

  private onReviveResult(): void {
    this.stopTimeDown('nothing')
    this.closeSelf()
  }
}

/** If another device has begun a fight since, the life would be paid for that one. */
function isFightOpen(): boolean {
  const present = StageData.GetInstance().getFightNumber()
  const number = BattleFieldManager.GetInstance().getCurShowBattleField()?.getBattleGlobal().getFightNumber() ?? present
  if (number !== present) GameUtils.PopCenterTips(SETTLED_TIP)
  return number === present
}

function isOwnAdvert(placement: string): boolean {
  return placement === AdData.GetInstance().getAdId(AdSceneId.HERO_REVIVE)
}
