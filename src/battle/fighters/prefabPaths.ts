import { DBData } from '../../tables/DBData'
import { fightTypeInfo } from '../../tables/fightTypeId'

/** The folder of the pictures of all fighters. */
const folder = 'ArtAssets/Avatar/Prefab'

export function getRolePrefabPath(groupId: number, level: number): string {
  return `${folder}/R${threeDigits(groupId)}${level}`
}

export function getHeroPrefabPath(groupId: number): string {
  return `${folder}/H${threeDigits(groupId)}`
}

export function getHeroPrefabPathByFightTypeId(fightTypeId: number): string {
  return getHeroPrefabPath(fightTypeInfo(fightTypeId).groupId)
}

/** Empty for a group without a monster. */
export function getMonsterPrefabPath(groupId: number): string {
  for (const monster of DBData.getMonsterTypeConfig().values()) if (monster.group_id === groupId) return monster.show_prefab
  return ''
}

export function getMonsterPrefabPathByTypeId(typeId: number): string {
  return DBData.getMonsterTypeConfig().get(typeId)?.show_prefab ?? ''
}

function threeDigits(groupId: number): string {
  return String(groupId).padStart(3, '0')
}
