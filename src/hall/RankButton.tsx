/*
 * Makes the button that opens the ranking popup for one board and sets a red dot on it. The
 * board's number goes both to the popup and to a RankPoint, which sets the dot's visibility from
 * hallServices.
 */
import { Component } from '../engine/Component'
import type { Place } from '../engine/jsxRuntime'
import type { Node } from '../engine/Node'
import { ModuleDefine } from '../framework/ModuleDefine'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { RedDot, SecondaryButton } from '../ui'
import { hallServices } from './services'

/** Glows while the box of its board can be taken. */
class RankPoint extends Component {
  redPoint!: Node

  constructor(private readonly board: number) {
    super()
  }

  override update(): void {
    // Asked again at every update, so the dot follows the answer without any notification. Until
    // the app sets hasRankAward, its default answers false and the dot stays off.
    this.redPoint.active = hallServices.hasRankAward(this.board)
  }
}

/** Leads from a mode's screen to its board. */
export function RankButton({ board, ...props }: Omit<Place, 'parts' | 'children'> & { board: number }) {
  const point = new RankPoint(board)
  const open = () => UIManager.open(ModuleDefine.RankUI, UIContainerType.popUIType, { rankType: board, showTab: false })
  return (
    <SecondaryButton name="btn_rank" text="排行榜" w={170} {...props} onClick={open}>
      <node parts={[point]}>
        <RedDot x={76} y={38} active={false} ref={(dot) => (point.redPoint = dot)} />
      </node>
    </SecondaryButton>
  )
}
