import { Component } from '../engine/Component'
import { AppFacade, type Mediator, type Notification, type Reactions } from './AppFacade'
import type { NotificationHandler } from './MediatorBase'
import { mediatorNameOf } from './mediatorName'

/** A component that hears notifications while it is registered: the base of screens and their sub-views. */
export class UIBaseSuper extends Component implements Mediator {
  mediatorName = ''
  isRegisterMediator = false
  /** What it does on each notification that it wants. */
  protected readonly reactions: Reactions = {}
  protected readonly _notifiMap = new Map<string, NotificationHandler>()

  registerMediator(): void {
    if (this.listNotificationInterests().length === 0) return
    this.isRegisterMediator = true
    AppFacade.ins.registerMediator(this)
  }

  unregisterMediator(): void {
    if (this.listNotificationInterests().length === 0) return
    this.isRegisterMediator = false
    AppFacade.ins.removeMediator(this.getMediatorName())
  }

  /** Puts one handler per notification name into `_notifiMap`. */
  onRegister(): void {
    for (const [name, react] of Object.entries(this.reactions)) this._notifiMap.set(name, react)
  }

  onRemove(): void {
    this._notifiMap.clear()
  }

  /** The same for all instances of a class: the one registered first hears, and any of them ends it. */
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
