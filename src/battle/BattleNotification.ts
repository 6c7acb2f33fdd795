import type { OfferItem, PropOffer } from '../../common/battle/picks/offers'
import type { Node, Point } from '../engine/Node'
import type { Monster } from './fighters/Monster'

/** What the fight, the board and their screens tell each other. */
export const BattleNotification = {
  /** A battle property was set or changed: {id, value}. */
  GLOBAL_PROP_UPDATE: 'GLOBAL_PROP_UPDATE',
  /** The board grows: whether the new rows slide in. */
  BATTLE_GRID_ADD_ROW: 'BATTLE_GRID_ADD_ROW',
  /** As many random roles rise as the offer's `propValue` says. */
  RANDOM_ROLE_LEVEL_UP: 'RANDOM_ROLE_LEVEL_UP',
  /** The level-0 roles of the fight type in the offer's `propValue` rise. */
  GROUP_ROLE_LEVEL_UP: 'GROUP_ROLE_LEVEL_UP',
  /** An offer was taken: {propItem, mazeGridId}. */
  ON_SELECT_PROP_ITEM: 'ON_SELECT_PROP_ITEM',
  ON_PROP_SELECT_UI_CLOSE: 'ON_PROP_SELECT_UI_CLOSE',
  ON_FIGHT_START: 'ON_FIGHT_START',
  ON_FIGHT_END: 'ON_FIGHT_END',
  UPDATE_CURRENT_DAY: 'UPDATE_CURRENT_DAY',
  UPDATE_CURRENT_EXP: 'UPDATE_CURRENT_EXP',
  UPDATE_FIGHT_SPEED_MUL: 'UPDATE_FIGHT_SPEED_MUL',
  PAUSE_FIGHT: 'PAUSE_FIGHT',
  RESUME_FIGHT: 'RESUME_FIGHT',
  ON_EXIT_BATTLE: 'ON_EXIT_BATTLE',
  /** The boss that has just come out of his hole. */
  BOSS_COMES: 'BOSS_COMES',
  /** A swap has cost a step, and nothing matches. */
  STEP_WASTED: 'STEP_WASTED',
  /** A bullet hit: {targetId, hit_effect_id}. */
  ADD_HIT_EFFECT_TO_BATTLE_UI: 'ADD_HIT_EFFECT_TO_BATTLE_UI',
  /** The monster that died. */
  ADD_MONSTER_DEAD_EFFECT_TO_BATTLE_UI: 'ADD_MONSTER_DEAD_EFFECT_TO_BATTLE_UI',
  /** A skill was released: {effectId, worldPosition}. */
  ADD_SKILL_EFFECT_TO_BATTLE_UI: 'ADD_SKILL_EFFECT_TO_BATTLE_UI',
  HERO_STUDY_BULLET_SKILL: 'HERO_STUDY_BULLET_SKILL',
  /** A skill icon of the pause screen was tapped: {desc, itemNode}. */
  SHOW_PAUSE_UI_SKILL_DESC: 'SHOW_PAUSE_UI_SKILL_DESC',
  /** {talkText, worldPosition} from the hero, {talkNode} from a cell. */
  SHOW_FIGHT_TALK_BUBBLE: 'SHOW_FIGHT_TALK_BUBBLE',
  /** {cur, total} */
  UPDATE_HERO_HP: 'UPDATE_HERO_HP',
  /** {isRevive: true, isAD} or {isRevive: false} */
  ON_HERO_REVIVE_RESULT: 'ON_HERO_REVIVE_RESULT',
  /** The server asks for something before it revives the hero: he still lies there. */
  HERO_REVIVE_REFUSED: 'HERO_REVIVE_REFUSED',
  /** The player is back in the game, and no life has been taken: what he had asked for will not be answered any more. */
  HERO_REVIVE_UNANSWERED: 'HERO_REVIVE_UNANSWERED',
  /** {skillTypeId, level} */
  BULLET_LEVEL_CHANGE: 'BULLET_LEVEL_CHANGE',
  RECOVER_HERO_HP: 'RECOVER_HERO_HP',
  ADD_HERO_MAX_HP: 'ADD_HERO_MAX_HP',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    GLOBAL_PROP_UPDATE: { id: number; value: number }
    BATTLE_GRID_ADD_ROW: boolean
    RANDOM_ROLE_LEVEL_UP: PropOffer
    GROUP_ROLE_LEVEL_UP: PropOffer
    ON_SELECT_PROP_ITEM: { propItem: OfferItem; mazeGridId?: number | undefined }
    ON_PROP_SELECT_UI_CLOSE: undefined
    ON_FIGHT_START: undefined
    ON_FIGHT_END: undefined
    UPDATE_CURRENT_DAY: undefined
    UPDATE_CURRENT_EXP: undefined
    UPDATE_FIGHT_SPEED_MUL: undefined
    PAUSE_FIGHT: undefined
    RESUME_FIGHT: undefined
    ON_EXIT_BATTLE: undefined
    BOSS_COMES: Monster
    STEP_WASTED: undefined
    ADD_HIT_EFFECT_TO_BATTLE_UI: { targetId: number; hit_effect_id: number }
    ADD_MONSTER_DEAD_EFFECT_TO_BATTLE_UI: Monster
    ADD_SKILL_EFFECT_TO_BATTLE_UI: { effectId: number; worldPosition: Point | undefined }
    HERO_STUDY_BULLET_SKILL: undefined
    SHOW_PAUSE_UI_SKILL_DESC: { desc: string; itemNode: Node }
    SHOW_FIGHT_TALK_BUBBLE: { talkText: string; worldPosition: Point } | { talkNode: Node }
    UPDATE_HERO_HP: { cur: number; total: number }
    ON_HERO_REVIVE_RESULT: { isRevive: boolean; isAD?: boolean }
    HERO_REVIVE_REFUSED: undefined
    HERO_REVIVE_UNANSWERED: undefined
    BULLET_LEVEL_CHANGE: { skillTypeId: number; level: number }
    RECOVER_HERO_HP: undefined
    ADD_HERO_MAX_HP: undefined
  }
}
