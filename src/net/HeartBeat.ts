import { Singleton } from '../../common/Singleton'
import { MsgDef, type Message } from '../../protocol/messages'
import { platform } from '../engine/platform'
import { GameNetWork } from './GameNetWork'
import { LONGEST_WAIT } from './NetConst'
import { NetManager } from './NetManager'

const { common } = MsgDef

/** Keeps the server's clock, and notices when the server has fallen silent. */
export class HeartBeat extends Singleton {
  /** Unix time on the server's clock, in seconds; moves on with the frames between two pings. */
  serverTime = 0
  readonly _heartBeatInterval = 30
  /** Pings that may be missed. */
  readonly _outHeartBeatTimes = 3
  readonly _reconnectInterval = 2
  /** In which an answer comes on a slow line, too. */
  readonly answerTime = 3
  /** When to connect anew if nothing is heard; 0 for never. */
  _nextOutTime = 0
  _lastCheckTime = 0
  _isCheckTimeOut = false
  /** The same deadline by the device's clock in milliseconds, which goes on while the game is hidden and no frames come. */
  private silentUntil = Infinity

  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(common.sc_heart_beat_ping, this, this.onHeartBeatPing)
    network.addSocketCallback(common.sc_close_connect, this, this.onSCCloseConnect)
  }

  /** Runs in every frame. */
  updateTime(dt: number): void {
    this.serverTime += dt
    this.checkTimeOut()
  }

  /** The device has slept for so long, and the game with it. Nobody is missed before what was sent meanwhile has been heard. */
  onSleep(seconds: number): void {
    this.serverTime += seconds
    if (this._nextOutTime > 0) this._nextOutTime += seconds
  }

  onHeartBeatPing(message: Message<typeof common.sc_heart_beat_ping>): void {
    console.log('on heart beat ping: ', message)
    // One that waited in the queue while the connection ended is no sign of life.
    if (message.time1 <= 0 || !GameNetWork.GetInstance().checkNetWorkOpen(false)) return
    this.updateServerTime(message.time1)
    this.sendHeartBeatPone()
  }

  sendHeartBeatPone(): void {
    const message = { time: this.serverTime }
    console.log('send heart beat pone: ', message)
    GameNetWork.GetInstance().sendMessage(common.cs_heart_beat_pone, message)
  }

  /** The server wants no more of this client. */
  onSCCloseConnect(message: Message<typeof common.sc_close_connect>): void {
    console.log('on sc close connect: ', message)
    GameNetWork.GetInstance().close()
  }

  updateServerTime(seconds: number): void {
    this.serverTime = seconds
    // A clock that is set back must not leave the last check in the future: the next deadline would count as past.
    this._lastCheckTime = seconds
    this.expectWordWithin(this._heartBeatInterval * this._outHeartBeatTimes)
  }

  /** A server that was reached or asked has so long to say something. */
  waitForAnswer(): void {
    this.expectWordWithin(this._heartBeatInterval)
  }

  private expectWordWithin(seconds: number): void {
    this._isCheckTimeOut = true
    this._nextOutTime = this.serverTime + seconds
    this.silentUntil = platform.now() + seconds * 1000
  }

  /** Whoever is waited for has no more time than that from now on. */
  private leaveAtMost(seconds: number): void {
    this._nextOutTime = Math.min(this._nextOutTime, this.serverTime + seconds)
  }

  /** An orderly end, or the player's turn: nobody is missed. */
  onNetClose(): void {
    this._nextOutTime = 0
    this._isCheckTimeOut = false
  }

  onDisconnect(): void {
    this._isCheckTimeOut = true
    this._nextOutTime = this.serverTime + this._reconnectInterval
  }

  /**
   * The device is in a network again. A line that has outlived the change is kept, and all that is on its way there: the server
   * has a moment to say that it hears. An attempt that is under way may belong to the old network: it has less time from now on.
   * Who is asked whether to retry need not answer.
   */
  onNetworkBack(): void {
    if (!this._isCheckTimeOut) return
    NetManager.GetInstance().resetReconnectTimes()
    const network = GameNetWork.GetInstance()
    if (network.checkInGame(false)) {
      // Without a time it is a question.
      network.sendMessage(common.cs_heart_beat_pone)
      this.leaveAtMost(this.answerTime)
    } else if (this._nextOutTime <= this.serverTime) {
      this.tryReconnnectAgain()
    } else {
      this.leaveAtMost(LONGEST_WAIT)
    }
  }

  /** Each deadline acts once, in the first frame past it. */
  checkTimeOut(): void {
    if (!this._isCheckTimeOut || this._nextOutTime <= 0) return
    if (platform.now() > this.silentUntil) {
      this.silentUntil = Infinity
      // What has arrived during the absence is heard within this time.
      this.leaveAtMost(this._reconnectInterval)
    }
    const isDue = this.serverTime > this._nextOutTime && this._nextOutTime >= this._lastCheckTime
    if (isDue && NetManager.GetInstance().onHeartBeatTimeOut()) {
      this._nextOutTime += this._reconnectInterval
      // After a long frame the next deadline would lie in the past and never act.
      if (this._nextOutTime <= this.serverTime) this._nextOutTime = this.serverTime + this._reconnectInterval
    }
    this._lastCheckTime = this.serverTime
  }

  /** The server has said nothing to the player's request for too long: a new connection tells what became of it. */
  renewConnection(): void {
    if (GameNetWork.GetInstance().checkInGame(false)) this.tryReconnnectAgain()
  }

  tryReconnnectAgain(): void {
    this._isCheckTimeOut = true
    if (NetManager.GetInstance().onHeartBeatTimeOut()) this._nextOutTime = this.serverTime + this._reconnectInterval
    this._lastCheckTime = this.serverTime
  }
}
