import { BattleGridType, BlockerSpriteConfig } from '../../../common/battle/BattleConst'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { Sprite } from '../../engine/visuals'

/** The fight turns the whole hole: its mouth stays flat, only what is in it turns. */
class FlatHole extends Component {
  mouth!: Node
  whirl!: Node

  override update(): void {
    this.mouth.angle = -this.node.angle
    this.whirl.angle = this.node.angle
  }
}

/** Monsters come out of it. */
export function BlackHole() {
  const hole = new FlatHole()
  return (
    <node name="BlackHole" parts={[hole]}>
      <node name="mouth" scaleY={0.55} ref={(node) => (hole.mouth = node)}>
        <Sprite frame={BlockerSpriteConfig[BattleGridType.BLACK_HOLE]} w={84} h={84} ref={({ node }) => (hole.whirl = node)} />
      </node>
    </node>
  )
}
