import { BattleProperties, HeroAnimaNameDefine } from '../../../common/battle/BattleConst'
import { AIObjectType, RoleProperties } from '../../../common/battle/FighterConst'
import { DBData } from '../../../common/DBData'
import type { HeroConfig } from '../../../common/fighterConfigs'
import { Figure } from '../../engine/Figure'
import type { Node } from '../../engine/Node'
import { stopTweens, tween } from '../../engine/tween'
import { AppFacade } from '../../framework/AppFacade'
import { BattleNotification } from '../BattleNotification'
import { battleServices } from '../services'
import { FightRoleBase } from './FightRoleBase'

/** The shot of a hero plays at least this fast. */
const ATTACK_SPEED = 2

const HURT_COLOR = 0xff5a4a

/** How a blow throws the hero about: x, y, angle and scales, one after another. */
const REELING = [[-6, -12, 9, 1.2, 0.78], [16, 4, -11, 0.94, 1.08], [-12, 0, 7, 1.05, 0.95], [7, 0, -4, 1, 1], [0, 0, 0, 1, 1]] as const

interface Action {
  name: string
  isLooped: boolean
  speed: number
  onComplete?: (name: string) => void
}

/** The player's main fighter: one in a battle, below the board, with the hit points of the whole battle. */
export class Hero extends FightRoleBase {
  override readonly kind: AIObjectType = AIObjectType.Hero
  override data!: HeroConfig
  private figure: Figure | null = null
  /** The last one asked for: it is played once the figure has come. */
  private action: Action = { name: HeroAnimaNameDefine.Stand, isLooped: true, speed: 1 }
  /** A monster has reached the hero in this fight. */
  private isDamaged = false

  override onEnable(): void {
    this.playAction(HeroAnimaNameDefine.Stand)
  }

  override onInit(): void {
    super.onInit()
    this.data = DBData.getHeroConfigById(this.typeId)!
    this.initProps()
    this.setPropValue(RoleProperties.fight_level, 1)
    this.initSkill()
  }

  override onFightStart(): void {
    super.onFightStart()
    this.isDamaged = false
  }

  override onFightEnd(): void {
    super.onFightEnd()
    const recovery = this._battleField.getBattleGlobal().getPropValue(BattleProperties.Hero_Recover_HP)
    if (!this.isDamaged && recovery > 0) this.recoverHp(recovery)
  }

  // Skills

  /** The hero's own, then those that it has learned in this battle. */
  protected override initBulletSkill(): void {
    super.initBulletSkill()
    for (const typeId of this._battleField.getBattleGlobal().getHeroStudiedBulletSkill().keys()) {
      this._battleField.addSkill(typeId, this.id, this.id)
    }
  }

  protected override getSkillList(): readonly number[] {
    return battleServices.temple.getActivePassiveSkillIdList(this.data.group_id)
  }

  // Hit points

  getMaxHp(): number {
    const plus = this._battleField.getBattleGlobal().getPropValue(BattleProperties.Hero_Max_HP_Plus)
    return (this.data.props.get(RoleProperties.hp) ?? 0) + plus
  }

  /** A monster has reached the hero. */
  onBeAttacked(): void {
    this.isDamaged = true
    this.flinch()
  }

  showHp(): void {
    const cur = Math.max(0, this.getPropValue(RoleProperties.hp))
    AppFacade.ins.sendNotification(BattleNotification.UPDATE_HERO_HP, { cur, total: this.getMaxHp() })
  }

  recoverHp(amount: number): void {
    this.setHp(Math.min(this.getPropValue(RoleProperties.hp) + amount, this.getMaxHp()))
  }

  resurrection(percent: number): void {
    const global = this._battleField.getBattleGlobal()
    if (global.isHeroResurrected) return
    global.isHeroResurrected = true
    this.setHp(Math.floor((this.getMaxHp() * percent) / 100))
  }

  /** A revive paid by an advert gives back half. */
  onRevive(isAD: boolean): void {
    this.setHp(isAD ? Math.floor(this.getMaxHp() / 2) : this.getMaxHp())
  }

  private setHp(hp: number): void {
    this.setPropValue(RoleProperties.hp, hp)
    this.showHp()
  }

  // Looks

  onPrefabLoaded(figure: Node): void {
    this.figure = figure.getBelow(Figure)
    this.playCurrent()
  }

  override showFireBulletEffect(cd: number): void {
    this.playAttackAction(cd)
  }

  /** The shot ends before the next one can come. */
  playAttackAction(cd: number): void {
    if (!this.figure) return
    const duration = this.figure.durationOf(HeroAnimaNameDefine.Attack)
    const speed = cd > 0 ? Math.max(ATTACK_SPEED, duration / cd) : ATTACK_SPEED
    this.playAction(HeroAnimaNameDefine.Attack, false, speed, () => this.playAction(HeroAnimaNameDefine.Stand))
  }

  /** Reels from a blow, and turns red for a moment. */
  private flinch(): void {
    const { figure } = this
    if (!figure) return
    const { node } = figure
    stopTweens(node)
    stopTweens(figure)
    Object.assign(node, { x: 0, y: 0, angle: 0, scale: 1 })
    figure.color = HURT_COLOR
    tween(figure, { wait: 0.1 }, { to: { color: 0xffffff }, time: 0.25 })
    tween(node, ...REELING.map(([x, y, angle, scaleX, scaleY]) => ({ to: { x, y, angle, scaleX, scaleY }, time: 0.06, ease: 'smooth' as const })))
  }

  playAction(name: string, isLooped = true, speed = 1, onComplete?: (name: string) => void): void {
    this.action = { name, isLooped, speed, onComplete }
    this.playCurrent()
  }

  private playCurrent(): void {
    const { figure, action } = this
    if (!figure) return
    figure.timeScale = this._battleField.getBattleGlobal().getCurFightSpeed() * action.speed
    figure.onComplete = action.onComplete ?? null
    figure.play(action.name, action.isLooped)
  }
}
