import { BattleNotification } from '../../battle/BattleNotification'
import { BattleFieldManager } from '../../battle/field/BattleFieldManager'
import type { StudiedProp } from '../../battle/picks/PropController'
import type { Node } from '../../engine/Node'
import { sizeLabels } from '../../engine/textSize'
import { tween } from '../../engine/tween'
import type { Label } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { emphasize } from '../../ui'

/** Right edge of the screen, from its middle. */
const SCREEN_EDGE = 360
/** From an icon's middle to the bubble's tail. */
const REACH = { x: 50, y: 40 }
/** Around the text of the bubble, above and below it. */
const PADDING = 44

declare module '../../framework/ModuleDefine' {
  interface ScreenData { FightPauseUI: readonly StudiedProp[] }
}

/** Holds the fight and lists what the player has gained in this battle. */
export class FightPauseUI extends UIBase<readonly StudiedProp[]> {
  skillIconListView!: ScrollListView<StudiedProp>
  emptyNode!: Node
  /** Covers the screen while a description is shown, and takes the tap that ends it. */
  skillDescViewNode!: Node
  /** The bubble; its tail is at its lower left corner. */
  skillDescNode!: Node
  skillDescRootNode!: Node
  skillDescTxt!: Label

  protected override readonly reactions = { [BattleNotification.SHOW_PAUSE_UI_SKILL_DESC]: this.showSkillDesc }

  override onShow(gains: readonly StudiedProp[] = []): void {
    this.skillDescViewNode.active = false
    this.emptyNode.active = gains.length === 0
    this.skillIconListView.setDataList(gains)
  }

  private showSkillDesc({ desc, itemNode }: { desc: string; itemNode: Node }): void {
    this.skillDescTxt.text = emphasize(desc)
    this.skillDescViewNode.active = true
    sizeLabels()
    this.skillDescNode.height = this.skillDescTxt.node.height + PADDING
    this.showSkillDescPosition(itemNode)
  }

  /** To the right of the icon, or mirrored to its left where there is no room. */
  private showSkillDescPosition(itemNode: Node): void {
    const { skillDescNode: bubble, skillDescRootNode: holder } = this
    const { x, y } = GameUtils.ConvertToNodeSpaceARFromNode(itemNode, this.skillDescViewNode)
    const isMirrored = x - REACH.x + bubble.width >= SCREEN_EDGE
    const direction = isMirrored ? -1 : 1
    bubble.setPosition(x - REACH.x * direction, y + REACH.y)
    holder.scaleX = direction
    holder.x = isMirrored ? bubble.width : 0
    bubble.setScale(0.6 * direction, 0.6)
    tween(bubble, { to: { scaleX: direction, scaleY: 1 }, time: 0.16, ease: 'backOut' })
  }

  /** After a tap anywhere, and when the icon moves away from under its bubble. */
  hideSkillDesc(): void {
    this.skillDescViewNode.active = false
  }

  onClickResumeFight(): void {
    AppFacade.ins.sendNotification(BattleNotification.RESUME_FIGHT)
    this.closeSelf()
  }

  /** Gives the battle up, at once or when the player is sure. From one that is won, the way home leads over its result. */
  onClickHome(): void {
    const field = BattleFieldManager.GetInstance().getCurShowBattleField()
    if (field?.checkIsWon()) return this.onClickResumeFight()
    const tipsTxt = field?.getBattleGlobal().mode.giveUpQuestion
    if (tipsTxt) UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.topPopUIType, { tipsTxt, sureCallback: () => this.giveUp() })
    else this.giveUp()
  }

  private giveUp(): void {
    BattleFieldManager.GetInstance().getCurShowBattleField()?.gameOver(false)
    this.closeSelf()
  }
}
