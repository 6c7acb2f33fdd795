import { RoleProperties } from '../../../common/battle/FighterConst'
import type { RoleBase } from '../fighters/RoleBase'
import type { Buff } from './Buff'

const none: readonly Buff[] = Object.freeze([])

/** In a fighter's list of states that it refuses: every buff. */
const EVERY_BUFF = -1

/** The buffs on one fighter, in the order in which they came. */
export class BuffController {
  private readonly buffs: Buff[] = []

  constructor(readonly owner: RoleBase) {}

  /** A new life. */
  onInit(): void {
    this.removeAllBuff()
  }

  onFightEnd(): void {
    this.removeAllBuff()
  }

  /** False when the fighter refuses it. */
  addBuff(buff: Buff): boolean {
    const { state, is_add_layer } = buff.data
    const refused = this.owner.data.immunity_state_list ?? []
    if (refused.includes(state) || refused.includes(EVERY_BUFF)) return false
    if (is_add_layer !== 1 && !this.makeRoom(buff)) return false
    this.buffs.push(buff)
    return true
  }

  /** Removes those of its group that a buff may replace; false when there are only others. */
  private makeRoom(buff: Buff): boolean {
    const rivals = this.buffs.filter(({ data }) => data.group_id === buff.data.group_id)
    const replaced = rivals.filter((rival) => buff.data.same_type === 1 || canRenew(buff, rival))
    for (const { id } of replaced) this.owner.getBattleField().removeBuff(id)
    return rivals.length === 0 || replaced.length > 0
  }

  /** Called by the registry when a buff leaves it. */
  removeBuff(id: number): void {
    const place = this.buffs.findIndex((buff) => buff.id === id)
    if (place >= 0) this.buffs.splice(place, 1)[0].onRemoveFromRole()
  }

  /** Also takes them out of the registry. */
  removeAllBuff(): void {
    for (const { id } of [...this.buffs]) this.owner.getBattleField().removeBuff(id)
    this.buffs.length = 0
  }

  /** The fighter's properties were set anew: what its buffs give comes on top. */
  restoreProps(): void {
    for (const buff of this.buffs) buff.changeProps(1)
  }

  /** Those whose next effect is due. */
  getEffectBuffList(): readonly Buff[] {
    return this.getDue((buff, now) => buff.checkIsEffect(now))
  }

  /** Those whose time is over. */
  getRemoveBuffList(): readonly Buff[] {
    return this.getDue((buff, now) => buff.checkIsEnd(now))
  }

  /** Asked twice for each fighter in every step: it makes a list only when there is something to put into it. */
  private getDue(isDue: (buff: Buff, now: number) => boolean): readonly Buff[] {
    if (this.buffs.length === 0) return none
    const now = this.owner.getBattleField().getTime()
    let due: Buff[] | null = null
    for (const buff of this.buffs) if (isDue(buff, now)) (due ??= []).push(buff)
    return due ?? none
  }
}

/** Whether a buff takes the place of the same buff from the same fighter, or from one that is as good as the same. */
function canRenew(buff: Buff, held: Buff): boolean {
  const { same_role, same_role_group, same_fight_level } = buff.data
  if (held.typeId !== buff.typeId) return false
  if (held.attackerId === buff.attackerId) return same_role + same_role_group + same_fight_level > 0
  const [attacker, earlier] = [buff.getAttacker(), held.getAttacker()]
  if (!attacker || !earlier) return false
  const isSameGroup = attacker.data.group_id === earlier.data.group_id
  if (isSameGroup && same_role_group + same_fight_level > 0) return true
  const { fight_level } = RoleProperties
  return same_fight_level === 1 && attacker.getPropValue(fight_level) === earlier.getPropValue(fight_level)
}
