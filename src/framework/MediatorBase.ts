import { AppFacade, type Mediator, type Notification, type Reactions } from './AppFacade'
import { mediatorNameOf } from './mediatorName'

/** Called with the notification's body alone. */
export type NotificationHandler = (body: never) => void

/** A mediator without a view: registered from its making until `release`. */
export class MediatorBase implements Mediator {
  mediatorName = ''
  protected readonly _notifiMap = new Map<string, NotificationHandler>()

  /** What it does on each notification that it wants. It is asked while the object is made: no field could hold it. */
  protected get reactions(): Reactions {
    return {}
  }

  constructor() {
    this.registerMediator()
  }

  release(): void {
    this.unregisterMediator()
  }

  registerMediator(): void {
    if (this.listNotificationInterests().length > 0) AppFacade.ins.registerMediator(this)
  }

  unregisterMediator(): void {
    if (this.listNotificationInterests().length > 0) AppFacade.ins.removeMediator(this.getMediatorName())
  }

  onRegister(): void {
    for (const [name, react] of Object.entries(this.reactions)) this._notifiMap.set(name, react)
  }

  onRemove(): void {
    this._notifiMap.clear()
  }

  getMediatorName(): string {
    return (this.mediatorName ||= mediatorNameOf(this))
  }

  listNotificationInterests(): readonly string[] {
    return Object.keys(this.reactions)
  }

  handleNotification({ name, body }: Notification): void {
    this._notifiMap.get(name)?.call(this, body as never)
  }
}
