import type { SpawnRecord } from '../../../common/battle/spawn/SpawnRecord'
import type { BattleField } from '../field/BattleField'

/** Creates the day's spawn points in the first step of its fight. */
export class MonsterPointManager {
  private plan: readonly SpawnRecord[] = []
  private isCreated = false

  constructor(private readonly field: BattleField) {}

  onFightStart(plan: readonly SpawnRecord[]): void {
    this.plan = plan
    this.isCreated = false
  }

  /** First in each step, so that the points act in the same one. */
  update(): void {
    if (this.isCreated) return
    this.isCreated = true
    for (const record of this.plan) this.field.addRefreshMonsterPoint(0, record)
  }
}
