import { MonsterAnimaNameDefine } from '../../../common/battle/BattleConst'
import { getMonsterPrefabPath } from '../../../common/prefabPaths'
import { GetDayFirstMonsterGroupId } from '../../battle/stageMonsters'
import { instantiate } from '../../engine/assets'
import { Component } from '../../engine/Component'
import { Figure } from '../../engine/Figure'
import type { Node } from '../../engine/Node'
import { CCHelper } from '../../framework/CCHelper'
import { Wander } from './wander'

/** The boss of a stage's last day, who walks about on the stage's island. */
export class StageBoss extends Component {
  bossRootNode!: Node
  /** Follows his feet. */
  shadowNode!: Node
  isWalking = true
  /** How much larger than in the fight he is shown. */
  size = 1
  private stage = ''
  private boss: Node | null = null
  private bossHeight = 0
  private wander = new Wander()

  /** News of the same stage do not disturb him. */
  show(stageType: number, stageId: number): void {
    const stage = `${stageType}/${stageId}`
    if (stage === this.stage) return
    this.stage = stage
    this.removeBoss()
    const path = getMonsterPrefabPath(GetDayFirstMonsterGroupId(stageType, stageId))
    if (!path) return
    CCHelper.LoadPrefab(path, (prefab) => {
      if (stage !== this.stage || !this.isValid) return
      this.removeBoss()
      this.boss = instantiate(prefab)
      this.boss.setPosition(0, 120)
      this.boss.setScale(this.size)
      this.bossRootNode.addChild(this.boss)
      const figure = this.boss.getBelow(Figure)
      figure?.play(MonsterAnimaNameDefine.Stand, true)
      this.bossHeight = (figure?.node.height ?? 0) * this.size
      this.wander = new Wander()
    })
  }

  private removeBoss(): void {
    this.boss?.destroy()
    this.boss = null
    this.shadowNode.active = false
  }

  override update(dt: number): void {
    const { boss } = this
    if (!boss) return
    if (this.isWalking) this.wander.move(boss, dt)
    this.shadowNode.active = true
    this.shadowNode.scale = this.size
    this.shadowNode.setPosition(boss.x, boss.y - this.bossHeight / 2)
  }
}
