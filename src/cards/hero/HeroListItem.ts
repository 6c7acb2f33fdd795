/*
 * Draws one hero cell and decides what a tap on it does. Drawing works out whether the hero is
 * unlocked, and the tap relies on that result: an unlocked hero is selected and loses his red
 * point, a locked one brings up a hint on how to get him.
 */
import type { HeroTypeRow } from '../../../common/inventory/HeroTypeConfig'
import type { Node } from '../../engine/Node'
import { AppFacade } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import { hallServices } from '../../hall/services'
import type { CardAvatarItem } from '../../inventory/faces/CardAvatarItem'
import { HeroDevelopNotice } from './HeroDevelopConst'
import { HeroDevelopData } from './HeroDevelopData'

/** One hero in the row, whether the player has him or not. */
export class HeroListItem extends CustomLayoutItem<HeroTypeRow> {
  heroCard!: CardAvatarItem
  lockedNode!: Node
  redPointNode!: Node
  private _isUnlocked = false

  override initView({ type_id: typeId }: HeroTypeRow): void {
    const heroes = HeroDevelopData.GetInstance()
    this._isUnlocked = heroes.checkHeroUnlocked(typeId)
    this.lockedNode.active = !this._isUnlocked
    this.redPointNode.active = heroes.checkShowHeroRedPoint(typeId)
    const config = heroes.getHeroConfigByTypeId(typeId)
    // The config is copied before grayscale is added, so the object it came from stays unchanged.
    // A missing config is passed on as null.
    this.heroCard.initWithConfig(config && { ...config, grayscale: !this._isUnlocked })
  }

  onClickItem(): void {
    const { type_id: typeId } = this._data
    if (this._isUnlocked) {
      this.redPointNode.active = false
      // Recorded before the notifications go out, so a listener that asks for red points again
      // already finds this hero seen.
      HeroDevelopData.GetInstance().updateRedPoint(typeId)
      AppFacade.ins.sendNotification(HeroDevelopNotice.HERO_DEVELOP_SWITCH_SHOW_HERO_LIST_ITEM, this.index)
      AppFacade.ins.sendNotification(HeroDevelopNotice.HERO_DEVELOP_UPDATE_RED_POINT)
    } else {
      this.tellWay()
    }
  }

  /** How the player gets him, or where he waits already. */
  private tellWay(): void {
    // A gift that is waiting comes before the general description; with neither, the tap shows
    // nothing.
    const { type_id: typeId, unlock_desc: way } = this._data
    const gift = hallServices.findWaitingGift(typeId)
    if (gift) GameUtils.PopCenterTips(`请到主线关卡第${gift.stageId}关领取第${gift.day}波的宝箱`)
    else if (way) GameUtils.PopCenterTips(way)
  }
}
