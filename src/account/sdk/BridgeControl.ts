import { Singleton } from '../../../common/Singleton'
import { platform } from '../../engine/platform'
import { GameVars } from '../../framework/GameVars'
import { AndroidBridge } from './AndroidBridge'

/** Finds out what the game runs on, and which bridge leads to the SDK there. */
export class BridgeControl extends Singleton {
  /** None where there is no native side. */
  bridge: AndroidBridge | null = null
  private isInit = false

  get isAndroid(): boolean {
    return platform.native !== null
  }

  init(): void {
    if (this.isInit) return
    this.isInit = true
    if (this.isAndroid) this.bridge = AndroidBridge.GetInstance()
    if (GameVars.isUseSdk) this.loadGmaeJson()
  }

  private loadGmaeJson(): void {
    this.bridge?.setConfigJson(this.bridge.getValue('game.json'))
  }

  quit(isAsked = false): void {
    if (this.bridge) this.bridge.quit(isAsked)
    else platform.quit()
  }

  copyText(text: string): void {
    this.bridge?.copyText(text)
  }

  joinQQGroup(joinLink: string): void {
    this.bridge?.joinQQGroup(joinLink)
  }
}
