/*
 * Fills the settings popup when it is shown and handles redeeming a code and joining the community
 * group. It keeps no settings itself: the sound state is read from GameVars.audio, and the group
 * depends on the channel.
 */
import { UserPropIds } from '../../../common/account/UserConst'
import { VexoSDK } from '../../account/sdk/VexoSDK'
import { UserData } from '../../account/UserData'
import type { EditBox } from '../../engine/EditBox'
import type { Node } from '../../engine/Node'
import type { Toggle } from '../../engine/Toggle'
import type { Label } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { GameVars } from '../../framework/GameVars'
import { services } from '../../framework/services'
import { UIBase } from '../../framework/UIBase'
import { GiftCardNetMsg } from '../../shop/giftCard/GiftCardNetMsg'
import { communityGroups } from './communityGroups'

/** Music and sounds, and what a player tells who asks for help. */
export class SetingUI extends UIBase {
  playerIDTxt!: Label
  musicSwitch!: Toggle
  effectSwitch!: Toggle
  btnGroup!: Node
  qqGroupNumberLabel!: Label
  editBox!: EditBox

  override onShow(): void {
    const { audio } = GameVars
    this.playerIDTxt.text = `ID:${UserData.GetInstance().getUserPropValue(UserPropIds.id)}`
    // Brings both switches in line with the current sound state on each opening.
    this.musicSwitch.checked = audio.getMusicOn()
    this.effectSwitch.checked = audio.getEffectOn()
    const group = communityGroups[services.mainChannel()]
    // Hidden when the channel has no group or no number. The label lies inside this button and
    // disappears with it.
    this.btnGroup.active = Boolean(group?.number)
    this.qqGroupNumberLabel.text = `官方QQ群：${group?.number}`
  }

  onClickCDKey(): void {
    const code = this.editBox.text
    // Tested first, because the pattern below also fails on an empty text and would give the wrong
    // hint. "AB12" is sent, while "AB-12" or a code with a space gets the second hint, as nothing
    // is trimmed.
    if (!code) GameUtils.PopCenterTips('请先输入兑换码')
    else if (!/^[a-zA-Z0-9]+$/.test(code)) GameUtils.PopCenterTips('只能输入字母和数字')
    else GiftCardNetMsg.GetInstance().sendUseGiftCard(code)
  }

  onClickCopyQQ(): void {
    const group = communityGroups[services.mainChannel()]
    // Without the SDK a click does nothing, even where the button is visible.
    if (!GameVars.isUseSdk || !group?.number) return
    VexoSDK.GetInstance().copyText(group.number)
    VexoSDK.GetInstance().joinQQGroup(group.joinLink)
  }
}
