import { UserPropIds } from '../../common/account/UserConst'
import { BattleConfig } from '../../common/battle/BattleConst'
import { AIObjectType, RoleProperties } from '../../common/battle/FighterConst'
import { randomElement, randomFrom } from '../../common/battle/random'
import { DBData } from '../../common/DBData'
import { mainStage } from '../../common/stages/StageConfig'
import { FightResult, StageType } from '../../common/stages/StageConst'
import { UserData } from '../../src/account/UserData'
import type { BattleField } from '../../src/battle/field/BattleField'
import type { BoardModel } from '../../src/board/model/BoardModel'
import { neighboursOf } from '../../src/board/model/places'
import type { BoardPlayer } from '../../tests/support/board/battle'
import { bestMove, type Move } from '../../tests/support/board/player'
import { equip } from './equip'
import type { LineUp } from './lineUps'
import { getPlayer } from './player'

export interface Attempt extends LineUp {
  /** A main stage, unless it says otherwise. */
  readonly type?: StageType
  readonly stage: number
  readonly seed: number
  /** Swaps any two roles, without a thought. */
  readonly isCareless?: boolean
  /** Gets nothing from his picks. */
  readonly isWithoutPicks?: boolean
  /** Of the first day's monsters, in a later main stage; its own when absent. */
  readonly level?: number
}

export interface DayRun {
  moves: number
  picks: number
  /** Seconds in which the board moves. */
  boardTime: number
  /** Seconds of the fight at speed 1. */
  fightTime: number
  /** How much of its way to the hero a monster has made, at the most. */
  advance: number
  /** Of the hero, at the end. */
  hp: number
}

export interface StageRun {
  readonly isWon: boolean
  /** Held out. */
  readonly dayCount: number
  readonly days: readonly DayRun[]
  /** By card type, in the order of the line-up, the hero first. */
  readonly damage: readonly number[]
}

/** Where monsters come into view, and where the hero stands. */
const TOP = 385
const WAY = TOP - BattleConfig.MONSTER_MOVE_END_POSITION_Y
/** The longest battle that is worth waiting for, in seconds. */
const PATIENCE = 5000

/** Plays a stage in the real game: makes the best visible match and takes the first of every offer. */
export async function playStage(attempt: Attempt): Promise<StageRun> {
  const { type: stageType = StageType.Main, stage, seed, hero, roles, isCareless, isWithoutPicks } = attempt
  const player = await getPlayer()
  player.think = isCareless ? carelessMove(seed) : bestMove
  equip(attempt)
  // The hero falls for good.
  UserData.GetInstance().updateUserInfoById(UserPropIds.revive_times, 1)
  player.start({ stageType, stageId: stage, heroTypeId: hero, roleTypeIdList: [...roles, BattleConfig.GOLD_BEAN_TYPE_ID], seed })
  if (isWithoutPicks) player.field.getBattleGlobal().getPropController().onSelectPropItem = () => {}
  if (attempt.level) {
    const row = mainStage(stage, attempt.level)
    player.field.getBattleGlobal().getStageConfig = () => row
  }
  const days = watch(player)
  const { result, days: dayCount, damageCountMap } = player.result!
  const types = [DBData.getHeroConfigById(hero)!, ...roles.map((role) => DBData.getRoleConfigById(role)!)]
  return { isWon: result === FightResult.WIN, dayCount, days, damage: types.map(({ type_id }) => damageCountMap.get(type_id) ?? 0) }
}

/** Plays to the end and notes each day. */
function watch(player: BoardPlayer): DayRun[] {
  const { field } = player
  const days: DayRun[] = []
  let steps = player.steps
  field.listener = (_step, kind) => { if (kind === 'pick') days.at(-1)!.picks += 1 }
  player.playUntil(() => {
    const day = (days[field.getBattleGlobal().getCurDay() - 1] ??= { moves: 0, picks: 0, boardTime: 0, fightTime: 0, advance: 0, hp: 0 })
    if (player.steps < steps) day.moves += 1
    steps = player.steps
    if (field.checkInFighting()) {
      day.fightTime = field.getTime()
      day.advance = Math.max(day.advance, (TOP - lowestMonster(field)) / WAY)
    } else {
      day.boardTime += 1 / 60
    }
    day.hp = Math.max(0, field.getHero()!.getPropValue(RoleProperties.hp))
    return player.result !== null
  }, PATIENCE)
  return days
}

function lowestMonster(field: BattleField): number {
  const monsters = field.getAIManager().getObjectList(AIObjectType.Monster)
  return Math.min(TOP, ...monsters.map(({ rootNode }) => rootNode.y))
}

function carelessMove(seed: number): (board: BoardModel) => Move {
  const random = randomFrom(seed)
  return (board) => {
    const from = randomElement(random, board.occupiedPlaces())!
    const to = randomElement(random, neighboursOf(from, board.rowNumber).filter((place) => board.at(place)))
    return { from, to: to ?? null }
  }
}
