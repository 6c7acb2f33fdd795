import { Singleton } from '../../common/Singleton'
import { type Message, messageName, type MsgId } from '../../protocol/messages'
import { AppFacade, type NotificationBodies, type NotificationName } from '../framework/AppFacade'
import { GameNetWork } from './GameNetWork'

type Handler<Id extends MsgId> = (message: Message<Id>) => void
/** The notifications that carry this message. */
type NewsOf<Id extends MsgId> = { [Name in NotificationName]: Message<Id> extends NotificationBodies[Name] ? Name : never }[NotificationName]

/** Speaks with the servers about one feature. Each message that it hears is a field, made by `answer` or `hear`. */
export abstract class NetMsg extends Singleton {
  private readonly handlers = new Map<MsgId, Handler<never>>()

  /** Begins to listen; once more changes nothing. */
  registerSocketCallback(): void {
    for (const [id, handler] of this.handlers) GameNetWork.GetInstance().addSocketCallback(id, this, handler as never)
  }

  /** Logs the message, lets it be stored where it has something new, and then tells whoever shows what it has changed. */
  protected answer<Id extends MsgId>(id: Id, store: Handler<Id> | null, news?: NewsOf<Id> | null, label = `${messageName(id)}: `): Handler<Id> {
    return this.hear(id, (message) => {
      console.log(label, message)
      store?.(message)
      if (news) AppFacade.ins.sendNotification<NotificationName>(news, message as never)
    })
  }

  /** Without the log and the news of `answer`: the handler does everything itself. */
  protected hear<Id extends MsgId>(id: Id, handler: Handler<Id>): Handler<Id> {
    this.handlers.set(id, handler)
    return handler
  }
}
