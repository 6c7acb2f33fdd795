/*
 * Defines the item lists that the award ids of `StageAwardConfig` stand for. Fixed awards are
 * written out by hand, while the resource, tower and world boss awards are computed from steps and
 * coin tables, with ids counted up from a base. The ids are the only link between the two tables,
 * and `awardItems` answers an id without a row with an empty list, so a renumbering here must be
 * matched there.
 */
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { range } from '../range'
import { makeTable } from '../table'

/** The items behind one award id. */
export interface StageAwardIDRow {
  readonly award_id: number
  readonly award: readonly Readonly<ItemRecord>[]
}

const { DIAMOND, COIN, EXP, SUNNY, KEY_02, KEY_03, KEY_04, GOLDEN_POWDER, STAR_COIN } = ItemTypeId

/**
 * Spread into 100101, 100201 and 900101, so a change here alters all three awards.
 */
const mainWin = [item(DIAMOND, 5), item(COIN, 500), item(SUNNY, 200), item(GOLDEN_POWDER, 20), item(EXP, 5)]
const smallGift = [item(DIAMOND, 50), item(COIN, 500)]
const firstGift = [item(DIAMOND, 100), item(COIN, 1000), item(KEY_03, 1)]
const largeGift = [item(DIAMOND, 200), item(COIN, 2000)]

function award(award_id: number, ...items: Readonly<ItemRecord>[]): StageAwardIDRow {
  return { award_id, award: items }
}

/** Ten awards of one item: the first nine rise by `step`, from twice the step on; the tenth gives twenty steps. */
function resourceAwards(firstId: number, typeId: number, step: number): StageAwardIDRow[] {
  // With first id 300001 and step 500, level 1 gives 1000 under 300001, level 9 gives 5000 under
  // 300009, and level 10 jumps to 10000 under 300010.
  return range(1, 10).map((level) => award(firstId + level - 1, item(typeId, step * (level < 10 ? level + 1 : 20))))
}

/** Per ten floors: coins of the plain floors, of the fifth and of the tenth. */
const towerCoins = [
  [100, 200, 500],
  [200, 500, 800],
  [500, 800, 1000],
  [800, 1000, 1500],
  [1000, 1500, 1800],
  [1500, 1800, 2000],
  [1800, 2000, 2500],
  [2000, 2500, 3000],
  [2500, 3000, 3500],
  [3000, 4000, 5000],
]

const towerAwards = towerCoins.flatMap(([plain, fifth, tenth], ten) => {
  // `ten` counts from 0, so the lower tier covers floors 1 to 50 and the higher one starts at
  // floor 51.
  const [diamonds, fifthKey, tenthKey] = ten < 5 ? [50, KEY_02, KEY_03] : [100, KEY_03, KEY_04]
  // For `ten` = 2 the ids are 700021, 700025 and 700030, the same that `towerAward` computes for
  // floors 21, 25 and 30.
  const id = 700000 + 10 * ten
  return [
    award(id + 1, item(COIN, plain), item(SUNNY, 50 * (ten + 1)), item(STAR_COIN, 1)),
    award(id + 5, item(COIN, fifth), item(DIAMOND, diamonds), item(fifthKey, 1)),
    award(id + 10, item(COIN, tenth), item(DIAMOND, 2 * diamonds), item(tenthKey, 1)),
  ]
})

/** The last two awards are alike. */
const worldBossAwards = range(1, 10).map((rank) => {
  // Rank 1 has step 2 and pays 200 coins; the cap gives ranks 9 and 10 step 10, so both pay 1000.
  const step = Math.min(rank, 9) + 1
  return award(800000 + rank, item(COIN, 100 * step), item(SUNNY, 50 * step), item(GOLDEN_POWDER, 25 * step))
})

export const StageAwardIDConfig = makeTable('StageAwardIDConfig', [
  award(100101, ...mainWin),
  award(100110, ...smallGift),
  award(100120, ...firstGift),
  award(100201, ...mainWin),
  award(100210, ...smallGift),
  award(100220, ...firstGift),
  award(900101, ...mainWin),
  award(900102, ...smallGift),
  award(900103, item(DIAMOND, 100), item(COIN, 1000)),
  award(900104, ...largeGift, item(KEY_03, 1)),
  award(900105, ...largeGift, item(30000002, 1, 2)),
  award(900106, ...largeGift, item(30000003, 1, 2)),
  award(900107, ...largeGift, item(30000004, 1, 4)),
  award(900108, ...largeGift, item(30000005, 1, 4)),
  award(9999, item(EXP, 5), item(COIN, 100)),
  ...resourceAwards(300001, COIN, 500),
  ...resourceAwards(400001, SUNNY, 250),
  ...resourceAwards(500001, GOLDEN_POWDER, 125),
  ...resourceAwards(310001, COIN, 100),
  ...resourceAwards(410001, SUNNY, 50),
  ...resourceAwards(510001, GOLDEN_POWDER, 25),
  award(210001, item(EXP, 5), item(COIN, 100)),
  award(999, item(COIN, 100)),
  ...towerAwards,
  ...worldBossAwards,
])
