import { liveRoot, type Node } from '../engine/Node'
import { AudioManager } from './AudioManager'
import { GuideManager } from './GuideManager'
import { services } from './services'
import { Timer } from './Timer'

/** What lives for the whole run, set once by `init` when the game starts. */
export class GameVars {
  static uiRootNode: Node
  /** Holds nodes made at run time: connections, idle effects. */
  static commonNode: Node
  static timer: Timer
  static audio: AudioManager
  static guideMgr: GuideManager
  static isTestEnv = false
  static isUseSdk = false
  /** Whether new players get the tutorial. */
  static isGuide = false
  /** Run time of the last login through the SDK. */
  static lastLoginTime = 0
  /** The content server's folder for this client, with a slash at its end. */
  static cdnRoot = 'https://localhost/vexo/Android/'
  private static versionUrl = ''
  private static isInit = false

  /** Where the current channel's texts lie. */
  static get rootUrl(): string {
    return `${this.cdnRoot}${services.mainChannel()}/`
  }

  static get resourcesVersionUrl(): string {
    return this.versionUrl || `${this.cdnRoot}ResourcesVersion.dat`
  }

  static set resourcesVersionUrl(url: string) {
    this.versionUrl = url
  }

  static init(isTestEnv = false, isUseSdk = false, isGuide = true): void {
    if (this.isInit) return
    this.isInit = true
    const manager = sceneNode('MainApp/Manager')
    this.uiRootNode = sceneNode('GameRoot/Canvas/UIRoot')
    this.commonNode = sceneNode('MainApp/GameCommon')
    Object.assign(this, { isTestEnv, isUseSdk, isGuide })
    this.timer = sceneNode('MainApp').get(Timer)!
    this.audio = manager.get(AudioManager)!
    this.guideMgr = manager.get(GuideManager)!
    if (isUseSdk) services.startSdk()
  }
}

function sceneNode(path: string): Node {
  const node = liveRoot?.find(path)
  if (!node) throw new Error(`The launch scene has no node "${path}"`)
  return node
}
