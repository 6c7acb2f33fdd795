import { RoleProperties } from '../battle/FighterConst'
import { item } from '../items'
import { makeTable, type PropMap } from '../table'
import type { ItemRecord } from './BagConst'
import { ItemTypeId } from './ItemConst'

/** What a quality does for a card, by `RoleQuality`. */
export interface CardQualityRow {
  readonly quality: number
  /** Factors of the level's properties. */
  readonly props_ratio: PropMap
  /** The highest card level at this quality. */
  readonly max_level: number
  readonly reslove_awards: Readonly<ItemRecord>
}

const maxLevels = [20, 30, 40, 50, 60, 80, 100, 120, 140, 160, 180, 200, 220, 240, 260]

/** The rows of qualities 1 to 15 from the attack factor of each and the attack speed factor that goes with it. */
export function qualityRows(attackRatios: readonly number[], speedRatio: (attack: number) => number): CardQualityRow[] {
  return attackRatios.map((ratio, index) => ({
    quality: index + 1,
    props_ratio: new Map([[RoleProperties.attack, ratio], [RoleProperties.attack_speed, speedRatio(ratio)]]),
    max_level: maxLevels[index],
    reslove_awards: item(ItemTypeId.EXP, Math.min(100 * 2 ** index, 102400)),
  }))
}

const attackRatios = [1, 1.1, 1.2, 1.5, 1.6, 1.8, 1.9, 2.1, 2.2, 2.5, 2.6, 2.7, 2.8, 2.9, 3]

export const RoleQualityConfig = makeTable('RoleQualityConfig', qualityRows(attackRatios, () => 1), 'RoleTypeConfig')

/** The lowest quality at which a card can have this level. Heroes get as far as roles. */
export function lowestQuality(level: number): number {
  return RoleQualityConfig.config.find((row) => row.max_level >= level)!.quality
}
