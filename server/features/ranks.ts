import { createHash } from 'node:crypto'
import { DefaultHeaderId } from '../../common/account/PlayerInfoConst'
import { UserPropIds } from '../../common/account/UserConst'
import { RankType } from '../../common/lobby/RankConst'
import { RankDBData } from '../../common/lobby/RankDBData'
import { awardOfPlace } from '../../common/lobby/RankRules'
import { StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { addToBag, bagOf, showItems } from './bag'
import { getFormation } from './formation'
import { getValue } from './playerValues'
import { KEPT_PLACES, leadersOf, placeAtMidnight, placeOf, rankTables, writeRank } from './rankTable'
import { lastUnlockTime, passedStages } from './stageProgress'
import { lastDamageTime } from './worldBoss'

const { cl2gs } = MsgDef

/** A player's score on a board, and when he reached one that the board has not heard of yet. */
interface Scoring {
  score(player: Player): number
  time(player: Player): number
}

const stages = (type: StageType): Scoring => ({
  score: (player) => passedStages(player, type),
  time: (player) => lastUnlockTime(player, type) || player.now,
})

const scorings: Readonly<Record<number, Scoring>> = {
  [RankType.MainStage]: stages(StageType.Main),
  [RankType.Level]: { score: (player) => getValue(player, UserPropIds.level), time: (player) => player.now },
  [RankType.TowerStage]: stages(StageType.Tower),
  [RankType.WorldBoss]: { score: (player) => getValue(player, UserPropIds.world_boss_total_damage), time: lastDamageTime },
}
const boards: readonly number[] = Object.values(RankType)

/** By board: the scores that stand there since when, the places of the last midnight as far as awards differ, and the boxes taken since. */
const ranksPart = definePart('ranks', () => ({
  scores: {} as Record<number, { score: number, time: number }>,
  /** What the boards show of him beside his scores. */
  look: '',
  places: {} as Record<number, number>,
  taken: [] as number[],
}))

function update(player: Player): void {
  const { scores, look } = player.read(ranksPart)
  const header = getValue(player, UserPropIds.header_id) || DefaultHeaderId
  const cards = getFormation(player).map((itemId) => bagOf(player).getItem(itemId)).filter((card) => card !== undefined)
  const newLook = JSON.stringify([header, cards])
  const looksNew = look !== newLook
  if (!looksNew && boards.every((board) => scorings[board].score(player) === (scores[board]?.score ?? 0))) return
  const state = player.change(ranksPart)
  state.look = newLook
  for (const board of boards) {
    const score = scorings[board].score(player)
    if (score <= 0) continue
    if (state.scores[board]?.score !== score) state.scores[board] = { score, time: scorings[board].time(player) }
    else if (!looksNew) continue
    writeRank(player, board, score, state.scores[board].time, header, cards)
  }
}

/** The boards of this game server's players, and the box that each of them fills once a day. */
export const ranks: Feature = {
  name: 'ranks',
  tables: rankTables,

  requests: {
    [cl2gs.cs_request_top_data](player, { topType, topVersion }) {
      const board = RankDBData.GetRankBaseConfig().get(topType)
      if (!board) return
      const content = {
        topDatas: leadersOf(player, topType, board.show_count),
        selfOrder: placeOf(player, topType),
        awardOrder: player.read(ranksPart).places[topType] ?? 0,
      }
      // Never 0, which a client without a board sends.
      const digest = createHash('sha1').update(JSON.stringify(content)).digest()
      const version = (digest.readUInt32BE() % (2 ** 31 - 1)) + 1
      if (version !== topVersion) player.send(cl2gs.sc_send_top_data, { topType, topVersion: version, ...content })
    },

    [cl2gs.cs_request_role_top_award](player, { topType }) {
      const { taken, places } = player.read(ranksPart)
      if (!boards.includes(topType) || taken.includes(topType) || scorings[topType].score(player) <= 0) return
      // Whoever stood nowhere gets what the last places get.
      const award = awardOfPlace(topType, places[topType] || KEPT_PLACES + 1)
      addToBag(player, award)
      player.change(ranksPart).taken.push(topType)
      player.send(cl2gs.sc_request_role_top_award_ret, { topType })
      showItems(player, award)
    },
  },

  newDay(player) {
    const state = player.change(ranksPart)
    state.taken = []
    state.places = Object.fromEntries(boards.map((board) => [board, placeAtMidnight(player, board)]))
  },

  show(player) {
    player.send(cl2gs.sc_role_top_award_record, { topTypes: player.read(ranksPart).taken })
  },

  settle: update,
}
