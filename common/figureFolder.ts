/** Where the figures of fighters lie: roles `R…`, heroes `H…`, monsters `M…` and bosses `B…`. */
export const figureFolder = 'ArtAssets/Avatar/Prefab/'

export function figurePath(kind: 'R' | 'H' | 'M' | 'B', groupId: number): string {
  return `${figureFolder}${kind}${String(groupId).padStart(3, '0')}`
}
