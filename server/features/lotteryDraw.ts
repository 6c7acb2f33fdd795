import { drawByWeight, type Random } from '../../common/battle/random'
import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { item } from '../../common/items'
import { FirstLotteryConfig } from '../../common/shop/FirstLotteryConfig'
import { LotteryPoolConfig } from '../../common/shop/LotteryPoolConfig'
import type { LotteryWeightRow } from '../../common/shop/LotteryWeightConfig'
import { groupBy } from '../../common/table'

const pools = groupBy('pool_id', LotteryPoolConfig)

function drawFrom(random: Random, poolId: number): Item {
  const pool = pools().get(poolId)!
  const card = drawByWeight(random, pool) ?? pool[0]
  return item(card[BagItemIdx.type_id], 1, card[BagItemIdx.quality])
}

interface Draws {
  readonly cards: Item[]
  /** Draws since the last guaranteed card. */
  readonly count: number
}

/** Draws some cards from a box. `count`: draws since its last guaranteed card. The first ten of a player can be known ones. */
export function drawCards(random: Random, box: LotteryWeightRow, count: number, times: number, areKnown = false): Draws {
  const cards = Array.from({ length: times }, (_, i) => {
    count += 1
    if (count >= box.protect_times) {
      count = 0
      return drawFrom(random, box.protect_pool_id)
    }
    if (areKnown) return FirstLotteryConfig.config[i]
    return drawFrom(random, (drawByWeight(random, box.quality_pool) ?? box.quality_pool[0]).pool_id)
  })
  return { cards, count }
}
