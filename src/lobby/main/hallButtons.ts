import { ModuleId } from '../../../common/account/ModuleId'
import { TaskActiveBoxState } from '../../../common/missions/TaskConst'
import { BuySkipAdData } from '../../account/sdk/BuySkipAdData'
import { ModuleDefine, type ScreenEntry } from '../../framework/ModuleDefine'
import { LevelPassPortData } from '../../missions/passes/LevelPassPortData'
import { StagePassPortData } from '../../missions/passes/StagePassPortData'

interface ButtonRow {
  /** Name of its node. */
  readonly name: string
  readonly text: string
  readonly icon: string
  readonly screen: ScreenEntry
  /** What the screen is opened with. */
  readonly data?: unknown
  /** It shows while one of these is open, with a red point when something waits in one of these. */
  readonly features: readonly ModuleId[]
  /** A feature without an id says here whether it is open. */
  readonly checkIsOpen?: () => boolean
  /** Its point goes out when the player has looked. */
  readonly isVisitChecked?: boolean
  /** Whether it shines. */
  readonly checkIsShining?: () => boolean
}

/** Without either it would never show. */
export type HallButton = ButtonRow & ({ readonly features: readonly [ModuleId, ...ModuleId[]] } | Required<Pick<ButtonRow, 'checkIsOpen'>>)

const { LevelPassPort, StagePassPort } = ModuleId

/** In the order in which they stand. */
export const hallButtons: Readonly<Record<'meadow' | 'left' | 'right', readonly HallButton[]>> = {
  /** Always in sight. */
  meadow: [
    { name: 'btnSignSeven', text: '七日签到', icon: 'icon/hall/sign', screen: ModuleDefine.SignSevenUI, features: [ModuleId.SignSeven], isVisitChecked: true },
    { name: 'btnSevenTask', text: '七日任务', icon: 'icon/hall/seven', screen: ModuleDefine.SevenTaskUI, features: [ModuleId.SevenTask], isVisitChecked: true },
    { name: 'btnTask', text: '任务', icon: 'icon/hall/task', screen: ModuleDefine.TaskDailyAcheveUI, features: [ModuleId.Task], isVisitChecked: true },
    {
      name: 'btnLevelPassPort', text: '通行证', icon: 'icon/hall/pass', screen: ModuleDefine.PassPortUI, features: [LevelPassPort, StagePassPort], isVisitChecked: true,
      checkIsShining: () => [LevelPassPortData.GetInstance(), StagePassPortData.GetInstance()].some((pass) => pass.getRedPoint() || pass.getBoxState(1) === TaskActiveBoxState.Finish),
    },
    { name: 'btnMore', text: '更多', icon: 'icon/hall/more', screen: ModuleDefine.MoreUI, features: [ModuleId.More] },
  ],
  /** The columns at the sides fold: the first two stay in sight. */
  left: [
    { name: 'btnFirstRecharge', text: '首充礼包', icon: 'icon/hall/first_recharge', screen: ModuleDefine.FirstRechargeUI, features: [ModuleId.FirstRecharge] },
    { name: 'btnMonthCard', text: '月卡', icon: 'icon/hall/month_card', screen: ModuleDefine.MonthCardUI, features: [ModuleId.MonthCard] },
    { name: 'btnBuySkipAd', text: '免广告礼包', icon: 'icon/hall/skip_ad', screen: ModuleDefine.BuySkipAdUI, features: [], checkIsOpen: () => BuySkipAdData.GetInstance().checkIsOpen() },
    { name: 'btnIdleAward', text: '挂机奖励', icon: 'icon/hall/idle', screen: ModuleDefine.IdleAwardUI, features: [ModuleId.IdleAward], isVisitChecked: true },
    { name: 'btnOnlineAward', text: '在线奖励', icon: 'icon/hall/online', screen: ModuleDefine.OnlineAwardUI, features: [ModuleId.OnlineAward] },
  ],
  right: [
    { name: 'btnDailyRecharge', text: '每日充值', icon: 'icon/hall/daily_recharge', screen: ModuleDefine.DailyRechargeUI, features: [ModuleId.DailyRecharge] },
    { name: 'btnWeekMonthActivity', text: '精彩活动', icon: 'icon/hall/activity', screen: ModuleDefine.WeekMonthActivityUI, features: [ModuleId.WeekActivity, ModuleId.MonthActivity], isVisitChecked: true },
    { name: 'btnFruitMachine', text: '水果机', icon: 'icon/hall/fruit', screen: ModuleDefine.FruitMachineUI, features: [ModuleId.FruitMachine] },
    { name: 'btnPiggyBank', text: '存钱罐', icon: 'icon/hall/piggy', screen: ModuleDefine.PiggyBankUI, features: [ModuleId.PiggyBank] },
    { name: 'btnRank', text: '排行榜', icon: 'icon/hall/rank', screen: ModuleDefine.RankUI, data: { rankType: 1, showTab: true }, features: [ModuleId.Rank] },
  ],
}
