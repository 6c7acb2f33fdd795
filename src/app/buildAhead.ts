import { hasPendingLoads, makeSpare } from '../engine/assets'
import { onFrameEnd } from '../engine/frame'
import type { Node } from '../engine/Node'
import { wasTouched } from '../engine/touch'
import { ModuleDefine, screenPath, type ScreenEntry } from '../framework/ModuleDefine'
import { UIManager } from '../framework/UIManager'
import { hallTabs } from '../hall/hallTabs'
import { hallButtons } from '../lobby/main/hallButtons'

const { LoginUI, HallUI, HallTopUI, HallMidUI, HallBottomUI, FarmUI, BattleUI, CardInfoUI } = ModuleDefine

/** What the player will open soon, in about this order. */
const likely: readonly ScreenEntry[] = [
  ...[HallUI, HallTopUI, HallMidUI, HallBottomUI, FarmUI, BattleUI],
  ...hallTabs.map(({ screen }) => screen),
  CardInfoUI,
  ...hallButtons.meadow.map(({ screen }) => screen),
]

/** Seconds without a touch after which it begins, and seconds between two steps. */
const QUIET = 1
const PAUSE = 0.1

/** Builds screens while nobody touches anything, and draws them a step later: to do all that when they open would hold up the frames. */
export function buildAhead(draw: (tree: Node) => void): void {
  let wait = QUIET
  let undrawn: Node | null = null
  onFrameEnd((dt) => {
    wait = wasTouched() ? QUIET : wait - dt
    if (wait > 0 || hasPendingLoads() || isFighting()) return
    wait = PAUSE
    const built = undrawn
    undrawn = built ? null : buildNext()
    if (built?.isValid) draw(built)
  })
}

function buildNext(): Node | null {
  for (const entry of likely) {
    const tree = UIManager.has(entry) ? null : makeSpare(screenPath(entry))
    if (tree) return tree
  }
  return null
}

function isFighting(): boolean {
  return !UIManager.getScreen(LoginUI) && !UIManager.getScreen(HallUI)
}
