/*
 * Gathers the outcome of a fight from the battle's global state into one record. The role list and
 * the damage map are copied into it, so later changes to the battle's own leave the result as it
 * was.
 */
import { FightResult } from '../../../common/stages/StageConst'
import type { FightResultRecord } from '../records'
import type { BattleGlobal } from './BattleGlobal'

/** What the fight tells when it is over. A lost day does not count. */
export function makeFightResult(global: BattleGlobal, isWin: boolean): FightResultRecord {
  const damageCountMap = global.getDamageCountMap()
  // Lost on day 5, the result says 4 days. A card whose type is not in the damage map gets 0.
  return {
    stageType: global.getCurStageType(),
    stageId: global.getCurStageId(),
    days: isWin ? global.getCurDay() : global.getCurDay() - 1,
    result: isWin ? FightResult.WIN : FightResult.FAIL,
    killCount: global.killCount,
    damageCount: global.getRoleCards().map(({ itemID, typeId }) => ({ itemID, damage: damageCountMap.get(typeId) ?? 0 })),
    heroId: global.getHeroId(),
    roleIdList: [...global.getRoleTypeIdList()],
    damageCountMap: new Map(damageCountMap),
    mazeGridId: global.getMazeGridId(),
    fightNumber: global.getFightNumber(),
  }
}
