import type { MazePick } from '../../../common/stages/maze/MazeBoxRules'
import { MazeGridType } from '../../../common/stages/maze/MazeStageConst'
import { FightResult } from '../../../common/stages/StageConst'
import { MsgDef } from '../../../protocol/messages'
import type { FightResultRecord } from '../../battle/records'
import { GameNetWork } from '../../net/GameNetWork'
import { LONGEST_WAIT } from '../../net/NetConst'
import { NetMsg } from '../../net/NetMsg'
import { OpenRequest } from '../../net/OpenRequest'
import { MazeStageData } from './MazeStageData'
import { MazeStageNotice } from './MazeStageNotice'

const { cl2gs } = MsgDef
const News = MazeStageNotice

/** Speaks with the game server about the maze. */
export class MazeStageNetMsg extends NetMsg {
  private readonly data = MazeStageData.GetInstance()
  /** The wish for a monster. Until the fight is there nothing else may be done: the server would forget that it has granted it. */
  readonly openFight = new OpenRequest(LONGEST_WAIT)

  // Requests

  /** Answered like every other start of a fight, after the run's data. */
  sendStartMaze(stageID: number): boolean {
    if (!GameNetWork.GetInstance().sendRequest(cl2gs.cs_start_maze, { stageID })) return false
    this.data.onBeforeStartMaze()
    return true
  }

  sendLightUpMazeGrid(gridID: number): boolean {
    return GameNetWork.GetInstance().sendRequest(cl2gs.cs_light_up_maze, { gridID })
  }

  /** Takes, fights or leaves by what an open cell holds; a box wants to know the pick. */
  sendFinishMazeGrid(gridID: number, skillData?: MazePick): boolean {
    if (this.openFight.holdsBack()) return false
    const message = { gridID, ...(skillData && { skillData }) }
    if (this.data.getGridConfig(gridID)?.type !== MazeGridType.MONSTER) return GameNetWork.GetInstance().sendRequest(cl2gs.cs_finish_maze, message)
    return this.openFight.send(cl2gs.cs_finish_maze, message)
  }

  /** Answered like every other end of a fight. The end of its day proves a win, and may have been lost before. */
  sendEndMazeFight({ stageType, stageId, days, result, mazeGridId, killCount }: FightResultRecord): void {
    if (result === FightResult.WIN) GameNetWork.GetInstance().sendMessage(cl2gs.cs_one_wave_end, { stageType, stageID: stageId, wave: days })
    const message = { result, gridID: mazeGridId, killCount }
    console.log('send end of maze fight: ', message)
    GameNetWork.GetInstance().sendMessage(cl2gs.cs_end_maze_fight, message)
  }

  sendGiveUpMaze(): boolean {
    return GameNetWork.GetInstance().sendRequest(cl2gs.cs_give_up_maze)
  }

  /** The first box is 1. */
  sendGetMazeBoxAward(boxIndex: number): boolean {
    return GameNetWork.GetInstance().sendRequest(cl2gs.cs_maze_day_award, { boxIndex })
  }

  // Answers

  readonly onRecvMazeData = this.answer(cl2gs.sc_maze_data, (message) => this.data.setMazeData(message), News.ON_RECV_MAZE_DATA)
  readonly onLightUpMazeGridRet = this.answer(cl2gs.sc_light_up_maze_ret, (reply) => this.data.updateMazeGridState(reply), News.ON_LIGHT_UP_GRID_RET)
  readonly onFinishMazeGridRet = this.answer(cl2gs.sc_finish_maze_ret, (reply) => this.data.updateMazeGridState(reply), News.ON_FINISH_GRID_RET)
  readonly onGetBoxAwardRet = this.answer(cl2gs.sc_maze_day_award_ret, (reply) => this.data.updateMazeBoxAwards(reply), News.ON_GET_BOX_AWARD_RET)
}
