/** The events that wake a passive skill. */
export const PassiveSkillTriggerId = {
  /** The owner learns the skill. */
  Study_Kill: 1,
  /** A bullet of the owner hits; raised before the damage of that hit is worked out. */
  Hit: 2,
  On_Hero_Hurt: 3,
  Fight_Start: 4,
  Kill_Target: 5,
  /** The timer of a skill with a time condition ticks. */
  Time: 6,
  /** The owner fires its default bullet skill. */
  Fire_Bullet: 7,
  /** Another skill of the owner has been released. */
  Release_Skill: 8,
  /** A strike summoned by a `Call` effect. */
  On_Skill_Hit: 9,
  On_Hurt_Total: 10,
  On_Hit_Role: 11,
  On_Monster_Dead: 12,
  On_Monster_Enter: 13,
} as const
export type PassiveSkillTriggerId = (typeof PassiveSkillTriggerId)[keyof typeof PassiveSkillTriggerId]

/** The tests that a skill condition can make; those from 500 on are known to monster skills only. */
export const PassiveSkillConditionType = {
  Active: 1,
  Hit: 2,
  Target_State: 3,
  More_Than_HP: 4,
  Less_Than_HP: 5,
  Kill_Num: 6,
  Kill_State_Num: 7,
  Bullet_Pass_Times: 8,
  Move_Distance: 9,
  Time: 10,
  Near: 11,
  Attack_Target_Num: 12,
  On_Hero_Hurt: 13,
  Self_State: 14,
  Attack_Times: 15,
  Skill_Times: 16,
  Special_Bullet_Hit: 17,
  Special_Skill_Hit: 18,
  Role_Special_Attack: 19,
  Fight_Start: 20,
  On_Hero_Dead: 21,
  Bullet_Hit_Times: 22,
  On_Hurt_Total: 500,
  On_Hit_Role: 501,
  On_Monster_Dead: 502,
  On_Monster_Enter: 503,
} as const
export type PassiveSkillConditionType = (typeof PassiveSkillConditionType)[keyof typeof PassiveSkillConditionType]

/** What one effect row does; those from 100 on are known to monster skills only. */
export const PassiveSkillEffectType = {
  Skill_Grow: 1,
  Add_Props: 2,
  Bullet_Level_Up: 3,
  Repel: 4,
  Call: 5,
  BulletDamageMul: 6,
  HitEffect: 7,
  Bullet_Attack_Range_Level_Up: 8,
  Bullte_Hit_Times_Plus: 9,
  Avatar_Role: 10,
  Grow_Skill_Buff_Props: 11,
  Fire_Special_Bullet: 12,
  Avatar_Hero: 13,
  Swallow_Role: 14,
  Resurrection: 15,
  Drag_To_Center: 16,
  Global_Props_Plus: 17,
  Global_Target_Props_Plus: 18,
  Bullet_Shape_Level_Up: 19,
  Bullet_Damage_Mul: 20,
  Move_Forward: 100,
  Random_Role_Position: 101,
  Call_Monster: 102,
  Seckill_Role: 103,
} as const
export type PassiveSkillEffectType = (typeof PassiveSkillEffectType)[keyof typeof PassiveSkillEffectType]

/** On whom a skill acts. */
export const PassiveSkillTargetEnum = {
  Self: 1,
  Monster: 2,
  Role: 3,
  Global: 4,
} as const
export type PassiveSkillTargetEnum = (typeof PassiveSkillTargetEnum)[keyof typeof PassiveSkillTargetEnum]

/** Where the area shape of a skill is centred: on the event's target or on the owner. */
export const PassiveSkillCenterPointType = {
  Monster: 0,
  Self: 1,
} as const
export type PassiveSkillCenterPointType = (typeof PassiveSkillCenterPointType)[keyof typeof PassiveSkillCenterPointType]

/** Where a special bullet starts. */
export const PassiveSkillFireBulletPositionType = {
  Hit_Position: 1,
  Bottom_Center: 2,
  Self: 3,
} as const
export type PassiveSkillFireBulletPositionType =
  (typeof PassiveSkillFireBulletPositionType)[keyof typeof PassiveSkillFireBulletPositionType]

/** Where clones stand. */
export const CloneRolePositionType = {
  Both_Sides: 1,
  Bottom_Three: 2,
  Bottom_2_4: 3,
} as const
export type CloneRolePositionType = (typeof CloneRolePositionType)[keyof typeof CloneRolePositionType]

export const PassiveSkillBulletHitEffectType = {
  Explosion: 1,
} as const

/** The card level that unlocks each place of a rare role's list. Nothing reads it: `RoleSkillStudyConfig` has what applies. */
export const PassiveSkillUnlockLevel: Readonly<Record<number, number>> = { 1: 0, 2: 0, 3: 21, 4: 41, 5: 61, 6: 81, 7: 101 }
