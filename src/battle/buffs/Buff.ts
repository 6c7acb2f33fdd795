import type { BuffTypeRow } from '../../tables/combat/combatRows'
import { AIBase } from '../fighters/AIBase'
import { AIObjectType } from '../FighterConst'
import type { BuffGrowthSum } from '../records'

/** A timed condition on a fighter. */
export class Buff extends AIBase {
  override readonly kind = AIObjectType.Buff
  override data!: BuffTypeRow

  constructor(readonly attackerId: number, readonly targetId: number) {
    super()
  }

  /** The target has accepted the buff; the growth is that of the skill that made it. */
  onAddToRole(_growth?: BuffGrowthSum): void {}

  /** Takes off everything that the buff has given. */
  onRemoveFromRole(): void {}

  /** One effect of damage. */
  onEffect(): void {}
}
