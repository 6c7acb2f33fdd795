import { BattleConfig } from '../../../common/battle/BattleConst'
import type { SkillEffectRow } from '../../../common/battle/combatRows'
import { AIObjectType, RoleProperties } from '../../../common/battle/FighterConst'
import { PassiveSkillBulletHitEffectType, PassiveSkillEffectType, PassiveSkillTriggerId } from '../../../common/battle/PassiveSkillConst'
import { randomIndex } from '../../../common/battle/random'
import { getMonsterMovePathType } from '../../../common/battle/spawn/monsterPath'
import { DBData } from '../../../common/DBData'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import type { Hero } from '../fighters/Hero'
import type { Monster } from '../fighters/Monster'
import type { Role } from '../fighters/Role'
import { fireSpecialBullet } from './fireSpecialBullet'
import { toGlobalGrowth } from './growth'
import type { PassiveSkill } from './PassiveSkill'

const Type = PassiveSkillEffectType

/** Seconds between two roles that a monster takes away, and between two monsters that it calls. */
const PAUSE = 0.5

/** Called monsters come out of a square of this size above their caller. */
const CALL_RANGE = 210

/** Does what a row says to one of the skill's targets. The attacker is the monster that has reached the hero. */
type Effect = (skill: PassiveSkill, target: FightRoleBase, row: SkillEffectRow, attacker?: FightRoleBase) => void
export type Effects = Readonly<Partial<Record<PassiveSkillEffectType, Effect>>>

/** What the skills of roles and of the hero can do: all that is not a monster's. Those that serve the owner or the battle do so for each target. */
export const skillEffects = {
  // For the target

  [Type.Skill_Grow](_skill, target, { param_value1 }) {
    const growth = DBData.getAllSkillGrowConfig().get(param_value1)
    if (growth) target.getPassiveSkillController().onSkillPropsGrow(growth)
  },
  /** What was learned stays with the fighter; what an event of the fight has brought ends with it. */
  [Type.Add_Props]({ data }, target, { param_key = 0, param_value1 }) {
    if (data.trigger_id === PassiveSkillTriggerId.Study_Kill) target.changePropValue(param_key, param_value1)
    else target.changePropInFight(param_key, param_value1)
  },
  /** The skill also tells the battle, which gives the same to all who come later. */
  [Type.Global_Target_Props_Plus]: (_skill, target, { param_key = 0, param_value1 }) => target.changePropValue(param_key, param_value1),
  [Type.Bullet_Attack_Range_Level_Up]: (_skill, target, { param_value1 }) => target.setAttackRangeLevel(param_value1),
  [Type.Bullte_Hit_Times_Plus]: (_skill, target, { param_value1 }) => target.addBulletHitTimesPlus(param_value1),
  [Type.Bullet_Shape_Level_Up]: (_skill, target, { param_value1 }) => target.setBulletScale(param_value1),
  [Type.Repel]({ field }, target, { param_value1 }) {
    if (isMonster(target)) field.onRepelMonster(target, param_value1)
  },
  /** An explosion is but a show; any other value is damage in percent. */
  [Type.HitEffect](skill, target, { param_value1 }) {
    if (param_value1 !== PassiveSkillBulletHitEffectType.Explosion) skill.hurt(target, param_value1)
  },
  [Type.Swallow_Role]({ field }, target) {
    if (isRole(target)) field.getBattleUI().swallowRole(target)
  },

  // For the owner

  [Type.BulletDamageMul]({ owner }, _target, { param_value1 }) {
    owner.changePropValue(RoleProperties.bullet_damage_mul, param_value1)
  },
  [Type.Fire_Special_Bullet]: (skill, target, { param_key = 0, param_value1 }) => {
    fireSpecialBullet(skill, param_key, param_value1, target)
  },
  [Type.Call]({ field, owner, data }, _target, { param_value1: times, param_value2: interval = 0 }) {
    field.getTimerSystemMs().newTimer(0, interval, times, () => field.onCallAttack(owner, data.type_id))
  },
  [Type.Avatar_Role]({ field, owner, data }, _target, { param_key = 0, param_value1: time, effect_id }, attacker) {
    if (!isRole(owner)) return
    field.createCloneRole(owner, data.skill_damage ?? 0, { positionType: param_key, time, attacker, effectId: effect_id })
  },
  [Type.Avatar_Hero]({ field, owner, data }, _target, { param_key = 0, param_value1: time, param_value2: typeId }) {
    if (!isHero(owner)) return
    field.createCloneHero(owner, data.skill_damage ?? 0, { positionType: param_key, time, typeId })
  },

  // For the battle

  [Type.Bullet_Level_Up]({ global }, _target, { param_key = 0, param_value1 }) {
    if (global.getBulletLevel(param_key) !== param_value1) global.setBulletLevel(param_key, param_value1)
  },
  [Type.Bullet_Damage_Mul]: ({ global }, _target, { param_key = 0, param_value1 }) => {
    global.setBulletDamageMul(param_key, param_value1)
  },
  [Type.Global_Props_Plus]: ({ global }, _target, { param_key = 0, param_value1 }) => {
    global.changePropValue(param_key, param_value1)
  },
  [Type.Grow_Skill_Buff_Props]({ global }, _target, { param_value1 }) {
    const growth = DBData.getHeroSkillGrowConfig().get(param_value1)
    if (growth) global.growGlobalSkillProps(toGlobalGrowth(growth))
  },
  [Type.Resurrection]: ({ field }, _target, { param_value1 }) => field.getHero()?.resurrection(param_value1),
  [Type.Drag_To_Center]({ field, global }, _target, { param_value1: time, param_value2: speed = 0 }) {
    global.setDragToCenterSpeed(speed)
    field.getTimerSystemMs().newTimer(time, 0, 1, () => global.setDragToCenterSpeed(0))
  },
} satisfies Record<Exclude<PassiveSkillEffectType, keyof typeof monsterEffects>, Effect>

/** What the skills of monsters can do; nothing else. */
export const monsterEffects = {
  [Type.Move_Forward](_skill, target, { param_value1 }) {
    if (isMonster(target) && !target.isDead) target.getMoveController().moveForward(param_value1)
  },
  [Type.Random_Role_Position]: ({ field }, _target, { param_value1, effect_id = 0 }) => {
    field.getBattleUI().randomAllRolePosition(param_value1, effect_id)
  },
  [Type.Seckill_Role]: ({ field }, _target, { param_value1 }) => {
    field.getTimerSystemMs().newTimer(0, PAUSE, param_value1, () => field.getBattleUI().randomSeckillRole())
  },
  [Type.Call_Monster]: callMonsters,
} satisfies Effects

function callMonsters({ field }: PassiveSkill, target: FightRoleBase, row: SkillEffectRow): void {
  const { param_key: group = 0, param_value1: count, param_value2: level = 1 } = row
  const monsterTypeId = DBData.getMonsterFightTypeId(group, level)
  const pathKind = DBData.getMonsterConfigById(monsterTypeId)?.move_path_type ?? 0
  const { x, y } = target.rootNode
  const now = field.getTime()
  for (let index = 0; index < count; index++) {
    const point = {
      x: x - CALL_RANGE / 2 + randomIndex(field.random, CALL_RANGE),
      y: y + randomIndex(field.random, CALL_RANGE),
    }
    field.addRefreshMonsterPoint(BattleConfig.DYNAMICS_MONSTER_POINT_TYPE_ID, {
      time: now + PAUSE * index,
      monsterTypeId,
      total: 1,
      point,
      interval: 0,
      pathType: getMonsterMovePathType(pathKind, point.x),
    })
  }
}

function isMonster(fighter: FightRoleBase): fighter is Monster {
  return fighter.kind === AIObjectType.Monster
}

function isRole(fighter: FightRoleBase): fighter is Role {
  return fighter.kind === AIObjectType.Role
}

function isHero(fighter: FightRoleBase): fighter is Hero {
  return fighter.kind === AIObjectType.Hero
}
