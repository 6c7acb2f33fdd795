import type { CardCollectionGroupRow } from '../../../common/cards/CardCollectionGroupConfig'
import { DBData } from '../../../common/DBData'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import type { Layout } from '../../engine/Layout'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { CardNotification } from '../../inventory/CardNotification'
import type { RoleCard } from '../../inventory/faces/RoleCard'
import { emphasize } from '../../ui'
import { CardCollectionData } from '../CardCollectionData'

/** One level of a group. */
export interface CollectLevel {
  readonly cardGroupId: number
  readonly level: number
}

/** A group of cards: who belongs to it, what it is worth, and, when open, its levels. */
export class CardCollectionListIItem extends ListViewItem<CardCollectionGroupRow> {
  titleTxt!: Label
  /** Below the title; pale until the group is worth something. */
  titleSprite!: Sprite
  roleCardList: RoleCard[] = []
  addTxt!: Label
  activeTxt!: Label
  unActiveTxt!: Label
  btnOpen!: Node
  btnClose!: Node
  redPoint!: Node
  addLayout!: CustomLayout<CollectLevel>
  /** Of the whole row; as high as what it shows. */
  rootLayout!: Layout

  get rootNodeUitransform(): Node {
    return this.rootLayout.node
  }

  override initView({ card_group_id, name }: CardCollectionGroupRow): void {
    this.titleTxt.text = name
    this.setCardList()
    this.setAddInfo(card_group_id)
  }

  /** The player's own cards, and grey ones for those he lacks. */
  private setCardList(): void {
    const { card_group_id, card_group } = this._data
    const owned = CardCollectionData.GetInstance().getMyRoleMap(card_group_id)
    this.roleCardList.forEach((face, index) => {
      const wanted = card_group[index]
      face.node.active = wanted !== undefined
      if (!wanted) return
      const card = owned?.get(wanted[BagItemIdx.type_id])
      const config = DBData.getRoleConfig(card ?? wanted)
      if (config) face.initWithConfig({ ...config, grayscale: card === undefined })
    })
  }

  private setAddInfo(groupId: number): void {
    const groups = CardCollectionData.GetInstance()
    const levels = groups.getCardGroupLevelList(groupId)
    const owned = groups.getMyRoleMap(groupId)
    const active = levels.filter(({ level }) => groups.checkLevelIsActive(groupId, level, owned)).at(-1)
    const shown = active ?? levels.at(-1)
    if (shown) this.addTxt.text = emphasize(groups.getAddDescList(groupId, shown.level).map((line) => line.join('')).join('\n'))
    this.titleSprite.frame = active ? 'ui/tag/orange' : 'ui/tag/gray'
    this.activeTxt.node.active = active !== undefined
    this.unActiveTxt.node.active = active === undefined
    if (active) this.activeTxt.text = `(已激活lv${active.level})`
  }

  setOpenOrClose(isOpen: boolean): void {
    const { card_group_id: groupId } = this._data
    const groups = CardCollectionData.GetInstance()
    this.btnOpen.active = !isOpen
    this.btnClose.active = isOpen
    this.addLayout.node.active = isOpen
    this.redPoint.active = !isOpen && groups.getCardGroupRedPoint(groupId)
    if (isOpen) this.addLayout.setDataList(groups.getCardGroupLevelList(groupId))
    this.rootLayout.arrange()
  }

  onClickOpenBtn(): void {
    AppFacade.ins.sendNotification(CardNotification.ON_CLICK_OPEN_OR_CLOSE_CARD_GROUP_ITEM, this.index)
  }
}
