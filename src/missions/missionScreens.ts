import { TaskDailyAcheve } from './centre/TaskDailyAcheve'

/** The screens of the missions, under their keys in the screen table. */
export const missionScreens = {
  TaskDailyAcheveUI: TaskDailyAcheve,
}
