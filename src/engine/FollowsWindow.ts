import { Component } from './Component'
import { onResize } from './view'

/** Fits its node when it loads, and anew whenever the window has changed its size. */
export abstract class FollowsWindow extends Component {
  private stopListening: (() => void) | null = null

  protected abstract fit(): void

  override onLoad(): void {
    this.fit()
    this.stopListening = onResize(() => this.fit())
  }

  override onDestroy(): void {
    this.stopListening?.()
  }
}
