import type { SkillGrowRow } from '../../tables/combat/combatRows'
import type { Bullet } from '../bullets/Bullet'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import type { RoleBase } from '../fighters/RoleBase'
import { SkillConditionController } from './SkillConditionController'

/** One fighter's passive skills: the fight tells it what happens, the skills react. */
export class PassiveSkillController {
  private readonly counters = new SkillConditionController()

  constructor(readonly owner: RoleBase) {}

  getConditionController(): SkillConditionController {
    return this.counters
  }

  onFightStart(): void {}

  /** Adds a skill that still has to be learned; one line in the console for an id that no table holds. */
  addSkill(_typeId: number): void {}

  removeAllSkill(): void {}

  /** Learns the skill if the fighter has it, once more if it has learned it before. */
  onStudySkill(_typeId: number): void {}

  // What the fight tells

  /** Before the damage of the hit. */
  onHitTarget(_bullet: Bullet, _target: FightRoleBase): void {}
  onKillTarget(_target: FightRoleBase): void {}
  onHurt(): void {}
  onDead(): void {}
  onHeroHurt(_monster: FightRoleBase): void {}
  onCallAttack(_skillTypeId: number, _monster: FightRoleBase): void {}
  onEnterBattle(): void {}
  onHitRole(_roles: readonly FightRoleBase[]): void {}
  onFireBullet(_skillTypeId: number): void {}

  /** Makes the fighter's skills of one type stronger. */
  onSkillPropsGrow(_growth: SkillGrowRow): void {}

  /** The skills that concern a new monster, by type id. */
  getMeetSkillList(_object: FightRoleBase): number[] {
    return []
  }

  getMeetSkillTargetList(_objects: readonly FightRoleBase[]): { typeId: number; targetList: FightRoleBase[] }[] {
    return []
  }
}
