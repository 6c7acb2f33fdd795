import { AdSceneId } from '../account/AdConst'
import { CycleGift } from './CycleGift'

// What client and server must agree on about the gifts of each day, week and month.

/** Days after which the awards for days with a purchase begin anew. */
export const MONTH = 30

/** The adverts that bring the free gift of each row of `CycleGift`. */
export const freeScenes: readonly AdSceneId[] = [AdSceneId.CYCLE_GIFT_DAY, AdSceneId.CYCLE_GIFT_WEEK, AdSceneId.CYCLE_GIFT_MONTH]

/** Days after which the adverts of a scene are counted anew. */
export function cycleOfScene(scene: number): number {
  return CycleGift.config[freeScenes.findIndex((free) => free === scene)]?.cycle ?? 1
}
