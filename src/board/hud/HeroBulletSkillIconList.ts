/*
 * Keeps a fixed row of skill slots filled from the data list and passes resets, waiting times and
 * bullet levels on to them.
 */
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { HeroBulletSkillIconItem } from './HeroBulletSkillIconItem'

const SLOTS = 4

/** The hero's first bullet skills, in the order in which they were learned. */
export class HeroBulletSkillIconList extends CustomLayout<number> {
  override updateList(): void {
    for (let slot = 0; slot < SLOTS; slot++) {
      // Slots are used again once made. Two skills give a, b, 0, 0, where 0 empties a slot; a
      // fifth skill is not shown.
      this.updateItemData(this._itemList[slot] ?? this.addItem(slot), this._dataList[slot] ?? 0, slot)
    }
  }

  reset(): void {
    for (const item of this.items) item.reset()
  }

  updateSkillCDMask(): void {
    for (const item of this.items) item.onUpdateCDMask()
  }

  onBulletLevelChange(change: { skillTypeId: number; level: number }): void {
    for (const item of this.items) item.onBulletLevelChange(change)
  }

  private get items(): HeroBulletSkillIconItem[] {
    return this._itemList.map((node) => node.get(HeroBulletSkillIconItem)!)
  }
}
