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

/** The product that stands for every advert from then on. */
export const SKIP_AD_PRODUCT = 10023

/** How the game server answers an advert that was watched. */
export const AdResultCode = {
  /** The day's limit is reached. */
  FAIL_TIMES: 1,
  FAIL_AWARD_INTERVAL: 2,
  SUCCESS: 3,
} as const

/** How an advert goes on, in the words of the phone's SDK. */
export const AdStatus = {
  LOAD_FAILED: 'ad_load_failed',
  START: 'ad_play_start',
  END: 'ad_play_end',
  FAILED: 'ad_play_failed',
  CLOSED: 'ad_play_closed',
  CLICK: 'ad_play_click',
  SUCCESS: 'ad_play_success',
} as const
