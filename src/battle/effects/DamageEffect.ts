import { AIObjectType } from '../../../common/battle/FighterConst'
import { DamageTxt } from '../../effects/DamageTxt'
import type { Node } from '../../engine/Node'
import { AIBase } from '../fighters/AIBase'
import type { HitReport } from '../fighters/FightRoleBase'
import type { Monster } from '../fighters/Monster'
import type { NumberPlace } from './NumberFan'

/** Damage as it is shown. */
export interface ShownDamage extends HitReport {
  readonly target: Monster
  /** The attacker's element. */
  readonly attackType: number
}

/** A number that pops out of a monster, rises and is gone after a second. Its `rootNode` is its own. */
export class DamageEffect extends AIBase {
  override readonly kind = AIObjectType.DamageEffect
  override data!: ShownDamage
  /** Shows the number, beside the body; it comes when its prefab has loaded. */
  damageTxtNode: Node | null = null
  private place!: NumberPlace
  private steps = 0

  setData(damage: ShownDamage): void {
    const { target, attacker } = damage
    this.data = damage
    this.steps = 0
    const { x, y } = target.rootNode
    this.rootNode.setPosition(x, y)
    this.rootNode.scale = START_SCALE
    this.rootNode.opacity = 255
    this.place = target.numbers.add(this, target, this._battleField.getTime(), attacker?.id ?? -1)
    this.showDamageValue()
  }

  override onRemove(): void {
    this.data?.target.numbers.remove(this)
  }

  override forgetBattle(): void {
    super.forgetBattle()
    this.data = null!
  }

  /** Also called when the prefab has come. */
  showDamageValue(): void {
    const { damageTxtNode, data } = this
    if (!damageTxtNode || !data) return
    damageTxtNode.get(DamageTxt)?.init(data)
    const { x, y, scale, angle } = this.place
    damageTxtNode.setPosition(x, y)
    damageTxtNode.scale *= scale
    damageTxtNode.angle = angle
    damageTxtNode.opacity = 255
  }

  /** Another number stands in its place now. */
  vanish(): void {
    if (this.damageTxtNode) this.damageTxtNode.opacity = 0
  }

  /** One step; true when the number has been seen long enough. */
  updateShow(): boolean {
    const scale = POP[this.steps]
    if (scale) this.rootNode.scale = scale
    else this.rootNode.y += RISE
    this.steps += 1
    const left = STEPS - this.steps
    if (left < FADE_STEPS) this.rootNode.opacity = (255 * left) / FADE_STEPS
    return left <= 0
  }
}

const START_SCALE = 0.6

/** The scales of the first steps. */
const POP = [0.8, 1, 1.2, 1.2, 1]

/** Units in each step after that. */
const RISE = 10 / 60

/** One second. */
const STEPS = 60

/** Of these, the last ones in which the number fades. */
const FADE_STEPS = 15
