/*
 * Sends the player's claims to the game server and takes in what the server tells about missions.
 * A claim changes nothing here: it only names a module and a mission or box. The fields below tie
 * an incoming message to the `TaskData` method that takes it and to the notification that goes
 * with it, so the screens read the new state from the data classes.
 */
import type { TaskModule } from '../../common/missions/TaskConst'
import { MsgDef } from '../../protocol/messages'
import { GameNetWork } from '../net/GameNetWork'
import { NetMsg } from '../net/NetMsg'
import { TaskData } from './TaskData'
import { TaskNotification } from './TaskNotification'

const { cl2gs } = MsgDef
const News = TaskNotification

/** Speaks with the game server about missions. Claims have no answer of their own: the missions and the bag change. */
export class TaskNetMsg extends NetMsg {
  private readonly data = TaskData.GetInstance()

  sendGetTaskAward(moduleType: TaskModule, missionID: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_finish_mission, { moduleType, missionID })
  }

  /** For missions that can be done again. */
  sendGetLoopTaskAward(moduleType: TaskModule, missionID: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_finish_loop_mission, { moduleType, missionID })
  }

  /** Boxes are counted from 1. */
  sendGetBox(giftIndex: number, moduleType: TaskModule): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_take_active_gift, { moduleType, giftIndex })
  }

  readonly onAllTaskData = this.answer(cl2gs.sc_send_module_missions, (message) => this.data.setAllTaskData(message), News.UPDATE_ALL_TASK_DATA)
  readonly onOneTaskData = this.answer(cl2gs.sc_update_mission_values, (message) => this.data.updateOneTaskData(message), News.UPDATE_ONE_TASK_DATA)
  readonly onAddTask = this.answer(cl2gs.sc_update_mission, (message) => this.data.addTask(message), News.ADD_TASK_DATA)
  readonly onActiveData = this.answer(cl2gs.sc_send_active_data, (message) => this.data.setAllAcitveData(message), News.UPDATE_TASK_ACTIVE_DATA)
  /**
   * Points have a notification apart from the other active data, so that a screen can treat them
   * differently: the daily screen passes `true` to its `setPoints` for this one alone.
   */
  readonly onUptatePoint = this.answer(cl2gs.sc_send_active_point, (message) => this.data.setOneAcitvePoint(message), News.UPDATE_TASK_MODULE_POINT)
}
