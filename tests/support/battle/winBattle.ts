import type { BattleField } from '../../../src/battle/field/BattleField'

/** Ends the battle as if its last day had just been won. The server believes that when its clock has moved on as well. */
export function winBattle(field: BattleField): void {
  const global = field.getBattleGlobal()
  global.setCurDay(global.getMaxDay())
  field.gameOver(true)
}
