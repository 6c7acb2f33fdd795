import type { Node } from '../../engine/Node'
import { DamageTxt } from '../../framework/effects/DamageTxt'
import { AIBase } from '../fighters/AIBase'
import type { HitReport } from '../fighters/FightRoleBase'
import type { Monster } from '../fighters/Monster'
import { AIObjectType } from '../FighterConst'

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
  /** Shows the number; it comes when its prefab has loaded. */
  damageTxtNode: Node | null = null
  private steps = 0

  setData(damage: ShownDamage): void {
    this.data = damage
    this.steps = 0
    const { x, y } = damage.target.rootNode
    this.rootNode.setPosition(x, y)
    this.rootNode.scale = START_SCALE
    this.rootNode.opacity = 255
    this.showDamageValue()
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
    // Numbers that are seen at the same time have different ids.
    const [aside, y] = PLACES[this.id % PLACES.length]!
    damageTxtNode.setPosition(aside * data.target.bodyWidth, y)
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

/** By how much of the monster's width beside its middle, and how far above: many hits at once can still be read. */
const PLACES = [[0, 26], [0.3, 48], [-0.3, 4], [-0.25, 48], [0.35, 4]] as const
