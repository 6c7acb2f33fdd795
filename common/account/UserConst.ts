/** Ids of the player values that the game server keeps. Times are in server seconds. */
export const UserPropIds = {
  account_id: 20100,
  /** The player's own id; stands before the keys of his local storage. */
  id: 20101,
  name: 20102,
  create_time: 20104,
  /** From here on `total_online_time` lacks the time online: the login, midnight, or when the server has last added it up. */
  online_time: 20105,
  offline_time: 20106,
  level: 20107,
  /** When the next energy point comes; 0 for none. */
  energy_recover_time: 20111,
  /** Stage of the fight in progress on the server; 0 for none. */
  stage_id: 20112,
  sign_award_time: 20114,
  /** Stage type of the fight in progress; 0 for none. */
  stage_type: 20115,
  /** Revives used in the current fight. */
  revive_times: 20118,
  header_id: 20121,
  rename_count: 20122,
  world_boss_total_damage: 20124,
  /** The last online-time reward taken; 0 for none. */
  online_award_index: 20125,
  /** Seconds online today before `online_time`. */
  total_online_time: 20126,
  daily_total_recharge: 20127,
  /** How many fights the player has begun, those of his runs included: the number of the last one tells it from all others. */
  fight_number: 20128,
} as const
export type UserPropIds = (typeof UserPropIds)[keyof typeof UserPropIds]
