import { BagItemIdx } from '../../../common/inventory/BagConst'
import { ItemIconRootPath } from '../../../common/inventory/ItemConst'
import { FruitMachineDBData } from '../../../common/missions/FruitMachineDBData'
import { Component } from '../../engine/Component'
import { isReached } from '../../engine/timers'
import { stopTweens } from '../../engine/tween'
import type { Sprite } from '../../engine/visuals'
import { AudioDefine } from '../../framework/AudioConst'
import { CCHelper } from '../../framework/CCHelper'
import { GameVars } from '../../framework/GameVars'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { ItemGlobal } from '../../inventory/ItemGlobal'

/** The way of the light: slowly on, round after round, past the drawn lamp once more, and out. */
type Phase = 'idle' | 'speedUp' | 'cruise' | 'slowDown' | 'settle'

const FULL = 255
/** Lamps that glow behind the light. */
const TRAIL = 3
const ROUNDS = 2
/** Lamp on which the light has its full speed. */
const FULL_SPEED_LAMP = 5
const SHORTEST_STEP = 0.1
/** Seconds by which the first and the last steps are longer, over all of them. */
const EXTRA = 0.5

/** The lamps of the wheel, and the light that runs over them. */
export class FruitMachineLotteryView extends Component {
  /** Clockwise from the top, as the prizes. */
  readonly itemLightBgList: Sprite[] = []
  readonly itemIconList: Sprite[] = []
  /** Called when the light stands still. */
  onStop: () => void = () => {}
  private phase: Phase = 'idle'
  private stopLamp = 0
  private lamp = 0
  private rounds = 0
  private lateSteps = 0
  private sinceStep = 0

  init(): void {
    this.phase = 'idle'
    this.forgetPrize()
    FruitMachineDBData.GetFruitMachineConfig().forEach(({ item, img }, place) => {
      const icon = this.itemIconList[place]
      if (icon) CCHelper.LoadSpriteFrame(icon, img ? ItemIconRootPath + img : ItemGlobal.GetItemIcon(item[0][BagItemIdx.type_id]) ?? '')
    })
  }

  playAnimation(stopLamp: number): void {
    this.forgetPrize()
    Object.assign(this, { stopLamp, lamp: 0, rounds: 0, lateSteps: 0, sinceStep: 0 })
    this.phase = 'speedUp'
    this.light(0, FULL)
  }

  override update(dt: number): void {
    if (this.phase === 'idle') return
    this.sinceStep += dt
    if (!isReached(this.sinceStep, this.interval)) return
    this.sinceStep = 0
    this.step()
  }

  private get lamps(): number {
    return this.itemLightBgList.length
  }

  private get interval(): number {
    if (this.phase === 'speedUp') return SHORTEST_STEP + ((FULL_SPEED_LAMP - 1 - this.lamp) * EXTRA) / 4
    if (this.phase === 'cruise') return SHORTEST_STEP
    return SHORTEST_STEP + (this.lateSteps * EXTRA) / (this.lamps - 1)
  }

  private step(): void {
    const isLate = this.phase === 'slowDown' || this.phase === 'settle'
    if (isLate) this.lateSteps++
    this.darken()
    this.lamp = (this.lamp + 1) % this.lamps
    if (this.lamp === 0) this.rounds++
    this.changePhase()
    if (this.phase === 'idle' || this.phase === 'settle') this.lightStop()
    else this.lightRunner()
    GameVars.audio.playEffect(AudioDefine.EFFECT_CLICK_SCREEN)
    if (this.phase === 'idle') this.onStop()
  }

  private changePhase(): void {
    const isAtStop = this.lamp === this.stopLamp
    if (this.phase === 'slowDown' && isAtStop) {
      this.phase = 'settle'
      this.showPrize()
    } else if (this.phase === 'settle' && this.lamp === (this.stopLamp + TRAIL) % this.lamps) {
      this.phase = 'idle'
    } else if (this.rounds === ROUNDS && isAtStop && this.phase === 'cruise') {
      this.phase = 'slowDown'
      this.lateSteps = 0
    } else if (this.phase === 'speedUp' && this.lamp === FULL_SPEED_LAMP) {
      this.phase = 'cruise'
    }
  }

  private lightRunner(): void {
    for (let back = 1; back <= TRAIL; back++) {
      // At the start there is nothing behind it yet.
      if (this.phase !== 'speedUp' || this.lamp >= back) this.light(this.lamp - back, FULL * (1 - back / 4))
    }
    this.light(this.lamp, FULL)
  }

  /** The drawn lamp stays on, and the glow behind it goes out. */
  private lightStop(): void {
    const passed = (this.lamp - this.stopLamp + this.lamps) % this.lamps
    for (let back = 1; back <= TRAIL - passed; back++) this.light(this.stopLamp - back, FULL * (1 - (back + passed) / 4))
    this.light(this.stopLamp, FULL)
  }

  /** The drawn slot shines, and its prize beats until the next spin. */
  private showPrize(): void {
    this.itemLightBgList[this.stopLamp].frame = 'fruit/won'
    UIEffectHelper.ZoomInAndOut(this.itemIconList[this.stopLamp].node, 0.3, 1.3, 1.1)
  }

  private forgetPrize(): void {
    this.itemLightBgList[this.stopLamp].frame = 'fruit/light'
    const { node } = this.itemIconList[this.stopLamp]
    stopTweens(node)
    node.scale = 1
    this.darken()
  }

  private light(lamp: number, opacity: number): void {
    this.itemLightBgList[(lamp + this.lamps) % this.lamps].node.opacity = opacity
  }

  private darken(): void {
    for (const { node } of this.itemLightBgList) node.opacity = 0
  }
}
