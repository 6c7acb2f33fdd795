/** The places in the game where an advert can be watched for a reward. */
export const AdSceneId = {
  RE_SIGN: 1,
  BUY_ENERGY: 2,
  HERO_REVIVE: 3,
  HANG_UP_AWARD: 4,
  BUY_FREE_DIAMOND: 5,
  FREE_LOTTERY_NORMAL: 6,
  FREE_LOTTERY_RARE: 7,
  FREE_LOTTERY_EPIC: 8,
  REFRESH_SKILL_SELECTION: 9,
  CYCLE_GIFT_DAY: 10,
  CYCLE_GIFT_WEEK: 11,
  CYCLE_GIFT_MONTH: 12,
} as const
export type AdSceneId = (typeof AdSceneId)[keyof typeof AdSceneId]
