import type { TaskModule } from '../../common/missions/TaskConst'
import { Singleton } from '../../common/Singleton'
import { MsgDef, type Message } from '../../protocol/messages'
import { AppFacade } from '../framework/AppFacade'
import { GameNetWork } from '../net/GameNetWork'
import { TaskData } from './TaskData'
import { TaskNotification } from './TaskNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about missions. Claims have no answer of their own: the missions and the bag change. */
export class TaskNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_send_module_missions, this, this.onAllTaskData)
    network.addSocketCallback(cl2gs.sc_update_mission_values, this, this.onOneTaskData)
    network.addSocketCallback(cl2gs.sc_send_active_point, this, this.onUptatePoint)
    network.addSocketCallback(cl2gs.sc_send_active_data, this, this.onActiveData)
    network.addSocketCallback(cl2gs.sc_update_mission, this, this.onAddTask)
  }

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

  onAllTaskData(message: Message<typeof cl2gs.sc_send_module_missions>): void {
    console.log('all missions of a module: ', message)
    TaskData.GetInstance().setAllTaskData(message)
    AppFacade.ins.sendNotification(TaskNotification.UPDATE_ALL_TASK_DATA, message)
  }

  onOneTaskData(message: Message<typeof cl2gs.sc_update_mission_values>): void {
    console.log('mission update: ', message)
    TaskData.GetInstance().updateOneTaskData(message)
    AppFacade.ins.sendNotification(TaskNotification.UPDATE_ONE_TASK_DATA, message)
  }

  onAddTask(message: Message<typeof cl2gs.sc_update_mission>): void {
    console.log('new mission: ', message)
    TaskData.GetInstance().addTask(message)
    AppFacade.ins.sendNotification(TaskNotification.ADD_TASK_DATA, message)
  }

  onActiveData(message: Message<typeof cl2gs.sc_send_active_data>): void {
    console.log('activity points and boxes: ', message)
    TaskData.GetInstance().setAllAcitveData(message)
    AppFacade.ins.sendNotification(TaskNotification.UPDATE_TASK_ACTIVE_DATA, message)
  }

  onUptatePoint(message: Message<typeof cl2gs.sc_send_active_point>): void {
    console.log('activity points: ', message)
    TaskData.GetInstance().setOneAcitvePoint(message)
    AppFacade.ins.sendNotification(TaskNotification.UPDATE_TASK_MODULE_POINT, message)
  }
}
