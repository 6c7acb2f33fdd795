/*
 * Crosses chip types, two qualities and the elements into a list of kinds, then widens each kind
 * into a full row. A chip's position in that list gives its type id. Its pool number is the key by
 * which ItemDBData finds the cards in Drop, so each pool used here needs rows there. The texts
 * stay templates, with their placeholders unfilled.
 */
import type { ModuleId } from '../account/ModuleId'
import { RoleSpecialAttackType } from '../battle/FighterConst'
import { range } from '../range'
import { makeTable } from '../table'
import { ChipType } from './BagConst'

/** A fragment that fuses, in numbers, into a role card. */
export interface ChipRow {
  readonly type_id: number
  readonly main_type: ChipType
  /** The element of an attribute chip. */
  readonly attribute_chip?: number
  /** Texts with placeholders: %V1% chips needed, %V2% quality, %V3% card, %V4% element. */
  readonly name: string
  readonly desc: string
  readonly use_desc: string
  /** The item quality. */
  readonly color: number
  readonly use_type: number
  readonly fusion_type: number
  readonly stack: number
  readonly need_count: number
  /** The drop pool that a fusion draws from. */
  readonly chip_pool: number
  readonly get_ways: readonly ModuleId[]
}

const { QUALITY_CHIP, ATTACK_PROP_CHIP, ROLE_CHIP } = ChipType

const textsOf = {
  [QUALITY_CHIP]: {
    name: '%V2%品质碎片',
    desc: '蕴含角色力量的%V2%品质碎片，用于合成角色',
    use_desc: '集齐%V1%个碎片可随机获得1个%V2%角色',
  },
  [ATTACK_PROP_CHIP]: {
    name: '%V4%属性碎片',
    desc: '蕴含%V4%属性力量的碎片，用于合成%V4%属性角色',
    use_desc: '集齐%V1%个碎片可随机获得1个%V2%品质的%V4%属性角色',
  },
  [ROLE_CHIP]: {
    name: '%V3%碎片',
    desc: '蕴含角色力量的碎片，用于合成%V3%',
    use_desc: '集齐%V1%个碎片可获得1个%V2%品质的%V3%',
  },
}

/**
 * The order of these values picks the pools: the first element gets 62001 and 62007, the second
 * 62002 and 62008. It has to match the order of the element pools in Drop.
 */
const elements = Object.values(RoleSpecialAttackType)
const RARE = 2
const ELITE = 3

interface Kind {
  readonly type: ChipType
  readonly color: number
  readonly pool: number
  readonly element?: number
}

/**
 * Add new kinds at the end: one put in between shifts the type id of all that follow. Index 2, the
 * first rare element chip, becomes 50003 with pool 62001.
 */
const kinds: Kind[] = [
  { type: QUALITY_CHIP, color: RARE, pool: 61001 },
  { type: QUALITY_CHIP, color: ELITE, pool: 61002 },
  ...elements.map((element, index) => ({ type: ATTACK_PROP_CHIP, color: RARE, pool: 62001 + index, element })),
  ...elements.map((element, index) => ({ type: ATTACK_PROP_CHIP, color: ELITE, pool: 62007 + index, element })),
  ...range(63001, 63012).map((pool) => ({ type: ROLE_CHIP, color: RARE, pool })),
  ...range(63013, 63024).map((pool) => ({ type: ROLE_CHIP, color: ELITE, pool })),
]

const rows = kinds.map(({ type, color, pool, element }, index): ChipRow => ({
  type_id: 50001 + index,
  main_type: type,
  ...(element && { attribute_chip: element }),
  ...textsOf[type],
  color,
  use_type: 2,
  fusion_type: type === ROLE_CHIP ? 1 : 2,
  stack: 1,
  need_count: color === RARE ? 40 : 60,
  chip_pool: pool,
  get_ways: [],
}))

export const Chip = makeTable('Chip', rows, 'ItemMaterial')
