/*
 * Registers the lobby's features with the framework, each under its module id and with the
 * notifications that concern it. Four hand over their data object, while More supplies its own red
 * point function.
 */
import { ModuleId } from '../../common/account/ModuleId'
import { AdNotice } from '../account/sdk/AdNotice'
import { registerData, registerFeature } from '../framework/features'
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
    // Either cause is enough, matching the two points that MoreUI shows on its doors.
    getRedPoint: () => MailData.GetInstance().getRedPoint() || !hasSeenSettings(),
    news: Object.values(MailNotification),
  })
  // Object.values takes in every name of the notification object, so one added there needs no
  // change here.
  registerData(ModuleId.SignSeven, SignSevenData.GetInstance(), Object.values(SignSevenNotification))
  registerData(ModuleId.Rank, RankData.GetInstance(), Object.values(RankNotification))
  registerData(ModuleId.OnlineAward, OnlineAwardData.GetInstance(), Object.values(OnlineAwardNotification))
  // Idle awards also listen for new ad data, whose notification belongs to another object and is
  // therefore added by hand.
  registerData(ModuleId.IdleAward, IdleAwardData.GetInstance(), [...Object.values(IdleAwardNotification), AdNotice.AD_ALL_DATA_UPDATE])
}
