/*
 * Fills the popup about a stage from the configuration tables. Each showing draws the board first,
 * because that also finds the kinds of special cells, which the list and its selection then use;
 * boss and recommended cards follow on their own. A tap on a kind comes back as a notice with its
 * place in the list, and `selectTip` looks that place up in `tipTypes`. List and `tipTypes` must
 * therefore hold the same order.
 */
import { BattleConfig, BattleGridType } from '../../../common/battle/BattleConst'
import { DBData } from '../../../common/DBData'
import { getMonsterPrefabPath } from '../../../common/prefabPaths'
import { StageType } from '../../../common/stages/StageConst'
import { StageDBData } from '../../../common/stages/StageDBData'
import { GetDayFirstMonsterGroupId } from '../../battle/stageMonsters'
import { instantiate, type Prefab } from '../../engine/assets'
import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { UIBase } from '../../framework/UIBase'
import { FigureSlot } from '../../inventory/faces/FigureSlot'
import type { RoleTipCardItem } from '../../inventory/faces/RoleTipCardItem'
import { FarmNotification } from '../FarmNotification'
import { GridShowItem } from './GridShowItem'

/** Size of a cell. */
const CELL = 70
const { BATTLE_COLUMN_NUMBER, BATTLE_ROW_NUMBER } = BattleConfig

interface Stage {
  readonly stageType: number
  readonly stageId: number
}

/**
 * Merged into the framework's `ScreenData`, this ties the screen's name to the data it is opened
 * with.
 */
declare module '../../framework/ModuleDefine' {
  interface ScreenData { StageInfoUI: Stage }
}

/** What waits in a stage: its board, its boss, and the cards that are up to them. */
export class StageInfoUI extends UIBase<Stage> {
  titleLabel!: Label
  gridRootNode!: Node
  gridPrefab!: Prefab
  gridTipListView!: CustomLayout<number>
  gridTipNameLabel!: Label
  gridTipDescLabel!: Label
  bossRootNode!: Node
  bossDescLabel!: Label
  private readonly boss = new FigureSlot()
  readonly roleTipCardList: RoleTipCardItem[] = []
  /** The kinds of special cells, in the order in which they are met on the board. */
  private tipTypes: readonly number[] = []
  /** Where a board of the usual height stands. */
  private boardY = 0

  protected override readonly reactions = { [FarmNotification.STAGE_INFO_SELECT_GRID_TIP]: this.selectTip }

  override init(): void {
    // Kept once, before any board is drawn: `showBoard` moves the node, and measuring from the
    // moved place would let it drift with every showing.
    this.boardY = this.gridRootNode.y
  }

  /**
   * Opened without data, it shows the first main stage.
   */
  override onShow({ stageType, stageId }: Stage = { stageType: StageType.Main, stageId: 1 }): void {
    this.titleLabel.text = DBData.getStageConfig(stageType)?.get(stageId)?.name ?? ''
    this.tipTypes = this.showBoard(stageType, stageId)
    this.gridTipListView.setDataList(this.tipTypes)
    this.selectTip(0)
    this.showBoss(GetDayFirstMonsterGroupId(stageType, stageId))
    this.showCards(stageId)
  }

  /** Answers the kinds of its special cells. */
  private showBoard(stageType: number, stageId: number): number[] {
    const layoutId = StageDBData.GetBattleGridConfig(stageType, stageId)?.grid_id_list[0] ?? 0
    const tipTypes = new Set<number>()
    let lastRow = 0
    this.gridRootNode.destroyChildren()
    StageDBData.GetBattleGridIdConfig(layoutId)?.grid_info_list.forEach((infoId, index) => {
      const info = StageDBData.GetBattleGridInfoConfig(infoId)
      // An empty cell still uses up its index, so the cells after it keep their places and the
      // board shows a hole.
      if (!info || info.grid_type === BattleGridType.NONE) return
      // Indices rise, so this ends as the row of the last cell that is drawn; empty rows at the
      // end do not count when the board is centred.
      lastRow = Math.floor(index / BATTLE_COLUMN_NUMBER)
      const cell = instantiate(this.gridPrefab)
      // Positions are middles of cells, with y going down. With six columns, index 8 is column 2
      // of row 1: x = 175, y = -105.
      cell.setPosition(((index % BATTLE_COLUMN_NUMBER) + 0.5) * CELL, -(lastRow + 0.5) * CELL)
      this.gridRootNode.addChild(cell)
      cell.get(GridShowItem)?.init(info)
      // A set names each kind once and keeps the order in which they were met.
      if (info.grid_type !== BattleGridType.NORMAL) tipTypes.add(info.tip_type)
    })
    // The middle of the board stays where it is, however many rows there are.
    this.gridRootNode.y = this.boardY + ((lastRow + 1 - BATTLE_ROW_NUMBER) / 2) * CELL * this.gridRootNode.scaleY
    return [...tipTypes]
  }

  private selectTip(index: number): void {
    this.gridTipListView.setSelectIndex(index)
    const tipType = this.tipTypes[index]
    // With no special cells even index 0 finds nothing, and the text says that the stage has none.
    const tip = tipType === undefined ? { name: '', desc: '本关卡无特殊区域' } : StageDBData.GetBattleGridTipConfig(tipType)
    this.gridTipNameLabel.text = tip?.name ?? ''
    this.gridTipDescLabel.text = tip?.desc ?? ''
  }

  private showBoss(groupId: number): void {
    const kinds = [...DBData.getMonsterTypeConfig().values()]
    this.bossDescLabel.text = kinds.find((kind) => kind.group_id === groupId)?.desc ?? ''
    // The scale is set in the callback, since the figure is there only once it has loaded.
    this.boss.show(this.bossRootNode, getMonsterPrefabPath(groupId), (boss) => boss.setScale(0.7))
  }

  /** The same for everybody, whatever cards he has. */
  private showCards(stageId: number): void {
    const cards = StageDBData.GetStageRecommendCardGroupConfig(stageId)?.card_group
    if (!cards) return
    this.roleTipCardList.forEach((slot, index) => {
      slot.node.active = cards[index] !== undefined
      slot.init(cards[index])
    })
  }
}
