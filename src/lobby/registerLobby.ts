import { AdNotice } from '../account/sdk/AdNotice'
import { registerFeature } from '../framework/features'
import { ModuleData } from '../framework/ModuleData'
import { ModuleId } from '../framework/ModuleId'
import { IdleAwardData } from './idle/IdleAwardData'
import { IdleAwardNotification } from './idle/IdleAwardNotification'
import { MailData } from './mail/MailData'
import { MailNotification } from './mail/MailNotification'
import { OnlineAwardData } from './online/OnlineAwardData'
import { OnlineAwardNotification } from './online/OnlineAwardNotification'
import { RankData } from './rank/RankData'
import { RankNotification } from './rank/RankNotification'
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
  registerFeature(ModuleId.Rank, {
    checkIsOpen: (isTipShown) => RankData.GetInstance().checkIsOpen(isTipShown),
    getRedPoint: () => RankData.GetInstance().getRedPoint(),
    news: Object.values(RankNotification),
  })
  registerFeature(ModuleId.OnlineAward, {
    checkIsOpen: (isTipShown) => OnlineAwardData.GetInstance().checkIsOpen(isTipShown),
    getRedPoint: () => OnlineAwardData.GetInstance().getRedPoint(),
    news: Object.values(OnlineAwardNotification),
  })
  registerFeature(ModuleId.IdleAward, {
    checkIsOpen: (isTipShown) => IdleAwardData.GetInstance().checkIsOpen(isTipShown),
    getRedPoint: (isVisitChecked) => IdleAwardData.GetInstance().getRedPoint(isVisitChecked),
    news: [...Object.values(IdleAwardNotification), AdNotice.AD_ALL_DATA_UPDATE],
  })
}
