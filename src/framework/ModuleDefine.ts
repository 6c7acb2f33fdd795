/** What a screen may be opened with, by its key in the screen table: every feature adds its own to this interface. */
// oxlint-disable-next-line typescript/no-empty-interface
export interface ScreenData {}

/** A screen: the folder and the name of its prefab. The entry itself is the screen's identity. */
export interface ScreenEntry<Data = never> {
  /** Never there: it tells the compiler what the screen is opened with. */
  readonly opensWith?: (data: Data) => void
  /**
   * Several screens may share one folder, so this alone does not tell them apart.
   */
  readonly moduleName: string
  /**
   * Goes into the path as it stands and may therefore hold a subfolder, as `Revive/ReviveUI` does.
   */
  readonly prefabName: string
}

/**
 * Without a slash at the end, since `screenPath` adds it.
 */
export const MODULE_ROOT_PATH = 'RawAssets/UI/Module'

/**
 * The path follows the entry's two names, not its key in the table: `CardInfoSelectCostCardUI`
 * gives `RawAssets/UI/Module/CardUI/Prefab/SelectAdvancedCardUI`.
 */
export function screenPath({ moduleName, prefabName }: ScreenEntry): string {
  return `${MODULE_ROOT_PATH}/${moduleName}/Prefab/${prefabName}`
}

/** The entries of one folder, each under its prefab's name. */
function folder<Name extends string>(moduleName: string, ...names: Name[]): Readonly<Record<Name, ScreenEntry>> {
  // The cast claims all names before they are there; the loop below fills them in before the
  // record is handed out.
  const entries = {} as Record<Name, ScreenEntry>
  // Each name gets an object of its own, because the entry itself is what identifies a screen,
  // even among those of one folder.
  for (const prefabName of names) entries[prefabName] = { moduleName, prefabName }
  return entries
}

/**
 * Keys must be unique over all folders: where two spread rows give the same key, the later one
 * silently replaces the earlier. A screen is written out in full when its key differs from its
 * prefab's name, as `HallUI` does from `HallMainUI`, or when the prefab lies in a subfolder. A
 * folder may appear in several rows, since each row only adds its own keys. `satisfies` checks the
 * shape of the entries yet keeps the exact keys, which the types below are built from.
 */
const entries = {
  ...folder('Tips', 'CenterTipsUI'),
  ...folder('LoginUI', 'LoginUI', 'AgeTipsUI'),
  HallUI: { moduleName: 'HallUI', prefabName: 'HallMainUI' },
  ...folder('HallUI', 'HallTopUI', 'HallMidUI', 'HallBottomUI', 'BuyItemUI'),
  ...folder('FarmUI', 'FarmUI', 'StageInfoUI'),
  ...folder('CardUI', 'CardMainUI', 'CardInfoUI', 'CardLevelUpSuccessUI', 'CardQualityUpSuccessUI', 'CardResetUI'),
  ...folder('CardUI', 'CardResolveUI', 'CardBooksUI', 'CardBooksItemInfoUI', 'CardResolveListUI'),
  CardInfoSelectCostCardUI: { moduleName: 'CardUI', prefabName: 'SelectAdvancedCardUI' },
  ...folder('BattleUI', 'BattleUI', 'BattleInfoUI', 'PropSelectUI', 'FightPauseUI'),
  BattleSettlementWinUI: { moduleName: 'BattleUI', prefabName: 'SettlementWinUI' },
  BattleSettlementLoseUI: { moduleName: 'BattleUI', prefabName: 'SettlementLoseUI' },
  BattleSettlementEndUI: { moduleName: 'BattleUI', prefabName: 'SettlementEndUI' },
  BattleReviveUI: { moduleName: 'BattleUI', prefabName: 'Revive/ReviveUI' },
  ...folder('MallUI', 'MallUI', 'LotteryRewardUI'),
  ...folder('SignSevenUI', 'SignSevenUI'),
  ...folder('SevenTaskUI', 'SevenTaskUI'),
  ...folder('TaskUI', 'TaskDailyAcheveUI'),
  ...folder('LevelPassPortUI', 'LevelPassPortUI'),
  ...folder('StagePassPortUI', 'StagePassPortUI'),
  ...folder('WeekMonthActivityUI', 'WeekMonthActivityUI'),
  ...folder('SetingUI', 'SetingUI'),
  ...folder('IdleAwardUI', 'IdleAwardUI', 'IdleQuickGetUI'),
  ...folder('BuyAPUI', 'BuyAPUI'),
  ...folder('PrivacyUI', 'PrivacyUI'),
  ...folder('MailUI', 'MailUI', 'MailInfoUI'),
  ...folder('MoreUI', 'MoreUI'),
  ...folder('GiftUI', 'ChargeAwardGiftUI', 'LimitedTimeGiftUI', 'NociveGiftUI', 'PremiumGiftUI', 'SaleGiftUI'),
  ...folder('MonthCardUI', 'MonthCardUI'),
  ...folder('CommonTipsUI', 'CommonTipsUI'),
  ...folder('RewardUI', 'RewardUI', 'RewardPopUI', 'RewardPopUI01'),
  ...folder('SpecialStage', 'SpecialStageUI', 'SpecialStageSelectLevelUI'),
  ...folder('BossStage', 'BossStageUI'),
  ...folder('NoticeUI', 'NoticeUI'),
  ...folder('PlayerInfoUI', 'PlayerInfoUI', 'ModityNickNameUI'),
  ...folder('BagUI', 'BagUI', 'BagItemInfoUI'),
  ...folder('BuySkipAdUI', 'BuySkipAdUI'),
  ...folder('SelectServerUI', 'SelectServerUI'),
  ...folder('HelpUI', 'HelpUI'),
  ...folder('RankUI', 'RankAwardUI', 'RankUI'),
  ...folder('MazeStageUI', 'MazeStageUI', 'MazeStageFloorUI'),
  ...folder('GuestTeamUI', 'GuestTeamUI'),
  ...folder('SkillKeepUI', 'SkillKeepUI'),
  ...folder('TowerUI', 'TowerUI'),
  ...folder('WorldBossUI', 'WorldBossUI'),
  ...folder('OnlineAwardUI', 'OnlineAwardUI'),
  ...folder('FirstRechargeUI', 'FirstRechargeUI'),
  ...folder('PassPortUI', 'PassPortUI'),
  ...folder('DailyRechargeUI', 'DailyRechargeUI'),
  ...folder('PiggyBankUI', 'PiggyBankUI'),
  ...folder('TempleUI', 'TempleUI', 'TempleSkillTipsUI', 'TempleUpdateUI'),
  ...folder('FruitMachineUI', 'FruitMachineUI'),
  ...folder('HeroDevelopUI', 'HeroDevelopUI'),
} as const satisfies Record<string, ScreenEntry>

/**
 * Taken from the table, so that a new row there is enough to make a screen known to the compiler.
 * The same key is looked up in `ScreenData`: a screen that has no member there is typed as opened
 * with undefined. This typing exists for the compiler alone; at run time the table holds just the
 * two names of each entry.
 */
type ScreenKey = keyof typeof entries

/** Every screen of the game. */
export const ModuleDefine: { readonly [Key in ScreenKey]: ScreenEntry<Key extends keyof ScreenData ? ScreenData[Key] : undefined> } =
  entries as never
