import { addSounds } from '../engine/assets'
import { usePlatform, type RawSocket, type TextStore } from '../engine/platform'
import { BrowserAudio } from './audio'
import { loadFonts, measureText } from './fonts'
import { listenToFingers } from './input'
import { arrivedShare, loadAtlas, loadPages } from './pictures'
import { Screen } from './Screen'
import { socketUrl } from './socketUrl'
import { soundPaths } from './sound'
import { offerTextInput } from './textInput'

/** Milliseconds after which nobody waits for the game's letters any more: the device's own stand in until they come. */
const FONT_PATIENCE = 8000

/** The way into the game is open: nothing that it needs is missing. */
let isComplete = false

/**
 * Opens the game's screen in an element of the page, ready to draw what the first screen shows.
 * The other pictures follow, and with them the program that `loadProgram` brings.
 */
export async function openScreen(host: HTMLElement, loadProgram = async () => {}): Promise<Screen> {
  const screen = new Screen(host)
  const { fonts } = await loadAtlas()
  await Promise.all([loadGroup('first', screen, () => screen.start()), loadLetters(fonts.first, screen)])
  addSounds(soundPaths)
  // A browser that plays no sounds plays the game in silence.
  const audio = 'AudioContext' in window && attempt(() => new BrowserAudio())
  usePlatform({
    storage: browserStore,
    ...(audio && { audio }),
    measureText,
    createSocket: (url) => new WebSocket(socketUrl(url, location)) as unknown as RawSocket,
    restart: () => location.reload(),
    isHidden: () => document.hidden || screen.isLost,
    loaded: () => (isComplete ? 1 : Math.min(arrivedShare('next'), 0.99)),
  })
  listenToFingers(screen.canvas)
  offerTextInput(host)
  void loadOthers(screen, fonts.next, loadProgram)
  return screen
}

async function loadOthers(screen: Screen, fonts: Record<string, string>, loadProgram: () => Promise<void>): Promise<void> {
  await Promise.all([loadProgram(), loadGroup('next', screen)])
  isComplete = true
  await loadLetters(fonts, screen)
  await loadGroup('later', screen)
}

/** Shows each page as soon as it is there. */
function loadGroup(group: string, screen: Screen, meanwhile?: () => Promise<void>): Promise<void> {
  return loadPages(group, (page) => {
    screen.takePage(page)
    screen.repaint()
  }, meanwhile)
}

async function loadLetters(files: Record<string, string>, screen: Screen): Promise<void> {
  const letters = loadFonts(files).then(() => screen.repaint())
  await Promise.race([letters, new Promise((done) => setTimeout(done, FONT_PATIENCE))])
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
