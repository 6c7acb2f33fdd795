import { DBData } from '../../../common/DBData'
import { Singleton } from '../../../common/Singleton'
import { monsterDay } from '../../../common/stages/maze/MazeRules'
import { StageType } from '../../../common/stages/StageConst'
import type { MazeCarryOver } from '../../battle/records'
import type { CommonTipsData } from '../../framework/CommonTipsUI'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { CardData } from '../../inventory/CardData'
import { openBattle, reopenBattle } from '../openBattle'
import { StageGlobal } from '../StageGlobal'
import { MazeSkillBoxPropController } from './MazeSkillBoxPropController'
import { MazeStageData } from './MazeStageData'
import { MazeStageNetMsg } from './MazeStageNetMsg'

const { popUIType, topPopUIType } = UIContainerType

/** Leads through the maze: into a run, into its fights, and back to it. */
export class MazeStageManager extends Singleton {
  /** Whether the server holds the run that is known here. */
  checkInRun(): boolean {
    const run = MazeStageData.GetInstance().getMazeData()
    return run !== null && StageGlobal.checkFightOnServer(StageType.Maze, run.stageID)
  }

  /** To the floor where the player has left off, or to the choice of a stage. */
  openMaze(): void {
    UIManager.open(this.checkInRun() ? ModuleDefine.MazeStageFloorUI : ModuleDefine.MazeStageUI, popUIType)
  }

  /** Ends the run; without a connection nothing changes, and the answer is false. */
  giveUp(): boolean {
    if (!MazeStageNetMsg.GetInstance().sendGiveUpMaze()) return false
    MazeStageData.GetInstance().clear()
    return true
  }

  /** To a fight that waits on this device. The server must grant its cell again: the player may have been at others since. */
  returnToFight(cell: number): void {
    this.openMaze()
    MazeStageNetMsg.GetInstance().sendFinishMazeGrid(cell)
  }

  /** The monster of a cell, with the board and the hero as the last fight has left them, or as this one was left itself. */
  startFight(cell: number): void {
    const save = StageGlobal.GetBattleTempData()
    if (save?.mazeGridId === cell) {
      reopenBattle(save)
      return
    }
    const maze = MazeStageData.GetInstance()
    const cards = CardData.GetInstance()
    openBattle({
      stageType: StageType.Maze,
      stageId: maze.getMazeData()!.stageID,
      days: monsterDay(maze.getGrids(), cell),
      heroTypeId: cards.getHeroFightTypeIdList(),
      roleTypeIdList: cards.getRoleFightTypeIdList(),
      isSkillEditor: false,
      studyPropList: MazeSkillBoxPropController.GetInstance().getStudyPropList(),
      mazeStageData: withPresentCards(maze.getBattleFieldData()),
      mazeGridId: cell,
      mazeRunId: maze.getRunId(),
    })
  }

  /** Offers the way back into an unfinished run. */
  onEnterHall(): void {
    const question = this.findQuestion()
    if (question) UIManager.open(ModuleDefine.CommonTipsUI, topPopUIType, question)
  }

  /** Asks in the hall whether an unfinished run goes on. */
  findQuestion(): CommonTipsData | null {
    if (!this.checkInRun()) return null
    return {
      tipsTxt: '有未完成的地牢迷宫，现在放弃将失去所有进度，是否返回迷宫？',
      sureBtnText: '继 续',
      cancelBtnText: '放 弃',
      sureCallback: () => this.openMaze(),
      cancelCallback: () => void this.giveUp(),
    }
  }
}

/** Cards may have grown since the last fight; the place of a role that no longer fights gets a new one. */
function withPresentCards(state: MazeCarryOver | null): MazeCarryOver | null {
  if (!state) return null
  const groupOf = (fightTypeId: number) => DBData.getCardInfoFromFightTypeId(fightTypeId).groupId
  const roles = new Map(CardData.GetInstance().getRoleFightTypeIdList().map((fightTypeId) => [groupOf(fightTypeId), fightTypeId]))
  const fightRoleList = state.fightRoleList.map(({ fightTypeId, ...cell }) => {
    const present = fightTypeId === undefined ? undefined : roles.get(groupOf(fightTypeId))
    return present === undefined ? cell : { ...cell, fightTypeId: present }
  })
  return { ...state, fightRoleList }
}
