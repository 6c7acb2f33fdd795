import { makeTable } from '../table'
import type { ActivityRow } from './activityRow'

/** What the weeks are about. */
export const WeeklyActivityConfig = makeTable<ActivityRow>('WeeklyActivityConfig', [
  {
    index: 1,
    title: '彩虹钥匙活动',
    desc: '开启限时宝箱，获得奖励！',
    duration: 7,
    loop_times: 3,
    task_list: [80001, 80002, 80003, 80004, 80005],
    next_index: 2,
    gift_list: [],
  },
  {
    index: 2,
    title: '疯狂水果机',
    desc: '参与水果机，兑换超级大奖！',
    duration: 7,
    loop_times: 1,
    task_list: [80006, 80007, 80008, 80009, 80010, 80011, 80012, 80013, 80014, 80015],
    next_index: 1,
    tag_name: '水果礼包',
    gift_list: [10042, 10043, 10044],
  },
])
