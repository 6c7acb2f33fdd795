import './page.css'
import type { LoginUI } from '../account/login/LoginUI'
import { stepFrame } from '../engine/frame'
import { guarded } from '../engine/guard'
import { liveRoot } from '../engine/Node'
import { platform, usePlatform } from '../engine/platform'
import { ModuleDefine } from '../framework/ModuleDefine'
import { UIManager } from '../framework/UIManager'
import { GameNetWork } from '../net/GameNetWork'
import { HeartBeat } from '../net/HeartBeat'
import { netServices } from '../net/netServices'
import { loadRest, openScreen } from '../render/browser'
import { runFrames } from '../render/frameLoop'
import { pause } from '../render/pause'
import type { Screen } from '../render/Screen'
import { askBeforeLeaving } from './askBeforeLeaving'
import { launchLogin } from './launchLogin'
import { showOnlyWhileLost } from './showOnlyWhileLost'

// The start of the game in a browser. Until the first frame the page shows its own loading picture.

/** Of the page: tells the player that the game cannot start. */
declare const tellTrouble: (message: string) => void
/** Of the page: loads it anew, and what is missing of the program. */
declare const restart: () => void

/** Some browsers never fetch again what has failed once. */
const question = { tipsTxt: '游戏没有下载完整，请检查网络后重试', sureBtnText: '重 试', isHideCancelBtn: true, sureCallback: restart }

/** Brings the program behind the login screen. */
async function loadGame(): Promise<void> {
  for (let tries = 1; ; tries++) {
    // In parts: to run all at once would hold up the frames.
    const parts = Promise.all([import('../../common/DBData'), import('./prefabs')])
    const game = await parts.then(() => import('./connectGame')).catch((error: unknown) => console.warn(error))
    if (game) {
      netServices.withdraw(question)
      game.connectGame()
      game.buildAhead((tree) => screen.prepare(tree))
      return
    }
    if (tries === 3) netServices.ask(question)
    await pause(2)
  }
}

/** Whether the player waits for an answer, or is about to enter the game, now that all of it that he needs is here. */
function isLineNeeded(): boolean {
  const login = UIManager.getScreen(ModuleDefine.LoginUI) as LoginUI | null
  const network = GameNetWork.GetInstance()
  // Without the login screen he is on his way back, until all that he owns is there.
  const isEntering = login ? platform.loaded() === 1 && login.isPlayerWaiting : network.checkNetWorkOpen(false) && !network.checkInGame(false)
  return network.isAnswerDue || isEntering
}

async function openGame(): Promise<Screen> {
  const opened = await openScreen(document.getElementById('game')!)
  // Tests ask for the tutorial when they want it.
  const isGuide = import.meta.env.MODE !== 'test' || location.search === '?guide'
  // The content server is where the page comes from. Not below its path: a link may have a slash too many.
  launchLogin({ cdnRoot: `${location.origin}/vexo/Android/`, isGuide })
  opened.show(liveRoot!)
  return opened
}

const page = document.getElementById('loading')!
const opened = openGame()
opened.catch((error: unknown) => tellTrouble(String(error)))
const screen = await opened
loadRest(screen, { loadProgram: loadGame, isLineNeeded }).catch((error: unknown) => {
  console.error(error)
  // One of its own: the other is taken back when the program arrives.
  netServices.ask({ ...question })
})

guarded(() => screen.play(1 / 60))
showOnlyWhileLost(page, screen)
askBeforeLeaving()
performance.mark('first frame')

if (import.meta.env.MODE === 'test') {
  // A test looks into the game and lets time pass itself.
  const { offerGame } = await import('./testAccess')
  offerGame(screen)
} else {
  usePlatform({ quit: runFrames((dt) => screen.play(dt), stepFrame, (seconds) => HeartBeat.GetInstance().onSleep(seconds)) })
}

if (import.meta.env.MODE === 'development') {
  const { comeBack } = await import('./comeBack')
  await comeBack()
}
