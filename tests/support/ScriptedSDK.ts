import type { AdStatus } from '../../common/account/AdConst'
import { SDKCallbackType, SDKResultCode } from '../../src/account/sdk/SDKConst'
import type { NativeBridge } from '../../src/engine/platform'

/** Credentials with which the SDK lets its player in. */
export const sdkPlayer = { user_name: '77', password: 'token', main_channel: 'somewhere', sub_channel: '1' }

/** A publisher's SDK as phones have it. It notes what the game asks for, and answers when the test wants it. */
export class ScriptedSDK implements NativeBridge {
  onMessage: ((text: string) => void) | null = null
  isReady = false
  private readonly requests: (readonly [method: string, data: string])[] = []

  constructor(private readonly config = '{"main_channel":"taptap"}') {}

  callStatic(_className: string, method: string, _signature: string, ...args: string[]): unknown {
    if (method === 'isInitSDK') return this.isReady
    return method === 'getValue' && args[0] === 'game.json' ? this.config : ''
  }

  send(method: string, data: string): void {
    this.requests.push([method, data])
  }

  /** The data texts of all requests of one kind. */
  asked(method: string): string[] {
    return this.requests.filter((request) => request[0] === method).map((request) => request[1])
  }

  answer(callback_type: SDKCallbackType, ret_code: number, data: object | null = {}): void {
    this.onMessage?.(JSON.stringify({ callback_type, ret_code, ret_data: JSON.stringify(data) }))
  }

  start(): void {
    this.isReady = true
    this.answer(SDKCallbackType.INIT, SDKResultCode.INIT_SUCCESS)
  }

  letIn(player: object = sdkPlayer): void {
    this.answer(SDKCallbackType.LOGIN, SDKResultCode.LOGIN_SUCCESS, player)
  }

  /** Tells how the last advert that the game has asked for goes on. */
  tellAdvert(...statuses: (typeof AdStatus)[keyof typeof AdStatus][]): void {
    for (const ad_status of statuses) {
      this.answer(SDKCallbackType.OTHER, SDKResultCode.AD_STATUS, { placement_id: this.advert, ad_status })
    }
  }

  /** The place of that advert. */
  get advert(): string {
    const { placement_id } = JSON.parse(this.asked('CALL_OTHER_FUNCTION').at(-1)!) as { placement_id: string }
    return placement_id
  }
}
