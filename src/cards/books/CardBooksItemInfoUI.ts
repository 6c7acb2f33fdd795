/*
 * Shows one card's details and, when its entry has an award, a button to claim it. onShow keeps
 * the entry, which everything else reads. The award's state is not stored but asked of
 * CardBooksData each time, so the button can be redrawn by setAward alone when the claim is
 * answered.
 */
import { BagItemIdx } from '../../../common/inventory/BagConst'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { UIBase } from '../../framework/UIBase'
import { CardNotification } from '../../inventory/CardNotification'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import type { CardDetailsView } from '../details/CardDetailsView'
import type { CardSkillTips } from '../details/CardSkillTips'
import type { BookEntry } from './bookEntries'
import { CardBooksData, CardBooksState } from './CardBooksData'
import { CardBooksNetMsg } from './CardBooksNetMsg'

/** All about one card of the codex or of a reward; in the codex with its award. */
export class CardBooksItemInfoUI extends UIBase<BookEntry | null> {
  cardDetailsView!: CardDetailsView
  skillTips!: CardSkillTips
  nameTxt!: Label
  awardItemNum!: Label
  awardItemIcon!: Sprite
  btnGetAward!: Node
  awardRedPoint!: Node
  private config: BookEntry | null = null

  protected override readonly reactions = {
    [CardNotification.ON_CARD_BOOKS_AWARD_RET]: this.setAward,
    [CardNotification.ON_CLICK_CARD_INFO_SKILL_ITEM]: this.onClickSkillItem,
  }

  override onShow(config?: BookEntry | null): void {
    // Without an entry the former content stays as it was.
    if (!config) return
    this.config = config
    this.cardDetailsView.init(config)
    this.nameTxt.text = config.name
    // Closes tips that may still be open from the card shown before.
    this.skillTips.onClickCloseTips()
    this.setAward()
  }

  /**
   * Runs on showing and again after a claim. CardBooksData must have recorded the claim by then,
   * or the label would still show the amount.
   */
  private setAward(): void {
    // Just the first award counts; an entry without one hides the button.
    const award = this.config?.award?.[0]
    this.btnGetAward.active = award !== undefined
    if (!award) return
    const state = this.awardState
    this.awardItemNum.text = state === CardBooksState.Taked ? '已领取' : `x${award[BagItemIdx.count]}`
    ItemGlobal.LoadItemIcon(this.awardItemIcon, award[BagItemIdx.type_id])
    this.awardRedPoint.active = state === CardBooksState.CanTake
  }

  private get awardState(): CardBooksState {
    return CardBooksData.GetInstance().getAwardState(this.config?.type_id ?? 0)
  }

  /**
   * The button is there in all three states, so a tap that cannot claim is answered with a hint
   * instead of a request.
   */
  onClickGetAward(): void {
    const state = this.awardState
    if (state === CardBooksState.Unlock) GameUtils.PopCenterTips('未解锁不可领取')
    else if (state === CardBooksState.Taked) GameUtils.PopCenterTips('已经领取')
    else CardBooksNetMsg.GetInstance().sendTakeAward(this.config!.type_id)
  }

  private onClickSkillItem({ id, position }: { id: number; position: { x: number; y: number } }): void {
    if (this.config) this.skillTips.init(id, position, this.config)
  }
}
