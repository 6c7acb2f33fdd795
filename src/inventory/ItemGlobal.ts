import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx, BagType, type ItemRecord } from '../../common/inventory/BagConst'
import { CARD_BAG_FULL } from '../../common/inventory/CardConst'
import { chipConfig, chipCost, chipDrops, chipFirstAward, chipIcon, chipQuality, chipRoleTypeId } from '../../common/inventory/ChipRules'
import { ItemIconRootPath } from '../../common/inventory/ItemConst'
import { ItemDBData, type ItemRow } from '../../common/inventory/ItemDBData'
import { addItems, canPay, findShortage, isCard, isChip, isTooMuchForCardBag } from '../../common/inventory/ItemRules'
import { RecommendItemDBData } from '../../common/inventory/RecommendItemDBData'
import type { common } from '../../protocol/generated/schema'
import { unpackValues } from '../../protocol/values'
import type { Sprite } from '../engine/visuals'
import { CCHelper } from '../framework/CCHelper'
import { GameUtils } from '../framework/GameUtils'
import { ModuleData } from '../framework/ModuleData'
import { ModuleDefine } from '../framework/ModuleDefine'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { BagData } from './BagData'
import { chipTexts } from './chipTexts'
import { itemServices } from './services'

type Values = common.value | null | undefined

/** What every feature asks about items. */
export class ItemGlobal {
  static readonly CheckIsCardByItemTypeID = isCard
  static readonly CheckIsChipByItemTypeID = isChip

  // What an item type is

  /** Nothing for cards. */
  static GetItemConfig(typeId: number): ItemRow | undefined {
    return ItemDBData.GetItemMap().get(typeId)
  }

  static GetItemName(typeId: number): string {
    return isChip(typeId) ? chipTexts(typeId, true).name : (ItemGlobal.GetItemConfig(typeId)?.name ?? '')
  }

  static GetItemIcon(typeId: number): string | undefined {
    if (isChip(typeId)) return chipIcon(typeId)
    const config = ItemGlobal.GetItemConfig(typeId)
    return config && 'path' in config ? ItemIconRootPath + config.path : ''
  }

  static GetItemFramePath(typeId: number): string | undefined {
    const config = ItemGlobal.GetItemConfig(typeId)
    return config && `${ItemIconRootPath}img_item_frame_${config.color}`
  }

  /** Shows the icon of an item type, and its frame where there is a place for one. */
  static LoadItemIcon(icon: Sprite | null, typeId: number, frame?: Sprite | null): void {
    CCHelper.LoadSpriteFrame(icon, ItemGlobal.GetItemIcon(typeId) ?? '')
    if (frame) CCHelper.LoadSpriteFrame(frame, ItemGlobal.GetItemFramePath(typeId) ?? '')
  }

  /** Ids of the features where it is to be had. */
  static GetItemGetWays(typeId: number): readonly number[] | undefined {
    return ItemGlobal.GetItemConfig(typeId)?.get_ways
  }

  // Records as they travel

  static readonly FormatItemCommonValue = (values: Values): ItemRecord => unpackValues(values ?? null)

  static FormatItemsCommonValue(values: readonly common.value[]): ItemRecord[]
  static FormatItemsCommonValue(values: Values): ItemRecord
  static FormatItemsCommonValue(values: readonly common.value[] | Values): ItemRecord | ItemRecord[] {
    return Array.isArray(values) ? values.map(ItemGlobal.FormatItemCommonValue) : ItemGlobal.FormatItemCommonValue(values as Values)
  }

  /** Writes values into a record; those that are not named stay. */
  static UpdateItemCommonValue(record: ItemRecord | null | undefined, values: Values): ItemRecord {
    return record ? Object.assign(record, unpackValues(values ?? null)) : unpackValues(values ?? null)
  }

  // Costs and awards

  static readonly AddCostCount = addItems

  /** Whether the bag covers the costs. A tip can name what is short, and either where to get it or the given end. */
  static CheckCost(costs: readonly Item[], isTipShown = false, tipEnd = ''): boolean {
    const short = findShortage(BagData.GetInstance(), costs)
    if (short && isTipShown) GameUtils.PopCenterTips(shortageTip(short[BagItemIdx.type_id], tipEnd))
    return !short
  }

  static CheckCostOfCommonValue(costs: readonly common.value[]): boolean {
    return canPay(BagData.GetInstance(), ItemGlobal.FormatItemsCommonValue(costs))
  }

  static CheckTaskAwardIsOverBagCardSize(awards: readonly Item[] | null | undefined): boolean {
    return isTooMuchForCardBag(BagData.GetInstance(), awards ?? [])
  }

  /** Whether the cards among some items find room; otherwise a tip says what becomes of them. */
  static CheckCardRoom(items: readonly Item[] | null | undefined, tip: string = CARD_BAG_FULL): boolean {
    const isTooMuch = ItemGlobal.CheckTaskAwardIsOverBagCardSize(items)
    if (isTooMuch) GameUtils.PopCenterTips(tip)
    return !isTooMuch
  }

  /** Offers the good that helps on an occasion; false when there is none or no more of it. */
  static ShowBuyRecommendItemUI(sceneId: number): boolean {
    const recommended = RecommendItemDBData.GetRecommendItemConfig().get(sceneId)
    const good = recommended && itemServices.findGood(recommended.mall_type, recommended.index)
    if (!good || good.buyCount <= good.buyRecord) {
      GameUtils.PopCenterTips(good ? '购买次数已达上限' : '无法购买')
      return false
    }
    UIManager.open(ModuleDefine.BuyItemUI, UIContainerType.popUIType, { sceneId })
    return true
  }

  // Chips, which fuse into cards

  static readonly GetChipDropListByType = chipDrops
  static readonly GetChipDropFirstAward = chipFirstAward
  static readonly GetChipDropQuality = chipQuality
  static readonly GetChipDropRoleTypeId = chipRoleTypeId
  static readonly GetChipIcon = chipIcon
  static readonly GetChipTxtInfo = chipTexts
  static readonly GetChipCostNum = chipCost

  static CheckChipCostIsEnough(typeId: number, fusions: number): boolean {
    if (!chipConfig(typeId)) return false
    return BagData.GetInstance().getItemCount(typeId, BagType.TYPE_CHIP) >= chipCost(typeId, fusions)
  }
}

function shortageTip(typeId: number, tipEnd: string): string {
  const name = ItemGlobal.GetItemName(typeId)
  if (tipEnd) return name + tipEnd
  const ways = (ItemGlobal.GetItemGetWays(typeId) ?? []).slice(0, 2)
  if (ways.length === 0) return `${name}不足`
  const places = ways.map((id) => ModuleData.GetInstance().getModuleNameByModuleId(id)).join('、')
  return `${name}不足，${name}可通过${places}获取`
}
