import { ModuleDBData } from './ModuleDBData'

/** What of a player opens features. */
export interface PlayerProgress {
  readonly level: number
  /** Main stages unlocked, at least 1. */
  readonly mainStages: number
}

export interface OpenState {
  readonly isOpen: boolean
  /** Tells the player what is missing; empty when there is no such feature. */
  readonly reason: string
}

/** Whether a player may use a feature. */
export function moduleOpenState(moduleId: number, { level, mainStages }: PlayerProgress): OpenState {
  const row = ModuleDBData.GetModuleOpenConfig().get(moduleId)
  if (!row) return { isOpen: false, reason: '' }
  if (row.level && level < row.level) return { isOpen: false, reason: `玩家等级达到${row.level}级可解锁` }
  if (row.stage && mainStages < row.stage) return { isOpen: false, reason: `需要到达第${row.stage}关` }
  return { isOpen: true, reason: '' }
}
