/*
 * Starts battles and opens battle popups with made-up data, one function for each key of
 * `battleSamples`. The samples of the field go through `startBattle`, and what needs its screens
 * waits in `later`. `offer` lays the choice popup over a fresh battle, while the pause, revive,
 * settlement and keep samples open their popups without starting one. Skills and props come from
 * the `DBData` tables, so texts and icons follow the config.
 */
import { BattleConfig, SkillPropSelectType } from '../../../common/battle/BattleConst'
import type { OfferItem, PropOffer, SkillOffer } from '../../../common/battle/picks/offers'
import { studyOffer } from '../../../common/battle/picks/SkillOfferRules'
import { DBData } from '../../../common/DBData'
import { FightResult, StageType } from '../../../common/stages/StageConst'
import type { BattleField } from '../../battle/field/BattleField'
import { BattleFieldManager } from '../../battle/field/BattleFieldManager'
import type { StudiedProp } from '../../battle/picks/PropController'
import { BattleUI } from '../../board/grid/BattleUI'
import type { SettlementData } from '../../board/popups/BattleSettlementUI'
import { describeOffer } from '../../board/popups/offerTexts'
import { GameVars } from '../../framework/GameVars'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'

const { hudUIType, popUIType } = UIContainerType

/**
 * Both id constants are computed while the module loads, before any sample runs, so `DBData` must
 * be able to answer on import.
 */
const heroTypeId = DBData.getHeroFightTypeId(1, 1, 1)
const roleTypeIdList = [9, 11, 13, 16].map((group) => DBData.getRoleFightTypeId(group, 2, 1))

/**
 * The id must be in the table: the `!` only quiets the type checker, and spreading a missing row
 * would leave an offer with nothing but `propValue`.
 */
function prop(id: number, propValue: number): PropOffer {
  return { ...DBData.getPropTypeConfig().get(id)!, propValue }
}

/** All that can be learned. */
function allSkills(): SkillOffer[] {
  // One study id can give several offers, hence the flattening; those without an icon are dropped.
  return [...DBData.getSkillStudyConfig().keys()].flatMap((studyId) => studyOffer(studyId, 1)).filter(({ icon }) => icon)
}

/** Any skill of a role, as one who has come far can learn it. */
function roleSkill(index: number): SkillOffer {
  // The index wraps around, so a large one such as 131 still finds a skill however short the list
  // is. The same index gives the same skill as long as the table stays as it is.
  const skills = allSkills()
  return skills[index % skills.length]
}

/**
 * Length is measured on the described text, as `describeOffer` writes it, not on the raw config,
 * to find the three offers that strain the layout most.
 */
function longestTexts(): SkillOffer[] {
  const lengthOf = (skill: SkillOffer) => describeOffer(skill).length
  // Sorting in place harms nothing here, because `allSkills` builds a new array on each call.
  return allSkills().sort((a, b) => lengthOf(b) - lengthOf(a)).slice(0, 3)
}

function startBattle(days = 1): BattleField {
  return BattleFieldManager.GetInstance().showBattleField({ stageType: StageType.Main, stageId: 1, days, heroTypeId, roleTypeIdList })
}

/** Once the screens are there. */
function later(act: () => void): void {
  GameVars.timer.scheduleOnce(act, 0.5)
}

/** The fight of the first day, for a hero who knows some spells. */
function fight(): void {
  const field = startBattle()
  later(() => {
    // The spells are added before the fight starts, with the hero's id passed for both instance
    // arguments.
    for (const typeId of [53105001, 53105002, 53105003]) field.addSkill(typeId, BattleConfig.HERO_INS_ID, BattleConfig.HERO_INS_ID)
    const board = UIManager.getScreen(ModuleDefine.BattleUI)
    // The check narrows the type for `startEnterFight` and also skips the start if the board is
    // not open.
    if (board instanceof BattleUI) board.startEnterFight()
  })
}

/**
 * The battle starts on the day before and is then moved on: `nextDay(6)` starts with 5 days and
 * sets day 6 once the screens are there.
 */
function nextDay(day: number): void {
  const field = startBattle(day - 1)
  later(() => field.getBattleGlobal().setCurDay(day))
}

function offer(...propList: OfferItem[]): void {
  startBattle()
  UIManager.open(ModuleDefine.PropSelectUI, hudUIType, { propList, type: SkillPropSelectType.LEVEL_UP })
}

/**
 * Two of three entries are skills and the third is a prop, so 9 gains hold props at 0, 3 and 6.
 * Odd places among the props take a role prop, even ones a plain prop: 3 gives 1026 with the last
 * role, 6 gives 1009. Skills repeat 1 to 5 times; index 4 takes skill 28 with `studyTimes` 5.
 */
function gains(count: number): StudiedProp[] {
  return Array.from({ length: count }, (_, index) => {
    if (index % 3 > 0) return { ...roleSkill(index * 7), studyTimes: (index % 5) + 1 }
    const pick = index % 2 ? prop(1026, roleTypeIdList[index % 4]) : prop(1003 + index, -4)
    const { typeId, icon, quality } = pick
    return { typeId, icon, quality, studyTimes: 1, itemList: [pick] }
  })
}

/**
 * A won main stage by default; `changes` is spread last, so each sample names just the fields that
 * differ.
 */
function result(changes: Partial<SettlementData>): SettlementData {
  // Matched to `cards` by place: 48210 goes to the hero, the other four to the roles in the order
  // of `roleTypeIdList`. Another role needs another number here.
  const damages = [48210, 123456, 31020, 9800, 871]
  const cards = [DBData.getHeroConfigById(heroTypeId), ...roleTypeIdList.map((id) => DBData.getRoleConfigById(id))]
  return {
    stageType: StageType.Main,
    stageId: 1,
    days: 10,
    result: FightResult.WIN,
    killCount: 321,
    damageCount: [],
    heroId: heroTypeId,
    roleIdList: roleTypeIdList,
    damageCountMap: new Map(cards.map((card, index) => [card!.type_id, damages[index]])),
    items: [],
    ...changes,
  }
}

/**
 * The amounts grow tenfold, 100, 1000 and 10000, to show numbers of different widths.
 */
const extras = [20001, 20002, 20005].map((typeId, index) => ({ 1001: typeId, 3002: 10 ** (index + 2) }))

/** The screens around the board, each with what a player typically sees, with much, and with nothing. */
export const battleSamples = {
  board: () => void startBattle(),
  fight,
  secondDay: () => nextDay(2),
  middleDay: () => nextDay(6),
  lastDay: () => nextDay(10),
  offer: () => offer(prop(1001, 4), roleSkill(3), prop(1021, 1)),
  offerOfRoles: () => offer(prop(1025, roleTypeIdList[0]), roleSkill(40), prop(1026, roleTypeIdList[2])),
  offerOfLongTexts: () => offer(...longestTexts()),
  shortOffer: () => offer(prop(1007, -7)),
  pause: () => UIManager.open(ModuleDefine.FightPauseUI, popUIType, gains(9)),
  // 43 gains, so that the list is long where `pause` has 9.
  longPause: () => UIManager.open(ModuleDefine.FightPauseUI, popUIType, gains(43)),
  emptyPause: () => UIManager.open(ModuleDefine.FightPauseUI, popUIType, []),
  revive: () => UIManager.open(ModuleDefine.BattleReviveUI, popUIType, heroTypeId),
  win: () => UIManager.open(ModuleDefine.BattleSettlementWinUI, popUIType, result({})),
  richWin: () => UIManager.open(ModuleDefine.BattleSettlementWinUI, popUIType, result({ items: extras })),
  lose: () => UIManager.open(ModuleDefine.BattleSettlementLoseUI, popUIType, result({ days: 3, result: FightResult.FAIL })),
  end: () => UIManager.open(ModuleDefine.BattleSettlementEndUI, popUIType, result({ stageType: StageType.WorldBoss })),
  // Mixes two props with four skills, in the container for top popups rather than the usual one.
  keep: () => UIManager.open(ModuleDefine.SkillKeepUI, UIContainerType.topPopUIType, [prop(1005, 9), prop(1026, roleTypeIdList[1]), ...[3, 40, 101, 131].map((index) => roleSkill(index))]),
}
