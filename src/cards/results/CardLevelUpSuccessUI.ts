import type { CardConfig } from '../../../common/inventory/CardRules'
import { Animation } from '../../engine/Animation'
import { instantiate, type Prefab } from '../../engine/assets'
import type { Node } from '../../engine/Node'
import { tween } from '../../engine/tween'
import { AudioDefine } from '../../framework/AudioConst'
import { GameVars } from '../../framework/GameVars'
import { UIBase, UICacheType } from '../../framework/UIBase'
import { playBurst } from './Burst'
import { CardPropUpView } from './CardPropUpView'

/** A card before and after it has risen by a level. */
export interface LevelUpResult {
  readonly lastLevelConfig: CardConfig
  readonly curLevelConfig: CardConfig
}

declare module '../../framework/ModuleDefine' {
  interface ScreenData { CardLevelUpSuccessUI: LevelUpResult }
}

/** Celebrates a new level and goes by itself. While levels follow one another it stays, and starts anew with each. */
export class CardLevelUpSuccessUI extends UIBase<LevelUpResult> {
  override readonly isPassing = true
  /** The effect; it and what floats up stand over the card. */
  animNode!: Node
  propUpViewPrefab!: Prefab
  protected override _cacheType: UICacheType = UICacheType.CACHE
  private readonly idleViews: Node[] = []

  override onLoad(): void {
    this.animNode.get(Animation)!.finished.listen(() => this.closeSelf())
  }

  override onShow(result?: LevelUpResult): void {
    GameVars.audio.playEffect(AudioDefine.EFFECT_CARD_LEVEL_UP)
    playBurst(this.animNode)
    if (result) this.floatUp(result)
  }

  private floatUp(result: LevelUpResult): void {
    const view = this.idleViews.pop() ?? instantiate(this.propUpViewPrefab)
    this.animNode.parent!.addChild(view)
    view.setPosition(0, 0)
    view.opacity = 255
    view.get(CardPropUpView)?.init(result)
    tween(view, { wait: 0.2 }, { to: { y: 50, opacity: 0 }, time: 0.3 }, {
      call: () => {
        view.detach()
        this.idleViews.push(view)
      },
    })
  }

  /** Views that wait are in no tree. */
  override onDestroy(): void {
    for (const view of this.idleViews) view.destroy()
  }
}
