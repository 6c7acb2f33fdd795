import { existsSync, readFileSync } from 'node:fs'
import { setTimeout as wait } from 'node:timers/promises'
import { vi } from 'vitest'
import { WebSocket } from 'ws'
import { type AtlasFile, type PicturePlaces, pictureSizes } from '../../art/format'
import type { LaunchSettings } from '../../src/app/launch'
import type { Node, Point } from '../../src/engine/Node'
import type { NativeBridge, RawSocket } from '../../src/engine/platform'
import type { RemoteAssets } from '../../src/engine/remoteAssets'
import type { ModuleDefine } from '../../src/framework/ModuleDefine'
import type { UIBase } from '../../src/framework/UIBase'
import { patience } from './patience'

type ScreenKey = keyof typeof ModuleDefine

export interface ClientOptions extends LaunchSettings {
  /** Stored texts; hand the same map to a second client for the same device. */
  storage?: Map<string, string>
  /** Device clock at the start, in milliseconds; it moves on with the frames. */
  now?: number
  /** Minutes by which the device's local time is ahead of UTC, at a moment in milliseconds if they change; the machine's own when left out. */
  utcOffset?: number | ((time: number) => number)
  /** Start of the random numbers for looks and sounds. */
  seed?: number
  /** The phone's own side, for a game with the publisher's SDK. */
  native?: NativeBridge
  /** A phone's own way to new files of the game. */
  remoteAssets?: RemoteAssets
  /** The window in pixels. */
  window?: { width: number; height: number }
}

const frameTime = 1 / 60
const pictureFolder = 'dist/assets/'

/**
 * Starts the whole game without a picture, with modules of its own: a second client is a second device or a reload.
 * A test that needs the game's classes gets them by `await import(…)` after this call; until the next client is made
 * they are this one's.
 */
export async function createClient(options: ClientOptions = {}): Promise<Client> {
  vi.resetModules()
  // What the game logs after the last test of a file would fail the whole run.
  vi.spyOn(console, 'log').mockImplementation(() => {})
  return new Client(await loadGame(), options)
}

function readJson<Content>(name: string): Content {
  return JSON.parse(readFileSync(pictureFolder + name, 'utf8')) as Content
}

type Game = Awaited<ReturnType<typeof loadGame>>

async function loadGame() {
  return {
    ...(await import('../../src/app/launch')),
    ...(await import('../../src/app/testAccess')),
    ...(await import('../../src/engine/assets')),
    ...(await import('../../src/engine/EditBox')),
    ...(await import('../../src/engine/frame')),
    ...(await import('../../src/engine/pictures')),
    ...(await import('../../src/engine/platform')),
    ...(await import('../../src/engine/touch')),
    ...(await import('../../src/engine/view')),
    ...(await import('../../src/engine/visuals')),
    ...(await import('../../src/framework/ModuleDefine')),
    ...(await import('../../src/framework/UIBase')),
    ...(await import('../../src/framework/UIContainer')),
    ...(await import('../../src/framework/UIManager')),
    nodes: await import('../../src/engine/Node'),
  }
}

/** A player in front of the game: looks, taps and waits. Nodes are meant by their name or by the text they show. */
export class Client {
  /** Device clock in milliseconds. */
  now: number
  readonly storage: Map<string, string>
  /** Paths of all sounds played so far. */
  readonly sounds: string[] = []
  /** Path of the music that plays. */
  music: string | null = null
  /** Plays the current music to its end. */
  endMusic: () => void = () => {}
  /** Where the last tap was. */
  private lastPlace: Point = { x: 0, y: 0 }

  constructor(private readonly game: Game, options: ClientOptions) {
    const { storage = new Map<string, string>(), now = Date.now(), utcOffset, seed = 1, native = null, remoteAssets = null, window, ...settings } = options
    this.storage = storage
    this.now = now
    game.usePlatform({
      createSocket: (url) => new WebSocket(url) as unknown as RawSocket,
      storage: {
        get: (key) => storage.get(key) ?? null,
        set: (key, value) => void storage.set(key, value),
        remove: (key) => void storage.delete(key),
      },
      audio: {
        playMusic: (path, { onEnd }) => {
          this.music = path
          this.endMusic = onEnd
        },
        stopMusic: () => { this.music = null },
        playEffect: (path) => void this.sounds.push(path),
      },
      native,
      remoteAssets,
      now: () => this.now,
      random: randomFrom(seed),
    })
    if (utcOffset !== undefined) game.usePlatform({ utcOffset: typeof utcOffset === 'number' ? () => utcOffset : utcOffset })
    if (window) game.resizeWindow(window.width, window.height)
    if (existsSync(`${pictureFolder}atlas.json`)) {
      const { first, others } = readJson<AtlasFile>('atlas.json')
      for (const places of [first, readJson<PicturePlaces>(others)]) game.addPictures(pictureSizes(places))
    }
    game.launch(settings)
    this.settle()
  }

  // Time

  frame(dt = frameTime): void {
    this.now += dt * 1000
    this.game.stepFrame(dt)
  }

  /** Lets some seconds pass at once; what comes over the network does not arrive meanwhile. */
  run(seconds: number): void {
    for (let frames = Math.round(seconds / frameTime); frames > 0; frames--) this.frame()
  }

  /** Goes on until everything asked for has been loaded and shown. */
  settle(): void {
    do this.frame()
    while (this.game.hasPendingLoads())
  }

  /** Plays on, with the network, until something is so. */
  async until(isSo: () => unknown, what = String(isSo)): Promise<void> {
    const start = performance.now()
    while (!isSo()) {
      if (performance.now() - start > patience()) throw new Error(`In vain: ${what}\nOn the screen: ${this.texts().join(' | ')}`)
      await wait(1)
      this.frame()
    }
  }

  // Looking

  /** The topmost active node of this name or text, or null. */
  find(nameOrText: string): Node | null {
    const { nodes, Label } = this.game
    let found: Node | null = null
    for (const node of nodes.liveRoot!.walk()) {
      if (node.live && (node.name === nameOrText || node.get(Label)?.text === nameOrText)) found = node
    }
    return found
  }

  get(nameOrText: string): Node {
    const node = this.find(nameOrText)
    if (!node) throw new Error(`Nothing is called or reads "${nameOrText}". On the screen: ${this.texts().join(' | ')}`)
    return node
  }

  /** The text of a label, or of the first one inside a node. */
  read(name: string): string {
    return this.get(name).getBelow(this.game.Label)?.text ?? ''
  }

  /** Everything that can be read, from the lowest layer to the highest. */
  texts(): string[] {
    const labels = [...this.game.nodes.liveRoot!.walk()].filter((node) => node.live).map((node) => node.get(this.game.Label)?.text)
    return labels.filter((text): text is string => Boolean(text))
  }

  /** The component of a screen that is open, or null. */
  screen<Screen extends UIBase>(key: ScreenKey): Screen | null {
    const { UIManager, ModuleDefine } = this.game
    return UIManager.getScreen(ModuleDefine[key]) as Screen | null
  }

  // Acting

  /** Opens a screen and waits until it is there. */
  open(key: ScreenKey, data?: unknown, layer: number = this.game.UIContainerType.popUIType): void {
    this.game.UIManager.openAny(this.game.ModuleDefine[key], layer, data)
    this.settle()
  }

  /**
   * Touches the middle of a node, where something else may cover it, and lets go after some seconds. Whoever pays by it has
   * looked at it before.
   */
  tap(target: string | Node, seconds = 0): void {
    while (this.game.isTooSoon(this.middleOf(target))) this.frame()
    this.touch(this.middleOf(target), seconds)
  }

  /** The same at once, as somebody in a hurry does, and so far from the middle. */
  hurriedTap(target: string | Node, dx = 0, dy = 0): void {
    const { x, y } = this.middleOf(target)
    this.touch({ x: x + dx, y: y + dy })
  }

  /** The second of two quick taps: at once, and wherever the last one was. */
  tapAgain(): void {
    this.touch(this.lastPlace)
  }

  private touch(place: Point, seconds = 0): void {
    this.lastPlace = place
    this.game.touchStart(place.x, place.y)
    this.run(seconds)
    this.game.touchEnd(place.x, place.y)
    this.settle()
  }

  /** Writes into an input field, in place of what stands there. */
  type(name: string, text: string): void {
    const box = this.get(name).getBelow(this.game.EditBox)!
    box.type(text)
    box.endTyping()
  }

  /** Drags from the middle of a node by a way in design units. */
  drag(nameOrText: string, dx: number, dy: number): void {
    const { x, y } = this.middleOf(nameOrText)
    const { touchStart, touchMove, touchEnd } = this.game
    touchStart(x, y)
    for (let step = 1; step <= 5; step++) {
      touchMove(x + (dx * step) / 5, y + (dy * step) / 5)
      this.frame()
    }
    touchEnd(x + dx, y + dy)
    this.settle()
  }

  private middleOf(target: string | Node): Point {
    return (typeof target === 'string' ? this.get(target) : target).middle
  }
}

/** The same numbers for the same start. */
function randomFrom(seed: number): () => number {
  let state = seed
  return () => {
    state = (state * 48271) % 2147483647
    return state / 2147483647
  }
}
