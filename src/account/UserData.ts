import { DefaultHeaderId } from '../../common/account/PlayerInfoConst'
import { StringFilterData } from '../../common/account/StringFilterData'
import { experienceOf } from '../../common/account/UpLevel'
import { UserPropIds } from '../../common/account/UserConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { Singleton } from '../../common/Singleton'
import type { common } from '../../protocol/generated/schema'
import { unpackValues } from '../../protocol/values'
import { BagData } from '../inventory/BagData'

/** The player's name and values, as the game server has told them. */
export class UserData extends Singleton {
  private userInfo: common.role | null = null
  private readonly values = new Map<number, number>()

  // Changes

  /** A whole set takes the place of the last one. */
  setUserInfo(role: common.role | null): void {
    this.userInfo = role
    this.values.clear()
    this.updateUserInfo(role)
  }

  /** Changes the values that the set names. */
  updateUserInfo(role: common.role | null): void {
    for (const [id, value] of Object.entries(unpackValues(role?.values ?? null))) this.values.set(Number(id), value)
  }

  /** Follows an answer that says the same; nobody is told. */
  updateUserInfoById(id: number, value: number): void {
    this.values.set(id, value)
  }

  updateUserName(name: string): void {
    if (name && this.userInfo) this.userInfo.name = name
  }

  // Values

  getUserInfo(): common.role | null {
    return this.userInfo
  }

  /** A value by its `UserPropIds`. */
  getUserPropValue(id: number, fallback = 0): number {
    return this.values.get(id) ?? fallback
  }

  /** What a player has chosen himself is shown without words that nobody should read. */
  getUserName(): string {
    const name = this.userInfo?.name ?? ''
    return this.getUserPropValue(UserPropIds.rename_count) > 0 ? StringFilterData.GetInstance().FilterWarningWords(name) : name
  }

  getUserHeaderId(): number {
    return this.getUserPropValue(UserPropIds.header_id, DefaultHeaderId)
  }

  getUserServerId(): number {
    return this.userInfo?.serverID || 1
  }

  getUserServerName(): string {
    return this.userInfo?.serverName ?? ''
  }

  /** How far the bar to the next level is filled. */
  getCurExp(): { curExp: number; maxExp: number } {
    const maxExp = experienceOf(this.getUserPropValue(UserPropIds.level)) || 1
    return { curExp: Math.min(BagData.GetInstance().getItemCount(ItemTypeId.EXP), maxExp), maxExp }
  }
}
