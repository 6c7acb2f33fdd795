import { DBData } from './DBData'
import { figureFolder, figurePath } from './figureFolder'

/** The figure of a role group at a fight level. */
export function getRolePrefabPath(groupId: number, level: number): string {
  return figurePath('R', groupId) + level
}

export function getHeroPrefabPath(groupId: number): string {
  return figurePath('H', groupId)
}

export function getHeroPrefabPathByFightTypeId(fightTypeId: number): string {
  return getHeroPrefabPath(DBData.getCardInfoFromFightTypeId(fightTypeId).groupId)
}

/** The figure of the group's first monster; empty for a group that does not exist. */
export function getMonsterPrefabPath(groupId: number): string {
  for (const monster of DBData.getMonsterTypeConfig().values()) {
    if (monster.group_id === groupId) return monster.show_prefab
  }
  return ''
}

/** File name of the same figure. */
export function getMonsterPrefabName(groupId: number): string {
  return getPrefabName(getMonsterPrefabPath(groupId))
}

export function getMonsterPrefabPathByTypeId(typeId: number): string {
  return DBData.getMonsterTypeConfig().get(typeId)?.show_prefab ?? ''
}

/** File name of the figure that lies at a path. */
export function getPrefabName(path: string): string {
  return path.slice(figureFolder.length)
}
