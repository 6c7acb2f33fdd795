/*
 * Shows the player's profile and lets him put on another avatar. Two ids matter: the one the
 * player wears, read from UserData, and the one chosen in the list, kept here. The choice arrives
 * as a notification, marks the list and sets the button; the button sends it to the server, and
 * the change of the user's values then brings the new avatar to the screen.
 */
import { DefaultHeaderId } from '../../../common/account/PlayerInfoConst'
import { UserPropIds } from '../../../common/account/UserConst'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { CardTypeIdLimit } from '../../../common/inventory/CardConst'
import { PlayerInfoNetMsg } from '../../account/PlayerInfoNetMsg'
import { PlayerInfoNotification } from '../../account/PlayerInfoNotification'
import type { PlayerHeaderItem } from '../../account/profile/PlayerHeaderItem'
import { UserData } from '../../account/UserData'
import { UserNotification } from '../../account/UserNotification'
import { CardBooksData } from '../../cards/books/CardBooksData'
import type { ProgressBar } from '../../engine/ProgressBar'
import type { Label } from '../../engine/visuals'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { isKnown } from '../../inventory/isKnown'
import { dressButton, type SoundButton } from '../../ui'
import type { PlayerInfoHeaderScrollListView } from './PlayerInfoHeaderScrollListView'

/** Who the player is here: his level, his name, and an avatar of his choice. */
export class PlayerInfoUI extends UIBase {
  levelLabel!: Label
  expProgressBar!: ProgressBar
  nickNameLabel!: Label
  headerItem!: PlayerHeaderItem
  headerList!: PlayerInfoHeaderScrollListView
  useBtn!: SoundButton
  btnLabel!: Label
  /**
   * The avatar chosen in the list, which need not be the one worn. -1 stands for no choice yet.
   */
  private selectedHeaderId = -1

  protected override readonly reactions = {
    [PlayerInfoNotification.ON_SELECT_PLAYER_HEADER]: this.onSelectHeaderId,
    [PlayerInfoNotification.ON_MODITY_NICK_NAME_SUCCESS]: this.showName,
    [UserNotification.ON_USER_DATA_UPDATE]: this.onUserDataUpdate,
  }

  override onShow(): void {
    const user = UserData.GetInstance()
    const { curExp, maxExp } = user.getCurExp()
    this.levelLabel.text = String(user.getUserPropValue(UserPropIds.level))
    // The bar takes a share and not points: 30 of 120 gives 0.25.
    this.expProgressBar.progress = curExp / maxExp
    this.showName()
    this.headerList.setDataList(headerIds(CardBooksData.GetInstance().getUnlockedCardTypeIdList()))
    this.showHeader()
    // onSelectHeaderId returns early for an id that is already chosen. Without this reset, a
    // second opening with the same avatar would skip marking the list and setting the button.
    this.selectedHeaderId = -1
    this.onSelectHeaderId(user.getUserHeaderId())
  }

  /**
   * The choice in the list is left alone, so news from elsewhere doesn't undo it. The button must
   * be set again, as the chosen avatar may have become the one worn.
   */
  private onUserDataUpdate(): void {
    this.showName()
    this.showHeader()
    this.setButton()
  }

  private showName(): void {
    this.nickNameLabel.text = UserData.GetInstance().getUserName()
  }

  private onSelectHeaderId(headerId: number): void {
    if (headerId === this.selectedHeaderId) return
    this.selectedHeaderId = headerId
    this.headerList.updateSelectHeaderId(headerId)
    this.setButton()
  }

  private showHeader(): void {
    this.headerItem.setHeaderId(UserData.GetInstance().getUserHeaderId())
  }

  /** Whether the chosen avatar is the player's own already. */
  private get isUsed(): boolean {
    return this.selectedHeaderId === UserData.GetInstance().getUserHeaderId()
  }

  /**
   * Text, touch and colour are set together from one reading of isUsed, so the button can't look
   * usable while it is locked.
   */
  private setButton(): void {
    const { isUsed } = this
    this.btnLabel.text = isUsed ? '使用中' : '使 用'
    this.useBtn.interactable = !isUsed
    dressButton(this.useBtn, isUsed ? 'disabled' : 'primary')
  }

  onClickUse(): void {
    // Asked again on the click, so that the avatar already worn is not sent.
    if (!this.isUsed) PlayerInfoNetMsg.GetInstance().sendModityHeaderReq(this.selectedHeaderId)
  }

  onClickModityNickName(): void {
    UIManager.open(ModuleDefine.ModityNickNameUI, UIContainerType.popUIType)
  }
}

/** The usual avatar, then heroes, then roles. */
function headerIds(unlocked: readonly number[]): number[] {
  // Ids from HeroTypeIdMin upwards count as heroes, lower ones as roles.
  const isHero = (typeId: number) => typeId >= CardTypeIdLimit.HeroTypeIdMin
  const known = unlocked.filter((typeId) => isKnown({ [BagItemIdx.type_id]: typeId }))
  // The filter above made a new array, so sorting leaves the caller's list as it was. Heroes come
  // first, and equal kinds go by rising id: with heroes H1 < H2, the ids 5, H2, 3, H1 become H1,
  // H2, 3, 5 behind the default. The default is there even if nothing is unlocked.
  return [DefaultHeaderId, ...known.sort((a, b) => Number(isHero(b)) - Number(isHero(a)) || a - b)]
}
