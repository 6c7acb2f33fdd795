import type { Node } from '../../engine/Node'
import { stopTweens, tween } from '../../engine/tween'
import { AudioDefine } from '../../framework/AudioConst'
import { GameVars } from '../../framework/GameVars'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { playBurst } from '../results/Burst'
import type { TempleNode } from '../TempleData'

/** Seconds in which light climbs to the step that was learnt. */
const CLIMB_TIME = 0.7

/** How far up the ladder the light of a track reaches: between two steps while it climbs. */
class Progress {
  private current = -1
  private target = -1

  constructor(private readonly onChange: () => void) {}

  get step(): number {
    return this.current
  }

  set step(value: number) {
    this.current = value
    this.onChange()
  }

  /** The first time, and if ever the way down, it is there at once. What is on its way there already goes on. */
  moveTo(step: number, arrive?: () => void): void {
    if (step === this.target && !arrive) return this.onChange()
    stopTweens(this)
    this.target = step
    if (this.current < 0 || step < this.current) this.step = step
    else tween<Progress>(this, { to: { step }, time: CLIMB_TIME, ease: 'smooth' }, { call: () => arrive?.() })
  }
}

/** The ladder of the temple, with a bar of light for each track up to its last step. */
export class TempleListView extends ScrollListView<TempleNode> {
  /** Grow upwards from their place; of the bonuses, then of the skills. */
  progressBarUITransformList: Node[] = []
  /** At the upper end of each bar. */
  sparkList: Node[] = []
  /** One for each track, in the column of what it teaches. */
  readonly burstList: Node[] = []
  private readonly progress = [0, 1].map(() => new Progress(() => this.showBars()))

  override onLoad(): void {
    super.onLoad()
    this.scrollView.scrolled.listen(() => this.showBars())
  }

  override onDestroy(): void {
    this.progress.forEach(stopTweens)
  }

  setProgressBar(propIdx?: number, skillIdx?: number): void {
    [propIdx, skillIdx].forEach((step, track) => { if (step !== undefined) this.progress[track].moveTo(step) })
  }

  /** What has just been learnt bursts as soon as the light has reached it. */
  celebrate(track: number, step: number): void {
    this.progress[track].moveTo(step, () => {
      if (!this.node.live) return
      const burst = this.burstList[track]
      burst.y = this.getItemPosition(step).y
      burst.moveToTop()
      playBurst(burst)
      GameVars.audio.playEffect(AudioDefine.EFFECT_CARD_LEVEL_UP)
    })
  }

  /** As high as the ladder can be seen, in windows of every shape. */
  private showBars(): void {
    const highest = this.scrollView.node.height
    this.progressBarUITransformList.forEach((bar, track) => {
      const { step } = this.progress[track]
      const height = step < 0 ? 0 : this.heightOfStep(bar, step)
      bar.height = Math.max(0, Math.min(height, highest))
      bar.active = bar.height > 0
      const spark = this.sparkList[track]
      spark.y = bar.height
      spark.active = height < highest
    })
  }

  /** Where a step stands above the foot of a bar. */
  private heightOfStep(bar: Node, step: number): number {
    const { x, y } = this.getItemPosition(step)
    const world = this.rootNode.toWorld(x, y)
    return bar.toLocal(world.x, world.y).y
  }

  /** Brings a step to a height on the screen. */
  scrollToDesPos({ desWorldY, idx }: { desWorldY: number; idx: number }): void {
    const { scrollView } = this
    const wanted = this.rootNode.toLocal(0, desWorldY).y
    const { x, y } = scrollView.offset
    scrollView.scrollTo(x, y + wanted - this.getItemPosition(idx).y, 0.2)
  }
}
