/** Fighter property ids: they key every `props` column and every fighter's property map. */
export const RoleProperties = {
  hp: 1000,
  hp_inc: 1001,
  attack: 1002,
  /** Percent added to `attack`. */
  attack_mul: 1003,
  attack_plus: 1004,
  /** Subtracted from each damage. */
  defense: 1005,
  defense_mul: 1006,
  defense_plus: 1007,
  /** The element of the fighter's attack, a `RoleSpecialAttackType`. */
  special_attack: 1008,
  /** Percent of the damage of one element that the fighter ignores, one property for each element. */
  fire_def: 1009,
  water_def: 1010,
  soil_def: 1011,
  poison_def: 1012,
  dark_def: 1013,
  light_def: 1014,
  /** Battle experience for killing the monster. */
  exp: 1015,
  /** A role's level on the board (0: not fighting yet), 1 for the hero and monsters. */
  fight_level: 2000,
  /** In hundredths: a cool-down is divided by `attack_speed` / 100. */
  attack_speed: 2001,
  attack_speed_mul: 2002,
  attack_speed_plus: 2003,
  /** Units per second. */
  move_speed: 2004,
  move_speed_mul: 2005,
  move_speed_plus: 2006,
  /** Takes damage before `hp` does. */
  shield: 2007,
  /** Percent added to the damage of the fighter's next bullet hit, which then clears it. */
  bullet_damage_mul: 3000,
} as const
export type RoleProperties = (typeof RoleProperties)[keyof typeof RoleProperties]

/** The elements of attacks. */
export const RoleSpecialAttackType = {
  Fire: 1,
  Water: 2,
  Soil: 3,
  Poison: 4,
  Dark: 5,
  Light: 6,
} as const
export type RoleSpecialAttackType = (typeof RoleSpecialAttackType)[keyof typeof RoleSpecialAttackType]

/** The defence property that answers each element. */
export const RoleSpecialPropRelation: Readonly<Record<number, number>> = {
  [RoleSpecialAttackType.Fire]: RoleProperties.fire_def,
  [RoleSpecialAttackType.Water]: RoleProperties.water_def,
  [RoleSpecialAttackType.Soil]: RoleProperties.soil_def,
  [RoleSpecialAttackType.Poison]: RoleProperties.poison_def,
  [RoleSpecialAttackType.Dark]: RoleProperties.dark_def,
  [RoleSpecialAttackType.Light]: RoleProperties.light_def,
}

/** The quality ladder of role and hero cards. */
export const RoleQuality = {
  Normal: 1,
  Rare: 2,
  Rare_Plus: 3,
  Elite: 4,
  Elite_Plus: 5,
  Epic: 6,
  Epic_Plus: 7,
  Myth: 8,
  Myth_Plus: 9,
  Legend: 10,
  Legend_1: 11,
  Legend_2: 12,
  Legend_3: 13,
  Legend_4: 14,
  Legend_5: 15,
} as const
export type RoleQuality = (typeof RoleQuality)[keyof typeof RoleQuality]

/** The states that buffs put on fighters. */
export const RoleStateEnum = {
  None: 0,
  Burn: 1,
  Dec_Speed: 2,
  Weak: 3,
  Poisoning: 4,
  Bleed: 5,
  Vertigo: 6,
  Charm: 7,
  Freeze: 8,
  Imprison: 9,
  Fear: 10,
  Paralysis: 11,
  Confusion: 12,
  Blessings: 13,
  Bloodthirsty: 14,
} as const
export type RoleStateEnum = (typeof RoleStateEnum)[keyof typeof RoleStateEnum]

export const StateName: Readonly<Record<number, string>> = {
  [RoleStateEnum.Burn]: '灼烧',
  [RoleStateEnum.Dec_Speed]: '减速',
  [RoleStateEnum.Weak]: '虚弱',
  [RoleStateEnum.Poisoning]: '中毒',
  [RoleStateEnum.Bleed]: '流血',
  [RoleStateEnum.Vertigo]: '眩晕',
  [RoleStateEnum.Charm]: '魅惑',
  [RoleStateEnum.Freeze]: '冰冻',
  [RoleStateEnum.Imprison]: '禁锢',
  [RoleStateEnum.Fear]: '恐惧',
  [RoleStateEnum.Paralysis]: '麻痹',
  [RoleStateEnum.Confusion]: '混乱',
  [RoleStateEnum.Blessings]: '祝福',
}

/** Whether one of the fighter's bullet skills has found a target. */
export const RoleFightState = {
  None: 0,
  Release_Skill: 1,
} as const
export type RoleFightState = (typeof RoleFightState)[keyof typeof RoleFightState]

/** The kinds of fight objects. */
export const AIObjectType = {
  None: 0,
  Role: 1,
  Monster: 2,
  Hero: 3,
  Buff: 4,
  Skill: 5,
  Bullet: 6,
  MonsterPoint: 7,
  DamageEffect: 8,
  CloneRole: 9,
  CloneHero: 10,
} as const
export type AIObjectType = (typeof AIObjectType)[keyof typeof AIObjectType]

/** The instance ids of each kind, both ends included. Nothing reads them: `AIObjectManager` counts by the same rule. */
export const AIObjectTypeRange = {
  ROLE_OBJ_ID_MIN: 10000,
  ROLE_OBJ_ID_MAX: 19999,
  MONSTER_OBJ_ID_MIN: 20000,
  MONSTER_OBJ_ID_MAX: 29999,
  HERO_OBJ_ID_MIN: 30000,
  HERO_OBJ_ID_MAX: 39999,
  BUFF_OBJ_ID_MIN: 40000,
  BUFF_OBJ_ID_MAX: 49999,
  SKILL_OBJ_ID_MIN: 50000,
  SKILL_OBJ_ID_MAX: 59999,
  BULLET_OBJ_ID_MIN: 60000,
  BULLET_OBJ_ID_MAX: 69999,
  MONSTER_POINT_OBJ_ID_MIN: 70000,
  MONSTER_POINT_OBJ_ID_MAX: 79999,
  DAMAGE_EFFECT_OBJ_ID_MIN: 80000,
  DAMAGE_EFFECT_OBJ_ID_MAX: 89999,
  CLONE_ROLE_OBJ_ID_MIN: 90000,
  CLONE_ROLE_OBJ_ID_MAX: 99999,
  CLONE_HERO_OBJ_ID_MIN: 100000,
  CLONE_HERO_OBJ_ID_MAX: 109999,
} as const
