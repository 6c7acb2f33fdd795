import type { PropOffer } from '../../../common/battle/picks/offers'
import { AudioDefine } from '../../framework/AudioConst'
import { GameVars } from '../../framework/GameVars'
import { raiseGroup, raiseRandom } from '../model/changes'
import type { BattleUI } from './BattleUI'
import { HandleState } from './BoardFlow'

/** What picks do to the board. */
export class BoardPicks {
  constructor(private readonly ui: BattleUI) {}

  /** The battle has moved on to its next, larger board. */
  readonly addGridRow = (isAnimated: boolean): void => {
    const { model, cells, flow, specialGridViewCtrl, gridCtrl, door } = this.ui
    const rows = model.rowNumber
    flow.state = HandleState.AddRow
    specialGridViewCtrl.onAddRow()
    gridCtrl.onAddRow()
    // A board that was carried from fight to fight has had the row before, with its roles.
    cells.createAllGrid()
    const isLonger = model.rowNumber > rows
    if (isLonger) door.updatePosition(isAnimated)
    if (!isLonger || !isAnimated) flow.fill()
  }

  readonly upgradeRandomRole = ({ propValue }: PropOffer): void => {
    this.raise(raiseRandom(this.ui.model, propValue, this.ui.battleField.random))
  }

  readonly upgradeRoleGroup = ({ propValue }: PropOffer): void => {
    this.raise(raiseGroup(this.ui.model, propValue))
  }

  private raise(places: readonly number[]): void {
    this.ui.display.raise(places)
    if (places.length > 0) GameVars.audio.playEffect(AudioDefine.EFFECT_ROLE_MIX)
    this.ui.flow.fill()
  }

  readonly onPropSelectUIClose = (): void => {
    const { flow, battleField, battleGuideCtrl } = this.ui
    if (flow.state === HandleState.Fighting) battleField.resumeFight()
    else flow.fill()
    battleField.onPropSelectUIClose()
    battleGuideCtrl.onHandleStudySkill()
  }
}
