import type { CardType } from './inventory/CardConst'

const KIND = 1_000_000_000
const QUALITY = 10_000_000
const GROUP = 10_000

export interface FightTypeInfo {
  readonly groupId: number
  readonly quality: number
  readonly level: number
}

/** The one number that names a fighter of a kind, quality, group and level in a fight. */
export function fightTypeIdOf(kind: CardType, groupId: number, quality: number, level: number): number {
  return KIND * kind + QUALITY * quality + GROUP * groupId + level
}

/** Takes a fight type id apart; the kind is known to whoever asks. */
export function fightTypeInfo(id: number): FightTypeInfo {
  return {
    groupId: Math.floor(id / GROUP) % 1000,
    quality: Math.floor(id / QUALITY) % 100,
    level: id % GROUP,
  }
}
