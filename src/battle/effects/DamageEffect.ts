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
    this.showDamageValue()
  }

  override forgetBattle(): void {
    super.forgetBattle()
    this.data = null!
  }

  /** Also called when the prefab has come. */
  showDamageValue(): void {
    if (this.data) this.damageTxtNode?.get(DamageTxt)?.init(this.data)
  }

  /** One step; true when the number has been seen long enough. */
  updateShow(): boolean {
    const scale = POP[this.steps]
    if (scale) this.rootNode.scale = scale
    else this.rootNode.y += RISE
    this.steps += 1
    return this.steps >= STEPS
  }
}

const START_SCALE = 0.6

/** The scales of the first steps. */
const POP = [0.8, 1, 1.2, 1.2, 1]

/** Units in each step after that. */
const RISE = 10 / 60

/** One second. */
const STEPS = 60
