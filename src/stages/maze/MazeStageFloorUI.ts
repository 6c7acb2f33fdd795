/*
 * Shows the current floor of a maze run and turns the player's choices into messages to the
 * server. What is drawn comes from MazeStageData; the notices in the reactions table tell when to
 * draw it again. A picked skill goes out through MazeStageNetMsg, and the reply decides what
 * follows: a fight, the end of the run or a fresh grid. Whenever the run proves to be over, the
 * screen gives way to the choice of a stage.
 */
import type { OfferItem } from '../../../common/battle/picks/offers'
import { range } from '../../../common/range'
import { pickOf } from '../../../common/stages/maze/MazeBoxRules'
import { killBoxes, type MazeCell } from '../../../common/stages/maze/MazeRules'
import { MazeGridType } from '../../../common/stages/maze/MazeStageConst'
import { MazeStageDBData } from '../../../common/stages/maze/MazeStageDBData'
import { StageType } from '../../../common/stages/StageConst'
import { StageModes } from '../../../common/stages/StageModes'
import type { Message, MsgDef } from '../../../protocol/messages'
import { UserNotification } from '../../account/UserNotification'
import { BattleNotification } from '../../battle/BattleNotification'
import type { ProgressBar } from '../../engine/ProgressBar'
import type { Label } from '../../engine/visuals'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { ModeUI } from '../frame/ModeUI'
import type { PlacedBox } from './MazeFloorBoxItem'
import { MazeStageData } from './MazeStageData'
import { MazeStageManager } from './MazeStageManager'
import { MazeStageNetMsg } from './MazeStageNetMsg'
import { MazeStageNotice } from './MazeStageNotice'

/**
 * Merges this screen into the map of screen data; undefined says that it is opened without any.
 */
declare module '../../framework/ModuleDefine' {
  interface ScreenData { MazeStageFloorUI: undefined }
}

/** One floor of the run: thirty cells to be opened, with monsters, presents and a way down. */
export class MazeStageFloorUI extends ModeUI {
  /**
   * This and the fields below must be set before onShow, which writes to them without a check.
   */
  stageTxt!: Label
  /** Its items are `MazeGridView`s. */
  gridLayout!: CustomLayout<MazeCell>
  floorNumList!: CustomLayout<number>
  boxProgressBar!: ProgressBar
  boxList!: CustomLayout<PlacedBox>

  /**
   * Entries after the spread win over frame reactions with the same key. The table is a field, so
   * frameReactions must already be set when this class's fields are initialised.
   */
  protected override readonly reactions = {
    ...this.frameReactions,
    [BattleNotification.ON_SELECT_PROP_ITEM]: this.onSelectPropItem,
    [MazeStageNotice.ON_RECV_MAZE_DATA]: this.showFloor,
    [MazeStageNotice.ON_LIGHT_UP_GRID_RET]: this.showGrids,
    [MazeStageNotice.ON_FINISH_GRID_RET]: this.onFinishGridRet,
    [MazeStageNotice.ON_GET_BOX_AWARD_RET]: this.showKillBar,
    [UserNotification.ON_USER_DATA_UPDATE]: this.checkRun,
  }

  /**
   * The floor is drawn before the run is checked, so drawing has to work without a run: stage 1,
   * floor 1 and an empty grid stand in until checkRun leaves.
   */
  override onShow(): void {
    UIManager.close(ModuleDefine.MazeStageUI, false)
    this.showFrame()
    this.showFloor()
    this.checkRun()
  }

  /** A run can end while the player is away. */
  private checkRun(): void {
    if (!MazeStageManager.GetInstance().checkInRun()) this.leave()
  }

  private leave(): void {
    this.closeSelf(false)
    UIManager.open(ModuleDefine.MazeStageUI, UIContainerType.popUIType)
  }

  // The floor

  private showFloor(): void {
    const maze = MazeStageData.GetInstance()
    const stageId = maze.getMazeData()?.stageID ?? 1
    this.stageTxt.text = `第${stageId}层`
    const { floors = 0 } = MazeStageDBData.GetMazeExtraConfigByStageId(stageId) ?? {}
    this.floorNumList.setDataList(range(1, floors))
    // Floors count from 1 and the list from 0: floor 3 selects index 2.
    this.floorNumList.setSelectIndex(maze.getCurFloor() - 1)
    this.showGrids()
    this.showKillBar()
  }

  private showGrids(): void {
    this.gridLayout.setDataList(MazeStageData.GetInstance().getGrids())
  }

  /**
   * The condition of the last box is the full length of the bar, so the boxes must come in rising
   * order. Without boxes the divisor falls back to 1.
   */
  private showKillBar(): void {
    const maze = MazeStageData.GetInstance()
    const boxes = killBoxes(maze.getMazeData()?.stageID ?? 1)
    const most = boxes.at(-1)?.condition ?? 1
    this.boxProgressBar.progress = maze.getKillCount() / most
    // Places are measured from the middle of the bar. With a length of 400 and a last condition of
    // 20, a box at 5 stands at 400 * (0.25 - 0.5) = -100 and the last one at 200.
    this.boxList.setDataList(boxes.map((box) => ({ ...box, x: this.boxProgressBar.length * (box.condition / most - 0.5) })))
  }

  // What the player does there

  /** An empty place of an offer is no pick. */
  private onSelectPropItem({ propItem, mazeGridId }: { propItem?: OfferItem; mazeGridId?: number | undefined }): void {
    // Compared with undefined because cell 0 is a real cell. The grid is not changed here; that
    // waits for the server's reply.
    if (propItem && mazeGridId !== undefined) MazeStageNetMsg.GetInstance().sendFinishMazeGrid(mazeGridId, pickOf(propItem))
  }

  /**
   * The kind of cell is asked first: for a monster the reply is the leave to fight, and isEnd is
   * not looked at.
   */
  private onFinishGridRet({ gridID, isEnd }: Message<typeof MsgDef.cl2gs.sc_finish_maze_ret>): void {
    if (MazeStageData.GetInstance().getGridConfig(gridID)?.type === MazeGridType.MONSTER) MazeStageManager.GetInstance().startFight(gridID)
    else if (isEnd) this.leave()
    else this.showGrids()
  }

  /** The only way out: it ends the run. */
  override onClickClose(): void {
    UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.popUIType, {
      tipsTxt: StageModes[StageType.Maze]!.giveUpQuestion!,
      // Leaves only if the message went out; otherwise the run and this screen stay as they are.
      sureCallback: () => { if (MazeStageManager.GetInstance().giveUp()) this.leave() },
    })
  }
}
