/** Where the figures of fighters lie: roles `R…`, heroes `H…`, monsters `M…` and bosses `B…`. */
export const figureFolder = 'ArtAssets/Avatar/Prefab/'
