import { launch } from '../src/app/launch'
import { GlobalPropSelectUI } from '../src/board/popups/GlobalPropSelectUI'
import { hasPendingLoads } from '../src/engine/assets'
import { stepFrame } from '../src/engine/frame'
import { ModuleDefine } from '../src/framework/ModuleDefine'
import type { UIBase } from '../src/framework/UIBase'
import { UIManager } from '../src/framework/UIManager'
import type { GameInFront } from '../tests/support/board/battle'

/** The game as it runs for a player, without a picture. */
const game: GameInFront = {
  frame: () => stepFrame(1 / 60),
  settle() {
    do game.frame()
    while (hasPendingLoads())
  },
  screen: <Screen extends UIBase>(key: keyof typeof ModuleDefine) => UIManager.getScreen(ModuleDefine[key]) as Screen | null,
  /** The first offer of a pick is all that is ever tapped. */
  tap() {
    const pick = UIManager.getScreen(ModuleDefine.PropSelectUI)
    if (pick instanceof GlobalPropSelectUI) pick.onClickTag(0)
  },
}

/** Starts the game in this process; once is enough for many battles. */
export function startGame(): GameInFront {
  launch()
  game.settle()
  return game
}
