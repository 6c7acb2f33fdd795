import { AIObjectType } from '../../../common/battle/FighterConst'
import { LifeTimer } from './LifeTimer'
import { Role } from './Role'

/** How many of its role's skills a clone has. */
const MAX_SKILLS = 6

/** A role's copy beside the board: it fights for a while and deals a share of the damage. */
export class CloneRole extends Role {
  override readonly kind = AIObjectType.CloneRole
  /** Handed back to its pool. */
  isRecycle = false
  readonly life = new LifeTimer(this)
  private mainRole: Role | null = null

  getMainRole(): Role | null {
    return this.mainRole
  }

  /** The clone gets its skills when it is tied to its role. */
  setMainRole(role: Role): void {
    this.mainRole = role
    this.initSkill()
  }

  scheduleRemove(time: number): void {
    this.life.scheduleRemove(time)
  }

  protected override getSkillList(): readonly number[] {
    return super.getSkillList().slice(0, MAX_SKILLS)
  }

  /** The picks of the battle stay with the roles. */
  protected override studyPicks(): void {}

  override onFightStart(): void {
    super.onFightStart()
    this.getCell()?.showMaskRootNode(false)
  }

  onRecycle(): void {
    this.isRecycle = true
    this.life.cancel()
  }
}
