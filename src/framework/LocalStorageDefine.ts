/** Keys of the values kept on the device. Those marked global are shared by all players on it. */
export const LocalStorageDefine = {
  /** Global. */
  OLD_USER_TAG: 'OLD_USER_TAG',
  /** Global. */
  MUSIC_SWITCH: 'MUSIC_SWITCH',
  /** Global. */
  AUDIO_EFFECT_SWITCH: 'AUDIO_EFFECT_SWITCH',
  /** Percent, 0 to 100. */
  AUDIO_VOLUME: 'AUDIO_VOLUME',
  /** Global: the consent to the agreements. */
  PRIVACY_AGREE: 'PRIVACY_AGREE',
  BOOL_CLICK_SETTING_ICON: 'BOOL_CLICK_SETTING_ICON',
  /** The saved battle. */
  BATTLE_DATA: 'BATTLE_DATA',
  /** The fight that the server was asked for, until its battle is saved. */
  ASKED_FIGHT: 'ASKED_FIGHT',
  /** What the maze carries over from fight to fight. */
  MAZE_BATTLE_DATA: 'MAZE_BATTLE_DATA',
  /** What the opened skill boxes of the maze offer. */
  MAZE_BOX_OFFERS: 'MAZE_BOX_OFFERS',
  KEEP_SKILL_DATA: 'KEEP_SKILL_DATA',
  /** Global: time in seconds of the newest notice already shown that was not dated ahead. */
  LAST_NOTICE_TIME: 'LAST_NOTICE_TIME',
  /** Global: the times of all notices that were on the board when it has last opened by itself. */
  SHOWN_NOTICE_TIMES: 'SHOWN_NOTICE_TIMES',
  /** Global: where the game's files are looked for since the last update. The start of the game reads it before all else. */
  HOT_UPDATE_SEARCH_PATHS: 'HotUpdateSearchPaths',
  FIRST_RECHARGE_TAB_RED_POINT_2: 'FIRST_RECHARGE_TAB_RED_POINT_2',
  FIRST_RECHARGE_TAB_RED_POINT_3: 'FIRST_RECHARGE_TAB_RED_POINT_3',
} as const
