import { HPView } from '../../battle/fighters/HPView'
import { Bar } from '../../ui'
import { lowerEdgeOfHud } from '../hud/BattleInfoUI'

/** The bar above a boss's head. As long as that is up behind the HUD, the bar waits below. */
class BossHpView extends HPView {
  /** Where the bar stands above the head. */
  private place: number | null = null

  override lateUpdate(): void {
    const bar = this.hpProgress.node
    const place = (this.place ??= bar.y)
    bar.y = Math.min(place, this.node.toLocal(0, lowerEdgeOfHud() - bar.height).y)
  }
}

export function BossHp() {
  const view = new BossHpView()
  return (
    <node name="BossHP" parts={[view]}>
      <Bar color="red" back="dark" w={140} h={22} ref={(bar) => (view.hpProgress = bar)} />
    </node>
  )
}
