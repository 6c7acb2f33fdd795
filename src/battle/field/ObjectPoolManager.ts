/*
 * Hands out the bullets, monsters, damage effects, clones and board nodes of a fight, and reuses
 * returned ones before it builds new ones. A getter asks its pool, with a key where the looks or
 * owners differ, and falls back to building the object. The matching recycle method has to file
 * the object under the key by which the getter will look for it. The one shared instance outlives
 * a battle, so onExitBattleField must run at the end of each to clear the clones and make the kept
 * fighters, bullets and effects forget it.
 */
import { BattleConfig } from '../../../common/battle/BattleConst'
import { RoleProperties } from '../../../common/battle/FighterConst'
import { DBData } from '../../../common/DBData'
import { getHeroPrefabPathByFightTypeId } from '../../../common/prefabPaths'
import { BOSSHPBarPrefabPath } from '../../../common/stages/MonsterConfig'
import { StageModes } from '../../../common/stages/StageModes'
import { DamageEffectPrefabPath } from '../../effects/DamageTxt'
import { instantiate, type Prefab } from '../../engine/assets'
import { Node } from '../../engine/Node'
import { pictureSize } from '../../engine/pictures'
import { Bullet } from '../bullets/Bullet'
import { DamageEffect } from '../effects/DamageEffect'
import { CloneHero } from '../fighters/CloneHero'
import { CloneRole } from '../fighters/CloneRole'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import { HPView } from '../fighters/HPView'
import { Monster } from '../fighters/Monster'
import { MonsterBody } from '../fighters/MonsterBody'
import { looks } from '../looks'
import { isBossFighter } from '../stageMonsters'
import { Pool } from './Pool'

export const MaxLevelTipsPrefabPath = 'RawAssets/UI/Module/BattleUI/Prefab/Role/MaxLevelTips'

/** The place of a boss's hit-point bar. */
const HP_BAR = { x: 4, y: 70 }

/**
 * Some pools hold objects that sit on a node, others hold bare nodes; these two functions tell a
 * pool how to get from its item to the node.
 */
const nodeOf = ({ rootNode }: { rootNode: Node }) => rootNode
const itself = (node: Node) => node

/** Keeps what fights use in great numbers, from one battle to the next. */
export class ObjectPoolManager {
  private static instance: ObjectPoolManager | null = null
  private readonly bullets = new Pool<Bullet>({ limit: 20, nodeOf })
  private readonly monsters = new Pool<Monster>({ limit: 40, nodeOf })
  private readonly damageEffects = new Pool<DamageEffect>({ limit: 100, nodeOf })
  private readonly addStepNodes = new Pool<Node>({ limit: 16, nodeOf: itself })
  private readonly talkNodes = new Pool<Node>({ limit: 10, nodeOf: itself })
  private readonly maxLevelTips = new Pool<Node>({ limit: 5, nodeOf: itself })
  /**
   * Unlike the pools above, the two for clones are given no limit; they are emptied at the end of
   * each battle instead.
   */
  private readonly cloneRoles = new Pool<CloneRole>({ nodeOf, staysInTree: true })
  private readonly cloneHeroes = new Pool<CloneHero>({ nodeOf, staysInTree: true })

  static getInstance(): ObjectPoolManager {
    return (this.instance ??= new ObjectPoolManager())
  }

  /** Clones belong to the battle's screen and go with it. */
  onExitBattleField(): void {
    this.cloneRoles.clear()
    this.cloneHeroes.clear()
    const kept = [...this.bullets.endBattle(), ...this.monsters.endBattle(), ...this.damageEffects.endBattle()]
    // Only objects that carry battle state are told to forget it; the pools of bare nodes are left
    // as they are.
    for (const object of kept) object.forgetBattle()
  }

  // Bullets, by their look: the same picture may come in two sizes

  getBullet(typeId: number, attacker: FightRoleBase): Bullet {
    // The fight level is the index into show_prefab, so level 2 picks the third entry. An unknown
    // bullet type or a level without an entry gives look 0.
    const look = DBData.getBulletTypeConfig().get(typeId)?.show_prefab[attacker.getPropValue(RoleProperties.fight_level)] ?? 0
    const bullet = this.bullets.take(look) ?? makeBullet(look)
    // Set on reused bullets too, because the last attacker may have had another scale.
    bullet.rootNode.scale = attacker.getBulletScale()
    return bullet
  }

  recycleBullet(bullet: Bullet): void {
    this.bullets.give(bullet, bullet.look)
  }

  // Monsters, by their type

  getMonster(typeId: number, stageType: number): Monster {
    // A boss gets a bar except in endless stages; a stage type without a mode counts as not
    // endless.
    const hasBar = isBossFighter(typeId) && !StageModes[stageType]?.isEndless
    return this.monsters.take(monsterKey(typeId, hasBar)) ?? makeMonster(typeId, hasBar)
  }

  recycleMonster(monster: Monster): void {
    // The key is rebuilt from the monster itself. makeMonster sets hasBar but not typeId, so
    // typeId must have been set to the requested type before the monster comes back.
    this.monsters.give(monster, monsterKey(monster.typeId, monster.hasBar))
  }

  getDamageEffect(): DamageEffect {
    return this.damageEffects.take() ?? makeDamageEffect()
  }

  recycleDamageEffect(effect: DamageEffect): void {
    this.damageEffects.give(effect)
  }

  // What the board shows

  getAddStepNode(prefab: Prefab): Node {
    // The prefab matters only when the pool is empty. A reused node keeps the prefab it was made
    // from, so callers have to pass the same one each time.
    return this.addStepNodes.take() ?? instantiate(prefab)
  }

  recycleAddStepNode(node: Node): void {
    this.addStepNodes.give(node)
  }

  getFightTalkNode(prefab: Prefab): Node {
    return this.talkNodes.take() ?? instantiate(prefab)
  }

  recycleFightTalkNode(node: Node): void {
    this.talkNodes.give(node)
  }

  getMaxLevelTips(): Node {
    const known = this.maxLevelTips.take()
    if (known) return known
    const node = new Node('MaxLevelTipsNode')
    looks.addFigure(node, MaxLevelTipsPrefabPath)
    return node
  }

  recoverMaxLevelTips(node: Node | null): void {
    // Null and nodes that are no longer valid are dropped, so they are not handed out again.
    if (node?.isValid) this.maxLevelTips.give(node)
  }

  // Clones, by the id of the one whose copy they are

  /** A new clone gets its cell (`rootNode`) from the board. */
  getCloneRole(mainRoleId: number): CloneRole {
    const clone = this.cloneRoles.take(mainRoleId) ?? new Node('ContainerRole').add(new CloneRole())
    clone.isRecycle = false
    return clone
  }

  recycleCloneRole(clone: CloneRole): void {
    // The main role's id is read before onRecycle runs, so the key does not depend on what that
    // resets. A clone without a main role is filed under -1.
    this.cloneRoles.give(clone, clone.getMainRole()?.id ?? -1)
    clone.onRecycle()
  }

  getCloneHero(mainHeroId: number, typeId: number): CloneHero {
    // The type counts only for a new clone; a reused one keeps the figure it was built with, found
    // by the main hero's id alone.
    const clone = this.cloneHeroes.take(mainHeroId) ?? makeCloneHero(typeId)
    clone.isRecycle = false
    return clone
  }

  recycleCloneHero(clone: CloneHero): void {
    this.cloneHeroes.give(clone, clone.getMainRole()?.id ?? -1)
    clone.onRecycle()
  }
}

/** Puts an object on a node of its own. */
function withNode<T extends Bullet | Monster | DamageEffect | CloneHero>(object: T, name: string): T {
  // The node is assigned before the object is added to it, so rootNode is already there while it
  // is being added.
  object.rootNode = new Node(name)
  return object.rootNode.add(object)
}

function makeBullet(look: number): Bullet {
  const bullet = withNode(new Bullet(), 'Bullet')
  bullet.look = look
  const effect = DBData.effectConfig.get(look)
  if (effect) {
    const { x, y } = effect.eff_scale
    // A scale of 0 is read as 1 on each axis, so 0 and 2 become 1 and 2. Without an effect config
    // the bullet still works as an object but gets no figure.
    looks.addFigure(bullet.rootNode, BattleConfig.EFFECT_ROOT_PATH + effect.eff_path, (figure) => figure.setScale(x || 1, y || 1))
  }
  return bullet
}

function monsterKey(typeId: number, hasBar: boolean): string {
  // A boss of type 7 is filed as "7 with a bar" or as "7", so one built for an endless stage is
  // not handed out where a bar is needed.
  return `${typeId}${hasBar ? ' with a bar' : ''}`
}

function makeMonster(typeId: number, hasBar: boolean): Monster {
  const monster = withNode(new Monster(), 'Monster')
  monster.hasBar = hasBar
  const path = DBData.getMonsterConfigById(typeId)?.show_prefab ?? ''
  // The body has a node of its own below the root. Shadow and bar hang on the root, so moving or
  // scaling the figure leaves them alone.
  const figure = new Node('Figure')
  monster.body = figure.add(new MonsterBody(isBossFighter(typeId)))
  monster.rootNode.addChild(figure)
  looks.addShadow(monster.rootNode, path)
  looks.addFigure(figure, path)
  if (hasBar) {
    looks.addFigure(monster.rootNode, BOSSHPBarPrefabPath, (bar) => {
      bar.setPosition(HP_BAR.x, HP_BAR.y)
      // Seen above the head, however tall the boss is drawn.
      const height = pictureSize(path)?.height ?? 0
      // The bar's own y is subtracted because its parts are placed relative to it. For a picture
      // 200 high a part gets 100 + 20 - 70 = 50, which is 120 from the root: 20 above the upper
      // edge of a centred picture.
      for (const part of bar.children) part.y = height / 2 + 20 - HP_BAR.y
      monster.hpView = bar.getBelow(HPView)
      // The view must be set first; this call then brings the new bar up to the monster's present
      // hit points.
      monster.showHp()
    })
  }
  return monster
}

function makeDamageEffect(): DamageEffect {
  const effect = withNode(new DamageEffect(), 'DamageEffect')
  looks.addFigure(effect.rootNode, DamageEffectPrefabPath, (figure) => {
    effect.damageTxtNode = figure
    // Shows the value once the text node is known, in case it was set before the figure was there.
    effect.showDamageValue()
  })
  return effect
}

function makeCloneHero(typeId: number): CloneHero {
  const clone = withNode(new CloneHero(), 'ContainerHero')
  looks.addFigure(clone.rootNode, getHeroPrefabPathByFightTypeId(typeId), (figure) => clone.onPrefabLoaded(figure))
  return clone
}
