/*
 * Shows one floor of the tower and starts its fight. initView clears what an earlier unlock may
 * have left on the row, sets the look by state, plays the unlock if the floor asks for it, and
 * fills awards and monster. The unlock ends by calling showState again, which brings the fight
 * button. While that button is active, update keeps the red point in step with the tickets.
 */
import { DBData } from '../../../common/DBData'
import { getMonsterPrefabPath } from '../../../common/prefabPaths'
import { StageType } from '../../../common/stages/StageConst'
import { CheckIsBossDay, GetDayFirstMonsterGroupId } from '../../battle/stageMonsters'
import type { Node } from '../../engine/Node'
import { stopTweens, tween } from '../../engine/tween'
import type { Label } from '../../engine/visuals'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { FigureSlot } from '../../inventory/faces/FigureSlot'
import { fitMonster } from '../frame/fitMonster'
import { canPayStage } from '../stageCost'
import { StageData } from '../StageData'
import { StageManager } from '../StageManager'
import type { TowerReward } from './TowerRewardItem'
import type { TowerFloor } from './TowerStageData'

/** A boss fills his niche. */
const [BOSS_SIZE, MONSTER_SIZE] = [132, 96]

/** One floor of the tower: won, waiting for the player, or still closed. */
export class TowerListItem extends ListViewItem<TowerFloor> {
  titleTxt!: Label
  clearTxtNode!: Node
  clearBgNode!: Node
  fightBtn!: Node
  redPointNode!: Node
  bgUnlock!: Node
  bgLock!: Node
  /** Darkens a closed floor. */
  coverNode!: Node
  monsterRootNode!: Node
  awardList!: CustomLayout<TowerReward>
  private readonly monster = new FigureSlot()

  override initView(floor: TowerFloor): void {
    const { id, isClear, maxUnlockedStageId, needPlayAnimation } = floor
    const stage = DBData.getStageConfig(StageType.Tower)?.get(id)
    // A floor without a config leaves the row as it was.
    if (!stage) return
    // initView may run again on a row whose unlock is still going. A tween left alive would end in
    // showState(false, true) and give the new floor the look of the current one, and a half-faded
    // cover would stay pale.
    for (const node of [this.bgLock, this.coverNode]) {
      stopTweens(node)
      node.opacity = 255
    }
    this.titleTxt.text = stage.name
    // With 5 as the highest unlocked floor, floor 5 gets the button, while floor 6, not yet won,
    // is dark and locked.
    const isCurrent = id === maxUnlockedStageId
    this.showState(isClear, isCurrent)
    // Has to follow showState, which would hide the cover and the lock again.
    if (isCurrent && needPlayAnimation) this.playUnlock()
    const awards = StageData.GetInstance().getStageSettlementAward(StageType.Tower, id, true)
    this.awardList.setDataList(awards.map((item) => ({ item, isGet: isClear })))
    this.showMonster(id)
  }

  private showState(isClear: boolean, isCurrent: boolean): void {
    const isLocked = !isClear && !isCurrent
    this.coverNode.active = isLocked
    this.bgLock.active = isLocked
    this.bgUnlock.active = !isLocked
    this.clearBgNode.active = isClear
    this.clearTxtNode.active = isClear
    this.monsterRootNode.active = !isClear
    this.fightBtn.active = isCurrent
  }

  /** Tickets come and go while the player looks at the floor. */
  override update(): void {
    // The active button stands for the current floor, so other floors, and one still unlocking,
    // skip the look into the bag.
    if (this.fightBtn.active) this.redPointNode.active = canPayStage(StageType.Tower)
  }

  /** The floor has just opened: the dark goes away. */
  private playUnlock(): void {
    // Puts the locked look back over the open wall that showState has already switched on, so that
    // the wall comes through as both fade. They stop at 50 and 10, not at 0; the closing showState
    // takes them away and shows the button.
    this.coverNode.active = true
    this.bgLock.active = true
    this.fightBtn.active = false
    tween(this.bgLock, { to: { opacity: 50 }, time: 1, ease: 'smooth' }, { call: () => this.showState(false, true) })
    tween(this.coverNode, { to: { opacity: 10 }, time: 1, ease: 'smooth' })
  }

  private showMonster(id: number): void {
    const path = getMonsterPrefabPath(GetDayFirstMonsterGroupId(StageType.Tower, id, 1))
    this.monster.show(this.monsterRootNode, path, (monster) => {
      // The figure is fitted to 132 on a boss day and to 96 otherwise, then raised by half its
      // fitted height: a height of 96 gives a y of 48.
      const { scale, height } = fitMonster(path, CheckIsBossDay(StageType.Tower, id, 1) ? BOSS_SIZE : MONSTER_SIZE)
      monster.setScale(scale)
      monster.y = height / 2
    })
  }

  onClickFight(): void {
    const { id, maxUnlockedStageId } = this._data
    if (id >= maxUnlockedStageId) StageManager.GetInstance().startFight(StageType.Tower, id)
  }
}
