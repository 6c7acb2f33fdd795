import { WeekMonthActivity } from './activity/WeekMonthActivity'
import { TaskDailyAcheve } from './centre/TaskDailyAcheve'
import { FruitMachineScreen } from './fruitMachine/FruitMachineScreen'
import { LevelPassPort, PassPort, StagePassPort } from './passes/PassPort'
import { SevenTask } from './seven/SevenTask'

/** The screens of the missions, under their keys in the screen table. */
export const missionScreens = {
  TaskDailyAcheveUI: TaskDailyAcheve,
  SevenTaskUI: SevenTask,
  WeekMonthActivityUI: WeekMonthActivity,
  FruitMachineUI: FruitMachineScreen,
  PassPortUI: PassPort,
  LevelPassPortUI: LevelPassPort,
  StagePassPortUI: StagePassPort,
}
