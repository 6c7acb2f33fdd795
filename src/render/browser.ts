import './at'
import type { AtlasFile } from '../../art/format'
import { addSounds } from '../engine/assets'
import { platform, usePlatform, type RawSocket, type TextStore } from '../engine/platform'
import { sizeAllLabels } from '../engine/textSize'
import { BrowserAudio } from './audio'
import { download, downloadInTurn, inTurn } from './download'
import { loadFonts, measureText } from './fonts'
import { lacksFrames } from './frameLoop'
import { listenToFingers } from './input'
import type { Page } from './Page'
import { pause } from './pause'
import { arrivedShare, loadAtlas, loadPlaces, pageGroups } from './pictures'
import { Screen } from './Screen'
import { socketUrl } from './socketUrl'
import { soundPaths } from './sound'
import { offerTextInput } from './textInput'

/** Seconds after which nobody waits for the first letters any more: the device's own stand in until they come. */
const FONT_PATIENCE = 8

let fonts: AtlasFile['fonts']
/** The way into the game is open: nothing that it needs is missing. */
let isComplete = false

/** Opens the game's screen in an element of the page, with the pictures that the first screen shows. */
export async function openScreen(host: HTMLElement): Promise<Screen> {
  const screen = new Screen(host)
  fonts = (await loadAtlas()).fonts
  const firstPages = pageGroups.get('first')!
  await Promise.all(firstPages.map((page) => page.load().then(() => page.decode())))
  // The browser still needs the main thread for a moment until it begins to decode.
  await pause(0.05)
  await screen.start()
  // A damaged page comes later.
  const isIncomplete = () => firstPages.some(({ isHere, isGivenUp }) => !isHere && !isGivenUp)
  for (await screen.memory.bring(firstPages); isIncomplete() && !screen.isLost; await screen.memory.bring(firstPages)) await pause(0.05)
  addSounds(soundPaths)
  // A browser that plays no sounds plays the game in silence.
  const audio = 'AudioContext' in window && attempt(() => new BrowserAudio())
  usePlatform({
    storage: browserStore,
    ...(audio && { audio }),
    measureText,
    createSocket: (url) => new WebSocket(socketUrl(url, location)) as unknown as RawSocket,
    restart: () => location.reload(),
    isHidden: () => document.hidden || screen.isLost || lacksFrames(),
    loaded: () => (isComplete ? 1 : Math.min(arrivedShare('next'), 0.99)),
  })
  addEventListener('online', () => platform.onOnline())
  listenToFingers(screen.canvas)
  offerTextInput(host, (isTyping) => screen.setTyping(isTyping))
  return screen
}

interface Rest {
  /** Brings the program behind the first screen. */
  loadProgram?: () => Promise<void>
  /** Whether the player waits for the server. */
  isLineNeeded?: () => boolean
}

/** Brings all letters and pictures, those first that are needed first. */
export async function loadRest(screen: Screen, { loadProgram = async () => {}, isLineNeeded = () => false }: Rest = {}): Promise<void> {
  const fetchFile: typeof download = (name, options) => downloadInTurn(name, isLineNeeded, options)
  await Promise.race([loadLetters(fonts.first, screen), pause(FONT_PATIENCE)])
  const [, next, ...later] = [...pageGroups.values()]
  const loadPages = async (pages: readonly Page[] = []) => {
    const files = pages.map((page) => page.load(fetchFile))
    for (const [index, page] of pages.entries()) {
      await files[index]
      await screen.memory.offer(page)
    }
  }
  const loadNext = async () => {
    await loadPlaces()
    screen.repaint()
    await loadPages(next)
  }
  // Those first that the player looks at already, and of these the small ones: so most of the screen is there sooner.
  const left = new Set(later.flat())
  const loadLater = () => inTurn(isLineNeeded, async (end) => {
    const [page] = [...left].sort((a, b) => b.lastSeen - a.lastSeen || (a.lastSeen && a.place.bytes - b.place.bytes)) as [Page]
    left.delete(page)
    await page.load((name, options) => download(name, { ...options, onMissing: end }))
    void screen.memory.offer(page)
  })
  await Promise.all([loadProgram(), loadNext()])
  isComplete = true
  // On a slow line the second typeface comes seconds after the first.
  const letters = Object.entries(fonts.next).map(([family, file]) => loadLetters({ [family]: file }, screen, fetchFile))
  // Who plays already can do without one of them.
  await Promise.all([...letters, ...later.flat().map(loadLater)].map((load) => load.catch(console.error)))
}

async function loadLetters(files: Record<string, string>, screen: Screen, fetchFile = download): Promise<void> {
  await loadFonts(files, fetchFile)
  sizeAllLabels()
  screen.repaint()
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
