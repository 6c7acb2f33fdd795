import { BattleConfig } from '../../common/battle/BattleConst'
import { DBData } from '../../common/DBData'
import { guarded } from '../engine/guard'
import { Node, type Point } from '../engine/Node'
import { GameVars } from '../framework/GameVars'
import { EffectThing } from './EffectThing'

/** Idle effects that are kept for each kind of art. */
const maxIdle = 10
/** Seconds of run time before an effect may be used again. */
const restTime = 0.05

/** Plays the effects of the effect table and keeps them for the next time. */
export class EffectManager {
  private static instance: EffectManager | null = null
  /** Idle effects by the path of their art. */
  private readonly cachePool = new Map<string, EffectThing[]>()
  /** Effects just handed back, in the order in which they came. */
  private cacheTempQueue: { thing: EffectThing; since: number }[] = []
  private _cacheRoot: Node | null = null

  static get ins(): EffectManager {
    return (this.instance ??= new EffectManager())
  }

  private constructor() {
    this.watchTime()
  }

  private watchTime(): void {
    GameVars.timer?.registUpdate(this.update, this)
  }

  /** Shows an effect below a node, at a world position or at the node itself; null for an id without an effect, or when it fails. */
  createEffect(effectId: number, parent: Node, worldPosition?: Point): EffectThing | null {
    return guarded(() => this.show(effectId, parent, worldPosition)) ?? null
  }

  private show(effectId: number, parent: Node, worldPosition?: Point): EffectThing | null {
    this.watchTime()
    const row = DBData.effectConfig.get(effectId)
    if (!row || !parent.isValid) return null
    const thing = this.take(BattleConfig.EFFECT_ROOT_PATH + row.eff_path)
    const { node } = thing
    if (row.max_life) thing.setMaxLife(row.max_life)
    const place = worldPosition ?? parent.toWorld()
    thing.updateEffectWorldPosition({ x: place.x + (row.eff_off_set.x ?? 0), y: place.y + (row.eff_off_set.y ?? 0) })
    thing.play()
    parent.addChild(node)
    node.setScale(row.eff_scale.x || 1, row.eff_scale.y || 1)
    node.angle = row.eff_angles.z ?? 0
    return thing
  }

  private take(path: string): EffectThing {
    const idle = this.cachePool.get(path)?.pop()
    if (idle) {
      idle.reuse()
      return idle
    }
    const thing = new EffectThing((ended) => this.recoverEffect(ended))
    thing.init(path)
    return new Node(path).add(thing)
  }

  /** Takes an effect back; it may be used again after a moment. */
  recoverEffect(thing: EffectThing): void {
    this.cacheRoot.addChild(thing.node)
    this.cacheTempQueue.push({ thing, since: GameVars.timer.getRunTime() })
  }

  private get cacheRoot(): Node {
    if (!this._cacheRoot?.isValid) {
      this._cacheRoot = new Node('CacheRoot')
      // Nothing in it is seen or moves.
      this._cacheRoot.active = false
      GameVars.commonNode.addChild(this._cacheRoot)
    }
    return this._cacheRoot
  }

  update(): void {
    const rested = GameVars.timer.getRunTime() - restTime
    let count = 0
    while (this.cacheTempQueue[count] && this.cacheTempQueue[count].since <= rested) count += 1
    if (count > 0) this.cacheTempQueue.splice(0, count).forEach(({ thing }) => this.keep(thing))
  }

  private keep(thing: EffectThing): void {
    const idle = this.cachePool.get(thing.prefabPath) ?? []
    this.cachePool.set(thing.prefabPath, idle)
    if (idle.length < maxIdle) idle.push(thing)
    else thing.node.destroy()
  }
}
