import { AppFacade, type Mediator, type Notification, type NotificationBodies, type NotificationName } from './AppFacade'
import { mediatorNameOf } from './mediatorName'

/** Called with the notification's body alone. */
export type NotificationHandler = (body: never) => void

/** A mediator without a view: registered from its making until `release`. */
export class MediatorBase implements Mediator {
  mediatorName = ''
  protected readonly _notifiMap = new Map<string, NotificationHandler>()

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

  /** Calls `on` for each notification that it lists. */
  onRegister(): void {}

  /** What it does on a notification. */
  protected on<Name extends NotificationName>(name: Name, react: (body: NotificationBodies[Name]) => void): void {
    this._notifiMap.set(name, react)
  }

  onRemove(): void {
    this._notifiMap.clear()
  }

  getMediatorName(): string {
    return (this.mediatorName ||= mediatorNameOf(this))
  }

  listNotificationInterests(): readonly string[] {
    return []
  }

  handleNotification({ name, body }: Notification): void {
    this._notifiMap.get(name)?.call(this, body as never)
  }
}
