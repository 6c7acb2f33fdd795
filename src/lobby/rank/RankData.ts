import { ModuleId } from '../../../common/account/ModuleId'
import { UserPropIds } from '../../../common/account/UserConst'
import { RankAwardBoxState, rankScoreFields, RankType } from '../../../common/lobby/RankConst'
import { RankDBData } from '../../../common/lobby/RankDBData'
import { StageType } from '../../../common/stages/StageConst'
import type { cl2gs_top } from '../../../protocol/generated/schema'
import { UserData } from '../../account/UserData'
import { GameUtils } from '../../framework/GameUtils'
import { ModuleData } from '../../framework/ModuleData'
import { PlayerData } from '../../framework/PlayerData'
import { services } from '../../framework/services'
import { StageData } from '../../stages/StageData'

type Board = cl2gs_top.sc_send_top_data
export type RankEntry = cl2gs_top.top_data

/** A row below the first three. */
export interface RankListData {
  readonly rankData: RankEntry
  readonly rankType: number
}

const PODIUM = 3

/** The boards of the hall. Those of tower and world boss have their doors and red points on their own screens. */
export const rankTabs = [{ name: '关卡', board: RankType.MainStage }, { name: '等级', board: RankType.Level }] as const

/** The boards as they were last seen, and the boxes taken today. */
export class RankData extends PlayerData {
  private readonly boards = new Map<number, Board>()
  /** When each board's box was taken, in server time. */
  private readonly takenTimes = new Map<number, number>()

  reset(): void {
    this.boards.clear()
    this.takenTimes.clear()
  }

  onRankData(board: Board): void {
    this.boards.set(board.topType, board)
  }

  onRankAwardRet({ topType }: cl2gs_top.sc_request_role_top_award_ret): void {
    this.takenTimes.set(topType, services.serverTime())
  }

  onRankAwardRecord({ topTypes }: cl2gs_top.sc_role_top_award_record): void {
    this.takenTimes.clear()
    for (const topType of topTypes) this.onRankAwardRet({ topType })
  }

  /** Whether the server has told of a board in this run. */
  isKnown(board: number): boolean {
    return this.boards.has(board)
  }

  /** Of the board as it is known here; 0 for none. */
  getVersion(board: number): number {
    return this.boards.get(board)?.topVersion ?? 0
  }

  getTopThree(board: number): readonly RankEntry[] {
    return this.boards.get(board)?.topDatas.slice(0, PODIUM) ?? []
  }

  getShowList(board: number): RankListData[] {
    return this.boards.get(board)?.topDatas.slice(PODIUM).map((rankData) => ({ rankData, rankType: board })) ?? []
  }

  getMyRankNum(board: number): number {
    return this.boards.get(board)?.selfOrder ?? -1
  }

  /** At the last midnight. */
  getMyLastRankNum(board: number): number {
    return this.boards.get(board)?.awardOrder ?? -1
  }

  getMyRankScore(board: number): number {
    if (board === RankType.MainStage) return StageData.GetInstance().getPassedStages(StageType.Main)
    if (board === RankType.TowerStage) return StageData.GetInstance().getPassedStages(StageType.Tower)
    return UserData.GetInstance().getUserPropValue(board === RankType.Level ? UserPropIds.level : UserPropIds.world_boss_total_damage)
  }

  getScore(board: number, entry: RankEntry | undefined): number | undefined {
    return entry?.[rankScoreFields[board]]
  }

  /** Whether a place is one that the board shows. */
  checkIsInRank(place: number, board: number): boolean {
    return place > 0 && place <= (RankDBData.GetRankBaseConfig().get(board)?.show_count ?? 0)
  }

  checkBoxState(board: number): RankAwardBoxState {
    if (!this.getMyRankScore(board)) return RankAwardBoxState.CanNotGet
    const isTaken = GameUtils.checkIsTheSameDay(this.takenTimes.get(board) ?? 0, services.serverTime())
    return isTaken ? RankAwardBoxState.Geted : RankAwardBoxState.CanGet
  }

  /** Whether its box can be taken now. */
  hasAward(board: number): boolean {
    return this.checkBoxState(board) === RankAwardBoxState.CanGet
  }

  checkIsOpen(isTipShown = false): boolean {
    return ModuleData.GetInstance().checkModuleOpen(ModuleId.Rank, isTipShown)
  }

  getRedPoint(): boolean {
    return this.checkIsOpen() && rankTabs.some(({ board }) => this.hasAward(board))
  }
}
