import { DBData } from './DBData'
import { figureFolder, figurePath } from './figureFolder'
import { CardType } from './inventory/CardConst'

/** The figure of a role group at a fight level. */
export function getRolePrefabPath(groupId: number, level: number): string {
  return figurePath('R', groupId) + level
}

export function getHeroPrefabPath(groupId: number): string {
  return figurePath('H', groupId)
}

/** The figure of a card, a hero's or a role's at a look; empty for other fighters. */
export function getCardPrefabPath({ type, group_id }: { readonly type: CardType; readonly group_id: number }, look: number): string {
  if (type === CardType.Hero) return getHeroPrefabPath(group_id)
  return type === CardType.Role ? getRolePrefabPath(group_id, look) : ''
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
