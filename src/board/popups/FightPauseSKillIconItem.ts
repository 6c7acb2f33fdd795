import { BattleNotification } from '../../battle/BattleNotification'
import type { StudiedProp } from '../../battle/picks/PropController'
import type { Label, Sprite } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { type OfferFace, type RoleUpgrade, showOffer } from './OfferFace'
import { describeProp, describeSkill, raisedRole } from './offerTexts'

/** One gain of the battle, with how often the player has taken it. */
export class FightPauseSKillIconItem extends ListViewItem<StudiedProp> implements OfferFace {
  iconSprite!: Sprite
  timesTxt!: Label
  roleUpIconNode!: RoleUpgrade
  qualityGround!: Sprite

  override initView(gain: StudiedProp): void {
    const [first] = gain.isSkill ? [] : gain.itemList
    showOffer(this, gain, first ? raisedRole(first, first.propValue) : null)
    this.timesTxt.text = String(gain.studyTimes)
  }

  onClickItem(): void {
    AppFacade.ins.sendNotification(BattleNotification.SHOW_PAUSE_UI_SKILL_DESC, { desc: this.describe(), itemNode: this.node })
  }

  /** All that it has brought so far. */
  private describe(): string {
    const gain = this._data
    if (gain.isSkill) return describeSkill(gain.typeId, gain.isBulletSkill, gain.studyTimes)
    const [first] = gain.itemList
    if (!first) return ''
    if (raisedRole(first, first.propValue)) return describeProp(first, first.propValue)
    return describeProp(first, gain.itemList.reduce((sum, { propValue }) => sum + propValue, 0))
  }
}
