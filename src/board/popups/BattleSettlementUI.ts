import { ModuleId } from '../../../common/account/ModuleId'
import { BattleConfig } from '../../../common/battle/BattleConst'
import { DBData } from '../../../common/DBData'
import type { ItemRecord } from '../../../common/inventory/BagConst'
import type { CardConfig } from '../../../common/inventory/CardRules'
import { FightResult } from '../../../common/stages/StageConst'
import { StageModes } from '../../../common/stages/StageModes'
import { BattleFieldManager } from '../../battle/field/BattleFieldManager'
import type { FightResultRecord } from '../../battle/records'
import { battleServices } from '../../battle/services'
import type { Button } from '../../engine/Button'
import { Layout } from '../../engine/Layout'
import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { ModuleData } from '../../framework/ModuleData'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { UIManager } from '../../framework/UIManager'
import { HallModuleIndex } from '../../hall/HallConst'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { findFightAwards } from '../../stages/fightAwards'
import type { BattleUI } from '../grid/BattleUI'
import type { BattleSettlementDamageItem } from './BattleSettlementDamageItem'

/** The most rewards that stand in one line. */
const LINE = 5
/** Seconds until the player can have seen the result: he may still be tapping for what came before it. */
const UNSEEN_TIME = 0.7

/** What a fight has left behind, with the rewards that the server has added. */
export interface SettlementData extends FightResultRecord {
  items?: readonly Readonly<ItemRecord>[]
}

declare module '../../framework/ModuleDefine' {
  interface ScreenData {
    BattleSettlementWinUI: SettlementData
    BattleSettlementLoseUI: SettlementData
    BattleSettlementEndUI: SettlementData
  }
}

/** The end of every fight: how far it went, who did what, and what it brought. */
export class BattleSettlementUI extends UIBase<SettlementData> {
  btnOk!: Button
  daysTxt!: Label
  totalDamageTxt!: Label
  heroDamageItem!: BattleSettlementDamageItem
  readonly roleDamageItemList: BattleSettlementDamageItem[] = []
  awardListView!: CustomLayout<Reward>
  /** Stands over the rewards when there are some. */
  awardTitleNode!: Node
  /** Hangs out of the panel, as far as the rewards reach. */
  awardDrawerNode!: Node
  /** What stands below the rewards of a lost fight. */
  adviceNode: Node | null = null
  private _data!: SettlementData
  private _isWin = false

  override onShow(data: SettlementData): void {
    this.ignoreTouches(UNSEEN_TIME)
    this._data = data
    const { stageType, days, result } = data
    this.daysTxt.text = StageModes[stageType]?.shownDays ?? String(days)
    this.showDamage(data)
    this._isWin = result === FightResult.WIN
    this.showAwardListView()
    // An offer that came up while the battle was given up.
    UIManager.close(ModuleDefine.PropSelectUI, false)
    // The hero still stands there then, and his bar would shine through the veil.
    const board = UIManager.getScreen(ModuleDefine.BattleUI) as BattleUI | null
    if (board) board.heroHpNode.active = false
  }

  private showDamage({ damageCountMap, heroId, roleIdList }: SettlementData): void {
    const damages = [...damageCountMap.values()]
    const maxDamage = Math.max(0, ...damages)
    this.totalDamageTxt.text = String(damages.reduce((sum, damage) => sum + damage, 0))
    const show = (item: BattleSettlementDamageItem, cardConfig: CardConfig | null | undefined) => {
      item.node.active = Boolean(cardConfig)
      if (cardConfig) item.init({ cardConfig, damage: damageCountMap.get(cardConfig.type_id) ?? 0, maxDamage })
    }
    show(this.heroDamageItem, DBData.getHeroConfigById(heroId))
    const roleIds = roleIdList.filter((id) => id !== BattleConfig.GOLD_BEAN_TYPE_ID)
    this.roleDamageItemList.forEach((item, index) => show(item, DBData.getRoleConfigById(roleIds[index] ?? 0) as CardConfig | null))
  }

  // Rewards

  /** One line, or rows that grow downwards and push away what lies below. */
  private showAwardListView(): void {
    const awards = findFightAwards(this._data)
    const isGrid = awards.length > LINE
    const { node } = this.awardListView
    node.get(Layout)!.kind = isGrid ? 'grid' : 'row'
    node.setPosition(0, isGrid ? -170 : -234)
    node.setAnchor(0.5, isGrid ? 1 : 0.5)
    if (isGrid) node.width = 642
    else node.height = 134
    if (this._isWin) this.btnOk.node.y = isGrid ? -501 : -441
    if (this.adviceNode) this.adviceNode.y = isGrid ? -80 : 0
    this.awardTitleNode.active = awards.length > 0
    this.awardDrawerNode.active = awards.length > 0
    this.awardDrawerNode.height = 160 + Math.ceil(awards.length / LINE) * 126
    this.awardListView.setDataList(awards)
  }

  // Ways out

  onClickSure(): void {
    this.leave()
    battleServices.shop.checkPopPiggyBank()
  }

  onClickCardUp(): void {
    this.leave({ hallModuleIndex: HallModuleIndex.Card })
  }

  onClickGetRole(): void {
    this.leave({ hallModuleIndex: HallModuleIndex.Mall })
  }

  onClickHeroUp(): void {
    const isOpen = ModuleData.GetInstance().checkModuleOpen(ModuleId.Temple, true)
    this.leave(isOpen ? { hallModuleIndex: HallModuleIndex.Temple } : undefined)
  }

  /** Back to the hall, to one of its tabs when it is named. */
  private leave(options?: { hallModuleIndex: HallModuleIndex }): void {
    BattleFieldManager.GetInstance().closeBattleField(this._isWin, options)
    this.closeSelf()
  }
}
