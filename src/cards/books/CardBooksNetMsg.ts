import { Singleton } from '../../../common/Singleton'
import { MsgDef, type Message } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { CardNotification } from '../../inventory/CardNotification'
import { GameNetWork } from '../../net/GameNetWork'
import { CardBooksData } from './CardBooksData'

const { cl2gs } = MsgDef

/** Speaks with the game server about the codex. */
export class CardBooksNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_role_get_books_award_ret, this, this.onAwardRet)
    network.addSocketCallback(cl2gs.sc_role_get_new_page, this, this.onNewPage)
    network.addSocketCallback(cl2gs.sc_role_books, this, this.onBooks)
  }

  /** For a card type that the player has had. */
  sendTakeAward(bookID: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_role_get_books_award, { bookID })
  }

  onAwardRet(message: Message<typeof cl2gs.sc_role_get_books_award_ret>): void {
    console.log('codex award ret: ', message)
    CardBooksData.GetInstance().onAwardRet(message)
    AppFacade.ins.sendNotification(CardNotification.ON_CARD_BOOKS_AWARD_RET, message)
  }

  onNewPage(message: Message<typeof cl2gs.sc_role_get_new_page>): void {
    console.log('codex new page: ', message)
    CardBooksData.GetInstance().onNewPage(message)
    AppFacade.ins.sendNotification(CardNotification.ON_CARD_BOOKS_UPDATE_ONE, message)
  }

  onBooks(message: Message<typeof cl2gs.sc_role_books>): void {
    console.log('codex: ', message)
    CardBooksData.GetInstance().onBooks(message)
    AppFacade.ins.sendNotification(CardNotification.ON_CARD_BOOKS_UPDATE_ALL, message)
  }
}
