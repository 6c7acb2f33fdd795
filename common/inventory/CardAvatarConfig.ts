import { range } from '../range'
import { makeTable } from '../table'
import { HeroTypeConfig } from './HeroTypeConfig'
import { RoleTypeConfig } from './RoleTypeConfig'

/** How a fighter's figure stands in a small card. */
export interface CardAvatarRow {
  readonly type_id: number
  readonly fight_level: number
  readonly position: { readonly x: number; readonly y: number }
  readonly scale: number
}

/** Figures that stand off the centre, by type and fight level. */
const shifted: Readonly<Record<string, readonly [x: number, y: number]>> = {
  '10000001:1': [-2, 0],
  '10000011:4': [-8, 3],
  '10000027:6': [-8, -9],
  '10000033:6': [-4, -12],
}

/** These stand lower at every level. */
const lower = new Set([10000037, 10000038, 10000039, 10000040, 10000041])

function rolePosition(typeId: number, fightLevel: number) {
  const [x, y] = shifted[`${typeId}:${fightLevel}`] ?? [0, lower.has(typeId) ? -10 : 0]
  return { x, y }
}

const roles = () => RoleTypeConfig.config.flatMap(({ type_id, max_fight_level }) =>
  range(1, max_fight_level).map((fight_level): CardAvatarRow => {
    return { type_id, fight_level, position: rolePosition(type_id, fight_level), scale: 2 }
  }),
)

const heroes = () => HeroTypeConfig.config.map(
  ({ type_id }): CardAvatarRow => ({ type_id, fight_level: 1, position: { x: 0, y: -15 }, scale: 1 }),
)

export const CardAvatarConfig = makeTable('CardAvatarConfig', () => [...roles(), ...heroes()])
