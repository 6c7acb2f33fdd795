import { Component } from '../../engine/Component'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'

/** A finger of the tutorial on one of the screen's controls. */
export interface GuideMarker {
  show(): void
  /** Shows a little later, when its phase is due. */
  showUIGuide(): void
}

/** Leads a new player through the growth of a card: which marker follows on which step. */
export class CardInfoGuide extends Component {
  /** On the level-up button, the advance tab, the first cost card, the advance button and the close button. */
  cardUpGuideCtrl: GuideMarker | null = null
  cardQualityUpTabGuideCtrl: GuideMarker | null = null
  cardUpSelectGuideCtrl: GuideMarker | null = null
  cardQualityUpGuideCtrl: GuideMarker | null = null
  cardCloseGuideCtrl: GuideMarker | null = null

  /** The popup is open. */
  begin(): void {
    const isLevelUp = GameVars.guideMgr.getCurServerGuideStep() < 3
    const marker = isLevelUp ? this.cardUpGuideCtrl : this.cardQualityUpTabGuideCtrl
    marker?.showUIGuide()
  }

  onGuideStepCompleted({ guidePhase, stepIndex }: { guidePhase: number; stepIndex: number }): void {
    if (guidePhase !== GuidePhase.Card_Up) return
    if (stepIndex === 3) this.showNext(this.cardQualityUpTabGuideCtrl, 0.5)
    else if (stepIndex === 4) this.showNext(this.cardUpSelectGuideCtrl, 1)
    else if (stepIndex === 7) this.showNext(this.cardQualityUpGuideCtrl, 0.5)
    else if (stepIndex === 9) this.showNext(this.cardCloseGuideCtrl, 0.5)
  }

  private showNext(marker: GuideMarker | null, delay: number): void {
    if (!marker) return
    GameVars.guideMgr.waitToNext()
    this.scheduleOnce(() => marker.show(), delay)
  }
}
