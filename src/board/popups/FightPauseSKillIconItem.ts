/*
 * Fills one cell of the pause popup's list from a gain, and on a tap sends the gain's description
 * together with its own node, so that FightPauseUI can put the bubble beside the icon that was
 * tapped.
 */
import { BattleNotification } from '../../battle/BattleNotification'
import type { StudiedProp } from '../../battle/picks/PropController'
import type { Label, Sprite } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { type OfferFace, type RoleUpgrade, showOffer } from './OfferFace'
import { describeProp, describeSkill } from './offerTexts'

/** One gain of the battle, with how often the player has taken it. */
export class FightPauseSKillIconItem extends ListViewItem<StudiedProp> implements OfferFace {
  iconSprite!: Sprite
  timesTxt!: Label
  roleUpIconNode!: RoleUpgrade
  qualityGround!: Sprite

  override initView(gain: StudiedProp): void {
    // A prop gain wears the face of the first entry in its itemList, while describe() reads the
    // whole list.
    showOffer(this, gain.isSkill ? gain : gain.itemList[0])
    this.timesTxt.text = String(gain.studyTimes)
  }

  onClickItem(): void {
    AppFacade.ins.sendNotification(BattleNotification.SHOW_PAUSE_UI_SKILL_DESC, { desc: this.describe(), itemNode: this.node })
  }

  /** All that it has brought so far. */
  private describe(): string {
    const gain = this._data
    return gain.isSkill ? describeSkill(gain, gain.studyTimes) : describeProp(gain.itemList)
  }
}
