import { BattleFieldManager } from '../../battle/field/BattleFieldManager'
import type { Label, Sprite } from '../../engine/visuals'
import { ListViewItem } from '../../framework/lists/ListViewItem'

/** One wave on the strip: won, at hand, or still to come. */
export class BattleDaysProgressListItem extends ListViewItem<number> {
  ground!: Sprite
  dayText!: Label

  override initView(day: number): void {
    const today = BattleFieldManager.GetInstance().getCurShowBattleField()?.getBattleGlobal().getCurDay() ?? 1
    this.dayText.text = `第${day}波`
    this.ground.frame = `ui/tag/${day < today ? 'green' : day === today ? 'orange' : 'gray'}`
  }
}
