import type { OfferItem } from '../../../common/battle/picks/offers'
import { Singleton } from '../../../common/Singleton'
import { StageType } from '../../../common/stages/StageConst'
import { guarded } from '../../engine/guard'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import { ModuleDefine, type ScreenEntry } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import type { FightStartRecord } from '../records'
import { battleServices } from '../services'
import { BattleField } from './BattleField'

/** So many picks must be there for the player to keep one of them. */
const LEAST_TO_KEEP = 5

const { sceenType, popUIType, topPopUIType } = UIContainerType

/** Opened over the hall after a battle, by stage type; after all others the hall stays as it is. */
const modeScreens: Readonly<Record<number, { readonly won: ScreenEntry; readonly lost: ScreenEntry } | undefined>> = {
  [StageType.Maze]: { won: ModuleDefine.MazeStageFloorUI, lost: ModuleDefine.MazeStageUI },
  [StageType.Tower]: { won: ModuleDefine.TowerUI, lost: ModuleDefine.TowerUI },
  [StageType.WorldBoss]: { won: ModuleDefine.WorldBossUI, lost: ModuleDefine.WorldBossUI },
}

/** The door into and out of a battle. */
export class BattleFieldManager extends Singleton {
  private current: BattleField | null = null

  /** The same seed and the same moves give the same battle. */
  showBattleField(record: FightStartRecord, seed?: number): BattleField {
    this.current?.release()
    this.current = new BattleField(seed)
    try {
      this.current.onEnterBattleField(record)
      return this.current
    } catch (error) {
      // One that is only half there would keep the player from every other.
      guarded(() => this.leaveBattleField())
      this.current = null
      throw error
    }
  }

  /** Null between battles. */
  getCurShowBattleField(): BattleField | null {
    return this.current
  }

  /** Ends the battle of a player who has gone, without the hall. */
  leaveBattleField(): void {
    this.current?.onExitBattleField()
    this.current = null
  }

  /** The picks of which the player may keep one when the battle ends; none of most kinds of battles, or when they are too few. */
  getGainsToKeep(): readonly OfferItem[] {
    const global = this.current?.getBattleGlobal()
    if (!global?.mode.canKeepSkill) return []
    const gains = global.getPropController().getKeepSkillList()
    console.log(' show keep skill, length: ', gains.length)
    return gains.length >= LEAST_TO_KEEP ? gains : []
  }

  /** Back to the hall: to one of its tabs, or to the screen of the mode that was played. */
  closeBattleField(isWin: boolean, options?: { hallModuleIndex?: number }): void {
    const global = this.current?.getBattleGlobal()
    const gains = this.getGainsToKeep()
    this.leaveBattleField()

    const { guideMgr } = GameVars
    const { screens, maze } = battleServices
    if (global?.isMazeStage && !isWin) maze.clear()
    if (!guideMgr.checkGuideFinished()) guideMgr.waitToNext()
    if (gains.length > 0) {
      screens.open(ModuleDefine.SkillKeepUI, topPopUIType, gains)
    } else {
      guideMgr.onHandleGuideStep(GuidePhase.Keep_Skill, 1, true)
    }
    if (options?.hallModuleIndex !== undefined) {
      screens.open(ModuleDefine.HallUI, sceenType, { moduleIndex: options.hallModuleIndex })
      return
    }
    screens.open(ModuleDefine.HallUI, sceenType)
    const modeScreen = global && modeScreens[global.getCurStageType()]
    if (modeScreen && !options) screens.open(modeScreen[isWin ? 'won' : 'lost'], popUIType)
  }
}
