import type { BooksRow } from '../../../common/cards/BooksConfig'
import { CardDBData } from '../../../common/inventory/CardDBData'
import type { cl2gs_books } from '../../../protocol/generated/schema'
import { PlayerData } from '../../framework/PlayerData'

/** How far an entry of the codex is. */
export const CardBooksState = {
  /** Still locked. */
  Unlock: 1,
  /** The card has been there, its award not. */
  CanTake: 2,
  Taked: 3,
} as const
export type CardBooksState = (typeof CardBooksState)[keyof typeof CardBooksState]

/** Which cards the player has ever had, and for which he took the award. */
export class CardBooksData extends PlayerData {
  /** In the order in which they came. */
  private readonly _unLockIdMap = new Set<number>()
  private readonly _getAwardMap = new Set<number>()

  reset(): void {
    this._unLockIdMap.clear()
    this._getAwardMap.clear()
  }

  onAwardRet({ bookID }: cl2gs_books.sc_role_get_books_award_ret): void {
    this._getAwardMap.add(bookID)
  }

  onNewPage({ bookID }: cl2gs_books.sc_role_get_new_page): void {
    this._unLockIdMap.add(bookID)
  }

  onBooks({ bookIDs, awardIDs }: cl2gs_books.sc_role_books): void {
    for (const typeId of awardIDs) this._getAwardMap.add(typeId)
    for (const typeId of bookIDs) this._unLockIdMap.add(typeId)
  }

  getUnlockedCardTypeIdList(): number[] {
    return [...this._unLockIdMap]
  }

  checkIsHaveCard(typeId: number): boolean {
    return this._unLockIdMap.has(typeId)
  }

  getAwardState(typeId: number): CardBooksState {
    if (!this.checkIsHaveCard(typeId)) return CardBooksState.Unlock
    return this._getAwardMap.has(typeId) ? CardBooksState.Taked : CardBooksState.CanTake
  }

  getRoleBooksRedPoint(): boolean {
    return this.hasAward(CardDBData.getRoleBooksConfig())
  }

  getHeroBooksRedPoint(): boolean {
    return this.hasAward(CardDBData.getHeroBooksConfig())
  }

  getRedPoint(): boolean {
    return this.getRoleBooksRedPoint()
  }

  private hasAward(entries: readonly BooksRow[]): boolean {
    return entries.some(({ type_id }) => this.getAwardState(type_id) === CardBooksState.CanTake)
  }
}
