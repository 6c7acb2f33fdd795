import { addSounds } from '../engine/assets'
import { usePlatform, type RawSocket, type TextStore } from '../engine/platform'
import { BrowserAudio } from './audio'
import { loadFonts, measureText } from './fonts'
import { listenToFingers } from './input'
import { loadAtlas, loadPages } from './pictures'
import { Screen } from './Screen'
import { socketUrl } from './socketUrl'
import { soundPaths } from './sound'
import { offerTextInput } from './textInput'

/** Opens the game's screen in an element of the page, ready to draw what the first screen shows. */
export async function openScreen(host: HTMLElement): Promise<Screen> {
  const screen = new Screen(host)
  const [atlas] = await Promise.all([loadAtlas(), screen.start()])
  addSounds(soundPaths)
  // A browser that plays no sounds plays the game in silence.
  const audio = attempt(() => new BrowserAudio())
  usePlatform({
    storage: browserStore,
    ...(audio && { audio }),
    measureText,
    createSocket: (url) => new WebSocket(socketUrl(url, location)) as unknown as RawSocket,
    restart: () => location.reload(),
    isHidden: () => document.hidden || screen.isLost,
  })
  const [first, ...others] = Object.keys(atlas.groups)
  await Promise.all([loadGroup(first ?? '', screen), loadFonts(atlas.fonts)])
  listenToFingers(screen.canvas)
  offerTextInput(host)
  void loadInTurn(others, screen)
  return screen
}

/** The other pictures follow while the first screen can be seen already. */
async function loadInTurn(groups: string[], screen: Screen): Promise<void> {
  for (const group of groups) {
    await loadGroup(group, screen)
    screen.repaint()
  }
}

async function loadGroup(group: string, screen: Screen): Promise<void> {
  for (const page of await loadPages(group)) screen.takePage(page)
}

/** What the browser refuses to keep, until the page is left. */
const unsaved = new Map<string, string>()

/** Texts kept by the browser. Where it is full or forbids that, they live as long as the page. */
const browserStore: TextStore = {
  get: (key) => unsaved.get(key) ?? attempt(() => localStorage.getItem(key)) ?? null,
  set(key, value) {
    unsaved.set(key, value)
    attempt(() => {
      localStorage.setItem(key, value)
      unsaved.delete(key)
    })
  },
  remove(key) {
    unsaved.delete(key)
    attempt(() => localStorage.removeItem(key))
  },
}

function attempt<Result>(access: () => Result): Result | undefined {
  try {
    return access()
  } catch {
    return undefined
  }
}
