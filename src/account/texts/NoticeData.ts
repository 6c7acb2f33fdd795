import { Singleton } from '../../../common/Singleton'
import { platform } from '../../engine/platform'
import { AppFacade } from '../../framework/AppFacade'
import { GameVars } from '../../framework/GameVars'
import { LocalStorageDefine } from '../../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { HTTPHelper } from '../../net/HTTPHelper'
import { LoginNotification } from '../login/LoginConst'
import { LoginManager } from '../login/LoginManager'

/** An operator may have written numbers, or nothing. */
export interface Notice {
  title?: string | number | null
  time?: string | number | null
  content?: string | number | null
}

/** The operator's notices. They are shown once by themselves, and never keep anybody from playing. */
export class NoticeData extends Singleton {
  private notices: readonly Notice[] | undefined

  getDataList(): readonly Notice[] | undefined {
    return this.notices
  }

  reqNotice(): void {
    HTTPHelper.sendGetRequest(`${GameVars.rootUrl}notice/notice.dat`, null, (isSuccess, text) => {
      if (isSuccess && this.read(text) && this.checkNotice()) return
      AppFacade.ins.sendNotification(LoginNotification.ON_GO_TO_LOGIN)
    })
  }

  private read(text: string): boolean {
    try {
      const { notice_list: notices } = (JSON.parse(text) ?? {}) as { notice_list?: unknown }
      this.notices = Array.isArray(notices) ? notices.filter((notice) => notice !== null && typeof notice === 'object') : undefined
      return true
    } catch {
      return false
    }
  }

  /** Opens the board when one of the notices is newer than all that were shown. Who is past the login sees it the next time. */
  private checkNotice(): boolean {
    const login = LoginManager.GetInstance()
    if (!login.isInLoginUI || login.isLoginSucess) return false
    const { LAST_NOTICE_TIME, SHOWN_NOTICE_TIMES } = LocalStorageDefine
    const now = platform.now() / 1000
    const times = (this.notices ?? []).map(timeOf)
    const newest = LocalStorageHelper.GetNumber(LAST_NOTICE_TIME, 0, false)
    const shown = LocalStorageHelper.GetObject<number[]>(SHOWN_NOTICE_TIMES, false) ?? times.filter((time) => time <= newest)
    // One that is dated ahead does not count as the last: it would hide those that come after it.
    const last = Math.min(newest, now)
    const isNew = times.some((time) => time > last && !shown.includes(time))
    LocalStorageHelper.SetNumber(LAST_NOTICE_TIME, Math.max(last, ...times.filter((time) => time <= now)), false)
    LocalStorageHelper.SetObject(SHOWN_NOTICE_TIMES, isNew ? times : shown, false)
    if (!isNew) return false
    UIManager.open(ModuleDefine.NoticeUI, UIContainerType.popUIType, true)
    return true
  }
}

/** In seconds; 0 when it is no date. */
function timeOf({ time = '' }: Notice): number {
  // Older phones read "2023-10-19 20:00:00" only with a T between date and time.
  return Date.parse(String(time).replace(/^(\d{4}-\d\d-\d\d) (?=\d\d:)/, '$1T')) / 1000 || 0
}
