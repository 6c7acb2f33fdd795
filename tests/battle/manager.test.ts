/*
 * Checks how battles begin and end around BattleFieldManager: which screens follow a closed
 * battle, when the maze is cleared, and what a failed start or a battle given up leaves behind.
 * `manager` is the one shared instance, and battles made by `duel` are registered with it, so it
 * can close them. Services are replaced by a copy that differs in one function.
 */
import { expect, it } from 'vitest'
import type { PropOffer } from '../../common/battle/picks/offers'
import { DBData } from '../../common/DBData'
import { StageType } from '../../common/stages/StageConst'
import { BattleFieldManager } from '../../src/battle/field/BattleFieldManager'
import { battleServices } from '../../src/battle/services'
import { GameVars } from '../../src/framework/GameVars'
import { addMonster, duel } from '../support/battle/duel'
import { startRecord } from '../support/battle/stages'

const manager = BattleFieldManager.GetInstance()

it.each([
  [StageType.Main, true, ['HallMainUI']],
  [StageType.Maze, true, ['HallMainUI', 'MazeStageFloorUI']],
  [StageType.Maze, false, ['HallMainUI', 'MazeStageUI']],
  [StageType.Tower, false, ['HallMainUI', 'TowerUI']],
  [StageType.WorldBoss, false, ['HallMainUI', 'WorldBossUI']],
])('a battle of stage type %i, won: %s, leads to %j', (stageType, isWin, screens) => {
  const { screens: opened } = duel([], { stageType })
  let isMazeCleared = false
  battleServices.maze = { ...battleServices.maze, clear: () => { isMazeCleared = true } }
  // Emptied in place, because the harness goes on writing to this same array. What remains are the
  // screens opened by closing the battle.
  opened.length = 0
  manager.closeBattleField(isWin)
  expect(opened).toEqual(screens)
  // Only a lost maze is cleared; a won one goes on to its next screen.
  expect(isMazeCleared).toBe(stageType === StageType.Maze && !isWin)
  expect(manager.getCurShowBattleField()).toBeNull()
})

it('a way to a tab of the hall opens no other screen and ends the maze', () => {
  const { screens } = duel([], { stageType: StageType.Maze })
  screens.length = 0
  // Without the tab, a won maze would also open MazeStageFloorUI.
  manager.closeBattleField(true, { hallModuleIndex: 1 })
  expect(screens).toEqual(['HallMainUI'])
})

it('five picks of a main stage let the player keep one; else the tutorial goes on', () => {
  // Four picks fall just short on a main stage, and on a boss stage even nine do not count.
  for (const [stageType, picks, isKept] of [[StageType.Main, 5, true], [StageType.Main, 4, false], [StageType.Boss, 9, false]] as const) {
    const battle = duel([], { stageType })
    const reported: number[] = []
    GameVars.guideMgr.onHandleGuideStep = (phase) => void reported.push(phase)
    const control = battle.field.getBattleGlobal().getPropController()
    for (let index = 0; index < picks; index++) {
      control.onSelectPropItem({ ...DBData.getPropTypeConfig().get(1001 + (index % 3))!, propValue: 1 } as PropOffer)
    }
    battle.close()
    // One or the other happens: the screen for keeping a skill opens, or the guide is told exactly
    // once.
    expect([battle.screens.includes('SkillKeepUI'), reported.length]).toEqual([isKept, isKept ? 0 : 1])
  }
})

it('a battle that fails as it begins keeps nobody from the next one', () => {
  duel().close()
  const open = () => { throw new Error('A fault') }
  // Opening a screen throws, so the battle fails partway through its start. The error must reach
  // the caller, and the manager must not hold on to the broken battle.
  battleServices.screens = { ...battleServices.screens, open }
  expect(() => manager.showBattleField(startRecord())).toThrow('A fault')
  expect(manager.getCurShowBattleField()).toBeNull()
})

it('a battle that was given up stays over, whatever the board does', () => {
  const battle = duel()
  addMonster(battle, 35, 400)
  battle.field.endFight()
  battle.field.gameOver(false)
  // Taken right after giving up; neither another step nor a new start may change it or bring the
  // fight back.
  const { result } = battle
  battle.step()
  battle.field.startFight()
  expect([battle.result, battle.field.checkInFighting()]).toEqual([result, false])
  battle.close()
})
