/*
 * Holds the turns that AIObjectManager.update gives to fighters, spawn points and damage numbers
 * in a step. Roles and monsters have two: skills and movement first, their buffs after the
 * bullets' turn. The methods keep no state and are handed over as bare functions, so none may use
 * `this`. An error that escapes one ends that object's turn only.
 */
import { HeroAnimaNameDefine } from '../../../common/battle/BattleConst'
import { RoleFightState } from '../../../common/battle/FighterConst'
import { guarded } from '../../engine/guard'
import type { DamageEffect } from '../effects/DamageEffect'
import type { CloneHero } from '../fighters/CloneHero'
import type { CloneRole } from '../fighters/CloneRole'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import type { Hero } from '../fighters/Hero'
import type { Monster } from '../fighters/Monster'
import type { Role } from '../fighters/Role'
import type { MonsterRefreshPoint } from '../spawn/MonsterRefreshPoint'
import { STEP } from './fightClock'

/** What each kind of object does in one step of a fight. */
export class AIFightController {
  static RoleFight(role: Role): void {
    if (role.isDead) return
    role.showMask(role.fightState === RoleFightState.None)
    releaseSkills(role)
  }

  static CloneRoleFight(clone: CloneRole): void {
    if (!clone.isDead) releaseSkills(clone)
  }

  /** No state holds the hero back. */
  static HeroFight(hero: Hero): void {
    if (hero.isDead) {
      hero.playAction(HeroAnimaNameDefine.Die, false)
      hero.getBattleField().onHeroDead()
    } else if (!hero.getSkillController().isGlobalCd()) {
      hero.getSkillController().releaseReadySkills()
    }
  }

  static CloneHeroFight(clone: CloneHero): void {
    const skills = clone.getSkillController()
    // Unlike a CloneRole, it is not held back by its state controller.
    if (!clone.isDead && skills.checkCanReleaseSkill()) skills.releaseReadySkills()
  }

  static MonsterFight(monster: Monster): void {
    const field = monster.getBattleField()
    const moves = monster.getMoveController()
    // A monster that dies after this turn, say from a buff, is met here in the next step. Without
    // the return it would still move and use skills.
    if (monster.isDead || moves.checkMoveEnd()) {
      field.onMonsterGone(monster)
      return
    }
    if (monster.getStateController().isCanMove()) {
      if (moves.updateMove(STEP)) field.onMonsterHitHero(monster)
      else field.onMonsterMove(monster)
    }
    // Outside the movement check: a monster that cannot move may still use skills.
    releaseSkills(monster)
  }

  static BuffFight(fighter: FightRoleBase): void {
    const buffs = fighter.getBuffController()
    for (const buff of buffs.getEffectBuffList()) guarded(() => buff.onEffect())
    // Last, so that a buff due to go still has its effect in this step.
    for (const buff of buffs.getRemoveBuffList()) fighter.getBattleField().removeBuff(buff.id)
  }

  static RefreshMonster(point: MonsterRefreshPoint): void {
    point.refresh()
  }

  static updateShowDamageEffect(effect: DamageEffect): void {
    // Removing during the turn is fine: the list being walked does not change.
    if (effect.updateShow()) effect.getBattleField().getAIManager().removeObject(effect.id)
  }
}

function releaseSkills(fighter: FightRoleBase): void {
  const skills = fighter.getSkillController()
  if (skills.checkCanReleaseSkill() && fighter.getStateController().isCanReleaseSkill()) skills.releaseReadySkills()
}
