import { BattleConfig } from '../../../common/battle/BattleConst'
import { RoleFightState, RoleProperties } from '../../../common/battle/FighterConst'
import { CardType } from '../../../common/inventory/CardConst'
import { GameUtils } from '../../framework/GameUtils'
import { RoleBase } from './RoleBase'

/** What is told to a fighter that has lost shield or hit points. */
export interface HitReport {
  /** Undefined when it has left the fight. */
  readonly attacker: FightRoleBase | undefined
  readonly damage: number
  /** Of bullet hits. */
  readonly isCrit?: boolean
  /** Of damage by buffs. */
  readonly buffTypeId?: number
}

/** A fighter in a fight: its state, its wounds, and what the board cell under it lends. */
export abstract class FightRoleBase extends RoleBase {
  /** The box that hits are tested against, about the root node's place. */
  bodyWidth: number = BattleConfig.BATTLE_GRID_SIZE
  bodyHeight: number = BattleConfig.BATTLE_GRID_SIZE
  /** The share of its damage that the fighter deals: clones may be weaker. */
  damageRatio = 1
  fightState: RoleFightState = RoleFightState.None
  private killerId = -1
  private totalHurt = 0
  private readonly gridProps = new Map<number, number>()
  /** What the running fight has added to its properties. */
  private readonly fightProps = new Map<number, number>()

  override onInit(): void {
    super.onInit()
    this.forgetWounds()
    this.gridProps.clear()
    this.fightProps.clear()
  }

  protected override initProps(): void {
    super.initProps()
    for (const [id, value] of this.fightProps) this.changePropValue(id, value)
  }

  override onFightEnd(): void {
    super.onFightEnd()
    for (const [id, value] of this.fightProps) this.changePropValue(id, -value)
    this.fightProps.clear()
    // Meant for a blow that was never struck.
    this.setPropValue(RoleProperties.bullet_damage_mul, 0)
  }

  /** Changes a property until the day's fight ends. */
  changePropInFight(id: number, amount: number): void {
    GameUtils.MapAddValue(this.fightProps, id, amount)
    this.changePropValue(id, amount)
  }

  override onFightStart(): void {
    this.forgetWounds()
    this.fightState = RoleFightState.None
    this.getPassiveSkillController().onFightStart()
    this.getActiveSkillController().onFightStart()
  }

  private forgetWounds(): void {
    this.killerId = -1
    this.totalHurt = 0
  }

  /** What the fighter's board cell adds to a property. */
  getGridPropValue(id: number, byDefault = 0): number {
    return this.gridProps.get(id) ?? byDefault
  }

  setGridPropValue(id: number, value: number): void {
    this.gridProps.set(id, value)
  }

  removeGridPropValue(): void {
    this.gridProps.clear()
  }

  /** One of the fighter's bullet skills has fired; `cd` is its cool-down in seconds. */
  showFireBulletEffect(_cd: number): void {}

  /** Takes the report of damage that has already been taken off. */
  onHurt(hit: HitReport): void {
    const { attacker, damage } = hit
    this._battleField.log('hit', this.data.group_id, damage)
    if (attacker && this.killerId <= 0 && this.getPropValue(RoleProperties.hp) <= 0) this.killerId = attacker.id
    this.showDamageEffect(hit)
    this.totalHurt += damage
    if (attacker && this.data.type === CardType.Monster) {
      this._battleField.getBattleGlobal().addDamageCount(attacker.data.type_id, damage)
    }
    this.getPassiveSkillController().onHurt()
  }

  protected showDamageEffect(_hit: HitReport): void {}

  /** The one who dealt the last blow; -1 for none. */
  getKillerId(): number {
    return this.killerId
  }

  get isDead(): boolean {
    return this.getPropValue(RoleProperties.hp) <= 0
  }

  /** A skill was picked during the battle. */
  onStudyPassiveSkill(skillTypeId: number): void {
    this.getPassiveSkillController().onStudySkill(skillTypeId)
  }

  /** Damage taken since the fight began. */
  getTotalHurt(): number {
    return this.totalHurt
  }
}
