import { HallTop } from '../hall/HallTop'
import { Bag, BagItemInfo } from './bag/Bag'
import { GuestTeam } from './guest/GuestTeam'
import { IdleAward, IdleQuickGet } from './idle/IdleAwards'
import { Mail, MailInfo } from './mail/Mail'
import { HallBottom } from './main/HallBottom'
import { HallMain } from './main/HallMain'
import { HallMid } from './main/HallMid'
import { OnlineAwards } from './online/OnlineAwards'
import { ModityNickName, PlayerInfo } from './profile/PlayerInfo'
import { Rank } from './rank/Rank'
import { RankAward } from './rank/RankAward'
import { Help } from './settings/Help'
import { More } from './settings/More'
import { Seting } from './settings/Seting'
import { SignSeven } from './sign/SignSeven'

/** The hall and the screens that belong to it, under their keys in the screen table. */
export const hallScreens = {
  HallUI: HallMain,
  HallTopUI: HallTop,
  HallMidUI: HallMid,
  HallBottomUI: HallBottom,
  MailUI: Mail,
  MailInfoUI: MailInfo,
  MoreUI: More,
  SetingUI: Seting,
  PlayerInfoUI: PlayerInfo,
  ModityNickNameUI: ModityNickName,
  BagUI: Bag,
  BagItemInfoUI: BagItemInfo,
  HelpUI: Help,
  GuestTeamUI: GuestTeam,
  SignSevenUI: SignSeven,
  RankUI: Rank,
  RankAwardUI: RankAward,
  OnlineAwardUI: OnlineAwards,
  IdleAwardUI: IdleAward,
  IdleQuickGetUI: IdleQuickGet,
}
