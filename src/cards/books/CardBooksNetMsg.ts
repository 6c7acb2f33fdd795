import { MsgDef } from '../../../protocol/messages'
import { CardNotification } from '../../inventory/CardNotification'
import { GameNetWork } from '../../net/GameNetWork'
import { NetMsg } from '../../net/NetMsg'
import { CardBooksData } from './CardBooksData'

const { cl2gs } = MsgDef
const News = CardNotification

/** Speaks with the game server about the codex. */
export class CardBooksNetMsg extends NetMsg {
  private readonly data = CardBooksData.GetInstance()

  /** For a card type that the player has had. */
  sendTakeAward(bookID: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_role_get_books_award, { bookID })
  }

  readonly onAwardRet = this.answer(cl2gs.sc_role_get_books_award_ret, (message) => this.data.onAwardRet(message), News.ON_CARD_BOOKS_AWARD_RET)
  readonly onNewPage = this.answer(cl2gs.sc_role_get_new_page, (message) => this.data.onNewPage(message), News.ON_CARD_BOOKS_UPDATE_ONE)
  readonly onBooks = this.answer(cl2gs.sc_role_books, (message) => this.data.onBooks(message), News.ON_CARD_BOOKS_UPDATE_ALL)
}
