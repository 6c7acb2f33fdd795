import { RoleStateEnum } from '../../../common/battle/FighterConst'

const { Vertigo, Charm, Freeze, Imprison, Fear, Paralysis, Confusion } = RoleStateEnum

const stopMoving: readonly number[] = [Vertigo, Freeze, Imprison, Paralysis]
const stopSkills: readonly number[] = [Vertigo, Charm, Freeze, Fear, Paralysis, Confusion]

/** The states that buffs put on one fighter. */
export class StateController {
  /** The buffs that hold each state, the oldest first. A state once met keeps its place. */
  private readonly buffIds = new Map<number, number[]>()
  private heldCount = 0

  onInit(): void {
    this.clearState()
  }

  addState(buffId: number, state: number): void {
    const ids = this.buffIds.get(state)
    if (ids) ids.push(buffId)
    else this.buffIds.set(state, [buffId])
    this.heldCount += 1
  }

  removeState(buffId: number, state: number): void {
    const ids = this.buffIds.get(state) ?? []
    const index = ids.indexOf(buffId)
    if (index < 0) return
    ids.splice(index, 1)
    this.heldCount -= 1
  }

  /** How many buffs hold it. */
  getStateNumber(state: number): number {
    return this.buffIds.get(state)?.length ?? 0
  }

  getStateList(): number[] {
    return [...this.buffIds.keys()].filter((state) => this.checkState(state))
  }

  checkState(state: number): boolean {
    return this.heldCount > 0 && this.getStateNumber(state) > 0
  }

  clearState(): void {
    this.buffIds.clear()
    this.heldCount = 0
  }

  isCanMove(): boolean {
    return this.heldCount === 0 || !stopMoving.some((state) => this.checkState(state))
  }

  isCanReleaseSkill(): boolean {
    return this.heldCount === 0 || !stopSkills.some((state) => this.checkState(state))
  }

  /** -1 when no buff holds it. */
  getLastBuffId(state: number): number {
    return this.buffIds.get(state)?.at(-1) ?? -1
  }
}
