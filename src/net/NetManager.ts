import { Singleton } from '../../common/Singleton'
import type { SocketClose } from '../engine/ClientSocket'
import type { CommonTipsData } from '../framework/CommonTipsUI'
import { HeartBeat } from './HeartBeat'
import { netServices } from './netServices'

const CLOSED_ON_PURPOSE = 1000
const MAX_ATTEMPTS = 5
/** Of the login server. */
export const DEFAULT_ADDRESS = '127.0.0.1'

/** Knows where the login server is, and brings a lost connection back. */
export class NetManager extends Singleton {
  /** Scheme, host and port of the login server; game servers share the scheme. */
  ws = 'ws'
  address = DEFAULT_ADDRESS
  port = '8080'
  private readonly question: CommonTipsData = {
    tipsTxt: '连接超时，无网络连接，请检查后重试',
    sureBtnText: '重 试',
    cancelBtnText: '取 消',
    sureCallback: () => {
      this.resetReconnectTimes()
      HeartBeat.GetInstance().tryReconnnectAgain()
    },
    cancelCallback: () => netServices.returnToLogin(),
  }
  /** Attempts since the connection was last open. */
  _reconnectTimes = 0

  onConnectSuccess(): void {
    this.resetReconnectTimes()
    // The last attempt may succeed while the player is asked already.
    netServices.withdraw(this.question)
  }

  /** A connection that only gives way to the next one ends no watch: the next one may not get through. */
  onConnnectClose(event?: SocketClose, isReplaced = false): void {
    if (event?.code !== CLOSED_ON_PURPOSE) HeartBeat.GetInstance().onDisconnect()
    else if (!isReplaced) HeartBeat.GetInstance().onNetClose()
  }

  onConnectError(): void {
    HeartBeat.GetInstance().onDisconnect()
  }

  onHeartBeatTimeOut(): boolean {
    return this.reconnect()
  }

  /** True when an attempt was started; otherwise the player is asked. */
  reconnect(): boolean {
    console.log('reconnect server...')
    if (this._reconnectTimes < MAX_ATTEMPTS) {
      netServices.logInAgain()
      this._reconnectTimes += 1
      return true
    }
    netServices.ask(this.question)
    return false
  }

  resetReconnectTimes(): void {
    this._reconnectTimes = 0
  }
}
