import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'
import { AdSceneId } from './AdConst'

/** One place for adverts, on one channel. */
export interface AdRow {
  /** The advert service's own name of the place. */
  readonly ad_id: string
  readonly main_channel: string
  readonly scene_id: AdSceneId
  /** Watches allowed until they are counted anew; -1 for no limit. */
  readonly limit_times: number
  /** Seconds between two requests. */
  readonly show_interval: number
  readonly award_interval: number
  readonly items: readonly Readonly<ItemRecord>[]
  readonly cycle: 0 | 1
  /** The box that a watch opens. */
  readonly box_level?: number
  readonly name?: string
}

type Facts = Pick<AdRow, 'limit_times' | 'items'> & Partial<Pick<AdRow, 'box_level' | 'name'>>

const { DIAMOND, COIN, ENERGY, SUNNY, GOLDEN_POWDER, KEY_03, KEY_04 } = ItemTypeId

/** In the order of `AdSceneId`. */
const scenes: readonly Facts[] = [
  { limit_times: -1, items: [] },
  { limit_times: 3, items: [item(ENERGY, 10)] },
  { limit_times: -1, items: [] },
  { limit_times: 1, items: [] },
  { limit_times: 1, items: [item(DIAMOND, 60)] },
  { limit_times: 1, items: [], box_level: 1 },
  { limit_times: 1, items: [], box_level: 2 },
  { limit_times: 1, items: [], box_level: 3 },
  { limit_times: -1, items: [] },
  { limit_times: 1, items: [item(COIN, 5000), item(SUNNY, 1000), item(GOLDEN_POWDER, 500)], name: '每日免费' },
  { limit_times: 1, items: [item(DIAMOND, 100), item(SUNNY, 2000), item(KEY_03, 1)], name: '每周免费' },
  { limit_times: 1, items: [item(DIAMOND, 200), item(GOLDEN_POWDER, 1000), item(KEY_04, 1)], name: '每月免费' },
]

/** The local channel has the places of the second one. */
const channels = [['wq-cn', 0x65a7c10d3e100], ['taptap', 0x65a7c10d3e200], ['local', 0x65a7c10d3e200]] as const

export const AdConfig = makeTable('AdConfig', channels.flatMap(([main_channel, firstPlace]) => {
  return scenes.map((facts, i): AdRow => {
    const scene_id = (i + 1) as AdSceneId
    return {
      ad_id: `b${(firstPlace + scene_id).toString(16)}`,
      main_channel,
      scene_id,
      show_interval: 60,
      award_interval: 60,
      cycle: scene_id < AdSceneId.CYCLE_GIFT_DAY ? 1 : 0,
      ...facts,
    }
  })
}))
