import { RoleTypeConfig } from '../../common/inventory/RoleTypeConfig'
import { median } from '../bench/measurement'
import { printTable } from './print'
import type { Workers } from './Workers'

/** Cards of equal quality and level, among the roles that can get there. */
const classes = [
  { quality: 3, level: 40, from: 1 },
  { quality: 5, level: 60, from: 9 },
  { quality: 8, level: 120, from: 21 },
]

/** Prints how strong each role is in the same fights, against the middle one of its equals. */
export async function compareRoles(workers: Workers): Promise<void> {
  const columns = await Promise.all(classes.map(async ({ quality, level, from }) => {
    const groups = RoleTypeConfig.config.map(({ group_id }) => group_id).filter((group) => group >= from)
    const strengths = await Promise.all(groups.map((group) => workers.run('measureRole', { group, quality, level })))
    const middle = median(strengths)
    return new Map(groups.map((group, index) => [group, strengths[index] / middle]))
  }))
  console.log('How much each role holds, against the middle one. A fight ends when a monster reaches the hero: that favours short ranges.')
  printTable([
    ['role', ...classes.map(({ level }) => `level ${level}`)],
    ...RoleTypeConfig.config.map(({ group_id }) => [group_id, ...columns.map((column) => column.get(group_id)?.toFixed(2) ?? '')]),
  ])
}
