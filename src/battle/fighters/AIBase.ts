import { AIObjectType } from '../../../common/battle/FighterConst'
import { DBData } from '../../../common/DBData'
import { lazy } from '../../../common/table'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { BattleField } from '../field/BattleField'

/** What a fighter has of a property that it does not hold itself. */
const defaults = lazy(() => DBData.getRoleDefaultConfig().props)

/** Everything that takes part in a fight: an id, a type, properties, and hooks for the day's start and end. */
export abstract class AIBase extends Component {
  /** Stands where the object is seen. Buffs, skills and spawn points have none. */
  rootNode!: Node
  /** The configuration: shared table rows, never changed. */
  abstract data: object
  abstract readonly kind: AIObjectType
  protected _battleField!: BattleField
  protected _rolePropMap = new Map<number, number>()
  /** In which it has failed since its life began. */
  failedTurns = 0
  private _insId = -1
  private _typeId = -1

  /** Called by the registry, before `onInit`; again when the object begins a new life. */
  init(battleField: BattleField): void {
    this._battleField = battleField
    this.failedTurns = 0
  }

  initObject(insId: number, typeId: number): void {
    this._insId = insId
    this._typeId = typeId
  }

  /** A new life: nothing of an earlier one may remain. */
  onInit(): void {}

  /** The object leaves the registry. */
  onRemove(): void {}

  /** The object waits for the next battle. What still led to the last one would keep all of it in memory. */
  forgetBattle(): void {
    this._battleField = null!
  }

  onFightStart(): void {}
  onFightEnd(): void {}

  get id(): number {
    return this._insId
  }

  get typeId(): number {
    return this._typeId
  }

  getBattleField(): BattleField {
    return this._battleField
  }

  getObjectType(): AIObjectType {
    return this.kind
  }

  getPropValue(id: number): number {
    return this._rolePropMap.get(id) ?? defaults().get(id) ?? 0
  }

  setPropValue(id: number, value: number): void {
    this._rolePropMap.set(id, value)
  }

  hasPropValue(id: number): boolean {
    return this._rolePropMap.has(id)
  }

  changePropValue(id: number, delta: number): void {
    this._rolePropMap.set(id, this.getPropValue(id) + delta)
  }
}
