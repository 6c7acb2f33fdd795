import { Singleton } from '../../../common/Singleton'
import { platform } from '../../engine/platform'
import { NativeSDKMethodName as Method, type SDKOtherFuncType } from './SDKConst'

/** The native class that answers at once. */
const helperClass = 'com/brin/vexo/SDK/CreatorSDKHelper'

/** The words in which the game speaks with the SDK of an Android phone. */
export class AndroidBridge extends Singleton {
  private configJson = ''
  /** Gets every text that the native side sends. */
  callback: (text: string) => void = () => {}

  /** Listens to the native side for the rest of the run. */
  setOnCallbackInfo(callback: (text: string) => void): void {
    this.callback = callback
    // The texts may carry credentials and are never logged.
    if (platform.native) platform.native.onMessage = (text) => this.callback(text)
  }

  setConfigJson(text: string): void {
    this.configJson = text
  }

  getConfig(): string {
    return this.configJson
  }

  // Answered at once

  isInitSDK(): boolean {
    return Boolean(callStatic('isInitSDK', '()Z'))
  }

  getValue(key: string): string {
    return textOf(callStatic('getValue', '(Ljava/lang/String;)Ljava/lang/String;', key))
  }

  getAppInfo(): string {
    return textOf(callStatic('getAppInfo', '()Ljava/lang/String;'))
  }

  getUserId(): string {
    return textOf(callStatic('getUserId', '()Ljava/lang/String;'))
  }

  /** The native side keeps it to itself. */
  getSubChannel(): string {
    return ''
  }

  // Answered later, if at all

  login(data?: unknown): void {
    sendToNative(Method.LOGIN, data)
  }

  logout(data?: unknown): void {
    sendToNative(Method.LOGOUT, data)
  }

  switchAccount(data?: unknown): void {
    sendToNative(Method.SWITCH_ACCOUNT, data)
  }

  exit(data?: unknown): void {
    sendToNative(Method.EXIT, data)
  }

  share(data?: unknown): void {
    sendToNative(Method.SHARE, data)
  }

  /** Takes a payment. */
  deal(payment: object): void {
    sendToNative(Method.DEAL, payment)
  }

  callOtherFunction(funcType: (typeof SDKOtherFuncType)[keyof typeof SDKOtherFuncType], params: object): void {
    sendToNative(Method.CALL_OTHER_FUNCTION, { funcType, ...params })
  }

  submitExtendData(report: object): void {
    sendToNative(Method.SUBMIT_EXTEND_DATA, report)
  }

  /** Ends the game; `isAsked` lets the SDK ask the player first. */
  quit(isAsked = false): void {
    sendToNative(isAsked ? Method.EXIT : Method.KILL_APP_PROCESS)
  }

  copyText(text: string): void {
    sendToNative(Method.COPY_TEXT_TO_CLIPBOARD, text)
  }

  joinQQGroup(joinLink: string): void {
    sendToNative(Method.JOIN_QQ_GROUP, joinLink)
  }
}

function callStatic(method: string, signature: string, ...args: string[]): unknown {
  return platform.native?.callStatic(helperClass, method, signature, ...args)
}

function textOf(value: unknown): string {
  return typeof value === 'string' ? value : ''
}

function sendToNative(method: keyof typeof Method, data?: unknown): void {
  if (!platform.native) return
  console.log('to native: ', method)
  platform.native.send(method, typeof data === 'string' ? data : data ? JSON.stringify(data) : '')
}
