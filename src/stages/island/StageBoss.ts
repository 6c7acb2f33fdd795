import { MonsterAnimaNameDefine } from '../../../common/battle/BattleConst'
import { getMonsterPrefabPath } from '../../../common/prefabPaths'
import { GetDayFirstMonsterGroupId } from '../../battle/stageMonsters'
import { Component } from '../../engine/Component'
import { Figure } from '../../engine/Figure'
import type { Node } from '../../engine/Node'
import { FigureSlot } from '../../inventory/faces/FigureSlot'
import { Wander } from './wander'

/** The boss of a stage's last day, who walks about on the stage's island. */
export class StageBoss extends Component {
  bossRootNode!: Node
  /** Follows his feet. */
  shadowNode!: Node
  isWalking = true
  /** How much larger than in the fight he is shown. */
  size = 1
  private readonly slot = new FigureSlot()
  private readonly wander = new Wander()
  private bossHeight = 0

  /** News of the stage do not disturb him. */
  show(stageType: number, stageId: number): void {
    const path = getMonsterPrefabPath(GetDayFirstMonsterGroupId(stageType, stageId))
    this.slot.show(this.bossRootNode, path, (boss) => {
      boss.setPosition(0, 120)
      boss.setScale(this.size)
      const figure = boss.getBelow(Figure)
      figure?.play(MonsterAnimaNameDefine.Stand, true)
      this.bossHeight = (figure?.node.height ?? 0) * this.size
    })
  }

  override update(dt: number): void {
    const boss = this.slot.figure
    this.shadowNode.active = boss !== null
    if (!boss) return
    if (this.isWalking) this.wander.move(boss, dt)
    this.shadowNode.scale = this.size
    this.shadowNode.setPosition(boss.x, boss.y - this.bossHeight / 2)
  }
}
