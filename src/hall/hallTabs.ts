import { ModuleId } from '../../common/account/ModuleId'
import { ModuleDefine, type ScreenEntry } from '../framework/ModuleDefine'

export interface HallTab {
  readonly screen: ScreenEntry
  /** The feature that opens the tab and has its red point. */
  readonly moduleId: ModuleId
  /** Whether fights or purchases wait there: who comes from the cards must have a whole formation. */
  readonly needsFormation: boolean
}

/** In the order of `HallModuleIndex`. */
export const hallTabs: readonly HallTab[] = [
  { screen: ModuleDefine.MallUI, moduleId: ModuleId.Mall, needsFormation: true },
  { screen: ModuleDefine.CardMainUI, moduleId: ModuleId.Card, needsFormation: false },
  { screen: ModuleDefine.FarmUI, moduleId: ModuleId.Farm, needsFormation: true },
  { screen: ModuleDefine.BossStageUI, moduleId: ModuleId.Boss, needsFormation: true },
  { screen: ModuleDefine.SpecialStageUI, moduleId: ModuleId.SpecialStage, needsFormation: true },
  { screen: ModuleDefine.HeroDevelopUI, moduleId: ModuleId.HeroDevelop, needsFormation: false },
  { screen: ModuleDefine.TempleUI, moduleId: ModuleId.Temple, needsFormation: false },
]
