import type { SpawnRecord } from '../../../common/battle/spawn/SpawnRecord'
import type { BattleField } from '../field/BattleField'

/** Creates the day's spawn points in the first step of its fight. */
export class MonsterPointManager {
  /** Whose points are still to be made. */
  private plan: SpawnRecord[] = []

  constructor(private readonly field: BattleField) {}

  onFightStart(plan: readonly SpawnRecord[]): void {
    this.plan = [...plan]
  }

  /** First in each step, so that the points act in the same one. */
  update(): void {
    for (const record of this.plan.splice(0)) this.field.addRefreshMonsterPoint(0, record)
  }
}
