/** The fixed numbers of the board and the fight. */
export const BattleConfig = {
  /** The gold bean: a pseudo role that fills cells and, once levelled by a match, opens a box pick. */
  GOLD_BEAN_TYPE_ID: 99999999,
  GOLD_BEAN_GROUP_ID: 23,
  /** Type id of every damage number. */
  DAMAGE_EFFECT_TYPE_ID: 1000001,
  /** Type id of spawn points that monster skills create during a fight. */
  DYNAMICS_MONSTER_POINT_TYPE_ID: 79999999,
  /** Instance id of the hero. */
  HERO_INS_ID: 30000,
  /** Steps of a day when the stage gives no number. */
  BATTLE_START_STEP_NUMER: 6,
  /** How many times as fast as usual a player may let a fight run. */
  MAX_FIGHT_SPEED: 1.5,
  /** Roles kept at first when the board is laid again after a boss day. */
  BATTLE_PASS_BOSS_CARRY_NUMBER: 6,
  BATTLE_ROW_NUMBER: 6,
  BATTLE_COLUMN_NUMBER: 6,
  /** Width and height of a cell in units. */
  BATTLE_GRID_SIZE: 70,
  /** Right edge of the fight area. */
  FIGHT_UI_MAX_POSITION_X: 420,
  /** The hero's line, where a monster's walk ends. */
  MONSTER_MOVE_END_POSITION_Y: -570,
  /** Lowest end x of a slanting path. */
  MONSTER_MOVE_RANGE_REDUCE_x: 30,
  /** Bounds of a zig-zag path's angle in degrees, the upper one excluded. */
  MONSTER_MOVE_REPEAT_ANGLE_MIN: 60,
  MONSTER_MOVE_REPEAT_ANGLE_MAX: 75,
  SkillIconRootPath: 'RawAssets/UI/SkillIcon/',
  /** Effect played where a monster dies. */
  MONSTER_DEAD_EFFECT_ID: 9000001,
  EFFECT_ROOT_PATH: 'ArtAssets/Effect/',
  /** The box weights of the level-up offer. */
  LEVEL_UP_BOX_TYPE: 9,
} as const

/** Values that hold for the whole battle; one that was never set reads 0. Flags are set only when exactly 1. */
export const BattleProperties = {
  /** Steps left in the day's board phase. */
  Step: 4000,
  /** Board size: 6 is the stage's first layout. */
  Row: 4001,
  DayAddStep: 4002,
  Hero_Max_HP_Plus: 4003,
  /** Hit points that the hero recovers after a fight in which it was never hit. */
  Hero_Recover_HP: 4004,
  /** Attack percentage for all but monsters while the hero has less than half its hit points. */
  Hero_Half_HP_Attack_Mul: 4005,
  /** Attack percentage for all but monsters for each 100 points of `Hero_Max_HP_Plus`. */
  Hero_Max_HP_Attack_Mul: 4006,
  /** Flag: the first match of each day upgrades one cell more. */
  First_Match_Add: 4007,
  /** Roles kept when the board is laid again after a boss day. */
  Carry_Num: 4008,
  /** Flag: a match of five also yields a gold bean. */
  Five_Match_Gold_Bean: 4009,
  /** Further fight levels for one cell of a match of five. */
  Five_Match_Upgrade: 4010,
  /** Flag: diagonal swaps are allowed. */
  Slash_Exchange: 4011,
  /** Percentage added to the experience of every kill. */
  Exp_Mul: 4012,
  /** Attack percentage for all but monsters. */
  Attack_Mul: 5000,
  /** Attack-speed percentage for every fighter. */
  Attack_Speed_Mul: 5001,
  Move_Speed_Mul: 5002,
} as const
export type BattleProperties = (typeof BattleProperties)[keyof typeof BattleProperties]

/** What a picked prop does with its value. */
export const BattlePropEffectType = {
  /** Adds it to the battle property that the prop names. */
  Prop: 1,
  /** Raises so many random roles by a level. */
  Upgrade_Random_Role: 2,
  /** Raises the level-0 roles of that fight type to level 1. */
  Upgrade_Role_Group: 3,
  /** The same, and roles of that fight type enter the board at level 1 from now on. */
  Enter_Fight_Level: 4,
  Recover_Hero_HP: 5,
  /** Raises the hero's maximum and heals as much. */
  Add_Hero_Max_HP: 6,
  ADD_GRID_ROW: 7,
} as const
export type BattlePropEffectType = (typeof BattlePropEffectType)[keyof typeof BattlePropEffectType]

/** The quality of an offer. */
export const QualityLevelEnum = { Green: 1, Blue: 2, Purple: 3 } as const
export type QualityLevelEnum = (typeof QualityLevelEnum)[keyof typeof QualityLevelEnum]

/** The occasion of a pick. */
export const SkillPropSelectType = {
  /** A gold-bean box on the board. */
  BOX: 1,
  /** A new level of the battle, or a won boss day. */
  LEVEL_UP: 2,
  /** A skill box of the maze, outside a fight. */
  MAZE_STAGE: 3,
} as const
export type SkillPropSelectType = (typeof SkillPropSelectType)[keyof typeof SkillPropSelectType]

/** The kinds of board cells. */
export const BattleGridType = {
  /** No cell. */
  NONE: 0,
  NORMAL: 1,
  STONE: 2,
  SNOW_BALL: 3,
  ICE_CAKE: 4,
  BLACK_HOLE: 5,
  /** Gives the role on it a property. */
  ROLE_PROP: 6,
  /** Changes the fight level of the role on it when a fight starts. */
  FIGHT_LEVEL: 7,
} as const
export type BattleGridType = (typeof BattleGridType)[keyof typeof BattleGridType]

/** The picture of what blocks a cell. */
export const BlockerSpriteConfig = {
  [BattleGridType.STONE]: 'RawAssets/UI/Module/BattleUI/Prefab/Grid/Grid_Stone',
  [BattleGridType.SNOW_BALL]: 'RawAssets/UI/Module/BattleUI/Prefab/Grid/Grid_SnowBall',
  [BattleGridType.ICE_CAKE]: 'ArtAssets/Effect/chessboard/Jiemian_213_Skill/Jiemian_213_04_02_01',
  [BattleGridType.BLACK_HOLE]: 'RawAssets/UI/Module/BattleUI/Prefab/Grid/Grid_BlackHole',
} as const

/** What a stage preview tells about a cell. */
export const BattleGridTipType = {
  NONE: 0,
  NORMAL: 1,
  STONE: 2,
  SNOW_BALL: 3,
  ICE_CAKE: 4,
  BLACK_HOLE: 5,
  LEVEL_UP: 6,
  LEVEL_DOWN: 7,
  ATTACK_UP: 8,
  ATTACK_DOWN: 9,
  ATTACK_SPEED_UP: 10,
  ATTACK_SPEED_DOWN: 11,
} as const
export type BattleGridTipType = (typeof BattleGridTipType)[keyof typeof BattleGridTipType]

/** Where the pictures of special cells lie. */
export const SpecialGridImagePath = 'RawAssets/UI/Module/BattleUI/Image/SpecialGrid/'

/** The sprite of a cell by its tip type. */
export const GridTipSpriteConfig: Readonly<Record<number, string | undefined>> = {
  [BattleGridTipType.NORMAL]: `${SpecialGridImagePath}bt_gezidik`,
  [BattleGridTipType.STONE]: `${SpecialGridImagePath}img_lattice_stone`,
  [BattleGridTipType.SNOW_BALL]: `${SpecialGridImagePath}img_lattice_snow`,
  [BattleGridTipType.ICE_CAKE]: `${SpecialGridImagePath}img_lattice_ice`,
  [BattleGridTipType.BLACK_HOLE]: `${SpecialGridImagePath}img_lattice_blackhole`,
  [BattleGridTipType.LEVEL_UP]: `${SpecialGridImagePath}img_lattice_jia`,
  [BattleGridTipType.LEVEL_DOWN]: `${SpecialGridImagePath}img_lattice_jian`,
  [BattleGridTipType.ATTACK_UP]: `${SpecialGridImagePath}img_lattice_jia`,
  [BattleGridTipType.ATTACK_DOWN]: `${SpecialGridImagePath}img_lattice_jian`,
  [BattleGridTipType.ATTACK_SPEED_UP]: `${SpecialGridImagePath}img_lattice_jia`,
  [BattleGridTipType.ATTACK_SPEED_DOWN]: `${SpecialGridImagePath}img_lattice_jian`,
}

/** The small icon drawn on that sprite. */
export const GridTipPropSpriteConfig: Readonly<Record<number, string | undefined>> = {
  [BattleGridTipType.LEVEL_UP]: `${SpecialGridImagePath}icon_lv_jia`,
  [BattleGridTipType.LEVEL_DOWN]: `${SpecialGridImagePath}icon_lv_jian`,
  [BattleGridTipType.ATTACK_UP]: `${SpecialGridImagePath}icon_gongjl_jia`,
  [BattleGridTipType.ATTACK_DOWN]: `${SpecialGridImagePath}icon_gongjl_jian`,
  [BattleGridTipType.ATTACK_SPEED_UP]: `${SpecialGridImagePath}icon_gongjsud_jia`,
  [BattleGridTipType.ATTACK_SPEED_DOWN]: `${SpecialGridImagePath}icon_gongjsud_jian`,
}

/** The clips of the hero; its idle clip is called "Ide". */
export const HeroAnimaNameDefine = {
  Stand: 'Stand',
  Attack: 'Attack',
  Die: 'Die',
  Run: 'Run',
  Idle: 'Ide',
} as const

export const RoleAnimaNameDefine = { Idle: 'Idle', Attack: 'Attack' } as const

export const MonsterAnimaNameDefine = { Stand: 'Stand' } as const

export const HeroAnimationEnum = { None: 0, Stand: 1, Attack: 2, Die: 3, Run: 4, Idle: 5 } as const
export type HeroAnimationEnum = (typeof HeroAnimationEnum)[keyof typeof HeroAnimationEnum]

/** The clip of each `HeroAnimationEnum`. */
export const HeroAimationName: Readonly<Record<number, string | undefined>> = {
  [HeroAnimationEnum.Stand]: HeroAnimaNameDefine.Stand,
  [HeroAnimationEnum.Attack]: HeroAnimaNameDefine.Attack,
  [HeroAnimationEnum.Die]: HeroAnimaNameDefine.Die,
  [HeroAnimationEnum.Run]: HeroAnimaNameDefine.Run,
  [HeroAnimationEnum.Idle]: HeroAnimaNameDefine.Idle,
}
