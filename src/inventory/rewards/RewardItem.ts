import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx, ChipType } from '../../../common/inventory/BagConst'
import { CardAvatarRewardItemPath } from '../../../common/inventory/CardConst'
import { type CardConfig, configOf } from '../../../common/inventory/CardRules'
import { chipConfig, chipFirstAward } from '../../../common/inventory/ChipRules'
import { isCard } from '../../../common/inventory/ItemRules'
import { instantiate } from '../../engine/assets'
import type { Button } from '../../engine/Button'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { GameUtils } from '../../framework/GameUtils'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { CardAvatarItem } from '../faces/CardAvatarItem'
import { ItemGlobal } from '../ItemGlobal'

declare module '../../framework/ModuleDefine' {
  interface ScreenData { BagItemInfoUI: { itemData: Item; showUseBtn: boolean } }
}

/** What a cell shows: an item, and how the cell treats it. */
export type Reward = Item & {
  /** The cell ignores taps. */
  readonly noTouch?: boolean
  /** The cell is covered: the reward was taken. */
  readonly cover?: boolean
}

const AVATAR_SCALE = 0.864

/** The common cell of everything that can be given: items, chips and cards, with their amount. */
export class RewardItem extends CustomLayoutItem<Reward> {
  itemRootNode!: Node
  frameSprite!: Sprite
  iconSprite!: Sprite
  cardRootNode!: Node
  /** Marks a card that is still to be fused from chips. */
  chipIcon!: Sprite
  numTxt: Label | null = null
  nameText: Label | null = null
  coverNode: Node | null = null
  button: Button | null = null
  /** Too small for the level of a card. */
  isSmall = false
  /** Its details offer to use it. */
  canUse = false
  private avatar: CardAvatarItem | null = null
  private card: CardConfig | null = null

  override initView(reward: Reward): void {
    const typeId = reward[BagItemIdx.type_id]
    const isRoleChip = chipConfig(typeId)?.main_type === ChipType.ROLE_CHIP
    const isCardShown = isCard(typeId) || isRoleChip
    this.itemRootNode.active = !isCardShown
    this.cardRootNode.active = isCardShown
    this.chipIcon.node.active = isRoleChip
    this.showAmount(reward[BagItemIdx.count], isCardShown)
    if (isRoleChip) ItemGlobal.LoadItemIcon(this.chipIcon, typeId)
    if (isCardShown) this.showCard(configOf(isRoleChip ? chipFirstAward(typeId) : reward), !isRoleChip && !reward.noTouch)
    else this.showItem(typeId)
    if (this.button) this.button.enabled = !reward.noTouch
    if (this.coverNode) this.coverNode.active = reward.cover ?? false
  }

  private showItem(typeId: number): void {
    const frame = ItemGlobal.GetItemFramePath(typeId)
    const icon = ItemGlobal.GetItemIcon(typeId)
    if (frame) CCHelper.LoadSpriteFrame(this.frameSprite, frame)
    if (icon) CCHelper.LoadSpriteFrame(this.iconSprite, icon)
    this.itemRootNode.active = frame !== undefined
    if (this.nameText) this.nameText.text = ItemGlobal.GetItemName(typeId)
  }

  private showCard(config: CardConfig | null, isTappable: boolean): void {
    this.card = config
    this.cardRootNode.active = config !== null
    if (this.nameText) this.nameText.text = config?.name ?? ''
    const dress = () => {
      this.avatar?.initWithConfig(this.card)
      this.avatar?.setButtonActive(isTappable)
      // The amount stands where the level would.
      if (this.isSmall || this.numTxt?.text) this.avatar?.hideLevel()
    }
    if (this.avatar) dress()
    else {
      CCHelper.LoadPrefab(CardAvatarRewardItemPath, (prefab) => {
        if (!this.cardRootNode.isValid) return
        this.avatar ??= this.addAvatar(instantiate(prefab))
        dress()
      })
    }
  }

  private addAvatar(node: Node): CardAvatarItem | null {
    node.setPosition(0, 0)
    node.setScale(AVATAR_SCALE)
    this.cardRootNode.addChild(node)
    const avatar = node.get(CardAvatarItem)
    // As large as the amounts of other rewards.
    if (avatar?.levelText) avatar.levelText.node.scale = 1 / AVATAR_SCALE
    return avatar
  }

  /** On the lower right corner of what is shown, which stands higher with a name below it. */
  private showAmount(count: number, isCardShown: boolean): void {
    if (!this.numTxt) return
    // A single card shows its level there; a chip of one is still to be counted.
    this.numTxt.text = isCardShown && count === 1 && !this.chipIcon.node.active ? '' : `X${GameUtils.FormatNumber(count)}`
    const raised = this.nameText ? 16 : 0
    this.numTxt.node.setPosition(isCardShown ? 44 : 46, (isCardShown ? -26 : -34) + raised)
  }

  onClickItem(): void {
    if (this._data.noTouch) return
    if (isCard(this._data[BagItemIdx.type_id])) {
      this.avatar?.onClickItem()
      return
    }
    UIManager.open(ModuleDefine.BagItemInfoUI, UIContainerType.popUIType, { itemData: this._data, showUseBtn: this.canUse })
  }
}
