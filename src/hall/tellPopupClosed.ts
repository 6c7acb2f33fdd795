import { AppFacade } from '../framework/AppFacade'
import type { ScreenEntry } from '../framework/ModuleDefine'
import type { VisitedData } from '../framework/VisitedData'
import { HallNotification } from './HallNotification'

/** Every popup that a button of the hall opens calls this as it closes: who has seen what waits there is not called again. */
export function tellPopupClosed(screen: ScreenEntry, ...features: readonly VisitedData[]): void {
  for (const feature of features) if (feature.getRedPoint()) feature.setVisit()
  AppFacade.ins.sendNotification(HallNotification.REFRESH_HALL_REDPOINT, screen.prefabName)
}
