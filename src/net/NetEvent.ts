/** One message on its way through a queue. Envelopes are used again. */
export class NetEvent {
  static readonly cachPool: NetEvent[] = []

  msgId = 0
  msg: object | null = null

  static getFromPool(msgId: number): NetEvent {
    const envelope = this.cachPool.pop() ?? new NetEvent()
    envelope.msgId = msgId
    return envelope
  }

  static revertToPool(envelope: NetEvent): void {
    envelope.msg = null
    this.cachPool.push(envelope)
  }
}
