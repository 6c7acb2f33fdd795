import { Singleton } from '../../../common/Singleton'
import type { MazePick } from '../../../common/stages/maze/MazeBoxRules'
import { FightResult } from '../../../common/stages/StageConst'
import { type Message, MsgDef } from '../../../protocol/messages'
import type { FightResultRecord } from '../../battle/records'
import { AppFacade } from '../../framework/AppFacade'
import { GameNetWork } from '../../net/GameNetWork'
import { MazeStageData } from './MazeStageData'
import { MazeStageNotice } from './MazeStageNotice'

const { cl2gs } = MsgDef

/** Speaks with the game server about the maze. */
export class MazeStageNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_maze_data, this, this.onRecvMazeData)
    network.addSocketCallback(cl2gs.sc_light_up_maze_ret, this, this.onLightUpMazeGridRet)
    network.addSocketCallback(cl2gs.sc_finish_maze_ret, this, this.onFinishMazeGridRet)
    network.addSocketCallback(cl2gs.sc_maze_day_award_ret, this, this.onGetBoxAwardRet)
  }

  // Requests

  /** Answered like every other start of a fight, after the run's data. */
  sendStartMaze(stageID: number): boolean {
    if (!GameNetWork.GetInstance().sendRequest(cl2gs.cs_start_maze, { stageID })) return false
    MazeStageData.GetInstance().onBeforeStartMaze()
    return true
  }

  sendLightUpMazeGrid(gridID: number): boolean {
    return GameNetWork.GetInstance().sendRequest(cl2gs.cs_light_up_maze, { gridID })
  }

  /** Takes, fights or leaves by what an open cell holds; a box wants to know the pick. */
  sendFinishMazeGrid(gridID: number, skillData?: MazePick): boolean {
    return GameNetWork.GetInstance().sendRequest(cl2gs.cs_finish_maze, { gridID, ...(skillData && { skillData }) })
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

  sendMazeQuickPass(stageID: number): boolean {
    return GameNetWork.GetInstance().sendRequest(cl2gs.cs_maze_quick_pass, { stageID })
  }

  /** The first box is 1. */
  sendGetMazeBoxAward(boxIndex: number): boolean {
    return GameNetWork.GetInstance().sendRequest(cl2gs.cs_maze_day_award, { boxIndex })
  }

  // Answers

  private onRecvMazeData(message: Message<typeof cl2gs.sc_maze_data>): void {
    console.log('on maze data: ', message)
    MazeStageData.GetInstance().setMazeData(message)
    AppFacade.ins.sendNotification(MazeStageNotice.ON_RECV_MAZE_DATA, message)
  }

  private onLightUpMazeGridRet(reply: Message<typeof cl2gs.sc_light_up_maze_ret>): void {
    console.log('on maze cell opened: ', reply)
    MazeStageData.GetInstance().updateMazeGridState(reply)
    AppFacade.ins.sendNotification(MazeStageNotice.ON_LIGHT_UP_GRID_RET, reply)
  }

  private onFinishMazeGridRet(reply: Message<typeof cl2gs.sc_finish_maze_ret>): void {
    console.log('on maze cell finished: ', reply)
    MazeStageData.GetInstance().updateMazeGridState(reply)
    AppFacade.ins.sendNotification(MazeStageNotice.ON_FINISH_GRID_RET, reply)
  }

  private onGetBoxAwardRet(reply: Message<typeof cl2gs.sc_maze_day_award_ret>): void {
    console.log('on maze box taken: ', reply)
    MazeStageData.GetInstance().updateMazeBoxAwards(reply)
    AppFacade.ins.sendNotification(MazeStageNotice.ON_GET_BOX_AWARD_RET, reply)
  }
}
