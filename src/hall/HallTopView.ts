/*
 * Fills the status bar from UserData and BagData and turns clicks on it into popups or a request
 * for the shop. initView draws everything; later the reactions redraw the part that a bag or user
 * notification concerns, unless isHeld puts that off. The amounts are read anew at each drawing
 * and not kept here. The label and bar fields must have been set by the markup before the first
 * drawing.
 */
import { UserPropIds } from '../../common/account/UserConst'
import { EnergyConfig } from '../../common/inventory/EnergyConfig'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { RecommendItemSceneID } from '../../common/inventory/RecommendItemConst'
import { MallSubType } from '../../common/shop/MallConst'
import { PlayerInfoNotification } from '../account/PlayerInfoNotification'
import type { PlayerHeaderItem } from '../account/profile/PlayerHeaderItem'
import { UserData } from '../account/UserData'
import { UserNotification } from '../account/UserNotification'
import type { ProgressBar } from '../engine/ProgressBar'
import type { Label } from '../engine/visuals'
import { AppFacade } from '../framework/AppFacade'
import { GameUtils } from '../framework/GameUtils'
import { ModuleDefine } from '../framework/ModuleDefine'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { ViewBase } from '../framework/ViewBase'
import { BagData } from '../inventory/BagData'
import { BagNotification } from '../inventory/BagNotification'
import type { Countdown } from '../ui'
import { HallModuleIndex, type TabRequest } from './HallConst'
import { HallNotification } from './HallNotification'

/**
 * The limit comes from the first entry of the energy config. It is the number behind the slash,
 * the amount at which the bar is full, and the point from which no countdown runs.
 */
const { max_times: FULL_ENERGY } = EnergyConfig.config[0]

/** The player's level, name and means, along the upper edge of the hall and of the mode screens. */
export class HallTopView extends ViewBase {
  levelTxt!: Label
  expProgress!: ProgressBar
  energyNumTxt!: Label
  energyProgress!: ProgressBar
  /** To the next point of energy. */
  energyTimeTxt!: Countdown
  glodCoinNumTxt!: Label
  diamondNumTxt!: Label
  headerItem!: PlayerHeaderItem
  nickNameLabel!: Label
  /** What changes meanwhile is shown by the next `init`: the player is still to see how he got it. */
  isHeld = false

  /**
   * While isHeld is set, bag and user changes are dropped here, not queued, so a later init has to
   * draw them. A new nickname has no such guard and is shown at once.
   */
  protected override readonly reactions = {
    [BagNotification.ON_BAG_ITEMS_UPDATE]: () => { if (!this.isHeld) this.showItems() },
    [UserNotification.ON_USER_DATA_UPDATE]: () => { if (!this.isHeld) this.showPlayer() },
    [PlayerInfoNotification.ON_MODITY_NICK_NAME_SUCCESS]: this.showName,
  }

  override initView(): void {
    this.showPlayer()
    this.showItems()
  }

  private showPlayer(): void {
    this.showLevel()
    this.showName()
    this.headerItem.setHeaderId(UserData.GetInstance().getUserHeaderId())
    this.startCountdown()
  }

  private showItems(): void {
    const energy = countOf(ItemTypeId.ENERGY)
    // Beside the limit there is room for whole thousands only.
    const shownEnergy = energy < 1000 ? energy : energy - (energy % 1000)
    // An energy of 12345 goes to the formatter as 12000, because 12345 % 1000 = 345 is taken off;
    // 999 stays as it is.
    this.energyNumTxt.text = `${GameUtils.FormatNumber(shownEnergy)}/${FULL_ENERGY}`
    // Uses the exact amount, not the shortened one, and passes 1 when the player holds more than
    // the limit.
    this.energyProgress.progress = energy / FULL_ENERGY
    this.glodCoinNumTxt.text = GameUtils.FormatNumber(countOf(ItemTypeId.COIN))
    this.diamondNumTxt.text = GameUtils.FormatNumber(countOf(ItemTypeId.DIAMOND))
    // Spending or gaining energy can cross the limit, so a bag change has to start or stop the
    // countdown just as a user update does.
    this.startCountdown()
    this.showLevel()
  }

  private showLevel(): void {
    const user = UserData.GetInstance()
    const { curExp, maxExp } = user.getCurExp()
    this.levelTxt.text = String(user.getUserPropValue(UserPropIds.level))
    this.expProgress.progress = curExp / maxExp
  }

  private showName(): void {
    this.nickNameLabel.text = UserData.GetInstance().getUserName()
  }

  private startCountdown(): void {
    const user = UserData.GetInstance()
    // Energy is read from the bag and from the user's properties, with the same id as key, and the
    // larger amount counts. If the limit were 30, with 29 in one and 30 in the other, the energy
    // would count as full and the countdown would get 0 instead of the recovery time.
    const isFull = Math.max(countOf(ItemTypeId.ENERGY), user.getUserPropValue(ItemTypeId.ENERGY)) >= FULL_ENERGY
    this.energyTimeTxt.countTo(isFull ? 0 : user.getUserPropValue(UserPropIds.energy_recover_time))
  }

  // Buttons

  onClickAddCoin(): void {
    goToShop({ index: HallModuleIndex.Mall, offset: 0, goToMallType: MallSubType.COIN })
  }

  onClickAddDiamond(): void {
    goToShop({ index: HallModuleIndex.Mall, offset: 0.15, goToMallType: MallSubType.DIAMOND })
  }

  onClickAddEnergy(): void {
    // Opens over the present screen, whereas the buttons for coins and diamonds ask for the shop's
    // tab.
    UIManager.open(ModuleDefine.BuyAPUI, UIContainerType.popUIType, { sceneID: RecommendItemSceneID.AddAP })
  }

  onClickPlayer(): void {
    UIManager.open(ModuleDefine.PlayerInfoUI, UIContainerType.popUIType)
  }
}

/**
 * Without a bag type, getItemCount adds up the stacks in the first bag that has an entry for this
 * type. A type that was never held gives 0.
 */
function countOf(typeId: ItemTypeId): number {
  return BagData.GetInstance().getItemCount(typeId)
}

/**
 * Only sends the request and leaves the change of tab to whoever listens, so the bar needs no
 * reference to the hall.
 */
function goToShop(request: TabRequest): void {
  AppFacade.ins.sendNotification(HallNotification.SHOW_HALL_SCENE_MODULE, request)
}
