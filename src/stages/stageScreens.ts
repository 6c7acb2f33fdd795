import { BossStage } from './boss/BossStage'
import { Farm } from './farm/Farm'
import { StageInfo } from './info/StageInfo'
import { MazeFloor } from './maze/MazeFloor'
import { MazeStage } from './maze/MazeStage'
import { SelectLevel } from './special/SelectLevel'
import { SpecialStage } from './special/SpecialStage'
import { Tower } from './tower/Tower'
import { WorldBoss } from './worldBoss/WorldBoss'

/** The screens of the stages, under their keys in the screen table. */
export const stageScreens = { FarmUI: Farm, StageInfoUI: StageInfo, BossStageUI: BossStage, SpecialStageUI: SpecialStage, SpecialStageSelectLevelUI: SelectLevel, MazeStageUI: MazeStage, MazeStageFloorUI: MazeFloor, TowerUI: Tower, WorldBossUI: WorldBoss }
