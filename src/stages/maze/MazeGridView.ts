import { BattleConfig, RoleAnimaNameDefine, SkillPropSelectType } from '../../../common/battle/BattleConst'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { getMonsterPrefabPath, getPrefabName, getRolePrefabPath } from '../../../common/prefabPaths'
import type { MazeGridRow } from '../../../common/stages/maze/MazeGridConfig'
import type { MazeCell } from '../../../common/stages/maze/MazeRules'
import { MazeGridLineNumber, MazeGridState, MazeGridType } from '../../../common/stages/maze/MazeStageConst'
import { StageType } from '../../../common/stages/StageConst'
import { CheckIsBossDay, GetDayFirstMonsterGroupId } from '../../battle/stageMonsters'
import { EffectManager } from '../../effects/EffectManager'
import { Animation } from '../../engine/Animation'
import type { Node } from '../../engine/Node'
import { stopTweens, tween, tweenForever } from '../../engine/tween'
import type { Label, Sprite } from '../../engine/visuals'
import { ConstEffectID } from '../../framework/CommonConst'
import { GameUtils } from '../../framework/GameUtils'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import type { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import type { SoundButton } from '../../ui'
import { fitMonster } from '../frame/fitMonster'
import { MazeSkillBoxPropController } from './MazeSkillBoxPropController'
import { MazeStageData } from './MazeStageData'
import { MazeStageNetMsg } from './MazeStageNetMsg'

const { NONE, ITEM, MONSTER, BOX, NEXT } = MazeGridType
const { UNOPEN, OPEN } = MazeGridState

/** A boss fills his cell. */
const [BOSS_SIZE, MONSTER_SIZE] = [108, 92]
const BOX_SCALE = 1.5

/** One cell of the floor: covered, chained up by a monster beside it, or open with what it holds. */
export class MazeGridView extends CustomLayoutItem<MazeCell> {
  button!: SoundButton
  /** Can be lifted. */
  coverNode!: Node
  blockedNode!: Node
  /** Light that runs over the covers. */
  glintNode!: Node
  groundSprite!: Sprite
  /** What an open cell holds. */
  contentNode!: Node
  itemIcon!: Sprite
  itemTxt!: Label
  exitSprite!: Sprite
  figureLoader!: LoadHeroPrefab
  private isOpening = false
  /** What the server says to the last tap is still to come, and draws the cell anew. */
  private isAsked = false
  /** Its content is just popping up: the second of two quick taps neither fights nor leaves. */
  private isPopping = false
  private shownState: number = UNOPEN

  override initView({ state }: MazeCell): void {
    const maze = MazeStageData.GetInstance()
    this.isAsked = false
    this.showCover(state === UNOPEN, maze.checkGridCanOpen(this.index))
    if (state === OPEN && this.shownState === UNOPEN) this.popUp()
    this.shownState = state
    const config = state === OPEN ? maze.getGridConfig(this.index) : undefined
    const type = config?.type ?? NONE
    // Under a cover there may be a monster or the exit, and a third quick tap would go to it.
    this.button.isDecisive = type !== ITEM && type !== BOX
    this.itemIcon.node.active = type === ITEM
    this.exitSprite.node.active = type === NEXT
    this.figureLoader.node.active = type === MONSTER || type === BOX
    this.groundSprite.frame = type === MONSTER ? 'ui/maze/ground_danger' : 'ui/maze/ground'
    if (!config) return
    if (type === ITEM) this.showItem(config)
    else if (type === MONSTER) this.showMonster(config.day ?? 0)
    else if (type === BOX) this.showBox(config)
    else if (type === NEXT) this.showExit(maze.checkEnterNextFloor())
  }

  private showCover(isCovered: boolean, canOpen: boolean): void {
    const { chained } = MazeStageData.GetInstance()
    const isBlocked = isCovered && !canOpen
    this.groundSprite.node.active = !isCovered
    this.coverNode.active = isCovered && canOpen
    this.glint()
    stopTweens(this.blockedNode)
    this.blockedNode.active = isBlocked
    this.blockedNode.opacity = 255
    this.blockedNode.scale = 1
    if (isBlocked) chained.add(this.index)
    // The monster that has held the chains is beaten.
    else if (chained.delete(this.index)) this.burstChains()
  }

  /** Where nothing is open yet, the covers ask to be lifted. */
  private glint(): void {
    const { glintNode } = this
    const isAsking = MazeStageData.GetInstance().checkUntouched()
    if (isAsking === glintNode.active) return
    glintNode.active = isAsking
    stopTweens(glintNode)
    glintNode.opacity = 0
    if (!isAsking) return
    const wait = ((this.index % MazeGridLineNumber) + Math.floor(this.index / MazeGridLineNumber)) * 0.1
    tweenForever(glintNode, { wait }, { to: { opacity: 150 }, time: 0.2, ease: 'quadOut' }, { to: { opacity: 0 }, time: 0.5 }, { wait: 2 - wait })
  }

  private burstChains(): void {
    const { blockedNode } = this
    blockedNode.active = true
    tween(blockedNode, { wait: 0.5 }, { to: { opacity: 0, scale: 1.4 }, time: 0.35, ease: 'quadOut' }, { call: () => { blockedNode.active = false } })
  }

  private popUp(): void {
    stopTweens(this.contentNode)
    this.contentNode.scale = 0.3
    this.isPopping = true
    tween(this.contentNode, { to: { scale: 1 }, time: 0.3, ease: 'backOut' }, { call: () => { this.isPopping = false } })
  }

  private showExit(isOpen: boolean): void {
    this.exitSprite.frame = isOpen ? 'ui/maze/exit_open' : 'ui/maze/exit_closed'
    if (isOpen) this.groundSprite.frame = 'ui/maze/ground_exit'
  }

  private showItem({ award: [item] }: MazeGridRow): void {
    if (!item) return
    ItemGlobal.LoadItemIcon(this.itemIcon, item[BagItemIdx.type_id])
    this.itemTxt.text = GameUtils.FormatNumber(item[BagItemIdx.count])
  }

  private showMonster(day: number): void {
    const { stageID = 1 } = MazeStageData.GetInstance().getMazeData() ?? {}
    const path = getMonsterPrefabPath(GetDayFirstMonsterGroupId(StageType.Maze, stageID, day))
    this.showFigure(path, fitMonster(path, CheckIsBossDay(StageType.Maze, stageID, day) ? BOSS_SIZE : MONSTER_SIZE).scale)
  }

  private showBox({ box_level = 0 }: MazeGridRow): void {
    this.showFigure(getRolePrefabPath(BattleConfig.GOLD_BEAN_GROUP_ID, box_level % 10), BOX_SCALE)
    // Of one that has burst nothing is to be seen.
    if (!this.box?.isPlaying) this.box?.play()
  }

  /** What moves the box; null until it has loaded. */
  private get box(): Animation | null {
    return this.figureLoader.node.getBelow(Animation)
  }

  private showFigure(path: string, scale: number): void {
    this.figureLoader.init({ prefabName: getPrefabName(path), scale: { x: scale, y: scale }, isPlay: true })
  }

  // The finger

  onClickItem(): void {
    if (this.isAsked || this.isPopping) return
    if (this._data.state === UNOPEN) this.lift()
    else if (this._data.state === OPEN) this.act()
  }

  private lift(): void {
    if (!MazeStageData.GetInstance().checkGridCanOpen(this.index)) {
      GameUtils.PopCenterTips('需要打败怪物，才可翻开怪物旁边的地板')
      return
    }
    this.isAsked = MazeStageNetMsg.GetInstance().sendLightUpMazeGrid(this.index)
    if (this.isAsked) EffectManager.ins.createEffect(ConstEffectID.Maze_Open_Grid, this.node)
  }

  private act(): void {
    const maze = MazeStageData.GetInstance()
    const type = maze.getGridConfig(this.index)?.type
    if (type === BOX) this.openBox()
    // Its wish holds back further taps by itself.
    else if (type === MONSTER) MazeStageNetMsg.GetInstance().sendFinishMazeGrid(this.index)
    else if (type === NEXT && !maze.checkEnterNextFloor()) GameUtils.PopCenterTips('打败所有怪物才可前往下一层')
    else if (type !== NONE) this.isAsked = MazeStageNetMsg.GetInstance().sendFinishMazeGrid(this.index)
  }

  /** The box bursts first, above the cells around it. */
  private openBox(): void {
    if (this.isOpening || MazeStageNetMsg.GetInstance().openFight.holdsBack()) return
    this.isOpening = true
    const { box, contentNode, figureLoader: { node: figure } } = this
    const board = this.node.parent!.parent!
    const { x, y } = this.node.toWorld()
    board.addChild(figure)
    Object.assign(figure, board.toLocal(x, y))
    box?.play(RoleAnimaNameDefine.Attack)
    this.scheduleOnce(() => {
      this.isOpening = false
      contentNode.addChild(figure)
      figure.setPosition(0, 0)
      this.offerPicks()
      if (!this.isAsked) box?.play()
    }, box?.getState(RoleAnimaNameDefine.Attack)?.duration)
  }

  /** Unless the player has had his pick meanwhile, waits for a fight, looks at what another box offers, or is asked whether he gives up. */
  private offerPicks(): void {
    const isBusy =
      MazeStageNetMsg.GetInstance().openFight.isOpen || [ModuleDefine.PropSelectUI, ModuleDefine.CommonTipsUI].some((screen) => UIManager.getScreen(screen))
    if (this._data.state !== OPEN || isBusy) return
    const propList = MazeSkillBoxPropController.GetInstance().getOffer(this.index)
    if (propList.length === 0) return
    this.isAsked = true
    UIManager.open(ModuleDefine.PropSelectUI, UIContainerType.popUIType, { propList, type: SkillPropSelectType.MAZE_STAGE, mazeGridId: this.index })
  }
}
