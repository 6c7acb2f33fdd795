/*
 * Shows the avatar for a header id in its cell, and reports a click by notification. The id last
 * set is kept in _data, which the placing of the figure, the selection mark and the click all
 * read.
 */
import { DefaultHeaderId, DefaultHeaderPrefabPath } from '../../../common/account/PlayerInfoConst'
import { DBData } from '../../../common/DBData'
import { CardType } from '../../../common/inventory/CardConst'
import { CardDBData } from '../../../common/inventory/CardDBData'
import { getCardPrefabPath } from '../../../common/prefabPaths'
import { Button } from '../../engine/Button'
import type { Node } from '../../engine/Node'
import { AppFacade } from '../../framework/AppFacade'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { FigureSlot, standStill } from '../../inventory/faces/FigureSlot'
import { PlayerInfoNotification } from '../PlayerInfoNotification'

/** A player's avatar: the usual one, or the figure of a card. */
export class PlayerHeaderItem extends ListViewItem<number> {
  /** The figure stands below it. */
  rootNode!: Node
  selectedFlagNode!: Node
  private readonly slot = new FigureSlot()

  override initView(headerId: number): void {
    this.setHeaderId(headerId)
  }

  /**
   * The id is stored before the figure is requested, because placeFigure looks up its place by it.
   * The mark is cleared too, so setSelectedHeaderId has to come after this call.
   */
  setHeaderId(headerId: number): void {
    this._data = headerId
    this.slot.show(this.rootNode, pathOf(headerId), (figure) => this.placeFigure(figure))
    this.selectedFlagNode.active = false
  }

  /** Each card's figure has its place in the cell. */
  private placeFigure(figure: Node): void {
    const place = CardDBData.getCardAvatarConfig().get(this._data)?.get(1)
    figure.setPosition(place?.position.x ?? 0, place?.position.y ?? 0)
    // Without a configured scale, or with 0, the figure keeps the one it has.
    if (place?.scale) figure.setScale(place.scale)
    if (DBData.getCardTypeBaseConfig().get(this._data)?.type === CardType.Hero) standStill(figure)
  }

  setClickEnable(isEnabled: boolean): void {
    const button = this.node.get(Button)
    if (button) button.interactable = isEnabled
  }

  setSelectedHeaderId(headerId: number): void {
    this.selectedFlagNode.active = headerId === this._data
  }

  /**
   * The mark does not move here; that takes a call of setSelectedHeaderId.
   */
  onClickItem(): void {
    AppFacade.ins.sendNotification(PlayerInfoNotification.ON_SELECT_PLAYER_HEADER, this._data)
  }
}

/** Empty for an id that is no avatar. */
function pathOf(headerId: number): string {
  // The default avatar is answered first, without a look into the card table.
  if (headerId === DefaultHeaderId) return DefaultHeaderPrefabPath
  const card = DBData.getCardTypeBaseConfig().get(headerId)
  return card ? getCardPrefabPath(card, 1) : ''
}
