/** The item types that the game names, and the ranges of chips and cards (both ends belong to them). */
export const ItemTypeId = {
  DIAMOND: 20001,
  COIN: 20002,
  EXP: 20003,
  ENERGY: 20004,
  /** The plain material that levels roles up. */
  SUNNY: 20005,
  /** The keys open the shop's boxes: copper, silver, gold and rainbow. */
  KEY_01: 20006,
  KEY_02: 20007,
  KEY_03: 20008,
  KEY_04: 20009,
  /** The rare material that levels roles up. */
  GOLDEN_POWDER: 20010,
  STAGE_PASS_PORT: 20011,
  level_pass_port: 20012,
  /** A keepsake: where it is offered, its cell has a badge. */
  GOLD_FINGER: 20013,
  /** Grants an advertisement's reward without the advertisement. */
  SKIP_AD: 20014,
  MAZE_TICKET: 20015,
  TOWER_TICKET: 20016,
  WORLD_BOSS_TICKET: 20017,
  /** Marks of the first-recharge gifts that a player has bought; they have no picture. */
  FIRST_RECHARGE_1: 20018,
  FIRST_RECHARGE_2: 20019,
  FIRST_RECHARGE_3: 20020,
  FRUIT_MACHINE_COIN: 20021,
  FRUIT_MACHINE_SCORE: 20022,
  /** Pays for the hero's skills in the temple. */
  STAR_COIN: 20023,
  CHIP_START: 50000,
  CHIP_END: 60000,
  CARD_START: 10000000,
  CARD_END: 40000000,
} as const
export type ItemTypeId = (typeof ItemTypeId)[keyof typeof ItemTypeId]

/** Where item icons and frames lie. */
export const ItemIconRootPath = 'RawAssets/UI/ItemIcon/'

/** Name and text colour of each item quality. */
export const ItemQualityStaticConfig: Readonly<Record<number, { readonly name: string; readonly color: string }>> = {
  1: { name: '普通', color: '#76ca6d' },
  2: { name: '稀有', color: '#5ad3ff' },
  3: { name: '精英', color: '#c661e7' },
  4: { name: '史诗', color: '#efbc33' },
}
