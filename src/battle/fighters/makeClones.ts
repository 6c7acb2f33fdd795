import { BattleConfig } from '../../../common/battle/BattleConst'
import { AIObjectType, RoleProperties } from '../../../common/battle/FighterConst'
import { CloneRolePositionType } from '../../../common/battle/PassiveSkillConst'
import { RoleCell } from '../board'
import type { BattleField } from '../field/BattleField'
import type { FightRoleBase } from './FightRoleBase'
import type { Hero } from './Hero'
import type { Role } from './Role'

const { BATTLE_GRID_SIZE, BATTLE_COLUMN_NUMBER } = BattleConfig

export interface CloneOptions {
  /** A `CloneRolePositionType`. */
  readonly positionType: number
  /** Seconds; 0 or less: until the day's end. */
  readonly time?: number
  /** Clones below the board stand in the column of this one. */
  readonly attacker?: FightRoleBase
  /** Shown at each clone. */
  readonly effectId?: number
  /** The fight type of hero clones. */
  readonly typeId?: number
}

/** Copies of a role beside or below the board; the ratio is in percent of its damage. */
export function makeCloneRoles(field: BattleField, role: Role, damageRatio: number, options: CloneOptions): void {
  for (const [row, column] of placesOf(field, role, options)) {
    const clone = field.getAIManager().createAIObject(AIObjectType.CloneRole, role.typeId, { cloneFromId: role.id })
    if (!clone) return
    clone.setFightLevel(role.getPropValue(RoleProperties.fight_level))
    field.getBattleUI().createCloneRole(clone, row, column, options.effectId ?? 0)
    clone.setMainRole(role)
    clone.damageRatio = damageRatio / 100
    clone.scheduleRemove(options.time ?? -1)
  }
}

type Place = readonly [row: number, column: number]

function placesOf(field: BattleField, role: Role, { positionType, attacker }: CloneOptions): readonly Place[] {
  const { Both_Sides, Bottom_Three } = CloneRolePositionType
  if (positionType === Both_Sides) {
    const row = role.rootNode.get(RoleCell)?.info.gridY ?? 0
    return [[row, -1], [row, BATTLE_COLUMN_NUMBER]]
  }
  if (positionType !== Bottom_Three) return []
  const below = field.getBattleGlobal().getCurRowNumber()
  const column = Math.floor((attacker ?? role).rootNode.x / BATTLE_GRID_SIZE)
  return [[below, column - 1], [below, column], [below, column + 1]]
}

/** Two copies of the hero below the second and the fourth column. */
export function makeCloneHeroes(field: BattleField, hero: Hero, damageRatio: number, options: CloneOptions): void {
  if (options.positionType !== CloneRolePositionType.Bottom_2_4) return
  const y = -BATTLE_GRID_SIZE * (field.getBattleGlobal().getCurRowNumber() + 0.5)
  for (const column of [1, 3]) {
    const clone = field.getBattleUI().createCloneHero(options.typeId ?? hero.typeId, { x: BATTLE_GRID_SIZE * (column + 0.5), y })
    if (!clone) return
    clone.setMainRole(hero)
    clone.damageRatio = damageRatio / 100
    clone.scheduleRemove(options.time ?? -1)
  }
}
