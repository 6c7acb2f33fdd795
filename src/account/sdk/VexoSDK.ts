import { guarded } from '../../engine/guard'
import { Singleton } from '../../framework/Singleton'
import { SDKCallbackType, SDKResultCode } from './SDKConst'

/** Gets the result and what came with it. */
export type SDKCallback = (code: number, data: never) => void

/** The game's one way to the phone's publishing SDK. Without one nothing is ready and nobody answers. */
export class VexoSDK extends Singleton {
  isInitSDKFailed = false
  private isInitSDK = false
  private readonly sdkCallbacks = new Map<number, Set<SDKCallback>>()

  /** Hears one kind of answers for the rest of the run; who comes late still hears that the SDK has started. */
  setCallback(type: SDKCallbackType, callback: SDKCallback): void {
    const callbacks = this.sdkCallbacks.get(type) ?? new Set()
    this.sdkCallbacks.set(type, callbacks.add(callback))
    if (type === SDKCallbackType.INIT && this.isInitSDK) callback(SDKResultCode.INIT_SUCCESS, [] as never)
  }

  /** Takes an answer of the SDK. Its data may carry credentials and are never logged. */
  onSDKCallback(text: string): void {
    const answer = parse(text) as { callback_type: number; ret_code: number; ret_data: string } | undefined
    if (!answer) return
    const { callback_type: type, ret_code: code } = answer
    console.log(`sdk callback: ${type}, code: ${code}`)
    if (type === SDKCallbackType.INIT && code === SDKResultCode.INIT_SUCCESS) this.isInitSDK = true
    if (type === SDKCallbackType.INIT && code === SDKResultCode.INIT_FAIL) this.isInitSDKFailed = true
    const callbacks = this.sdkCallbacks.get(type)
    const data = callbacks && parse(answer.ret_data)
    if (data === undefined) return
    for (const callback of callbacks!) guarded(callback, code, data as never)
  }

  checkIsInitSDK(): boolean {
    return this.isInitSDK
  }

  getMainChannel(): string {
    return ''
  }

  login(): void {}

  submitExtendData(_type: number, _data: object): void {}

  copyText(_text: string): void {}

  joinQQGroup(_joinLink: string): void {}
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    console.error('An answer of the SDK cannot be read')
    return undefined
  }
}
