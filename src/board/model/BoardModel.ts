import { BattleConfig } from '../../../common/battle/BattleConst'
import { DBData } from '../../../common/DBData'
import type { SavedCell } from '../../battle/board'
import type { GridLayout } from './GridLayout'
import { columnOf, rowOf } from './places'

const { BATTLE_COLUMN_NUMBER: columns, GOLD_BEAN_TYPE_ID } = BattleConfig

/** The role of one place. */
export interface BoardRole {
  /** A fight type id. */
  typeId: number
  /** Its fight level, 0 for a fresh one. */
  level: number
  /** It has left the board; a new one will take its place. */
  isHidden: boolean
}

/** The merge board as it stands: the only truth about which role is where, at which level, and who is gone. */
export class BoardModel {
  /** By place; undefined where no role has stood yet. */
  private readonly roles: (BoardRole | undefined)[] = []

  constructor(readonly layout: GridLayout) {}

  get rowNumber(): number {
    return this.layout.rowNumber
  }

  /** Every place, in reading order. */
  places(): number[] {
    return Array.from({ length: this.rowNumber * columns }, (_, place) => place)
  }

  /** Every place on which a role stands now, in reading order. */
  occupiedPlaces(): number[] {
    return this.places().filter((place) => this.at(place))
  }

  /** The role that stands there now. */
  at(place: number): BoardRole | null {
    const role = this.roles[place]
    return role && !role.isHidden ? role : null
  }

  /** Whether a role is missing there. */
  isEmpty(place: number): boolean {
    return this.layout.isRoleCell(place) && !this.at(place)
  }

  hasGaps(): boolean {
    return this.places().some((place) => this.isEmpty(place))
  }

  put(place: number, typeId: number, level = 0): void {
    this.roles[place] = { typeId, level, isHidden: false }
  }

  hide(place: number): void {
    const role = this.roles[place]
    if (role) role.isHidden = true
  }

  swap(place: number, other: number): void {
    const role = this.roles[place]
    this.roles[place] = this.roles[other]
    this.roles[other] = role
  }

  /** The board as saves keep it. */
  toSave(): SavedCell[] {
    return this.places().flatMap((place) => {
      if (this.layout.isNone(place)) return []
      const row = rowOf(place)
      const column = columnOf(place)
      const role = this.at(place)
      const cell = { gridX: column, gridY: row, girdTypeData: this.layout.get(row, column) }
      return [role ? { ...cell, fightTypeId: role.typeId, fightLevel: role.level } : cell]
    })
  }
}

export function isGoldBean({ typeId }: { readonly typeId: number }): boolean {
  return typeId === GOLD_BEAN_TYPE_ID
}

/** A gold bean that a match has turned into a box. */
export function isBox(role: BoardRole): boolean {
  return isGoldBean(role) && role.level > 0
}

/** The gold bean has none. */
export function maxLevelOf({ typeId }: BoardRole): number {
  return DBData.getRoleConfigById(typeId)?.max_fight_level ?? Infinity
}

export function canRise(role: BoardRole): boolean {
  return !isGoldBean(role) && role.level < maxLevelOf(role)
}
