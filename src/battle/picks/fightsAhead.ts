import { calledAtOnce } from '../../../common/battle/spawn/calledAtOnce'
import { DBData } from '../../../common/DBData'
import { range } from '../../../common/range'
import type { BattleField } from '../field/BattleField'
import { GetDayFirstMonsterGroupId } from '../stageMonsters'

// What a battle still holds for those who pick now.

/** Experience comes from ordinary days. One day brings one level, seldom another one. */
export function hasLevelAhead(field: BattleField): boolean {
  const global = field.getBattleGlobal()
  const next = global.getCurDay() + (field.checkIsBeforeFight() ? 0 : 1)
  return !global.isMazeStage && range(next, global.getMaxDay()).some((day) => !field.checkBossDay(day))
}

/** The touch of a boss on the last day is the end: only others can wound the hero. */
export function canHeroSuffer(field: BattleField): boolean {
  return !field.checkIsLastDay() || !isBossAlone(field, field.getBattleGlobal().getCurDay())
}

/** From today on, a single boss comes each day. */
export function hasOnlyBossesAhead(field: BattleField): boolean {
  const global = field.getBattleGlobal()
  const today = global.getCurDay()
  return [today, ...range(today + 1, global.getMaxDay())].every((day) => isBossAlone(field, day))
}

/** Some bosses call others. */
function isBossAlone(field: BattleField, day: number): boolean {
  if (!field.checkBossDay(day)) return false
  const global = field.getBattleGlobal()
  const boss = GetDayFirstMonsterGroupId(global.getCurStageType(), global.getCurStageId(), day)
  return calledAtOnce(DBData.getMonsterFightTypeId(boss, 1)) === 0
}
