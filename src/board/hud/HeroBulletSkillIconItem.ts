import { BattleConfig } from '../../../common/battle/BattleConst'
import { DBData } from '../../../common/DBData'
import { BattleFieldManager } from '../../battle/field/BattleFieldManager'
import type { Node } from '../../engine/Node'
import { stopTweens, tween } from '../../engine/tween'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'

/** One of the hero's bullet skills, by its type id; 0 leaves the slot empty. */
export class HeroBulletSkillIconItem extends CustomLayoutItem<number> {
  iconRootNode!: Node
  iconSprite!: Sprite
  /** Covers the icon as far as the skill still has to wait. */
  cdMask!: Sprite
  /** Of the bullet, not of the skill. */
  levelLabel!: Label

  override initView(typeId: number): void {
    const skill = DBData.getBulletSkillTypeConfig().get(typeId)
    this.reset()
    this.iconRootNode.active = skill !== undefined
    if (!skill) return
    CCHelper.LoadSpriteFrame(this.iconSprite, BattleConfig.SkillIconRootPath + skill.icon)
    const field = BattleFieldManager.GetInstance().getCurShowBattleField()
    this.showLevel(field?.getBattleGlobal().getBulletLevel(typeId) ?? 1)
  }

  reset(): void {
    this.cdMask.fill = 0
  }

  onUpdateCDMask(): void {
    if (!this.iconRootNode.active) return
    const hero = BattleFieldManager.GetInstance().getCurShowBattleField()?.getHero()
    const { left = 0, cd = 0 } = hero?.getSkillController().getSkillCDData(this._data) ?? {}
    const share = left > 0 && cd > 0 ? left / cd : 0
    // A new wait begins with a shot.
    if (share > this.cdMask.fill) this.jump()
    this.cdMask.fill = share
  }

  private jump(): void {
    const icon = this.iconRootNode
    stopTweens(icon)
    icon.scale = 1.18
    tween(icon, { to: { scale: 1 }, time: 0.25, ease: 'backOut' })
  }

  onBulletLevelChange({ skillTypeId, level }: { skillTypeId: number; level: number }): void {
    if (skillTypeId === this._data) this.showLevel(level)
  }

  private showLevel(level: number): void {
    this.levelLabel.text = String(Math.floor(level))
  }
}
