import { AIObjectType, RoleProperties } from '../../../common/battle/FighterConst'
import { DBData } from '../../../common/DBData'
import type { BoardRoleConfig } from '../../../common/fighterConfigs'
import { stopTweens, tween } from '../../engine/tween'
import { RoleCell } from '../board'
import { attackAtLevel } from './attackAtLevel'
import { FightRoleBase } from './FightRoleBase'

/** How far a role's figure shrinks when it fires, and in how many seconds. */
const SQUASH = 0.9
const SQUASH_TIME = 0.05

/** A small fighter in a cell of the board; `rootNode` is that cell. */
export class Role extends FightRoleBase {
  override readonly kind: AIObjectType = AIObjectType.Role
  override data!: BoardRoleConfig
  private isMaskOver = false

  /** Also when the role in a cell becomes one of another type. */
  override onInit(): void {
    super.onInit()
    this.isMaskOver = false
    this.data = DBData.getRoleConfigById(this.typeId)!
    this.setPropValue(RoleProperties.fight_level, 0)
    this.initProps()
  }

  /** Only the fight level survives. */
  protected override initProps(): void {
    const level = this.getPropValue(RoleProperties.fight_level)
    super.initProps()
    this.setPropValue(RoleProperties.fight_level, level)
    this.updateAttack()
    this._battleField.getBattleGlobal().updateGlobalTargetObjectPropPlus(this)
  }

  override initSkill(): void {
    this.initProps()
    super.initSkill()
  }

  setFightLevel(level: number): void {
    this.setPropValue(RoleProperties.fight_level, level)
    this.updateAttack()
  }

  changeFightLevel(delta: number): void {
    this.setFightLevel(this.getPropValue(RoleProperties.fight_level) + delta)
  }

  private updateAttack(): void {
    const base = this.data.props.get(RoleProperties.attack) ?? 0
    this.setPropValue(RoleProperties.attack, attackAtLevel(base, this.getPropValue(RoleProperties.fight_level)))
  }

  override showFireBulletEffect(): void {
    const figure = this.rootNode.child('RoleRootNode')
    if (!figure) return
    stopTweens(figure)
    figure.scale = 1
    tween(
      figure,
      { to: { scale: SQUASH }, time: SQUASH_TIME },
      { to: { scale: 1 }, time: SQUASH_TIME },
    )
  }

  override onFightStart(): void {
    super.onFightStart()
    this.getCell()?.showMaskRootNode(true)
    this.showMask(true)
  }

  override onFightEnd(): void {
    super.onFightEnd()
    this.getCell()?.showMaskRootNode(false)
  }

  /** Puts the mask over a role that has nothing to shoot at. */
  showMask(isOver: boolean): void {
    if (isOver === this.isMaskOver) return
    this.isMaskOver = isOver
    this.getCell()?.showMask(isOver)
  }

  protected getCell(): RoleCell | null {
    return this.rootNode.get(RoleCell)
  }
}
