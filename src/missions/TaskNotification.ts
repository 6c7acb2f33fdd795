import type { cl2gs_mission } from '../../protocol/generated/schema'

/** For the missions of all modules: with `onOwnMissions` somebody hears of his own alone. */
export const TaskNotification = {
  UPDATE_ALL_TASK_DATA: 'UPDATE_ALL_TASK_DATA',
  UPDATE_ONE_TASK_DATA: 'UPDATE_ONE_TASK_DATA',
  ADD_TASK_DATA: 'ADD_TASK_DATA',
  UPDATE_TASK_MODULE_POINT: 'UPDATE_TASK_MODULE_POINT',
  UPDATE_TASK_ACTIVE_DATA: 'UPDATE_TASK_ACTIVE_DATA',
  /** A mission has led elsewhere: the screen that shows its module closes. */
  CLOSE_TASK_UI: 'CLOSE_TASK_UI',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    UPDATE_ALL_TASK_DATA: cl2gs_mission.sc_send_module_missions
    UPDATE_ONE_TASK_DATA: cl2gs_mission.sc_update_mission_values
    ADD_TASK_DATA: cl2gs_mission.sc_update_mission
    UPDATE_TASK_MODULE_POINT: cl2gs_mission.sc_send_active_point
    UPDATE_TASK_ACTIVE_DATA: cl2gs_mission.sc_send_active_data
    CLOSE_TASK_UI: number
  }
}
