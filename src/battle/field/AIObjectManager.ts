import { BattleConfig } from '../../../common/battle/BattleConst'
import { AIObjectType, RoleProperties } from '../../../common/battle/FighterConst'
import { reportOnce } from '../../../common/battle/reportOnce'
import { guarded, tellFault } from '../../engine/guard'
import { bulletFight } from '../bullets/bulletFight'
import { MonsterBoxes } from '../bullets/MonsterBoxes'
import type { AIBase } from '../fighters/AIBase'
import { FightRoleBase } from '../fighters/FightRoleBase'
import { AIFightController } from './AIFightController'
import type { BattleField } from './BattleField'
import { type CreateParams, type KindRules, type ObjectKind, objectKinds, type ObjectOf } from './objectKinds'
import { ObjectList } from './ObjectList'

/** Each kind has as many ids, one range after the other. */
const IDS_PER_KIND = 10_000

/** Five seconds, for one that fails in every step. */
const MOST_FAILED_TURNS = 300

const { Monster, Bullet, DamageEffect, CloneRole, CloneHero, MonsterPoint } = AIObjectType
const goingAtDayEnd = [Monster, Bullet, DamageEffect, CloneRole, CloneHero, MonsterPoint] as const

type FighterKind = typeof AIObjectType.Role | typeof AIObjectType.Hero | typeof Monster | typeof CloneRole | typeof CloneHero

/** Every object of one battle, by id and by kind. */
export class AIObjectManager {
  private readonly objects = new Map<number, AIBase>()
  private readonly lists = new Map<ObjectKind, ObjectList<AIBase>>()
  /** The id given out last, by kind. */
  private readonly lastIds = new Map<ObjectKind, number>()
  private readonly monsterBoxes = new MonsterBoxes()

  constructor(private readonly field: BattleField) {}

  // Finding

  getObjectById(id: number): AIBase | undefined {
    return this.objects.get(id)
  }

  getFighter(id: number): FightRoleBase | undefined {
    const object = this.objects.get(id)
    return object instanceof FightRoleBase ? object : undefined
  }

  /** All objects of a kind, the oldest first, as they are now: the list never changes in the caller's hands. */
  getObjectList<Kind extends ObjectKind>(kind: Kind): readonly ObjectOf[Kind][] {
    return this.listOf(kind).take() as readonly ObjectOf[Kind][]
  }

  /** Fighters of a kind, and of a group unless that is -1. */
  getObjectListByGroup<Kind extends FighterKind>(kind: Kind, groupId = -1): readonly ObjectOf[Kind][] {
    const all = this.getObjectList(kind)
    return groupId < 0 ? all : all.filter((object) => object.data.group_id === groupId)
  }

  /** The same without roles that do not fight yet. */
  getFightObjectListByGroup<Kind extends FighterKind>(kind: Kind, groupId = -1): readonly ObjectOf[Kind][] {
    return this.getObjectListByGroup(kind, groupId).filter((object) => object.getPropValue(RoleProperties.fight_level) >= 1)
  }

  /** The monsters as they stand now, for searches in great numbers. */
  getMonsterBoxes(): MonsterBoxes {
    return this.monsterBoxes.update(this.getObjectList(Monster))
  }

  private listOf(kind: ObjectKind): ObjectList<AIBase> {
    const known = this.lists.get(kind)
    if (known) return known
    const made = new ObjectList<AIBase>()
    this.lists.set(kind, made)
    return made
  }

  // Coming and going

  /** Null when the object cannot be made. */
  createAIObject<Kind extends ObjectKind>(kind: Kind, typeId: number, params: CreateParams = {}): ObjectOf[Kind] | null {
    const id = kind === AIObjectType.Hero ? BattleConfig.HERO_INS_ID : this.getCreateObjectId(kind)
    const object = id > 0 ? objectKinds[kind].make(typeId, params, this) : null
    if (!object) return null
    object.init(this.field)
    object.initObject(id, typeId)
    this.objects.set(id, object)
    const list = this.listOf(kind)
    // A clone that is used again has an earlier id as well, but it fights once.
    if (!objectKinds[kind].staysKnown || !list.has(object)) list.add(object)
    try {
      object.onInit()
      return object
    } catch (error) {
      tellFault(error)
      this.removeObject(id)
      return null
    }
  }

  /** The next free id of a kind, from the last one on; -1 when all are taken. */
  getCreateObjectId(kind: ObjectKind): number {
    const first = kind * IDS_PER_KIND
    let id = this.lastIds.get(kind) ?? first
    const tries = this.listOf(kind).length < IDS_PER_KIND ? IDS_PER_KIND : 0
    for (let tried = 0; tried < tries; tried++) {
      if (!this.objects.has(id)) {
        this.lastIds.set(kind, id)
        return id
      }
      id = id + 1 < first + IDS_PER_KIND ? id + 1 : first
    }
    reportOnce(`All ids of objects of kind ${kind} are taken`)
    return -1
  }

  /** An id that is not there is ignored. */
  removeObject(id: number): void {
    const object = this.objects.get(id)
    if (!object) return
    const kind = object.kind as ObjectKind
    const { leave, staysKnown } = objectKinds[kind] as KindRules<AIBase>
    guarded(() => object.onRemove())
    guarded(() => leave?.(object, this))
    if (staysKnown) return
    this.objects.delete(id)
    this.listOf(kind).remove(object)
  }

  // The fight

  /** One step of everybody, kind after kind: who comes or goes in one turn is seen by the next. */
  update(): void {
    this.letAct(AIObjectType.Hero, AIFightController.HeroFight)
    this.letAct(AIObjectType.CloneHero, AIFightController.CloneHeroFight)
    this.letAct(AIObjectType.Role, AIFightController.RoleFight)
    this.letAct(AIObjectType.CloneRole, AIFightController.CloneRoleFight)
    this.letAct(AIObjectType.Monster, AIFightController.MonsterFight)
    this.monsterBoxes.onMove()
    this.letAct(AIObjectType.Bullet, bulletFight)
    this.letAct(AIObjectType.Role, AIFightController.BuffFight)
    this.letAct(AIObjectType.Monster, AIFightController.BuffFight)
    this.letAct(AIObjectType.MonsterPoint, AIFightController.RefreshMonster)
    this.letAct(AIObjectType.DamageEffect, AIFightController.updateShowDamageEffect)
    if (this.field.checkIsClear()) this.field.onClear()
  }

  /** All of a kind, one after the other. Who fails misses the rest of his turn, and all others have theirs. */
  private letAct<Kind extends ObjectKind>(kind: Kind, act: (object: ObjectOf[Kind]) => void): void {
    for (const object of this.getObjectList(kind)) {
      try {
        act(object)
      } catch (error) {
        tellFault(error)
        this.onTurnFailed(object)
      }
    }
  }

  /** What fails again and again would never go by itself, and the day never end. */
  private onTurnFailed(object: AIBase): void {
    object.failedTurns += 1
    const isPassing = goingAtDayEnd.some((kind) => kind === object.kind)
    if (isPassing && object.failedTurns > MOST_FAILED_TURNS) this.removeObject(object.id)
  }

  onFightStart(): void {
    for (const object of [...this.objects.values()]) guarded(() => object.onFightStart())
  }

  /** Roles, the hero and their skills stay for the next day. */
  onFightEnd(): void {
    for (const object of [...this.objects.values()]) guarded(() => object.onFightEnd())
    for (const kind of goingAtDayEnd) for (const { id } of this.getObjectList(kind)) this.removeObject(id)
    this.forgetClones()
  }

  /** No bullet needs them any more: all their ids are free again. */
  private forgetClones(): void {
    for (const [id, object] of this.objects) {
      if (!objectKinds[object.kind as ObjectKind].staysKnown) continue
      this.objects.delete(id)
      this.listOf(object.kind as ObjectKind).remove(object)
    }
  }

  /** A monster was moved out of its turn. */
  onMonsterPushed(): void {
    this.monsterBoxes.onMove()
  }

  onRelease(): void {
    this.objects.clear()
    this.lists.clear()
  }
}
