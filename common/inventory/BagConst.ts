/** The bag that an item lives in. */
export const BagType = {
  /** All bags together. */
  TYPE_NONE: 0,
  /** Currencies, keys, tickets and materials. */
  TYPE_PROP: 1,
  TYPE_CHIP: 2,
  TYPE_CARD: 3,
} as const
export type BagType = (typeof BagType)[keyof typeof BagType]

export const BagSubType = { PROP: 101, CHIP: 102, HERO_CARD: 201, ROLE_CARD: 202 } as const
export type BagSubType = (typeof BagSubType)[keyof typeof BagSubType]

/** What a chip fuses into: a random role of one quality, a random role of one element, or one given role. */
export const ChipType = { QUALITY_CHIP: 1, ATTACK_PROP_CHIP: 2, ROLE_CHIP: 3 } as const
export type ChipType = (typeof ChipType)[keyof typeof ChipType]

/** The keys of an item record. */
export const BagItemIdx = {
  type_id: 1001,
  stack: 1002,
  /** A card's group. */
  group_id: 2001,
  main_type: 2002,
  /** A `BagSubType`. */
  sub_type: 2003,
  /** Names one item among all that the player owns. */
  id: 3001,
  count: 3002,
  level: 3003,
  quality: 3004,
  /** A place in the formation: 1 for the hero, 2 to 5 for the roles. */
  fight_slot: 3005,
} as const
export type BagItemIdx = (typeof BagItemIdx)[keyof typeof BagItemIdx]

/** An item, a card or an amount of something: values by `BagItemIdx`. */
export type ItemRecord = Record<number, number>
