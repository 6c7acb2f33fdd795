import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { Mask, Sprite } from '../../engine/visuals'
import { Text } from '../../ui'

/** Units from one arrow of the lane to the next, and how fast they walk towards the hero. */
const ARROW = { gap: 140, speed: 70, count: 6 } as const

/** The band on the ground along which a boss will come, as long as the board. */
export class BossLane extends Component {
  laneNode!: Node
  arrowsNode!: Node

  /** To the skull below the board. */
  reach(length: number): void {
    this.laneNode.height = length + 34
  }

  override update(dt: number): void {
    const { arrowsNode } = this
    arrowsNode.y -= ARROW.speed * dt
    if (arrowsNode.y < -ARROW.gap) arrowsNode.y += ARROW.gap
  }
}

/** Where a boss will come: a sign above the board, a lane across it, and a skull at its end. */
export function BossPath() {
  const lane = new BossLane()
  const arrows = Array.from({ length: ARROW.count }, (_, index) => index)
  return (
    <node name="BossPath" parts={[lane]}>
      <Sprite name="lane" frame="effect/boss_lane" w={70} h={420} anchor={[0.5, 1]} parts={[new Mask()]} ref={({ node }) => (lane.laneNode = node)}>
        <node name="arrows" ref={(node) => (lane.arrowsNode = node)}>
          {arrows.map((index) => <Sprite frame="effect/boss_arrow" y={(1 - index) * ARROW.gap} w={44} h={26} />)}
        </node>
      </Sprite>
      <Sprite name="img" frame="effect/skull" w={56} h={56} />
      <node name="text">
        <Sprite frame="effect/boss_sign" y={14} w={110} h={46}>
          <Text look="gold" text="BOSS" y={-4} scale={0.72} />
        </Sprite>
      </node>
    </node>
  )
}
