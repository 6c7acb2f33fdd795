import { BattlePropEffectType } from '../../common/battle/BattleConst'
import type { OfferItem } from '../../common/battle/picks/offers'
import { startRecord } from '../../tests/support/battle/stages'
import { BoardPlayer } from '../../tests/support/board/battle'
import { startGame } from '../headlessGame'
import { type Measurement, median } from './measurement'

const REFILLS = 25
/** Frames from one look at the board to the next. */
const POLL = 20

/** The longest frame while a board of eight full rows gets all its roles anew. */
function measureRefill(player: BoardPlayer): number {
  const rows = { effect_type: BattlePropEffectType.ADD_GRID_ROW, propValue: 2 } as OfferItem
  // Without gold beans no pick interrupts it.
  player.start({ ...startRecord(), studyPropList: [rows] })
  return median(Array.from({ length: REFILLS }, () => {
    player.until()
    const { model, cells, flow } = player.ui
    for (const place of model.occupiedPlaces()) {
      model.hide(place)
      cells.at(place)!.onClear()
    }
    flow.fill()
    const frames = Array.from({ length: POLL }, () => {
      const start = performance.now()
      player.client.frame()
      return performance.now() - start
    })
    return Math.max(...frames)
  }))
}

/** Seconds from the first move of the first stage to its result. */
function measureStage(player: BoardPlayer): number {
  player.start()
  const start = performance.now()
  player.playUntil(() => player.result !== null)
  return (performance.now() - start) / 1000
}

export async function benchBoard(): Promise<Measurement[]> {
  const player = await BoardPlayer.create(startGame())
  return [
    { name: 'the first stage with a scripted player', value: measureStage(player), unit: 's', target: 5 },
    { name: 'the longest frame while 48 roles come onto the board', value: measureRefill(player), unit: 'ms', target: 4 },
  ]
}
