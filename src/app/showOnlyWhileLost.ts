import type { Screen } from '../render/Screen'

/** Seconds that the browser has to bring the graphics card back, while the player looks on. */
const patience = 5

/**
 * The page in which the game was loaded goes as soon as there is a picture. One that stays lost leaves the game standing: then
 * that page comes back, says so, and offers to start anew.
 */
export function showOnlyWhileLost(page: HTMLElement, screen: Screen): void {
  let seconds = 0
  const look = () => {
    if (!screen.isLost) {
      seconds = 0
      page.remove()
    } else if (!document.hidden && (seconds += 1) === patience) {
      page.hidden = false
      page.className = 'trouble'
      page.querySelector('p')!.textContent = '画面没有恢复，请重新进入游戏'
      document.body.append(page)
    }
  }
  look()
  setInterval(look, 1000)
}
