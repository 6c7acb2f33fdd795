import type { Prefab } from '../engine/assets'
import { CardAvatarRewardItemPath, HeroCardPrefabPath, RoleCardPrefabPath } from './CardConst'
import { CardAvatar, HeroCardFace, RoleCardFace } from './faces/CardFaces'

/** Card faces, which other features load by their path. */
export const cardPrefabs: Readonly<Record<string, Prefab>> = {
  [RoleCardPrefabPath]: () => RoleCardFace({}),
  [HeroCardPrefabPath]: () => HeroCardFace({}),
  [CardAvatarRewardItemPath]: () => CardAvatar({}),
}
