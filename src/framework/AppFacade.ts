import { guarded } from '../engine/guard'

/** The body of each notification, by its name: every `…Notification.ts` adds its own to this interface. */
// oxlint-disable-next-line typescript/no-empty-interface
export interface NotificationBodies {}

export type NotificationName = keyof NotificationBodies
/** The body as an argument, which may be left out where there is none. */
type BodyArgument<Name extends NotificationName> = undefined extends NotificationBodies[Name]
  ? [body?: NotificationBodies[Name]]
  : [body: NotificationBodies[Name]]
/** What somebody does on each notification that he wants. */
export type Reactions = { readonly [Name in NotificationName]?: (body: NotificationBodies[Name]) => void }

/** The same reaction to each of these notifications. */
export function onEachOf(names: readonly string[], react: () => void): Reactions {
  return Object.fromEntries(names.map((name) => [name, react]))
}

export interface Notification {
  readonly name: string
  readonly body: unknown
}

/** Whoever hears notifications. Screens, their sub-views and a fight's parts are mediators. */
export interface Mediator {
  getMediatorName(): string
  listNotificationInterests(): readonly string[]
  handleNotification(notification: Notification): void
  onRegister(): void
  onRemove(): void
}

/** Carries named notifications to the mediators that listed the name, in the order of their registration. */
export class AppFacade {
  private static instance: AppFacade | null = null
  private readonly mediators = new Map<string, Mediator>()
  private readonly subscribers = new Map<string, Set<Mediator>>()

  static get ins(): AppFacade {
    return (this.instance ??= new AppFacade())
  }

  /** Every mediator has answered when this returns. */
  sendNotification<Name extends NotificationName>(name: Name, ...[body]: BodyArgument<Name>): void {
    const notification = { name, body }
    for (const mediator of [...(this.subscribers.get(name) ?? [])]) {
      guarded(() => mediator.handleNotification(notification))
    }
  }

  /** A second mediator of the same name is ignored. */
  registerMediator(mediator: Mediator): void {
    const name = mediator.getMediatorName()
    if (this.mediators.has(name)) return
    this.mediators.set(name, mediator)
    for (const interest of mediator.listNotificationInterests()) {
      this.subscribers.set(interest, (this.subscribers.get(interest) ?? new Set()).add(mediator))
    }
    mediator.onRegister()
  }

  countMediators(): number {
    return this.mediators.size
  }

  removeMediator(name: string): void {
    const mediator = this.mediators.get(name)
    if (!mediator) return
    for (const mediators of this.subscribers.values()) mediators.delete(mediator)
    this.mediators.delete(name)
    mediator.onRemove()
  }
}
