import { MsgDef, type MsgId } from '../../protocol/messages'
import { type StageKind, StageType } from './StageConst'

const { cl2gs } = MsgDef

/** What is special about the fights of one stage type, for client and server. */
export interface StageMode {
  readonly startMessage: MsgId
  readonly endMessage: MsgId
  /** Asks for the award of a passed stage without a fight; not every mode allows it. */
  readonly sweepMessage?: MsgId
  /** A fight is one day, whatever its number. */
  readonly isOneDay: boolean
  /** What the result says of the days, when it is not how many were survived. */
  readonly shownDays?: string
  readonly canRevive: boolean
  /** Whether a won fight is a won stage for those who count them. */
  readonly isWinCounted: boolean
  /** A start opens a run of fights on floors, not a battle; the board is carried from one to the next. */
  readonly isRun?: boolean
  /** Asked before the player gives up a fight, when more than the fight is lost. */
  readonly giveUpQuestion?: string
  /** Its monsters never die: a fight lasts as long as the hero, and only the damage counts. */
  readonly isEndless?: boolean
  /** The player may keep one pick of a battle for his next one. */
  readonly canKeepSkill?: boolean
}

const stage: StageMode = {
  startMessage: cl2gs.cs_start_fight,
  endMessage: cl2gs.cs_end_fight,
  isOneDay: false,
  canRevive: true,
  isWinCounted: true,
}
const resource: StageMode = { ...stage, sweepMessage: cl2gs.cs_quick_pass }

/** By stage type. */
export const StageModes: Readonly<Record<number, StageMode | undefined>> = {
  [StageType.Main]: { ...stage, canKeepSkill: true },
  [StageType.Boss]: stage,
  [StageType.Coin]: resource,
  [StageType.Sunny]: resource,
  [StageType.GoldenPowder]: resource,
  [StageType.Maze]: {
    startMessage: cl2gs.cs_start_maze,
    endMessage: cl2gs.cs_end_maze_fight,
    sweepMessage: cl2gs.cs_maze_quick_pass,
    isOneDay: true,
    shownDays: '1',
    canRevive: true,
    // The passed run is.
    isWinCounted: false,
    isRun: true,
    giveUpQuestion: '放弃迷宫挑战后，将重置当前进度，是否放弃？',
  },
  [StageType.Tower]: { ...stage, isOneDay: true },
  [StageType.WorldBoss]: {
    startMessage: cl2gs.cs_require_world_boss_start_fight,
    endMessage: cl2gs.cs_require_world_boss_end_fight,
    isOneDay: true,
    shownDays: '1',
    canRevive: false,
    isWinCounted: false,
    isEndless: true,
  },
} satisfies Record<StageKind, StageMode>
