import type { ModuleId } from '../../common/account/ModuleId'
import { guarded } from '../engine/guard'
import { ModuleData } from './ModuleData'

/** What the rest of the game may ask of a feature. */
export interface Feature {
  /** Whether the player may use it now; with a tip he is told why not. */
  checkIsOpen(isTipShown?: boolean): boolean
  /** Whether something waits there. With the visit check, only if the player has not looked at it yet. */
  getRedPoint(isVisitChecked?: boolean): boolean
  /** Notifications after which it may have opened or closed, or something wait there. */
  readonly news: readonly string[]
}

const features = new Map<ModuleId, Feature>()
const resets = new Set<() => void>()

/** Called once by each feature: without a rule of its own it opens with the player's progress. One that fails keeps no other from its answer. */
export function registerFeature(id: ModuleId, feature: Partial<Feature>): void {
  const asked: Feature = { ...plain, checkIsOpen: (isTipShown) => ModuleData.GetInstance().checkModuleOpen(id, isTipShown), ...feature }
  features.set(id, {
    checkIsOpen: (isTipShown) => guarded(() => asked.checkIsOpen(isTipShown)) ?? false,
    getRedPoint: (isVisitChecked) => guarded(() => asked.getRedPoint(isVisitChecked)) ?? false,
    news: asked.news,
  })
}

/** The same for a feature whose data answers both questions. */
export function registerData(id: ModuleId, data: Omit<Feature, 'news'>, news: readonly string[]): void {
  registerFeature(id, {
    checkIsOpen: (isTipShown) => data.checkIsOpen(isTipShown),
    getRedPoint: (isVisitChecked) => data.getRedPoint(isVisitChecked),
    news,
  })
}

const plain: Feature = { checkIsOpen: () => false, getRedPoint: () => false, news: [] }

/** A feature that is not there is closed. */
export function featureOf(id: ModuleId): Feature {
  return features.get(id) ?? plain
}

/** After these any feature may have changed. */
export function featureNews(): string[] {
  return [...features.values()].flatMap(({ news }) => news)
}

/** Called when another account comes. `PlayerData` does this for its classes. */
export function registerReset(reset: () => void): void {
  resets.add(reset)
}

export function forgetPlayer(): void {
  resets.forEach((reset) => guarded(reset))
}
