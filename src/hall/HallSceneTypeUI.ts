import { stopTweens, tween } from '../engine/tween'
import { AppFacade } from '../framework/AppFacade'
import { AudioDefine } from '../framework/AudioConst'
import { GameVars } from '../framework/GameVars'
import { UIBase, UICacheType } from '../framework/UIBase'
import { HallModuleEndPosition, HallModuleIndex, HallModuleLeftStartPosition, HallModuleRightStartPosition } from './HallConst'
import { HallData } from './HallData'
import { HallNotification } from './HallNotification'

const { NONE, Farm, Boss, SpecialStage } = HallModuleIndex
/** Seconds. */
const SLIDE_TIME = 0.05

/** The screen of one tab: it slides in over the last one and tells when it is there. */
export class HallSceneTypeUI<Data = unknown> extends UIBase<Data> {
  protected override _cacheType: UICacheType = UICacheType.CACHE

  /** Called at every showing. */
  showEnterAnimation(index: HallModuleIndex): void {
    const hall = HallData.GetInstance()
    const from = hall.currShowUIIndex
    if (index === from) return
    hall.currShowUIIndex = index
    // The hall may have closed in the middle of a slide.
    stopTweens(this.node)
    const arrive = () => {
      AppFacade.ins.sendNotification(HallNotification.ON_HALL_MODULE_SHOW, index)
      this.onModuleUIEnter()
    }
    if (from === NONE) {
      this.node.x = HallModuleEndPosition.x
      arrive()
      return
    }
    GameVars.audio.playEffect(AudioDefine.EFFECT_SWITCH_UI)
    this.node.x = (isFromRight(from, index) ? HallModuleRightStartPosition : HallModuleLeftStartPosition).x
    tween(this.node, { to: { x: HallModuleEndPosition.x }, time: SLIDE_TIME }, { call: arrive })
  }

  /** The tab has taken its place. */
  onModuleUIEnter(): void {}
}

/** The tabs lie side by side as on the bar, but for the boss to the left of the main stages and the special ones to their right. */
function isFromRight(from: HallModuleIndex, to: HallModuleIndex): boolean {
  if (to === Farm && (from === Boss || from === SpecialStage)) return from === Boss
  return to !== Boss && (to === SpecialStage || to > from)
}
