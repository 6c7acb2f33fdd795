import type { Item } from '../common/inventory/Bag'
import type { Player } from './Player'

/**
 * What happens to players, told once by the feature in which it happens, inside the request's transaction. Whoever
 * counts listens (`Feature.hears`); listeners count and give nothing.
 */
export interface GameEvents {
  /** While he was online the clock was set back. */
  clockSetBack: { readonly seconds: number }
  /** Items came into the bag; not what a card's reset or resolve gives back. */
  itemsGot: { readonly items: readonly Item[] }
  /** Items were paid. */
  itemsSpent: { readonly items: readonly Item[] }
  /** A new card, or one that has just reached this quality. */
  cardGot: { readonly card: Item }
  cardLevelUp: { readonly card: Item }
  cardQualityUp: { readonly card: Item }
  /** A fight of any mode was settled, won, lost or given up. */
  fightEnded: EndedFight
  /** A win that counts: of a stage, by a fight or a sweep, or of a whole maze run. */
  stageWon: { readonly stageType: number, readonly stageID: number }
  /** Cards were drawn from a box of the shop; each card is one opened box. */
  boxesOpened: { readonly boxLevel: number, readonly count: number }
  /** An advert was accepted as watched. Body: its `AdSceneId`. */
  advertWatched: { readonly scene: number }
  /** A product of the catalogue was bought. `price`: what it costs in money. */
  productBought: { readonly itemIndex: number, readonly price: number }
}

export interface EndedFight {
  readonly stageType: number
  readonly stageID: number
  readonly isWin: boolean
  /** As many as the server believes. */
  readonly kills: number
  /** The cards that stood in the formation when the fight began: the hero, then the roles. */
  readonly formation: readonly Item[]
  /** By the item id of the card. */
  readonly damage: ReadonlyMap<number, number>
}

export type Hears = { readonly [Name in keyof GameEvents]?: (player: Player, event: GameEvents[Name]) => void }
