import { guarded } from '../engine/guard'
import type { ModuleId } from './ModuleId'

/** What the rest of the game may ask of a feature. */
export interface Feature {
  /** Whether the player may use it now. */
  checkIsOpen(): boolean
  getRedPoint(): boolean
  /** Forgets the player's data, before another account comes. */
  reset(): void
}

const features = new Map<ModuleId, Feature>()
const resets = new Set<() => void>()

/** Called once by each feature; what it leaves out is open, without a red point, with nothing to reset. */
export function registerFeature(id: ModuleId, feature: Partial<Feature>): void {
  features.set(id, { checkIsOpen: () => true, getRedPoint: () => false, reset() {}, ...feature })
}

const absent: Feature = { checkIsOpen: () => false, getRedPoint: () => false, reset() {} }

/** A feature that is not there is closed. */
export function featureOf(id: ModuleId): Feature {
  return features.get(id) ?? absent
}

/** For those without an id, such as the mail: forgets the player's data, before another account comes. */
export function registerReset(reset: () => void): void {
  resets.add(reset)
}

export function resetFeatures(): void {
  for (const feature of features.values()) guarded(() => feature.reset())
  resets.forEach((reset) => guarded(reset))
}
