export const MUSIC_PATH = 'RawAssets/Audio/Music/'
export const AUDIO_EFFECT_PATH = 'RawAssets/Audio/Effect/'

/** File names of the tracks and of the interface's sounds. */
export const AudioDefine = {
  MUSIC_HALL_1: 'music_hall_1',
  MUSIC_HALL_2: 'music_hall_2',
  MUSIC_HALL_3: 'music_hall_3',
  MUSIC_HALL_4: 'music_hall_4',
  MUSIC_HALL_5: 'music_hall_5',
  MUSIC_HALL_6: 'music_hall_6',
  MUSIC_BATTLE_1: 'music_battle_1',
  MUSIC_BATTLE_2: 'music_battle_2',
  MUSIC_BATTLE_3: 'music_battle_3',
  MUSIC_GAME_WIN: 'music_game_win',
  MUSIC_GAME_LOSE: 'music_game_lose',
  EFFECT_CLICK_BUTTON: 'effect_click_button',
  EFFECT_CLICK_SCREEN: 'effect_click_screen',
  EFFECT_SWITCH_UI: 'effect_switch_ui',
  EFFECT_POP_UI: 'effect_pop_ui',
  EFFECT_RECV_AWARD: 'effect_recv_award',
  EFFECT_AWARD_ITEM_SHOW: 'effect_award_item_show',
  EFFECT_CARD_LOTTERY: 'effect_card_lottery',
  EFFECT_CARD_LEVEL_UP: 'effect_card_level_up',
  EFFECT_CARD_QUALITY_UP: 'effect_card_quality_up',
  EFFECT_ROLE_MIX: 'effect_role_mix',
  /** A match of five. */
  EFFECT_ROLE_GREAT: 'effect_role_great',
  EFFECT_STEP_WASTED: 'effect_step_wasted',
  /** A fighter leaves the board. */
  EFFECT_ROLE_GONE: 'effect_role_gone',
  EFFECT_FIGHT_START: 'effect_fight_start',
  /** Of an element with its number, such as "_1". */
  EFFECT_HIT: 'effect_hit',
  /** Rises in quick series, from "_2" to "_6". */
  EFFECT_KILL: 'effect_kill',
  EFFECT_HERO_HURT: 'effect_hero_hurt',
  EFFECT_BOSS_COMES: 'effect_boss_comes',
  EFFECT_BOSS_LANDS: 'effect_boss_lands',
  EFFECT_WAVE_WON: 'effect_wave_won',
  /** The hero of the tutorial says something. */
  EFFECT_GUIDE_SPEAK: 'effect_guide_speak',
} as const
