/*
 * Registers mission modules under their ids, each with the data that answers for it and the
 * notifications that concern it. Task joins two data objects behind one feature by hand, while the
 * others pass a single one to registerData. The lists of notifications build on each other: rounds
 * and passes both take in news and add their own.
 */
import { ModuleId } from '../../common/account/ModuleId'
import { registerData, registerFeature } from '../framework/features'
import { BagNotification } from '../inventory/BagNotification'
import { LevelPassPortData } from './passes/LevelPassPortData'
import { PassPortNotification } from './passes/PassPortNotification'
import { StagePassPortData } from './passes/StagePassPortData'
import { FruitMachineData } from './fruitMachine/FruitMachineData'
import { FruitMachineNotification } from './fruitMachine/FruitMachineNotification'
import { MonthTaskData } from './MonthTaskData'
import { RoundActiveNotification } from './RoundActiveNotification'
import { SevenTaskData } from './SevenTaskData'
import { TaskAcheveData } from './TaskAcheveData'
import { TaskDailyData } from './TaskDailyData'
import { TaskNotification } from './TaskNotification'
import { WeekTaskData } from './WeekTaskData'

const { UPDATE_ALL_TASK_DATA, UPDATE_ONE_TASK_DATA, ADD_TASK_DATA } = TaskNotification
const news = [UPDATE_ALL_TASK_DATA, UPDATE_ONE_TASK_DATA, ADD_TASK_DATA]

/** Makes missions known to the other features. */
export function registerMissions(): void {
  // Fetched once and kept by the callbacks below, which ask these same two objects whenever they
  // are called.
  const [daily, achievements] = [TaskDailyData.GetInstance(), TaskAcheveData.GetInstance()]
  registerFeature(ModuleId.Task, {
    checkIsOpen: (isTipShown) => daily.checkIsOpen(isTipShown),
    // Achievements are asked only when the daily missions give no dot. Whether the module is open
    // rests on the daily ones alone.
    getRedPoint: (isVisitChecked) => daily.getRedPoint(isVisitChecked) || achievements.getRedPoint(isVisitChecked),
    news,
  })
  const rounds = [RoundActiveNotification.UPDATE_ROUND_ACTIVE_DATA, ...news]
  registerData(ModuleId.SevenTask, SevenTaskData.GetInstance(), news)
  registerData(ModuleId.WeekActivity, WeekTaskData.GetInstance(), rounds)
  registerData(ModuleId.MonthActivity, MonthTaskData.GetInstance(), rounds)
  // Takes in whatever FruitMachineNotification lists, so one added there is passed on without a
  // change here.
  registerData(ModuleId.FruitMachine, FruitMachineData.GetInstance(), [...Object.values(FruitMachineNotification), BagNotification.ON_BAG_ITEMS_UPDATE, ...rounds])
  const passes = [PassPortNotification.UPDATE_ALL_PASS_PORT_DATA, TaskNotification.UPDATE_TASK_ACTIVE_DATA, ...news]
  registerData(ModuleId.LevelPassPort, LevelPassPortData.GetInstance(), passes)
  registerData(ModuleId.StagePassPort, StagePassPortData.GetInstance(), passes)
}
