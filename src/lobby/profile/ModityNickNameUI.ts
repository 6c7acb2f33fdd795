/*
 * Asks for a new name, checks it here and sends it to the server. A click goes through faultOf,
 * then through the cost, and only then is the request sent. The popup closes on the success
 * notification, or when the user's values already carry the name that was asked for.
 */
import { hasOnlyNameCharacters, isNameTooLong, renameCost } from '../../../common/account/PlayerNameRules'
import { StringFilterData } from '../../../common/account/StringFilterData'
import { UserPropIds } from '../../../common/account/UserConst'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { PlayerInfoNetMsg, RENAMED_TIP } from '../../account/PlayerInfoNetMsg'
import { PlayerInfoNotification } from '../../account/PlayerInfoNotification'
import { UserData } from '../../account/UserData'
import { UserNotification } from '../../account/UserNotification'
import type { EditBox } from '../../engine/EditBox'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { UIBase } from '../../framework/UIBase'
import { ItemGlobal } from '../../inventory/ItemGlobal'

/** Gives the player another name. */
export class ModityNickNameUI extends UIBase {
  nickNameEditBox!: EditBox
  costLabel!: Label
  /** The name that was asked for last. */
  private wantedName = ''

  protected override readonly reactions = {
    [PlayerInfoNotification.ON_MODITY_NICK_NAME_SUCCESS]: () => this.closeSelf(),
    [UserNotification.ON_USER_DATA_UPDATE]: this.onUserDataUpdate,
  }

  override onShow(): void {
    this.nickNameEditBox.text = ''
    this.showCost()
  }

  /** The new name may be there although its answer got lost with the connection. */
  private onUserDataUpdate(): void {
    this.showCost()
    // The values change for many other reasons too. An empty wantedName means that nothing was
    // asked for yet, and a different name that the wish is not fulfilled.
    if (this.wantedName === '' || this.wantedName !== UserData.GetInstance().getUserName()) return
    GameUtils.PopCenterTips(RENAMED_TIP)
    this.closeSelf()
  }

  private showCost(): void {
    // Only the first entry of the cost is shown; without an entry the label reads 0.
    this.costLabel.text = String(this.cost[0]?.[BagItemIdx.count] ?? 0)
  }

  /**
   * Worked out anew from the number of renames at each use, so the label and the check on a click
   * follow the same rule.
   */
  private get cost() {
    return renameCost(UserData.GetInstance().getUserPropValue(UserPropIds.rename_count))
  }

  onClickModity(): void {
    const name = this.nickNameEditBox.text
    const tip = faultOf(name)
    if (tip) {
      GameUtils.PopCenterTips(tip)
    } else if (ItemGlobal.CheckCost(this.cost, true)) {
      // Kept before the request goes out, so that onUserDataUpdate can recognise the name when it
      // arrives.
      this.wantedName = name
      PlayerInfoNetMsg.GetInstance().sendModityNickNameReq(name)
    }
  }
}

/** What the player is told of a name that he can't have; empty for a good one. */
function faultOf(name: string): string {
  // The first fault found is the one told. Emptiness comes first, so the later checks get at least
  // one character, and the search for forbidden words comes last, for names that pass the rest.
  if (!name) return '昵称不能为空，请重新输入。'
  if (name === UserData.GetInstance().getUserName()) return '昵称重复，请修改昵称'
  if (isNameTooLong(name)) return '昵称上限为7个中文，请重新输入。'
  if (!hasOnlyNameCharacters(name)) return '昵称仅支持数字、中文、英文、下划线，请修改。'
  return StringFilterData.GetInstance().HasWarningWords(name) ? '昵称包含敏感字，请修改。' : ''
}
