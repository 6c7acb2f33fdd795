import { Singleton } from '../../../common/Singleton'
import { guarded } from '../../engine/guard'
import { isReached } from '../../engine/timers'
import { GameVars } from '../../framework/GameVars'
import { BridgeControl } from './BridgeControl'
import { SDKCallbackType, type SDKOtherFuncType, SDKResultCode } from './SDKConst'
import { createPayment, createReport } from './sdkRecords'

/** Gets the result and what came with it. */
export type SDKCallback = (code: number, data: never) => void

/** What the SDK's configuration holds, and what counts where it says nothing. */
const usualConfig = {
  language: '',
  sdk_url: '',
  app_id: '0',
  app_key: '',
  currency_type: '',
  small_tip: 0,
  obb_url: '',
  obb_md5: '',
  obb_size: 0,
  main_channel: '',
  search_paths: {} as object,
  sdk_type: -1,
}
type SDKConfig = typeof usualConfig

/** Seconds in which a second login counts as the same one. */
const SHORTEST_PAUSE = 2

/** The game's one way to the phone's publishing SDK. Without one nothing is ready and nobody answers. */
export class VexoSDK extends Singleton {
  isInitSDKFailed = false
  private isInitSDK = false
  private readonly sdk = findBridge()
  private config: Partial<SDKConfig> | null = null
  private readonly sdkCallbacks = new Map<number, Set<SDKCallback>>()

  /** Listens to the SDK from now on. */
  init(): void {
    this.sdk?.setOnCallbackInfo((text) => this.onSDKCallback(text))
    this.getConfig()
  }

  // What the SDK tells

  /** Hears one kind of answers for the rest of the run; who comes late still hears that the SDK has started. */
  setCallback(type: SDKCallbackType, callback: SDKCallback): void {
    const callbacks = this.sdkCallbacks.get(type) ?? new Set()
    this.sdkCallbacks.set(type, callbacks.add(callback))
    if (type === SDKCallbackType.INIT && this.isInitSDK) callback(SDKResultCode.INIT_SUCCESS, [] as never)
  }

  removeCallbacks(type: SDKCallbackType): void {
    this.sdkCallbacks.delete(type)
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
    this.isInitSDK ||= this.sdk?.isInitSDK() ?? false
    return this.isInitSDK
  }

  // The configuration

  getConfig(): Partial<SDKConfig> {
    this.config ??= (parse(this.sdk?.getConfig() || '{}') as Partial<SDKConfig> | undefined) ?? {}
    return this.config
  }

  private configValue<Key extends keyof SDKConfig>(key: Key): SDKConfig[Key] {
    return this.getConfig()[key] ?? usualConfig[key]
  }

  getLanguage(): string { return this.configValue('language') }
  getSDKUrl(): string { return this.configValue('sdk_url') }
  getAppId(): string { return this.configValue('app_id') }
  getAppKey(): string { return this.configValue('app_key') }
  getCurrencyType(): string { return this.configValue('currency_type') }
  getSmallTips(): boolean { return this.configValue('small_tip') === 1 }
  getObbUrl(): string { return this.configValue('obb_url') }
  getObbMD5(): string { return this.configValue('obb_md5') }
  getObbSize(): number { return this.configValue('obb_size') }
  getMainChannel(): string { return this.configValue('main_channel') }
  getSearchPaths(): object { return this.configValue('search_paths') }
  getSDKType(): number { return this.configValue('sdk_type') }
  isUseSDK(): boolean { return this.getSDKType() !== 0 }

  getSubChannel(): string {
    return this.sdk?.getSubChannel() ?? ''
  }

  /** A value of the native side's own configuration. */
  getValue(key: string): string {
    return this.sdk?.getValue(key) ?? ''
  }

  /** The id by which the SDK knows the player. */
  getUserName(): string {
    return this.sdk?.getUserId() ?? ''
  }

  /** The app and the device, as far as the native side tells. */
  getAppInfo(): object | undefined {
    const text = this.sdk?.getAppInfo()
    return text ? (parse(text) as object | undefined) : undefined
  }

  // Requests: what comes of them is told later

  login(data?: unknown): void {
    const now = GameVars.timer.getRunTime()
    console.log(`sdk login at ${now}, the last one at ${GameVars.lastLoginTime}`)
    if (GameVars.lastLoginTime && !isReached(now - GameVars.lastLoginTime, SHORTEST_PAUSE)) return
    GameVars.lastLoginTime = now
    this.sdk?.login(data)
  }

  logout(data?: unknown): void {
    this.sdk?.logout(data)
  }

  switchAccount(data?: unknown): void {
    this.sdk?.switchAccount(data)
  }

  exit(data?: unknown): void {
    this.sdk?.exit(data)
  }

  share(data?: unknown): void {
    this.sdk?.share(data)
  }

  /** Ends the game; `isAsked` lets the SDK ask the player first. */
  quit(isAsked = false): void {
    this.sdk?.quit(isAsked)
  }

  pay(params: object): void {
    this.sdk?.deal(createPayment(params))
  }

  /** Reports what a player does; `type` is a `SubmitDataType`. */
  submitExtendData(type: number, data?: object): void {
    console.log('submit extend data, type: ', type)
    if (!type) return
    const report = createReport(type, data)
    console.log('submit extend data: ', JSON.stringify(report))
    this.sdk?.submitExtendData(report)
  }

  callOtherFunction(funcType: (typeof SDKOtherFuncType)[keyof typeof SDKOtherFuncType], params: object): void {
    this.sdk?.callOtherFunction(funcType, params)
  }

  copyText(text: string): void {
    BridgeControl.GetInstance().copyText(text)
  }

  joinQQGroup(joinLink: string): void {
    BridgeControl.GetInstance().joinQQGroup(joinLink)
  }
}

function findBridge(): BridgeControl['bridge'] {
  const control = BridgeControl.GetInstance()
  control.init()
  return control.bridge
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    console.error('An answer of the SDK cannot be read')
    return undefined
  }
}
