/*
 * Keeps the sign-in round that the server sends and answers what can be done with each day. The
 * network messages write awards, day and signed bits; the cards read them through getState,
 * getCanSign and checkCanResign. Whether today's sign is used up isn't stored here but worked out
 * from a user property at each question.
 */
import { ModuleId } from '../../../common/account/ModuleId'
import { UserPropIds } from '../../../common/account/UserConst'
import type { Item } from '../../../common/inventory/Bag'
import { dayToSign, dayToSignAgain, isSigned, type SignRound } from '../../../common/lobby/SignRules'
import type { cl2gs_role_sign } from '../../../protocol/generated/schema'
import { unpackValues } from '../../../protocol/values'
import { UserData } from '../../account/UserData'
import { GameUtils } from '../../framework/GameUtils'
import { ModuleData } from '../../framework/ModuleData'
import { services } from '../../framework/services'
import { VisitedData } from '../../framework/VisitedData'
import { SignSevenConst } from './SignSevenConst'

/** The player's round of seven days, as the server has told it. */
export class SignSevenData extends VisitedData {
  private awards: readonly Item[] = []
  private day = 0
  private signedBits = 0

  /**
   * With the day back at 0, getState gives CanNoGet for days 1 to 7, and getAward finds nothing.
   */
  override reset(): void {
    super.reset()
    this.awards = []
    this.day = this.signedBits = 0
  }

  setSignSevenData({ award, signWeekDay, signAwardBit }: cl2gs_role_sign.sc_role_sign_data): void {
    this.awards = award.map(unpackValues)
    this.day = signWeekDay
    this.setStateList(signAwardBit)
  }

  /**
   * Replaces all the bits and doesn't add to them, so the message must carry the whole round.
   * Awards and day stay as they are.
   */
  setStateList(signedBits: number): void {
    this.signedBits = signedBits
  }

  /**
   * Built anew for each question, because hasSigned changes with the server's clock and the user
   * data, not with the bits alone.
   */
  private get round(): SignRound {
    return { day: this.day, signedBits: this.signedBits, hasSigned: !this.checkHaveSignTimes() }
  }

  checkIsOpen(isTipShown = false): boolean {
    return ModuleData.GetInstance().checkModuleOpen(ModuleId.SignSeven, isTipShown)
  }

  /** Counts from 0. */
  getAward(index: number): Item | undefined {
    return this.awards[index]
  }

  /**
   * On day 3 with only day 1 signed, days 1 to 4 give Geted, NeedReSign, CanGet and CanNoGet. This
   * doesn't tell whether a sign is possible now; getCanSign does.
   */
  getState(day: number): SignSevenConst {
    if (day > this.day) return SignSevenConst.CanNoGet
    if (isSigned(this.signedBits, day)) return SignSevenConst.Geted
    return day === this.day ? SignSevenConst.CanGet : SignSevenConst.NeedReSign
  }

  /** Whether a sign would take this day. */
  getCanSign(day: number): boolean {
    return dayToSign(this.round) === day
  }

  /** Whether today's free sign is still there. */
  checkHaveSignTimes(): boolean {
    return !GameUtils.checkIsTheSameDay(UserData.GetInstance().getUserPropValue(UserPropIds.sign_award_time), services.serverTime())
  }

  checkCanResign(day: number): boolean {
    return dayToSignAgain(this.round) === day
  }

  /** A day that an advert could make up for calls nobody. */
  protected override hasRedPoint(): boolean {
    return this.checkHaveSignTimes() && dayToSign(this.round) !== undefined
  }
}
