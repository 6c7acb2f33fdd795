import { BattleConfig } from '../../../common/battle/BattleConst'
import { AIObjectType } from '../../../common/battle/FighterConst'
import { getHeroPrefabPathByFightTypeId } from '../../../common/prefabPaths'
import { Node } from '../../engine/Node'
import { Buff } from '../buffs/Buff'
import type { Bullet } from '../bullets/Bullet'
import type { DamageEffect } from '../effects/DamageEffect'
import type { CloneHero } from '../fighters/CloneHero'
import type { CloneRole } from '../fighters/CloneRole'
import { Hero } from '../fighters/Hero'
import type { Monster } from '../fighters/Monster'
import { Role } from '../fighters/Role'
import { looks } from '../looks'
import { Skill } from '../skills/Skill'
import { MonsterRefreshPoint } from '../spawn/MonsterRefreshPoint'
import type { AIObjectManager } from './AIObjectManager'
import { ObjectPoolManager } from './ObjectPoolManager'

/** The class of each kind of object. */
export interface ObjectOf {
  [AIObjectType.Role]: Role
  [AIObjectType.Monster]: Monster
  [AIObjectType.Hero]: Hero
  [AIObjectType.Buff]: Buff
  [AIObjectType.Skill]: Skill
  [AIObjectType.Bullet]: Bullet
  [AIObjectType.MonsterPoint]: MonsterRefreshPoint
  [AIObjectType.DamageEffect]: DamageEffect
  [AIObjectType.CloneRole]: CloneRole
  [AIObjectType.CloneHero]: CloneHero
}
export type ObjectKind = keyof ObjectOf

/** What some kinds need to know when they are made. */
export interface CreateParams {
  /** Of bullets, skills and buffs. */
  readonly attackerId?: number
  /** Of buffs. */
  readonly targetId?: number
  /** The id of the one whose copy a clone is. */
  readonly cloneFromId?: number
  /** Of monsters. */
  readonly stageType?: number
}

export interface KindRules<Item> {
  /** Null when the object cannot be made. */
  make(typeId: number, params: CreateParams, objects: AIObjectManager): Item | null
  /** What follows when the object leaves the registry. */
  leave?(object: Item, objects: AIObjectManager): void
  /** Bullets in flight still find it by its id until the day's end. */
  staysKnown?: boolean
}

const pools = ObjectPoolManager.getInstance()

/** How the objects of each kind come and go. */
export const objectKinds: { readonly [Kind in ObjectKind]: KindRules<ObjectOf[Kind]> } = {
  /** The board gives it its cell. */
  [AIObjectType.Role]: { make: () => new Node('Role').add(new Role()) },
  [AIObjectType.Hero]: { make: makeHero },
  [AIObjectType.Skill]: { make: (_typeId, { attackerId = -1 }) => new Skill(attackerId) },
  [AIObjectType.MonsterPoint]: { make: () => new MonsterRefreshPoint() },
  [AIObjectType.Buff]: {
    make: (_typeId, { attackerId = -1, targetId = -1 }) => new Buff(attackerId, targetId),
    leave: (buff, objects) => objects.getFighter(buff.targetId)?.getBuffController().removeBuff(buff.id),
  },
  [AIObjectType.Bullet]: {
    make: makeBullet,
    leave: (bullet) => pools.recycleBullet(bullet),
  },
  [AIObjectType.Monster]: {
    make: (typeId, { stageType = 0 }) => pools.getMonster(typeId, stageType),
    leave: (monster) => pools.recycleMonster(monster),
  },
  [AIObjectType.DamageEffect]: {
    make: () => pools.getDamageEffect(),
    leave: (effect) => pools.recycleDamageEffect(effect),
  },
  [AIObjectType.CloneRole]: {
    make: (_typeId, { cloneFromId = -1 }) => pools.getCloneRole(cloneFromId),
    leave: (clone) => clone.isRecycle || pools.recycleCloneRole(clone),
    staysKnown: true,
  },
  [AIObjectType.CloneHero]: {
    make: (typeId, { cloneFromId = BattleConfig.HERO_INS_ID }) => pools.getCloneHero(cloneFromId, typeId),
    leave: (clone) => clone.isRecycle || pools.recycleCloneHero(clone),
    staysKnown: true,
  },
}

function makeHero(typeId: number): Hero {
  const hero = new Node('Container').add(new Hero())
  hero.rootNode = hero.node
  looks.addFigure(hero.node, getHeroPrefabPathByFightTypeId(typeId), (figure) => {
    hero.onPrefabLoaded(figure)
    hero.showHp()
  })
  return hero
}

function makeBullet(typeId: number, { attackerId = -1 }: CreateParams, objects: AIObjectManager): Bullet | null {
  const attacker = objects.getFighter(attackerId)
  if (!attacker) return null
  const bullet = pools.getBullet(typeId, attacker)
  bullet.setAttackerId(attackerId)
  return bullet
}
