/** The phases of the tutorial, in their order; the number travels to the server. */
export const GuidePhase = {
  /** Nothing is finished yet. */
  Unknow: 0,
  /** The first battle. */
  Battle: 1,
  /** Keeping a skill after it. */
  Keep_Skill: 2,
  Card_Up: 3,
  Lottery: 4,
  Finished: 5,
  Card: 6,
} as const
export type GuidePhase = (typeof GuidePhase)[keyof typeof GuidePhase]

/** Keys of the values that the tutorial keeps on the device, each player's own. */
export const GuideLocalKey = {
  /** When the player first pressed start after the tutorial, in server seconds. */
  WEAK_GUIDE_START_FIGHT: 'WEAK_GUIDE_START_FIGHT',
} as const
