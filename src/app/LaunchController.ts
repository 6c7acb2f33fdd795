import { Component } from '../engine/Component'
import { platform } from '../engine/platform'
import { launch } from './launch'

/** Another start of the game, for builds that are measured: first the analytics, then the game in its test environment. */
export class LaunchController extends Component {
  /** By which the analytics know the game. */
  appId = '5c1f9e3a7b2d4680af13ce57b9d02e64'
  /** Where their records go. */
  serverUrl = ''

  override onLoad(): void {
    const { analytics } = platform
    analytics?.start({ appId: this.appId, serverUrl: this.serverUrl, autoTrack: { appShow: true, appHide: true } })
    analytics?.setDistinctId(analytics.getDeviceId())
    this.scheduleOnce(() => launch({ isTestEnv: true }))
  }
}
