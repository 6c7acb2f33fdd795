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
