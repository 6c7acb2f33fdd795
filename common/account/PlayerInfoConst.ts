/** The avatar of a player who has chosen none; every other one is a card's type id. */
export const DefaultHeaderId = 101
export const DefaultHeaderPrefabPath = 'RawAssets/UI/Module/PlayerInfoUI/Prefab/PlayerDefaultHeader'

/** What became of a wish for another name. */
export const RenameResult = { SUCCESS: 0, ILLEGAL_NAME: 101, SAME_NAME: 102, DB_ERROR: 103 } as const
export type RenameResult = (typeof RenameResult)[keyof typeof RenameResult]
