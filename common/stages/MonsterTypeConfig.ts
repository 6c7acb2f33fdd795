/*
 * Turns the monster definitions into one table row per monster group. Name, size, path and speed
 * come from the monster itself, while attack, immunities, the prefab letter and the description
 * depend on whether its quality is BOSS.
 */
import { RoleProperties, RoleStateEnum } from '../battle/FighterConst'
import { figurePath } from '../figureFolder'
import { CardType, cardTypeId } from '../inventory/CardConst'
import { makeTable, type PropMap } from '../table'
import { type MonsterPathType, MonsterQualityType } from './MonsterConfig'
import { monsterGroups, monsters } from './monsters'

export interface MonsterTypeRow {
  readonly type_id: number
  readonly type: CardType
  readonly group_id: number
  readonly name: string
  readonly show_prefab: string
  /** The body, centred on the monster's position. */
  readonly bounding_box: { readonly width: number; readonly height: number }
  readonly move_path_type: MonsterPathType
  readonly props: PropMap
  /** Buff states that the monster refuses. */
  readonly immunity_state_list: readonly number[]
  /** Bosses only: how it moves or fights. */
  readonly desc?: string
}

/** Bosses cannot be stopped, charmed or confused; damage over time, slowing and weakness still work. */
export const bossImmunity: readonly number[] = [
  RoleStateEnum.Vertigo,
  RoleStateEnum.Charm,
  RoleStateEnum.Freeze,
  RoleStateEnum.Imprison,
  RoleStateEnum.Fear,
  RoleStateEnum.Paralysis,
  RoleStateEnum.Confusion,
]

const rows = monsterGroups.map((group_id): MonsterTypeRow => {
  // Every listed group needs an entry in `monsters`: without one the destructuring below throws
  // while the module loads.
  const monster = monsters[group_id]
  const { name, size: [width, height], path, speed } = monster
  // Decides four fields at once. A boss gets a 'B' prefab, 400 attack, `bossImmunity` and a
  // `desc`; any other monster gets 'M', 70, an empty list and no `desc` key, since spreading
  // `false` adds nothing.
  const isBoss = monster.quality === MonsterQualityType.BOSS
  return {
    type_id: cardTypeId(CardType.Monster, group_id),
    type: CardType.Monster,
    group_id,
    name,
    show_prefab: figurePath(isBoss ? 'B' : 'M', group_id),
    bounding_box: { width, height },
    move_path_type: path,
    props: new Map([
      [RoleProperties.attack, isBoss ? 400 : 70],
      [RoleProperties.exp, 1],
      [RoleProperties.move_speed, speed],
    ]),
    immunity_state_list: isBoss ? bossImmunity : [],
    ...(isBoss && { desc: `${name}，${monster.desc}` }),
  }
})

export const MonsterTypeConfig = makeTable('MonsterTypeConfig', rows)
