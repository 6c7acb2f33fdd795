import type { Screen } from '../render/Screen'

/** Seconds that the browser has to bring the graphics card back, while the player looks on. */
const patience = 5

/** A picture that stays lost leaves the game standing: then the page in which it was loaded says so, and offers to start anew. */
export function offerRestart(screen: Screen, page: HTMLElement): void {
  let clock = 0
  screen.canvas.addEventListener('webglcontextlost', () => {
    let seconds = 0
    clearInterval(clock)
    clock = window.setInterval(() => {
      if (document.hidden || (seconds += 1) < patience) return
      clearInterval(clock)
      page.hidden = false
      page.className = 'trouble'
      page.querySelector('p')!.textContent = '画面没有恢复，请重新进入游戏'
      document.body.append(page)
    }, 1000)
  })
  screen.canvas.addEventListener('webglcontextrestored', () => {
    clearInterval(clock)
    page.remove()
  })
}
