import type { RoleBase } from '../fighters/RoleBase'
import type { Buff } from './Buff'

const none: readonly Buff[] = []

/** The buffs on one fighter. */
export class BuffController {
  constructor(readonly owner: RoleBase) {}

  /** A new life: forgets every buff. */
  onInit(): void {}

  onFightEnd(): void {
    this.removeAllBuff()
  }

  /** False when the fighter refuses it. */
  addBuff(_buff: Buff): boolean {
    return false
  }

  /** Called by the registry when a buff leaves it. */
  removeBuff(_id: number): void {}

  /** Also takes them out of the registry. */
  removeAllBuff(): void {}

  /** Those whose next effect is due. Asked in every step: without buffs it makes no list. */
  getEffectBuffList(): readonly Buff[] {
    return none
  }

  /** Those whose time is over. */
  getRemoveBuffList(): readonly Buff[] {
    return none
  }
}
