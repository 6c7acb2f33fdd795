import { makeTable } from '../table'
import type { ActivityRow } from './activityRow'

/** What the months are about. */
export const MonthActivityConfig = makeTable<ActivityRow>('MonthActivityConfig', [
  {
    index: 1,
    title: '角色养成活动',
    desc: '养成高级角色，获得奖励！',
    duration: 30,
    task_list: [90001, 90002, 90003, 90004, 90005, 90006],
    next_index: 1,
    tag_name: '彩虹礼包',
    gift_list: [10013, 10014, 10015],
  },
])
