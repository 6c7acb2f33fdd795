import { ModuleId } from '../../common/account/ModuleId'
import { registerFeature } from '../framework/features'
import { BagData } from '../inventory/BagData'
import { Card } from '../inventory/Card'
import { CardData } from '../inventory/CardData'
import { CardNotification } from '../inventory/CardNotification'
import { HeroDevelopNotice } from './hero/HeroDevelopConst'
import { HeroDevelopData } from './hero/HeroDevelopData'
import { TempleData } from './TempleData'
import { TempleNotification } from './TempleNotification'

/** Whether one of the formation's roles can grow; the hero is not looked at. */
function canRolesGrow(): boolean {
  const bag = BagData.GetInstance()
  return CardData.GetInstance().getFightRoleCardList().some((itemId) => Card.CheckShowRedPoint(bag.getItem(itemId)))
}

/** Makes cards and skill temple known to the other features. */
export function registerCards(): void {
  registerFeature(ModuleId.Card, {
    getRedPoint: canRolesGrow,
    news: [CardNotification.ON_FIGHT_CARD_RED_POINT_UPDATE, CardNotification.ON_FIGHT_CARD_LIST_UPDATE],
  })
  registerFeature(ModuleId.HeroDevelop, {
    getRedPoint: () => HeroDevelopData.GetInstance().checkShowHallBottomRedPoint(),
    news: [HeroDevelopNotice.HERO_DEVELOP_UPDATE_RED_POINT],
  })
  registerFeature(ModuleId.Temple, {
    getRedPoint: () => TempleData.GetInstance().getRedPoint(),
    news: Object.values(TempleNotification),
  })
}
