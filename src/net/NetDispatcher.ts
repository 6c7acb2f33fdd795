import { guarded } from '../engine/guard'
import type { NetEvent } from './NetEvent'

/** Called on its target with the message; with nothing when a connection has opened. */
export type MessageHandler = (message: never) => void

/** Those who listen to one message id, in the order of their registration. */
export class NetDispatcher {
  readonly listenerMap = new Map<object, MessageHandler[]>()
  /** Handlers without a target; they come first. */
  readonly listenerList: MessageHandler[] = []

  constructor(readonly msgId: number) {}

  hasListener(target: object | null, handler: MessageHandler): boolean {
    return this.handlersOf(target).includes(handler)
  }

  addListener(target: object | null, handler: MessageHandler): void {
    if (this.hasListener(target, handler)) return
    if (target && !this.listenerMap.has(target)) this.listenerMap.set(target, [])
    this.handlersOf(target).push(handler)
  }

  removeListener(target: object | null, handler: MessageHandler): void {
    const handlers = this.handlersOf(target)
    const index = handlers.indexOf(handler)
    if (index >= 0) handlers.splice(index, 1)
  }

  dispatchMsg(envelope?: NetEvent): void {
    const message = envelope?.msg ? [envelope.msg as never] : []
    for (const handler of this.listenerList) call(handler, undefined, message)
    for (const [target, handlers] of this.listenerMap) {
      for (const handler of handlers) call(handler, target, message)
    }
  }

  private handlersOf(target: object | null): MessageHandler[] {
    return target ? (this.listenerMap.get(target) ?? []) : this.listenerList
  }
}

function call(handler: MessageHandler, target: object | undefined, message: never[]): void {
  guarded(() => Reflect.apply(handler, target, message))
}
