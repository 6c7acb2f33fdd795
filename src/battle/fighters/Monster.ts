import { AIObjectType, RoleProperties } from '../../../common/battle/FighterConst'
import { DBData } from '../../../common/DBData'
import type { MonsterConfig } from '../../../common/fighterConfigs'
import { MonsterQualityType } from '../../../common/stages/MonsterConfig'
import { looks, type ShownEffect } from '../looks'
import { MonsterPassiveSkillController } from '../skills/MonsterPassiveSkillController'
import type { PassiveSkillController } from '../skills/PassiveSkillController'
import { FightRoleBase, type HitReport } from './FightRoleBase'
import type { HPView } from './HPView'
import { MonsterBody } from './MonsterBody'
import { MoveController } from './MoveController'
import { stageHpFactor } from './stageHpFactor'

/** Walks from a spawn point towards the hero. */
export class Monster extends FightRoleBase {
  override readonly kind = AIObjectType.Monster
  override data!: MonsterConfig
  /** Bosses have a hit-point bar, but for the world boss. */
  hasBar = false
  hpView: HPView | null = null
  body!: MonsterBody
  private readonly moves = new MoveController(this)
  private totalHp = 0
  /** The marks that the hero's skills have put on the monster, by effect. */
  private readonly marks = new Map<number, ShownEffect>()

  protected override makePassiveSkillController(): PassiveSkillController {
    return new MonsterPassiveSkillController(this)
  }

  getMoveController(): MoveController {
    return this.moves
  }

  get isBoss(): boolean {
    return this.data.quality === MonsterQualityType.BOSS
  }

  override onInit(): void {
    super.onInit()
    this.moves.onInit()
    this.data = DBData.getMonsterConfigById(this.typeId)!
    this.bodyWidth = this.data.bounding_box.width
    this.bodyHeight = this.data.bounding_box.height
    this.initProps()
    this.setPropValue(RoleProperties.fight_level, 1)
    this.initHp()
    this.initSkill()
  }

  /** Monsters grow tougher from boss day to boss day. */
  private initHp(): void {
    const global = this._battleField.getBattleGlobal()
    const factor = stageHpFactor(global.getStageConfig(), global.getCurDay())
    this.totalHp = this.getPropValue(RoleProperties.hp) * factor
    this.setPropValue(RoleProperties.hp, this.totalHp)
    this.showHp()
  }

  /** It is seen from now on. */
  comeOut(): void {
    this.body.comeOut()
  }

  /** Monsters know skills, not lines of skills, and learn nothing from the picks. */
  protected override studyPicks(): void {}

  /** With its skills goes what they still have under way. */
  override onRemove(): void {
    this.removeAllSkill()
    for (const mark of this.marks.values()) mark.recover()
    this.marks.clear()
  }

  protected override showDamageEffect(hit: HitReport): void {
    this.body.strike()
    this._battleField.showDamageEffect(hit, this)
    this.showHp()
  }

  showHp(): void {
    this.hpView?.showHp(this.getPropValue(RoleProperties.hp), this.totalHp)
  }

  /** The world boss fights on whatever it has taken. */
  override get isDead(): boolean {
    return super.isDead && !this._battleField.getBattleGlobal().mode.isEndless
  }

  /** Shows that a skill of the hero concerns this monster. */
  addHeroPassiveSkillEffect(effectId: number): void {
    const mark = looks.createEffect(effectId, this.rootNode)
    if (!mark) return
    this.marks.get(effectId)?.recover()
    mark.node.moveToTop()
    this.marks.set(effectId, mark)
  }
}
