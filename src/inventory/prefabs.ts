/*
 * Ties each prefab path to a function that builds a new tree with its own component, so two cards
 * share neither nodes nor state.
 */
import { CardAvatarRewardItemPath, HeroCardPrefabPath, RoleCardPrefabPath } from '../../common/inventory/CardConst'
import type { Prefab } from '../engine/assets'
import { CardAvatar, HeroCardFace, RoleCardFace } from './faces/CardFaces'

/** Card faces, which other features load by their path. */
export const cardPrefabs: Readonly<Record<string, Prefab>> = {
  [RoleCardPrefabPath]: () => RoleCardFace({}),
  [HeroCardPrefabPath]: () => HeroCardFace({}),
  [CardAvatarRewardItemPath]: () => CardAvatar({}),
}
