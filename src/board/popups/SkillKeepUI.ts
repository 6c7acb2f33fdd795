import type { OfferItem } from '../../../common/battle/picks/offers'
import { drawGains, PASSING_GAINS } from '../../battle/picks/drawGains'
import { instantiate, type Prefab } from '../../engine/assets'
import type { Node } from '../../engine/Node'
import { tween } from '../../engine/tween'
import type { Label } from '../../engine/visuals'
import { AudioDefine } from '../../framework/AudioConst'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import { UIBase } from '../../framework/UIBase'
import { StageData } from '../../stages/StageData'
import { emphasize } from '../../ui'
import { describeOffer } from './offerTexts'
import { SkillKeepListItem } from './SkillKeepListItem'

/** Width of the window through which the strip is seen. */
export const MASK_WIDTH = 650
export const ITEM_WIDTH = 98
const SPACING = 40
/** Icons on the strip. */
const ICONS = 7
const MAX_SCALE = 1.2
const MIN_SCALE = 1
/** Icons that pass while the strip slows down, and before that at full speed. The last one stops where the third one stood. */
const SLOW = 5
const FAST = PASSING_GAINS - SLOW - 2

/** From icon to icon. */
const PITCH = ITEM_WIDTH + SPACING
/** Left of it an icon cannot be seen and is used again. */
const OUT_X = -(MASK_WIDTH / 2 + ITEM_WIDTH / 2 + SPACING + 10)
/** Seconds in which a beginner looks at the drawn gain. */
const LOOK_TIME = 1
/** As many as pass or are to be seen. */
const DRAWS = FAST + SLOW + ICONS

declare module '../../framework/ModuleDefine' {
  interface ScreenData { SkillKeepUI: readonly OfferItem[] }
}

/** Draws which of a battle's gains the player keeps for the next one. */
export class SkillKeepUI extends UIBase<readonly OfferItem[]> {
  /** The strip. It begins at the left edge of the window. */
  rootNode!: Node
  itemPrefab!: Prefab
  /** What the kept gain does. */
  effectTxt!: Label
  sureBtnNode!: Node
  private readonly _itemList: SkillKeepListItem[] = []
  /** In the order in which they pass. */
  private draws: readonly OfferItem[] = []
  private _isScrolling = false
  private _keepSkillItemNode!: SkillKeepListItem

  override onShow(gains: readonly OfferItem[] = []): void {
    this.draws = drawGains(gains, DRAWS)
    // Whoever leaves the game while the strip runs keeps it all the same.
    StageData.GetInstance().setKeepSkillData(this.draws[PASSING_GAINS])
    this.sureBtnNode.active = false
    for (let index = 0; index < ICONS; index++) this._itemList.push(this.addItem(index))
    this.scheduleOnce(() => this.playScrollAnimation(), 0.5)
  }

  private addItem(index: number): SkillKeepListItem {
    const node = instantiate(this.itemPrefab)
    this.rootNode.addChild(node)
    const item = node.get(SkillKeepListItem)!
    this.updateItemData(item, index)
    return item
  }

  private updateItemData(item: SkillKeepListItem, index: number): void {
    item.init(index, this.draws[index])
    item.node.x = index * PITCH + ITEM_WIDTH / 2
    this.updateScale(item)
    if (index === PASSING_GAINS) this._keepSkillItemNode = item
  }

  /** Icons grow towards the middle of the window. */
  private updateScale({ node }: SkillKeepListItem): void {
    const distance = Math.abs(this.rootNode.x + node.x) / PITCH
    node.scale = Math.max(MIN_SCALE, MAX_SCALE - distance * (MAX_SCALE - MIN_SCALE))
  }

  private playScrollAnimation(): void {
    this._isScrolling = true
    tween(
      this.rootNode,
      { by: { x: -FAST * PITCH }, time: 2 },
      { by: { x: -SLOW * PITCH }, time: 1, ease: 'quadOut' },
      { call: () => this.onScrollAnimationEnd() },
    )
  }

  override update(): void {
    if (this._isScrolling) this.onPlayAnimation()
  }

  /** Icons that have passed come back on the right with another gain, each with a tick. */
  private onPlayAnimation(): void {
    for (const item of this._itemList) {
      this.updateScale(item)
      while (this.rootNode.x + item.node.x <= OUT_X) {
        this.updateItemData(item, item.index + ICONS)
        GameVars.audio.playEffect(AudioDefine.EFFECT_CLICK_SCREEN)
      }
    }
  }

  private onScrollAnimationEnd(): void {
    this.onPlayAnimation()
    this._isScrolling = false
    const kept = this._keepSkillItemNode
    kept.setSelected()
    this.effectTxt.text = emphasize(describeOffer(this.draws[PASSING_GAINS]))
    kept.node.moveToTop()
    GameVars.audio.playEffect(AudioDefine.EFFECT_RECV_AWARD)
    tween(
      kept.node,
      { to: { scale: 1.6 }, time: 0.2 },
      { to: { scale: MAX_SCALE }, time: 0.2 },
      // A beginner sees what he keeps before the tutorial covers all but this button.
      { wait: GameVars.guideMgr.checkShowGuide(GuidePhase.Keep_Skill) ? LOOK_TIME : 0 },
      { call: () => this.showSure() },
    )
  }

  private showSure(): void {
    this.sureBtnNode.active = true
  }

  onClickSure(): void {
    this.closeSelf()
    GameVars.guideMgr.onHandleGuideStep(GuidePhase.Keep_Skill, 1, true)
  }
}
