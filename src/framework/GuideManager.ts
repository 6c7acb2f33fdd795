import { Component } from '../engine/Component'

/** The tutorial as the other features see it. By itself it has been finished and shows nothing. */
export class GuideManager extends Component {
  checkGuideFinished(): boolean {
    return true
  }

  /** Whether the steps of a phase are to be shown. */
  checkShowGuide(_phase: number): boolean {
    return false
  }

  /** How far the growth of the first card has come, as the server keeps it. */
  getCurServerGuideStep(): number {
    return 0
  }

  checkShowStartFightWeakGuide(): boolean {
    return false
  }

  /** Whether a finger that rests on the board may remove a fighter. */
  checkSupportLongPress(): boolean {
    return true
  }

  /** Whether a release at a world position counts. */
  checkHitGuideArea(_position: { x: number; y: number }): boolean {
    return true
  }

  onHandleGuideStep(_phase: number, _step: number, _isFinished = false, _isWaiting = false): void {}

  /** Between two steps: nothing can be touched. */
  waitToNext(): void {}

  closeGuide(): void {}

  /** Ends the tutorial here, after this phase, without a word to the server. */
  endGuide(_phase: number): void {}
}
