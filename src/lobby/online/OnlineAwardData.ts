/*
 * Works out which online awards are taken, ready or still to wait for. Nothing is stored here: the
 * time comes from the login time, the stored total and the server's clock, and the taken awards
 * from one index among the user's values. The server's answer moves that index, and the states
 * follow from it at the next question.
 */
import { ModuleId } from '../../../common/account/ModuleId'
import { UserPropIds } from '../../../common/account/UserConst'
import type { Item } from '../../../common/inventory/Bag'
import { OnlineAwardConfig } from '../../../common/lobby/OnlineAwardConfig'
import { Singleton } from '../../../common/Singleton'
import type { cl2gs_funfair } from '../../../protocol/generated/schema'
import { UserData } from '../../account/UserData'
import { GameUtils } from '../../framework/GameUtils'
import { ModuleData } from '../../framework/ModuleData'
import { services } from '../../framework/services'
import { OnlineAwardState } from './OnlineAwardConst'

export interface OnlineAward {
  readonly index: number
  readonly award: Item
}

const tiers = OnlineAwardConfig.config

/** The awards for today's time in the game; all of it follows from the player's values. */
export class OnlineAwardData extends Singleton {
  /** Seconds online today. */
  getTotalTime(): number {
    const user = UserData.GetInstance()
    const now = services.serverTime()
    const login = user.getUserPropValue(UserPropIds.online_time)
    // A login on an earlier day counts only from today's midnight. With a login today 600 seconds
    // ago and a stored total of 300, the result is 900.
    const start = GameUtils.checkIsTheSameDay(login, now) ? login : GameUtils.GetTargetTimeZeroTime(now)
    return Math.floor(now - start + user.getUserPropValue(UserPropIds.total_online_time))
  }

  /**
   * Indexes start at 1, so award 1 is tiers[0]. With a last taken index of 2, awards 1 and 2 are
   * Geted, and award 3 depends on the time alone. An index without a tier waits for Infinity and
   * stays CanNotGet.
   */
  getAwardState(index: number): OnlineAwardState {
    if (this.getLastAwardIndex() >= index) return OnlineAwardState.Geted
    return this.getTotalTime() >= (tiers[index - 1]?.time ?? Infinity) ? OnlineAwardState.CanGet : OnlineAwardState.CanNotGet
  }

  getLastAwardIndex(): number {
    return UserData.GetInstance().getUserPropValue(UserPropIds.online_award_index)
  }

  /** Seconds until one more award can be taken; 0 when the time of all is reached. */
  getNextAwardTime(): number {
    const total = this.getTotalTime()
    // The first match is the nearest one only while the tiers stand in rising order of time.
    const next = tiers.find(({ time }) => time > total)
    return next ? next.time - total : 0
  }

  isGetAll(): boolean {
    return this.getLastAwardIndex() >= tiers.length
  }

  getDataList(): OnlineAward[] {
    // Only the first item of a tier's award is shown; an empty object takes its place if there is
    // none.
    return tiers.map(({ index, award }) => ({ index, award: award[0] ?? {} }))
  }

  getRedPoint(): boolean {
    return tiers.some(({ index }) => this.getAwardState(index) === OnlineAwardState.CanGet)
  }

  checkIsOpen(isTipShown = false): boolean {
    return ModuleData.GetInstance().checkModuleOpen(ModuleId.OnlineAward, isTipShown)
  }

  onOnlineAwardRet({ awardIndex }: cl2gs_funfair.sc_role_get_online_award_ret): void {
    UserData.GetInstance().updateUserInfoById(UserPropIds.online_award_index, awardIndex)
  }
}
