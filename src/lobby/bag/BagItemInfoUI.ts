/*
 * Fills the popup about one item and carries out its use. onShow keeps the item, writes its texts,
 * fits the height to the number of ways and ends with showCount, which sets the amounts and the
 * button's look. A change to the chips in the bag runs showCount again, while the texts and the
 * height stay. The button leads either to another module, which closes this popup and the bag, or
 * to a request to fuse chips. The getters look everything up anew from the stored item, so that
 * item must be set before they are used.
 */
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx, BagType } from '../../../common/inventory/BagConst'
import { chipCost, chipFirstAward } from '../../../common/inventory/ChipRules'
import { ItemQualityStaticConfig } from '../../../common/inventory/ItemConst'
import { isChip } from '../../../common/inventory/ItemRules'
import { parseColor } from '../../engine/textLayout'
import type { Label } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import { ModuleData } from '../../framework/ModuleData'
import { UIBase } from '../../framework/UIBase'
import { JumpManager } from '../../hall/JumpManager'
import { BagData } from '../../inventory/BagData'
import { BagNetMsgManager } from '../../inventory/BagNetMsgManager'
import { BagNotification } from '../../inventory/BagNotification'
import { BagUINotification } from '../../inventory/BagUINotification'
import { chipTexts } from '../../inventory/chipTexts'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import type { RewardItem } from '../../inventory/rewards/RewardItem'
import { colors, dressButton, setPopupHeight, type SoundButton } from '../../ui'

/** How an item is used. */
const Use = { Jump: 1, Fusion: 2 } as const

interface ItemInfo {
  readonly itemData: Item
  readonly showUseBtn?: boolean
}

/** Of the popup with its button and two ways to the item. */
export const HEIGHT = 780
/** What the popup needs for all that stands above the ways, for each way, and for the button below them. */
const ABOVE_WAYS = 470
/**
 * The row of 58 and the gap of 8 from the tree in Bag.tsx.
 */
const WAY = 66
const BUTTON = 178

/** What an item is, where it comes from, and what can be done with it. */
export class BagItemInfoUI extends UIBase<ItemInfo> {
  itemName!: Label
  itemHaveNum!: Label
  itemCostNum!: Label
  itemQualityTxt!: Label
  itemDesc!: Label
  itemUseDesc!: Label
  btnUse!: SoundButton
  bagListItem!: RewardItem
  getWaysList!: CustomLayout<number>
  private item!: Item

  /**
   * A field initialiser can name onBagItemsUpdate because methods are on the prototype already; an
   * arrow function in a later field would still be undefined here.
   */
  protected override readonly reactions = {
    [BagNotification.ON_BAG_ITEMS_UPDATE]: this.onBagItemsUpdate,
  }

  override onShow({ itemData, showUseBtn = false }: ItemInfo): void {
    this.item = itemData
    // Set before showCount runs, which reads this flag to decide what amount the cell shows.
    this.btnUse.node.active = showUseBtn
    this.showItem(itemData)
    const { config } = this
    if (!config) return
    const { name, desc, useDesc } = this.isChip ? chipTexts(this.typeId) : { name: config.name, desc: config.desc, useDesc: config.use_desc }
    this.itemName.text = name
    this.itemDesc.text = desc
    this.itemUseDesc.text = useDesc
    // A colour without an entry leaves the name empty and the label's colour as it was.
    const quality = ItemQualityStaticConfig[config.color]
    this.itemQualityTxt.text = quality?.name ?? ''
    if (quality) this.itemQualityTxt.color = parseColor(quality.color)
    const ways = config.get_ways ?? []
    this.getWaysList.setDataList(ways)
    // Two ways and the button need 470 + 2 * 66 + 178 = 780, which is HEIGHT; one way without the
    // button needs 536.
    const height = ABOVE_WAYS + ways.length * WAY + (showUseBtn ? BUTTON : 0)
    // Keeps the button 80 above the lower edge, measured from an upper edge at HEIGHT / 2. At full
    // height that is 390 - 780 + 80 = -310, its place in the tree.
    this.btnUse.node.y = HEIGHT / 2 - height + 80
    setPopupHeight(this.node, HEIGHT, height)
    this.showCount()
  }

  private get typeId(): number {
    return this.item[BagItemIdx.type_id]
  }

  private get isChip(): boolean {
    return isChip(this.typeId)
  }

  private get config() {
    return ItemGlobal.GetItemConfig(this.typeId)
  }

  /** Where it is spent. */
  private get jumpId(): number {
    // Not every kind of config has use_way, hence the test with "in". A missing config, a missing
    // field and 0 all give 0, which jump takes as nowhere to go.
    const { config } = this
    return (config && 'use_way' in config && config.use_way) || 0
  }

  /**
   * The spread makes a new object, so noTouch never gets into the record that the caller handed
   * over.
   */
  private showItem(item: Item): void {
    this.bagListItem.updateData({ ...item, noTouch: true }, 0)
  }

  /** How many there are, and of chips also how many a card takes. */
  private showCount(): void {
    const { typeId, isChip, config } = this
    const held = BagData.GetInstance().getItemCount(typeId, isChip ? BagType.TYPE_CHIP : BagType.TYPE_PROP)
    // A cost of 0 lets everything but chips count as enough, so that its amount stays white. With
    // 12 chips held of 30 needed, the two labels read 12 and /30, the first in the danger colour.
    const cost = isChip ? chipCost(typeId, 1) : 0
    // A reward's cell tells how much of it there is to be had instead.
    if (this.btnUse.node.active) this.showItem({ ...this.item, [BagItemIdx.count]: held })
    this.itemHaveNum.text = GameUtils.FormatNumber(held)
    this.itemHaveNum.color = held >= cost ? colors.white : colors.danger
    this.itemCostNum.text = isChip ? `/${GameUtils.FormatNumber(cost)}` : ''
    // A jump depends on whether its module is open, not on the amount held. This decides the look
    // only; onClickUse checks the chips again for itself.
    const canUse = config?.use_type === Use.Jump
      ? ModuleData.GetInstance().checkModuleOpenByJumpId(this.jumpId)
      : ItemGlobal.CheckChipCostIsEnough(typeId, 1)
    dressButton(this.btnUse, canUse ? 'primary' : 'disabled')
  }

  private onBagItemsUpdate({ bagType }: { bagType: number }): void {
    if (bagType === BagType.TYPE_CHIP) this.showCount()
  }

  /**
   * The checks run from cheap to final: the kind of use, enough chips, then room for the card that
   * the fusion brings. The request for one fusion goes out only when all of them hold.
   */
  onClickUse(): void {
    const { config, typeId } = this
    if (config?.use_type === Use.Jump) this.jump()
    else if (config?.use_type !== Use.Fusion) return
    else if (!ItemGlobal.CheckChipCostIsEnough(typeId, 1)) GameUtils.PopCenterTips('碎片数量不足')
    else if (ItemGlobal.CheckCardRoom([chipFirstAward(typeId)])) BagNetMsgManager.GetInstance().sendChipFusion(this.item[BagItemIdx.id], 1)
  }

  private jump(): void {
    if (!this.jumpId) return
    // The jump is tried before anything closes, so that after a refusal the player still has the
    // popup and the bag before him.
    if (!JumpManager.GetInstance().jumpTo(this.jumpId, this.typeId)) {
      GameUtils.PopCenterTips('暂时无法使用')
      return
    }
    this.onClickClose()
    // This popup doesn't know the bag's screen; BagUI listens for the notification and closes
    // itself.
    AppFacade.ins.sendNotification(BagUINotification.CLOSE_BAG_UI)
  }
}

/** One way to get an item. */
export class GetWayTipsItem extends CustomLayoutItem<number> {
  label!: Label

  /**
   * The index counts from 0 and the text from 1, so the first way reads 获取途径1.
   */
  override initView(featureId: number): void {
    this.label.text = `获取途径${this.index + 1}: ${ModuleData.GetInstance().getModuleNameByModuleId(featureId)}`
  }
}
