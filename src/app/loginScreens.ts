import { Login } from '../account/login/Login'
import { SelectServer } from '../account/servers/SelectServer'
import { AgeTips, NoticeBoard, Privacy } from '../account/texts/TextScreens'
import { CenterTips } from './prefabs/CenterTips'
import { CommonTips } from './prefabs/CommonTips'

/** What can be seen before the rest of the game has arrived. */
export const loginScreens = {
  CenterTipsUI: CenterTips,
  CommonTipsUI: CommonTips,
  LoginUI: Login,
  AgeTipsUI: AgeTips,
  NoticeUI: NoticeBoard,
  PrivacyUI: Privacy,
  SelectServerUI: SelectServer,
}
