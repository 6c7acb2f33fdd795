import { GameUtils } from '../framework/GameUtils'

/** What the history of the page keeps with the entry that a step back uses up. */
const SPARE = 'spare'

/**
 * Whoever means to close a popup by a step back would lose the whole game: the first one only tells him, the next one leaves.
 * Browsers pass over an entry that no touch has made, so it comes with the end of one.
 */
export function askBeforeLeaving(): void {
  // As soon as there is a way back, this chat program shows a bar of arrows on iPhones, over the whole width.
  if (/iPhone.*MicroMessenger/.test(navigator.userAgent)) return
  addEventListener('pointerup', ({ button }) => {
    // A mouse has a button for the step back: it is let go before the step, which would never lead out.
    if (button === 0 && history.state !== SPARE) history.pushState(SPARE, '')
  })
  addEventListener('popstate', ({ state }) => {
    if (state !== SPARE) GameUtils.PopCenterTips('再返回一次，就会离开游戏')
  })
}
