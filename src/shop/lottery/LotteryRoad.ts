import type { AdSceneId } from '../../../common/account/AdConst'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { CARD_BAG_FULL } from '../../../common/inventory/CardConst'
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { hasCardRoom } from '../../../common/inventory/ItemRules'
import { drawPayment } from '../../../common/shop/LotteryRules'
import { LotteryBoxAdSceneID, LotteryBoxLevel, MallTabIndex } from '../../../common/shop/MallConst'
import { AdData } from '../../account/sdk/AdData'
import { AdManager } from '../../account/sdk/AdManager'
import { AppFacade } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { HallModuleIndex } from '../../hall/HallConst'
import { HallNotification } from '../../hall/HallNotification'
import { BagData } from '../../inventory/BagData'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { GameNetWork } from '../../net/GameNetWork'
import { MallData } from '../MallData'
import { MallNetMsg } from '../MallNetMsg'
import { shopServices } from '../services'

const { type_id, count } = BagItemIdx
/** Seconds in which a second tap counts as the same one. */
const SHORTEST_PAUSE = 1
const GUIDED_DRAWS = 10

/** From the tap on a box to the request for its cards: checks the room, and how the player pays. */
export class LotteryRoad {
  /** Run time of the last tap that counted. */
  private lastTime = 0

  open(boxLevel: number, times: number): void {
    // While his bag is on its way back there is nothing to judge this by, and all of it would pass for new.
    if (!GameNetWork.GetInstance().checkInGame()) return
    const now = GameVars.timer.getRunTime()
    if (now - this.lastTime < SHORTEST_PAUSE) return
    this.lastTime = now
    skipGuidedDraw()
    this.pay(boxLevel, times)
  }

  private pay(boxLevel: number, times: number): void {
    if (!hasCardRoom(BagData.GetInstance(), times)) {
      GameUtils.PopCenterTips(CARD_BAG_FULL)
      return
    }
    const cost = MallData.GetInstance().getLotteryCost(boxLevel, times)
    const { held, missing, price } = drawPayment(BagData.GetInstance(), cost)
    const send = () => sendLotteryReq(boxLevel, times)
    if (missing === 0) {
      send()
      return
    }

    const scene = freeDrawScene(boxLevel)
    if (scene) {
      // On a phone the connection often ends behind the advert.
      if (AdManager.GetInstance().showAd(scene)) BagData.GetInstance().awaitCards(AdData.GetInstance().getAdId(scene))
      return
    }

    // The keys that a draw under way takes still count as his: a question would tell too low a price.
    if (MallNetMsg.GetInstance().openDraw.holdsBack()) return
    const keyName = ItemGlobal.GetItemName(cost[type_id])
    if (ItemGlobal.CheckCost([price])) {
      // The button has shown the price to who has no key at all.
      if (held === 0) send()
      else ask(`${keyName}不足，是否消耗${price[count]}${ItemGlobal.GetItemName(price[type_id])}购买${missing}个${keyName}`, send)
    } else if (cost[type_id] === ItemTypeId.KEY_04) {
      ask(`${keyName}不足，是否前往购买`, goToGifts)
    } else {
      GameUtils.PopCenterTips(`${keyName}不足，无法开启宝箱`)
    }
  }
}

/** The advert that opens a box now, for who has no key. */
export function freeDrawScene(boxLevel: number): AdSceneId | undefined {
  const scene = LotteryBoxAdSceneID[boxLevel]
  const held = BagData.GetInstance().getItemCount(MallData.GetInstance().getLotteryCost(boxLevel)[type_id])
  return held === 0 && scene && AdManager.GetInstance().checkCanShow(scene) ? scene : undefined
}

function ask(tipsTxt: string, sureCallback: () => void): void {
  UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.popUIType, { tipsTxt, sureCallback })
}

function sendLotteryReq(boxLevel: number, times: number): void {
  const handler = MallNetMsg.GetInstance()
  if (boxLevel === LotteryBoxLevel.Limit) handler.sendLimitBoxLottery(boxLevel, times)
  else handler.sendBoxLottery(boxLevel, times)
}

/** Keys come with the gifts of an activity; without any, with those of the shop. */
function goToGifts(): void {
  if (shopServices.showActivityGifts()) return
  AppFacade.ins.sendNotification(HallNotification.SHOW_HALL_SCENE_MODULE, { index: HallModuleIndex.Mall, mallTabIndex: MallTabIndex.GIFT })
}

/** Whether he has all that it takes for the ten draws with which the tutorial ends. */
export function canDrawGuided(): boolean {
  const [mall, bag] = [MallData.GetInstance(), BagData.GetInstance()]
  if (!mall.isLimitLotteryOpen || !hasCardRoom(bag, GUIDED_DRAWS)) return false
  return drawPayment(bag, mall.getLotteryCost(LotteryBoxLevel.Limit, GUIDED_DRAWS)).missing === 0
}

/** Where they cannot be had, it ends at once. What is still on its way to him can't be judged. */
export function skipGuidedDraw(): void {
  const isKnown = GameNetWork.GetInstance().checkInGame(false) && !MallData.GetInstance().isLimitLotteryDue
  if (isKnown && !canDrawGuided()) GameVars.guideMgr.endGuide(GuidePhase.Lottery)
}
