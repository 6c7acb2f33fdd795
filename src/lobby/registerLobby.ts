import { registerFeature } from '../framework/features'
import { ModuleData } from '../framework/ModuleData'
import { ModuleId } from '../framework/ModuleId'
import { MailData } from './mail/MailData'
import { MailNotification } from './mail/MailNotification'
import { hasSeenSettings } from './settings/MoreUI'
import { SignSevenData } from './sign/SignSevenData'
import { SignSevenNotification } from './sign/SignSevenNotification'

/** Makes the hall and its own features known to the others. */
export function registerLobby(): void {
  registerFeature(ModuleId.More, {
    checkIsOpen: (isTipShown) => ModuleData.GetInstance().checkModuleOpen(ModuleId.More, isTipShown),
    getRedPoint: () => MailData.GetInstance().getRedPoint() || !hasSeenSettings(),
    news: Object.values(MailNotification),
  })
  registerFeature(ModuleId.SignSeven, {
    checkIsOpen: (isTipShown) => SignSevenData.GetInstance().checkIsOpen(isTipShown),
    getRedPoint: (isVisitChecked) => SignSevenData.GetInstance().getRedPoint(isVisitChecked),
    news: Object.values(SignSevenNotification),
  })
}
