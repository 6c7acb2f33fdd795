import './page.css'
import { stepFrame } from '../engine/frame'
import { liveRoot } from '../engine/Node'
import { usePlatform } from '../engine/platform'
import { openScreen } from '../render/browser'
import { runFrames } from '../render/frameLoop'
import { launch } from './launch'

// The start of the game in a browser. Until the first frame the page shows its own loading picture.

const screen = await openScreen(document.getElementById('game')!)

// The texts of the content server lie beside the game itself.
// Tests ask for the tutorial when they want it.
const isGuide = import.meta.env.MODE !== 'test' || location.search === '?guide'
launch({ cdnRoot: new URL('vexo/Android/', location.href).href, isGuide })
screen.show(liveRoot!)

function frame(dt: number): void {
  stepFrame(dt)
  screen.draw(dt)
}
frame(1 / 60)
document.getElementById('loading')?.remove()
performance.mark('first frame')

if (import.meta.env.MODE === 'test') {
  // A test looks into the game and lets time pass itself.
  const { offerGame } = await import('./testAccess')
  offerGame(frame, stepFrame)
} else {
  usePlatform({ quit: runFrames(frame, stepFrame) })
}
