import type { FightResultRecord } from '../battle/records'
import { Singleton } from '../framework/Singleton'
import { GameNetWork } from '../net/GameNetWork'
import { MsgDef } from '../../protocol/messages'

/** Speaks with the game server about the maze. */
export class MazeStageNetMsg extends Singleton {
  registerSocketCallback(): void {}

  /** Answered like every other start of a fight, after the run's data. */
  sendStartMaze(stageID: number): boolean {
    return GameNetWork.GetInstance().sendRequest(MsgDef.cl2gs.cs_start_maze, { stageID })
  }

  /** Answered like every other end of a fight. */
  sendEndMazeFight({ result, mazeGridId, killCount }: FightResultRecord): void {
    GameNetWork.GetInstance().sendMessage(MsgDef.cl2gs.cs_end_maze_fight, { result, gridID: mazeGridId, killCount })
  }
}
