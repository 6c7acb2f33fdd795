import { AIObjectType } from '../../../common/battle/FighterConst'
import { DamageTxt, numberSize } from '../../effects/DamageTxt'
import type { Node, Point } from '../../engine/Node'
import { AIBase } from '../fighters/AIBase'
import type { HitReport } from '../fighters/FightRoleBase'
import type { Monster } from '../fighters/Monster'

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
  /** Steps since the hit. */
  age = 0
  /** How much room the number takes. */
  size = { width: 0, height: 0 }
  /** Its middle, seen from the monster; null when there is no room for it: nobody sees it then. */
  private place: Point | null = null

  setData(damage: ShownDamage): void {
    const { x, y } = damage.target.rootNode
    this.data = damage
    this.age = 0
    this.rootNode.setPosition(x, y)
    this.rootNode.scale = START_SCALE
    this.rootNode.opacity = 255
    this.size = numberSize(damage)
    this.place = this._battleField.numbers.add(this, damage.target)
    this.showDamageValue()
  }

  /** Where the middle of the number is seen now, or null. */
  get middle(): Point | null {
    const { rootNode, place } = this
    return place && { x: rootNode.x + place.x, y: rootNode.y + place.y }
  }

  override onRemove(): void {
    this._battleField.numbers.remove(this)
  }

  override forgetBattle(): void {
    super.forgetBattle()
    this.data = null!
  }

  /** Also called when the prefab has come. */
  showDamageValue(): void {
    const { damageTxtNode, data, place } = this
    if (!damageTxtNode || !data || !place) return
    damageTxtNode.get(DamageTxt)?.init(data)
    this.scaleTo(this.rootNode.scale)
  }

  /** The number grows where it stands. */
  private scaleTo(scale: number): void {
    this.rootNode.scale = scale
    if (this.place) this.damageTxtNode?.setPosition(this.place.x / scale, this.place.y / scale)
  }

  /** One step; true when the number has been seen long enough. */
  updateShow(): boolean {
    if (!this.place) return true
    const scale = POP[this.age]
    if (scale) this.scaleTo(scale)
    else this.rootNode.y += RISE
    this.age += 1
    const left = STEPS - this.age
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
