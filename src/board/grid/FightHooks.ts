/*
 * Changes the board while a fight runs. For swallowing, killing and shuffling, functions of the
 * model name the places, with the battle field's own random source, and the views at those places
 * then play what has happened. Clones are added and roles looked up without any such draw.
 */
import { BattleConfig } from '../../../common/battle/BattleConst'
import { AIObjectType } from '../../../common/battle/FighterConst'
import type { CellPlace } from '../../battle/board'
import type { CloneHero } from '../../battle/fighters/CloneHero'
import type { CloneRole } from '../../battle/fighters/CloneRole'
import type { Role } from '../../battle/fighters/Role'
import { EffectManager } from '../../effects/EffectManager'
import type { Point } from '../../engine/Node'
import { killOne, shuffle, swallowBeside } from '../model/changes'
import { neighboursOf, placeAt } from '../model/places'
import type { BattleUI } from './BattleUI'
import { RoleGridView } from './RoleGridView'

/** Seconds until shuffled roles appear at their new places. */
const SHUFFLE_TIME = 0.5

/** What skills do to the board during a fight: they clone, swallow, kill and shuffle roles. */
export class FightHooks {
  constructor(private readonly ui: BattleUI) {}

  createCloneRole(clone: CloneRole, row: number, column: number, effectId: number): void {
    const view = this.ui.cells.showClone(clone, row, column)
    if (effectId > 0) EffectManager.ins.createEffect(effectId, this.ui.upEffectNode, view.node.toWorld())
  }

  /**
   * The point is local to heroRootNode, under which the clone is hung.
   */
  createCloneHero(typeId: number, { x, y }: Point): CloneHero | null {
    const params = { cloneFromId: BattleConfig.HERO_INS_ID }
    const clone = this.ui.battleField.getAIManager().createAIObject(AIObjectType.CloneHero, typeId, params)
    if (!clone) return null
    this.ui.heroRootNode.addChild(clone.rootNode)
    clone.rootNode.active = true
    clone.rootNode.setPosition(x, y)
    return clone
  }

  getHitRoleList(cells: readonly CellPlace[]): Role[] {
    // A position without a view or a role adds nothing, so the result may be shorter than `cells`.
    return cells.flatMap(({ rowIndex, columnIndex }) => this.ui.cells.at(placeAt(rowIndex, columnIndex))?.role ?? [])
  }

  checkNearRole(role: Role, groupId: number): boolean {
    const { model, cells } = this.ui
    // The model is asked first because a view keeps its `role` after that role has left the board.
    return neighboursOf(placeOf(role), model.rowNumber).some((place) => model.at(place) && cells.at(place)?.role?.data.group_id === groupId)
  }

  swallowRole(role: Role): void {
    const place = swallowBeside(this.ui.model, placeOf(role), this.ui.battleField.random)
    if (place !== null) this.takeAway(place).onSwallow()
  }

  randomSeckillRole(): void {
    const place = killOne(this.ui.model, this.ui.battleField.random)
    if (place !== null) this.takeAway(place).onSeckill()
  }

  /**
   * The view comes back still showing its role; the caller's onSwallow or onSeckill hides it after
   * the puff.
   */
  private takeAway(place: number): RoleGridView {
    const view = this.ui.cells.at(place)!
    this.ui.display.playPuff(view)
    return view
  }

  randomAllRolePosition(count: number, effectId: number): void {
    const { model, cells, lowEffectNode, battleField } = this.ui
    const moves = shuffle(model, count, battleField.random)
    // Collected before arrange gives the places new views. With moves 3 to 7 and 7 to 3, the views
    // from 3 and 7 are put at 7 and 3, and the same index joins move and view later on.
    const views = moves.map(({ from }) => cells.at(from)!)
    cells.arrange(moves.map(({ to }) => to), views)
    for (const view of views) {
      view.playRoleRandomDisappear()
      if (effectId > 0) EffectManager.ins.createEffect(effectId, lowEffectNode, view.node.toWorld())
    }
    // The views move only now, when they have shrunk to nothing; until then they vanish at their
    // old places.
    this.ui.scheduleOnce(() => {
      for (const [index, view] of views.entries()) {
        view.updateGridInfo(cells.infoOf(moves[index].to))
        view.playRoleRandomAppear()
      }
    }, SHUFFLE_TIME)
  }
}

/**
 * Works only for a role whose root node carries a RoleGridView.
 */
function placeOf({ rootNode }: Role): number {
  return rootNode.get(RoleGridView)!.info.place
}
