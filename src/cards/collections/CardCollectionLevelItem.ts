import { BagItemIdx } from '../../../common/inventory/BagConst'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { emphasize } from '../../ui'
import { CardCollectionData } from '../CardCollectionData'
import { CardCollectionNetMsg } from '../CardCollectionNetMsg'
import type { CollectLevel } from './CardCollectionListIItem'

/** One level of a group: what it asks for, what it brings, and its award. */
export class CardCollectionLevelItem extends CustomLayoutItem<CollectLevel> {
  ground!: Sprite
  /** All that is written. */
  linesNode!: Node
  levelTxt!: Label
  conditioncDesc!: Label
  addLabelItemList: Label[] = []
  starSpriteList: Sprite[] = []
  starSpriteFrameList: readonly [unlit: string, lit: string] = ['', '']
  takeSprite!: Sprite
  awardItemIcon!: Sprite
  awardNumTxt!: Label
  getedTxt!: Node
  redPoint!: Node

  override initView({ cardGroupId, level }: CollectLevel): void {
    const groups = CardCollectionData.GetInstance()
    const isActive = groups.checkLevelIsActive(cardGroupId, level)
    const hasGot = groups.checkHasGet(cardGroupId, level)
    for (const star of this.starSpriteList) star.frame = this.starSpriteFrameList[isActive ? 1 : 0]
    this.levelTxt.text = `lv.${level}`
    const row = groups.getcardCollectionConfig(cardGroupId, level)
    const award = row?.award[0]
    if (!row || !award) return
    this.awardItemIcon.frame = ItemGlobal.GetItemIcon(award[BagItemIdx.type_id]) ?? ''
    this.awardItemIcon.gray = this.ground.gray = !isActive
    this.awardNumTxt.text = `x${award[BagItemIdx.count]}`
    this.conditioncDesc.text = row.condition_desc
    const lines = groups.getAddDescList(cardGroupId, level)
    this.linesNode.y = lines.length > 1 ? 0 : -18
    this.addLabelItemList.forEach((label, index) => {
      label.node.active = index < lines.length
      label.text = emphasize(lines[index]?.join('') ?? '')
    })
    this.redPoint.active = groups.getCardGroupLevelRedPoint(cardGroupId, level)
    this.getedTxt.active = hasGot
    this.awardNumTxt.node.active = this.awardItemIcon.node.active = !hasGot
    this.takeSprite.frame = this.redPoint.active ? 'ui/button/primary' : hasGot ? 'ui/card' : 'ui/button/disabled'
  }

  onClickTakeAward(): void {
    const { cardGroupId, level } = this._data
    const groups = CardCollectionData.GetInstance()
    if (groups.checkHasGet(cardGroupId, level)) GameUtils.PopCenterTips('奖励已领取')
    else if (groups.checkLevelIsActive(cardGroupId, level)) CardCollectionNetMsg.GetInstance().sendTakeAward(cardGroupId, level)
    else GameUtils.PopCenterTips('未解锁不可领取')
  }
}
