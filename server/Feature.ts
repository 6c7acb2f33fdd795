import type { Item } from '../common/inventory/Bag'
import type { Message, MsgId } from '../protocol/messages'
import type { Hears } from './events'
import type { Player } from './Player'

/** Answers to the client's requests, by message id. */
export type Requests = { readonly [Id in MsgId]?: (player: Player, message: Message<Id>) => void }

/** Answers to requests by which a player can guess a secret; they tell whether he was right. */
export type Guesses = { readonly [Id in MsgId]?: (player: Player, message: Message<Id>) => boolean }

/** How a feature sells some products. What they give and how often stands in the catalogue. */
export interface Sale {
  /** Their indexes in the catalogue. */
  readonly products: readonly number[]
  /** Whether he may buy this one now; always, if absent. */
  isOpen?(player: Player, itemIndex: number): boolean
  /** It is bought, counted and in his bag: here the offer changes its own state and tells it. */
  bought?(player: Player, itemIndex: number): void
}

/**
 * One feature's side of the server; `features/formation.ts` is a small whole one. Every hook runs inside a request:
 * what it changes is saved in one transaction, what it sends goes out after that, in order, and if it throws, nothing
 * has happened. All that a message holds comes from outside: check first, change then, and refuse by returning.
 */
export interface Feature {
  /** Never changes: by it each account remembers which features it has started. */
  readonly name: string
  readonly requests?: Requests
  /** The same for guesses: who was wrong has to wait before his next one runs. */
  readonly guesses?: Guesses
  /**
   * Tables of its own, for what players share: `CREATE TABLE IF NOT EXISTS …`. Read and write them with `player.store.sql`, and
   * name the columns: one that comes later needs a `DEFAULT`, and stands last in older files.
   */
  readonly tables?: string
  /** What it does when something happens to a player, in whatever feature. */
  readonly hears?: Hears
  /** What it adds to the award of a won fight, on top of the table's; the fight puts it into the bag and names it in its answer. */
  winExtras?(player: Player, stageType: number, stageID: number): readonly Item[]
  /** What it sells for money. What nobody sells can't be bought. */
  readonly sells?: Sale
  /** What a player starts with: a new one, or an old one at his first contact since the game has this feature. */
  create?(player: Player): void
  /**
   * The player's local midnight, or his first contact after it; also right after `create`, and when a clock that was days ahead
   * is set right. What it sends arrives only if he is in the game already: at a login, `enter` and `show` tell him all.
   */
  newDay?(player: Player): void
  /** At each login, before the hall opens: the data that the hall is built from. */
  enter?(player: Player): void
  /** Once the hall is shown: all other data. */
  show?(player: Player): void
  /** After every request that has changed the player, and at the times that it asks for by `player.wakeAt`: what follows of itself. */
  settle?(player: Player): void
  /** The connection has ended. */
  leave?(player: Player): void
}
