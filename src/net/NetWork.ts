/*
 * Runs one socket at a time, and turns its bytes into queued messages and messages into frames.
 * connect wires the socket's events to the onWS methods; an arriving frame is checked, decoded by
 * the type that msgDic holds for its id, and put into wsReceiveList. Both queues are worked off by
 * the update of a subclass, which hands outgoing envelopes to sendWSMessage. Types must therefore
 * be registered before their messages travel. Opening, closing and errors go on to NetManager and
 * out as notifications.
 */
import type { MessageType } from '../../protocol/codec'
import { encodeFrame, HEADER_LENGTH, readHeader } from '../../protocol/frame'
import { ClientSocket, type SocketClose } from '../engine/ClientSocket'
import { Component } from '../engine/Component'
import { AppFacade } from '../framework/AppFacade'
import { CONNECTING_TIP, NetConst, NetWorkState } from './NetConst'
import { NetEvent } from './NetEvent'
import { NetManager } from './NetManager'
import { netServices } from './netServices'

/** One connection: puts messages into frames and takes them out again. */
export class NetWork extends Component {
  ws: ClientSocket | null = null
  address = ''
  readonly msgDic = new Map<number, MessageType>()
  readonly wsSendList: NetEvent[] = []
  readonly wsReceiveList: NetEvent[] = []
  _state: NetWorkState = NetWorkState.NONE

  /**
   * Empty here; GameNetWork overrides it to work off both queues.
   */
  override update(_dt: number): void {}

  connect(url: string): void {
    this.close()
    this.address = url
    console.log(`ws connect : ${url}`)
    const socket = new ClientSocket(url)
    this.ws = socket
    this._state = NetWorkState.CONNNECTING
    socket.onOpen = () => this.onWSOpen()
    socket.onMessage = (bytes) => this.onWSMessage(bytes)
    // The end of a replaced socket comes late: it counts, but says nothing about its successor.
    socket.onClose = (event) => this.onWSClose(event, this.ws === socket)
    socket.onError = (event) => this.onWSError(event, this.ws === socket)
  }

  close(reason = 'client dispose close'): void {
    // With no socket there is nothing to end, and the state stays as it was; that is why onDestroy
    // sets it once more.
    if (!this.ws) return
    this._state = NetWorkState.CLOSE
    this.ws.close(reason)
    this.ws = null
  }

  override onDestroy(): void {
    this.close('client destroy close')
    this._state = NetWorkState.CLOSE
  }

  checkNetWorkOpen(isTipShown = true): boolean {
    // The state decides, not ws: when the other side ends the connection, ws still holds the dead
    // socket.
    if (this._state === NetWorkState.OPEN) return true
    if (isTipShown) netServices.showTip(CONNECTING_TIP)
    return false
  }

  sendWSMessage({ msgId, msg }: NetEvent): void {
    const type = this.msgDic.get(msgId)
    // Without a socket or a registered type the message is dropped silently.
    if (!this.ws || !type) return
    const frame = encodeFrame(msgId, type, msg ?? {})
    console.log(`sendWSMessage msgID ${msgId} msg`)
    this.ws.send(frame)
  }

  onWSMessage(bytes: Uint8Array): void {
    this.onRealWSMessage(bytes)
  }

  /** A message carries one frame; bytes after its declared length are ignored. */
  onRealWSMessage(bytes: Uint8Array): void {
    const header = readHeader(bytes)
    if (!header) return
    const { id, length } = header
    console.log(`ws onWSMessage msgId : ${id} len : ${length}`)
    const type = this.msgDic.get(id)
    if (!type) {
      console.error(`msg not register with id : ${id}`)
      return
    }
    // The declared length includes the header. If it says 20 and 18 bytes came, the message is
    // dropped; if 24 came, the last 4 stay unread.
    if (length > bytes.length) {
      console.error(`msg length error with id : ${id} : needLen : ${length} realLen : ${bytes.length}`)
      return
    }
    let message: unknown
    try {
      message = length > HEADER_LENGTH ? type.decode(bytes.subarray(HEADER_LENGTH, length)) : type.create()
    } catch (error) {
      console.error(error)
      return
    }
    const envelope = NetEvent.getFromPool(id)
    envelope.msg = message as object
    this.wsReceiveList.push(envelope)
    // Delivers at once if the frame's share allows; 0 keeps GameNetWork from starting a new share.
    this.update(0)
  }

  onWSOpen(): void {
    // Set first, so that whoever hears of the opening already passes checkNetWorkOpen.
    this._state = NetWorkState.OPEN
    NetManager.GetInstance().onConnectSuccess()
    AppFacade.ins.sendNotification(NetConst.NET_WORK_CONNCET_SUCCESS, this.address)
    console.log(`ws onWSOpen success : ${this.address}`)
  }

  onWSClose(event: SocketClose, isCurrent = true): void {
    if (isCurrent) this._state = NetWorkState.CLOSE
    // After connect has replaced the socket, ws holds the successor, and this counts as replaced;
    // after a plain close, ws is null, and it does not.
    NetManager.GetInstance().onConnnectClose(event, !isCurrent && this.ws !== null)
    console.log(`ws onWSClose success : ${this.address} : reason : ${event.reason}`)
    AppFacade.ins.sendNotification(NetConst.NET_WORK_CONNCET_CLOSE, this.address)
  }

  onWSError(event: unknown, isCurrent = true): void {
    if (isCurrent) this._state = NetWorkState.ERROR
    NetManager.GetInstance().onConnectError()
    console.log(`ws onWSError : ${this.address} : info : ${(event as Event | undefined)?.type}`)
    AppFacade.ins.sendNotification(NetConst.NET_WORK_CONNCET_CLOSE, this.address)
  }
}
