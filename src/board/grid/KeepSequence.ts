import { BattleProperties } from '../../../common/battle/BattleConst'
import { StageDBData } from '../../../common/stages/StageDBData'
import { EffectManager } from '../../effects/EffectManager'
import { instantiate } from '../../engine/assets'
import type { Node } from '../../engine/Node'
import { ConstEffectID } from '../../framework/CommonConst'
import { byLevel, getKeepPlaces, keepOnly, lineUp, selectRoleByLevel } from '../model/keepRoles'
import type { BattleUI } from './BattleUI'
import { HandleState } from './BoardFlow'
import type { RoleGridView } from './RoleGridView'

const LINE_UP_TIME = 0.5
/** Seconds from one role to the next, when they leave and when they come back. */
const GAP = { leave: 0.5, comeBack: 0.57 } as const
const TRANSITION_TIME = 1

/** After some bosses the best roles stay and all others make room for new ones. */
export class KeepSequence {
  constructor(private readonly ui: BattleUI) {}

  onWinBoss(): void {
    const { ui } = this
    const { model, cells, flow } = ui
    flow.state = HandleState.Select_Role
    const lists = byLevel(model)
    const carried = ui.battleField.getBattleGlobal().getPropValue(BattleProperties.Carry_Num)
    const kept = selectRoleByLevel(model, lists, carried)
    const views = kept.map((place) => cells.at(place)!)
    this.playLineUp(lineUp(model, lists))

    const keepList = StageDBData.GetBattleGridKeepConfig(ui.specialGridViewCtrl.getCurBattleGridIdConfig()?.keep_grid_id ?? 0)
    const places = getKeepPlaces(model, keepList, kept.length)
    keepOnly(model, kept, places)

    for (const [index, view] of views.entries()) this.later(LINE_UP_TIME + GAP.leave * index, () => this.leave(view))
    const allLeft = LINE_UP_TIME + GAP.leave * views.length + 0.25
    this.later(allLeft, () => this.playTransitionAnimation())
    const comeBack = allLeft + TRANSITION_TIME
    this.later(comeBack, () => this.clearOthers(places, views))
    for (const [index, view] of views.entries()) this.later(comeBack + GAP.comeBack * index, () => this.comeBack(view, places[index]))
    this.later(comeBack + GAP.comeBack * views.length, () => {
      flow.isSelectKeepRoleEnd = true
      flow.state = HandleState.Anamation
    })
  }

  private later(time: number, act: () => void): void {
    this.ui.scheduleOnce(act, time)
  }

  /** Every role goes where the strongest ones stand first; those without room are not seen. */
  private playLineUp(goals: ReadonlyMap<number, number>): void {
    const { cells } = this.ui
    for (const [place, view] of cells.all()) {
      const goal = goals.get(place)
      if (goal === undefined) view.node.active = false
      else view.slideTo(cells.infoOf(goal), LINE_UP_TIME)
    }
  }

  private leave(view: RoleGridView): void {
    // It had no room among the best: nobody sees it, and it must not vanish later.
    if (!view.node.active) return
    view.onKeepRoleDisappear()
    EffectManager.ins.createEffect(ConstEffectID.RoleDisappearEffectID, this.ui.upEffectNode, view.node.toWorld())
  }

  private playTransitionAnimation(): void {
    const transition: Node = instantiate(this.ui.transitionPrefab)
    this.ui.node.addChild(transition)
    // Nobody sees the old board go: the clouds are closed.
    this.later(TRANSITION_TIME / 2, () => { for (const [, { node }] of this.ui.cells.all()) node.active = false })
    this.later(TRANSITION_TIME, () => transition.destroy())
  }

  /** The kept roles get their new places, all other places wait for new roles. */
  private clearOthers(places: readonly number[], kept: readonly RoleGridView[]): void {
    const { cells } = this.ui
    const known = [...cells.all()]
    const others = known.map(([, view]) => view).filter((view) => !kept.includes(view))
    const otherPlaces = known.map(([place]) => place).filter((place) => !places.includes(place))
    cells.arrange([...places, ...otherPlaces], [...kept, ...others])
    for (const [index, view] of others.entries()) {
      view.onClear()
      view.updateGridInfo(cells.infoOf(otherPlaces[index]))
    }
  }

  private comeBack(view: RoleGridView, place: number): void {
    view.updateGridInfo(this.ui.cells.infoOf(place))
    view.onKeepRoleShow()
    EffectManager.ins.createEffect(ConstEffectID.RoleShowEffectID, this.ui.upEffectNode, view.node.toWorld())
  }
}
