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

/** From this step on a phase counts as finished. */
export const GuidePhaseEndStep: Readonly<Record<number, number>> = { 0: 0, 1: 8, 2: 1, 3: 8, 4: 4, 6: 5 }
