import { guarded } from '../../engine/guard'
import { onEachOf } from '../../framework/AppFacade'
import { services } from '../../framework/services'
import { UIBase, UICacheType } from '../../framework/UIBase'
import { HallModuleIndex } from '../../hall/HallConst'
import { HallData } from '../../hall/HallData'
import { HallNotification } from '../../hall/HallNotification'
import type { Countdown } from '../../ui'
import { OnlineAwardData } from '../online/OnlineAwardData'
import type { HallMidButton } from './HallMidButton'
import type { HallMidSetBtnList } from './HallMidSetBtnList'
import { hallNews } from './hallNews'

/** The buttons of the features, over the main and the boss stages. */
export class HallMidUI extends UIBase {
  readonly buttons: HallMidButton[] = []
  leftBtnScript!: HallMidSetBtnList
  rightBtnScript!: HallMidSetBtnList
  protected override _cacheType: UICacheType = UICacheType.CACHE
  /** Has no text: it calls when one more online award is due. */
  onlineAwardCountDown!: Countdown
  private isOld = false

  protected override readonly reactions = onEachOf([...hallNews(), HallNotification.ON_HALL_MODULE_SHOW], () => { this.isOld = true })

  override onShow(): void {
    this.refresh()
  }

  /** News often come in swarms: the features are asked once a frame. */
  override update(): void {
    if (this.isOld) this.refresh()
  }

  private refresh(): void {
    this.isOld = false
    const { currShowUIIndex } = HallData.GetInstance()
    const isHallShown = currShowUIIndex === HallModuleIndex.Farm || currShowUIIndex === HallModuleIndex.Boss
    for (const button of this.buttons) guarded(() => button.refresh(isHallShown))
    this.leftBtnScript.updateData()
    this.rightBtnScript.updateData()
    const seconds = OnlineAwardData.GetInstance().getNextAwardTime()
    this.onlineAwardCountDown.countTo(isHallShown && seconds > 0 ? services.serverTime() + seconds : 0)
  }
}
