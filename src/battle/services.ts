import { BattleConfig } from '../../common/battle/BattleConst'
import type { OfferItem } from '../../common/battle/picks/offers'
import type { TempleSkill } from '../../common/battle/picks/SkillOfferRules'
import type { ItemRecord } from '../../common/inventory/BagConst'
import type { PropMap } from '../../common/table'
import type { ScreenEntry } from '../framework/ModuleDefine'
import { UIManager } from '../framework/UIManager'
import type { FightResultRecord, MazeCarryOver } from './records'

/** What battles need of the features around them. */
export interface BattleServices {
  screens: {
    open(entry: ScreenEntry, layer: number, data?: unknown): void
    close(entry: ScreenEntry): void
  }
  cards: {
    /** Item ids of the formation's role cards; -1 for an empty slot. */
    getFightRoleCardList(): readonly number[]
  }
  bag: {
    getItem(itemId: number): Readonly<ItemRecord> | null | undefined
  }
  collection: {
    /** Percentages by fighter property for a formation of these card types. */
    getFightCardGroupPropInc(typeIds: readonly number[]): PropMap | null | undefined
  }
  temple: {
    getActivePropAddList(): readonly { readonly add_prop?: PropMap }[]
    /** By the skill's base id. */
    getActivePassiveSkillMap(): ReadonlyMap<number, TempleSkill>
    getActivePassiveSkillIdList(heroGroup: number): readonly number[]
    /** The variant of a skill for a hero; 0 when there is none. */
    getReplaceSkillId(baseId: number, heroGroup: number): number
  }
  /** The way out of a fight, through the server. */
  stages: {
    endFight(result: FightResultRecord): void
    /** Notes the result, which follows in a moment. */
    keepEnd(result: FightResultRecord): void
    sendOneWaveEnd(stageType: number, stageId: number, day: number): void
  }
  /** What a battle takes from the last one and hands to the next. */
  progress: {
    fightSpeed: number
    /** Moves on the board at the start of each day. */
    getStageStartStepNumber(stageType: number, stageId: number): number
    /** Which fight the server holds open. */
    getFightNumber(): number
    /** Lives that were paid for in this battle. */
    getReviveTimes(): number
    getLeftReviveTimes(): number
    /** The pick that was kept is in use. */
    clearKeepSkillData(): void
  }
  maze: {
    setBattleFieldData(data: MazeCarryOver): void
    clear(): void
    /** A new offer of the skill box on a cell of the maze. */
    getOpenBoxSelection(cell: number): readonly OfferItem[]
  }
  shop: {
    /** May offer the piggy bank, after a battle. */
    checkPopPiggyBank(): void
  }
}

/** The app sets each part at the start; a part that is missing gives and does nothing. */
export const battleServices: BattleServices = {
  screens: {
    open: (entry, layer, data) => UIManager.openAny(entry, layer, data),
    close: (entry) => UIManager.close(entry),
  },
  cards: { getFightRoleCardList: () => [] },
  bag: { getItem: () => null },
  collection: { getFightCardGroupPropInc: () => null },
  temple: {
    getActivePropAddList: () => [],
    getActivePassiveSkillMap: () => new Map(),
    getActivePassiveSkillIdList: () => [],
    getReplaceSkillId: () => 0,
  },
  stages: { endFight() {}, keepEnd() {}, sendOneWaveEnd() {} },
  progress: {
    fightSpeed: 1,
    getStageStartStepNumber: () => BattleConfig.BATTLE_START_STEP_NUMER,
    getFightNumber: () => 0,
    getReviveTimes: () => 0,
    getLeftReviveTimes: () => 0,
    clearKeepSkillData() {},
  },
  maze: { setBattleFieldData() {}, clear() {}, getOpenBoxSelection: () => [] },
  shop: { checkPopPiggyBank() {} },
}
