/*
 * Shows one day as a tab and reports a click on it. The tab doesn't select itself: it sends the
 * day, and its look changes only when updateData() brings a new isCheck. Whether a click is let
 * through is asked of SevenTaskData at that moment, not taken from isOpen.
 */
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { UIManager } from '../../framework/UIManager'
import { SevenTaskData } from '../SevenTaskData'
import { SevenTaskNotification } from '../SevenTaskNotification'

interface DayTab {
  /** The day. */
  readonly index: number
  readonly isCheck: boolean
  /** Its time has come. */
  readonly isOpen: boolean
}

/** One of the seven days. */
export class SevenTaskTabItem extends Component {
  descLbl!: Label
  checkSpr!: Sprite
  unCheckSpr!: Sprite
  redPoint!: Node
  /**
   * Kept from the last updateData(), as the click needs it.
   */
  private day = 0

  updateData({ index, isCheck, isOpen }: DayTab): void {
    this.day = index
    this.descLbl.text = `第${index}天`
    this.descLbl.node.opacity = isOpen ? 255 : 130
    this.checkSpr.node.active = isCheck
    this.unCheckSpr.node.active = !isCheck
    // Both faces are greyed, so the look is right whichever of them is shown.
    for (const { node } of [this.checkSpr, this.unCheckSpr]) UIEffectHelper.SetSpriteGray(node, !isOpen)
  }

  onClickTab(): void {
    // Midnight may have passed since the tab was drawn.
    if (this.day <= SevenTaskData.GetInstance().getCurDay()) {
      // On day 3, tabs 1 to 3 get here, while tab 5 only tells when it opens.
      AppFacade.ins.sendNotification(SevenTaskNotification.CLICK_SEVEN_TASK_TAB, this.day)
    } else {
      UIManager.open(ModuleDefine.CenterTipsUI, UIContainerType.popUIType, { tipsTxt: `第${this.day}天开启` })
    }
  }
}
