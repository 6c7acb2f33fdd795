import { Battle } from './grid/Battle'
import { BattleInfo } from './hud/BattleInfo'
import { FightPause } from './popups/FightPause'
import { PropSelect } from './popups/PropSelect'
import { Revive } from './popups/Revive'
import { SettlementEnd, SettlementLose, SettlementWin } from './popups/Settlement'
import { SkillKeep } from './popups/SkillKeep'

/** The screens around the board, under their keys in the screen table. */
export const battleScreens = {
  BattleUI: Battle,
  BattleInfoUI: BattleInfo,
  PropSelectUI: PropSelect,
  FightPauseUI: FightPause,
  BattleReviveUI: Revive,
  BattleSettlementWinUI: SettlementWin,
  BattleSettlementLoseUI: SettlementLose,
  BattleSettlementEndUI: SettlementEnd,
  SkillKeepUI: SkillKeep,
}
