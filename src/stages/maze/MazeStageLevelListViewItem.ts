/*
 * Fills one gate of the stage list from its config row and passes its clicks on to StageManager.
 * The player's progress in StageData decides which buttons, marks and shade are seen, and whether
 * the monster moves. The fields are set by the refs of the Gate prefab and must be there before
 * initView runs.
 */
import { getMonsterPrefabPathByTypeId, getPrefabName } from '../../../common/prefabPaths'
import { MazeStageImagePath } from '../../../common/stages/maze/MazeStageConst'
import type { MazeStageExtraRow } from '../../../common/stages/maze/MazeStageExtraConfig'
import { StageType } from '../../../common/stages/StageConst'
import { CheckIsBossByTypeId } from '../../battle/stageMonsters'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import type { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { fitMonster } from '../frame/fitMonster'
import { showStageCost } from '../stageCost'
import { StageData } from '../StageData'
import { StageManager } from '../StageManager'

const { Maze } = StageType
/** A boss fills the gate. */
const [BOSS_SIZE, MONSTER_SIZE] = [122, 96]

/** The gate to one stage of the maze: passed, waiting for the player, or still closed. */
export class MazeStageLevelListViewItem extends ListViewItem<MazeStageExtraRow> {
  bgSprite!: Sprite
  levelTxt!: Label
  /** Marks the gate that waits for the player. */
  nowNode!: Node
  firstFightBtnNode!: Node
  fightBtnNode!: Node
  sweepBtnNode!: Node
  lockedNode!: Node
  monsterLoader!: LoadHeroPrefab
  costIcon!: Sprite
  costTxt!: Label

  /**
   * Sets each switch both on and off, so that nothing of a row shown earlier remains.
   */
  override initView({ stage_id, background, monster_type_id }: MazeStageExtraRow): void {
    const stages = StageData.GetInstance()
    const isPassed = stages.checkStagePassed(Maze, stage_id)
    const isLocked = !stages.checkStageUnlocked(Maze, stage_id)
    this.bgSprite.frame = MazeStageImagePath + background
    this.levelTxt.text = `第${stage_id}层`
    this.lockedNode.active = isLocked
    this.fightBtnNode.active = this.sweepBtnNode.active = isPassed
    // A gate neither passed nor locked gets the wide button and the mark; a passed one gets the
    // pair above instead, a locked one no button.
    this.firstFightBtnNode.active = this.nowNode.active = !isPassed && !isLocked
    this.showMonster(monster_type_id, !isLocked)
    showStageCost(Maze, this.costIcon, this.costTxt, 'x')
  }

  private showMonster(typeId: number, isPlay: boolean): void {
    const path = getMonsterPrefabPathByTypeId(typeId)
    const { scale, height } = fitMonster(path, CheckIsBossByTypeId(typeId) ? BOSS_SIZE : MONSTER_SIZE)
    // Raised by half its fitted height, so that monsters of different sizes share one ground line.
    this.monsterLoader.node.y = height / 2
    this.monsterLoader.init({ prefabName: getPrefabName(path), scale: { x: scale, y: scale }, isPlay })
  }

  /**
   * Serves the first fight and the repeated one alike; both buttons call it.
   */
  onClickFight(): void {
    StageManager.GetInstance().startFight(Maze, this._data.stage_id)
  }

  onClickSweep(): void {
    StageManager.GetInstance().quickPass(Maze, this._data.stage_id)
  }
}
