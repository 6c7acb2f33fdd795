/*
 * Shows one day of the sign-in and handles taps on it. The popup's tree fills the node fields
 * first; then show takes the day, reads its award and state from SignSevenData and sets texts and
 * marks. It runs again at each piece of news, so it must bear repeating. A tap changes nothing on
 * the card itself: it gives a tip, starts an advert or sends a request, and the card changes when
 * news arrives.
 */
import { AdSceneId } from '../../../common/account/AdConst'
import { DBData } from '../../../common/DBData'
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { getCardPrefabPath } from '../../../common/prefabPaths'
import { AdManager } from '../../account/sdk/AdManager'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { stopTweens } from '../../engine/tween'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { GameUtils } from '../../framework/GameUtils'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { FigureSlot } from '../../inventory/faces/FigureSlot'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { SignSevenConst } from './SignSevenConst'
import { SignSevenData } from './SignSevenData'
import { SignSevenNetMsg } from './SignSevenNetMsg'

const FIGURE_SCALE = 2.4
/** Seconds. */
const GLOW_TIME = 1.2

/** One day of the sign-in. Its award is an item, or a card that stands there itself. */
export class SignSevenItem extends Component {
  /**
   * This field and those down to checkSpr are filled by refs while the tree is built; show fails
   * if it runs earlier.
   */
  itemNumTxt!: Label
  itemNameTxt!: Label
  canSignTipsNode!: Node
  redPoint!: Node
  itemBg!: Node
  itemCanBg!: Node
  lightBg!: Node
  coverSpr!: Node
  checkSpr!: Node
  /** Each day has one of the two. */
  itemIcon: Sprite | null = null
  itemFrame: Sprite | null = null
  /**
   * Set on the prize card alone; show chooses between card and item by it.
   */
  cardRootNode: Node | null = null
  /** Below the card: how far it can rise in a fight. */
  readonly stars: Node[] = []
  private readonly slot = new FigureSlot()
  private day = 0

  /**
   * Without an award, as before the server's data has come, the card stays as it was, marks
   * included. The day is kept all the same.
   */
  show(day: number): void {
    this.day = day
    const award = SignSevenData.GetInstance().getAward(day - 1)
    if (!award) return
    this.itemNumTxt.text = `x${GameUtils.FormatNumber(award[BagItemIdx.count])}`
    if (this.cardRootNode) this.showCard(award, this.cardRootNode)
    else this.showItem(award[BagItemIdx.type_id])
    this.showState()
  }

  private showItem(typeId: number): void {
    ItemGlobal.LoadItemIcon(this.itemIcon, typeId, this.itemFrame)
    this.itemNameTxt.text = ItemGlobal.GetItemName(typeId)
  }

  private showCard(award: Item, root: Node): void {
    const card = DBData.getCardTypeBaseConfig().get(award[BagItemIdx.type_id])
    if (!card) return
    this.itemNameTxt.text = card.name
    // With a max_fight_level of 4, stars 0 to 3 are shown and 4 and 5 hidden. A row without that
    // field shows none.
    this.stars.forEach((star, index) => { star.active = 'max_fight_level' in card && index < card.max_fight_level })
    // Its ring and stars would cover half of the face.
    this.slot.show(root, getCardPrefabPath(card, 0), (figure) => figure.setScale(FIGURE_SCALE))
  }

  private showState(): void {
    const data = SignSevenData.GetInstance()
    const isSigned = data.getState(this.day) === SignSevenConst.Geted
    const isForAdvert = data.checkCanResign(this.day)
    // A sign by advert also passes getCanSign, so it is taken out here; otherwise that day would
    // glow like a free one.
    const isNow = data.getCanSign(this.day) && !isForAdvert
    // Must come before the next line, which switches the tick on: the stamp plays only when the
    // tick goes from hidden to shown, not at each refresh.
    if (isSigned && !this.checkSpr.active) CCHelper.PlayDefaultAnimation(this.checkSpr)
    this.coverSpr.active = this.checkSpr.active = isSigned
    this.itemBg.active = !isNow
    this.redPoint.active = this.itemCanBg.active = this.lightBg.active = isNow
    this.canSignTipsNode.active = isForAdvert
    // A fade from an earlier refresh may still run. It is stopped and the opacity set back to
    // full, so that fades don't pile up or leave the glow half faded.
    stopTweens(this.lightBg)
    this.lightBg.opacity = 255
    if (isNow) UIEffectHelper.FadeInAndOut(this.lightBg, GLOW_TIME)
  }

  /**
   * The order matters: room for the award is checked before the advert, so that nobody watches one
   * for a card that doesn't fit. A missed day whose turn it isn't passes both tips and ends
   * silently at getCanSign.
   */
  onClick(): void {
    const data = SignSevenData.GetInstance()
    const award = data.getAward(this.day - 1)
    const state = data.getState(this.day)
    if (state === SignSevenConst.CanNoGet) GameUtils.PopCenterTips(`第${this.day}天可领取`)
    else if (state === SignSevenConst.Geted) GameUtils.PopCenterTips('已经领取')
    else if (!award || !data.getCanSign(this.day)) return
    else if (!ItemGlobal.CheckCardRoom([award])) return
    else if (data.checkCanResign(this.day)) AdManager.GetInstance().showAd(AdSceneId.RE_SIGN)
    else SignSevenNetMsg.GetInstance().sendSignSeven(this.day)
  }
}
