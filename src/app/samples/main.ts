import '../page.css'
import { hasPendingLoads } from '../../engine/assets'
import { stepFrame } from '../../engine/frame'
import { liveRoot } from '../../engine/Node'
import { UIManager } from '../../framework/UIManager'
import { netServices } from '../../net/netServices'
import { loadRest, openScreen } from '../../render/browser'
import { runFrames } from '../../render/frameLoop'
import { launch } from '../launch'
import { offerGame } from '../testAccess'
import { samples } from './samples'

// Opens single screens of the game with sample data: screens.html#offer.
// With "?still" time stands still until a script lets it pass by `client.run(seconds)`.

const screen = await openScreen(document.getElementById('game')!)
await loadRest(screen)
launch()
// Nobody is asked here, and screens that ask when they open would be covered by the news of it.
netServices.showTip = () => {}
screen.show(liveRoot!)

function showSample(): void {
  do stepFrame(0)
  while (hasPendingLoads())
  UIManager.closeAll()
  const name = decodeURIComponent(location.hash.slice(1))
  const open = samples[name]
  if (open) open()
  else document.title = `There is no sample "${name}", but: ${Object.keys(samples).join(', ')}`
}

addEventListener('hashchange', showSample)
showSample()
screen.play(1 / 60)
if (location.search === '?still') offerGame(screen)
else runFrames((dt) => screen.play(dt))
