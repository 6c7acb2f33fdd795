import type { RemoteAssets } from './remoteAssets'

// What the game needs from the machine it runs on. The browser plugs its own in at the start;
// until then everything works in Node, without a picture or a sound.

/** A connection as the browser's WebSocket offers it; use `ClientSocket` instead of this. */
export interface RawSocket {
  binaryType: string
  readonly readyState: number
  addEventListener(type: 'open' | 'error', listener: (event: unknown) => void): void
  addEventListener(type: 'message', listener: (event: { data: unknown }) => void): void
  addEventListener(type: 'close', listener: (event: { code: number; reason: string }) => void): void
  send(data: Uint8Array): void
  close(code?: number, reason?: string): void
}

/** Texts that outlive the run. */
export interface TextStore {
  get(key: string): string | null
  set(key: string, value: string): void
  remove(key: string): void
}

/** One track of music with short sounds over it; sounds are named by their asset path. */
export interface AudioOutput {
  /** Replaces the current track. `onEnd` comes only when the track has played to its own end. */
  playMusic(path: string, options: { loop: boolean; volume: number; onEnd: () => void }): void
  stopMusic(): void
  playEffect(path: string): void
}

/** The phone's own side of the game, where there is one. */
export interface NativeBridge {
  /** A call that is answered at once: class path, method, type signature, arguments. */
  callStatic(className: string, method: string, signature: string, ...args: string[]): unknown
  send(method: string, data: string): void
  /** Receives every text that the native side sends. */
  onMessage: ((text: string) => void) | null
}

/** Counts how the game is used, where a build brings such a thing along. */
export interface Analytics {
  start(settings: { appId: string, serverUrl: string, autoTrack: { appShow: boolean, appHide: boolean } }): void
  getDeviceId(): string
  setDistinctId(id: string): void
}

export interface TextStyle {
  font: string
  size: number
  bold: boolean
  spacing: number
}

export interface Platform {
  createSocket(url: string): RawSocket
  storage: TextStore
  audio: AudioOutput
  native: NativeBridge | null
  /** Brings the game's own files up to date, where that is needed. */
  remoteAssets: RemoteAssets | null
  analytics: Analytics | null
  /** Width of one line of text in design units. */
  measureText(text: string, style: TextStyle): number
  /** Starts the game anew, as reloading the page does. */
  restart(): void
  /** Ends the game: no further frame comes. */
  quit(): void
  /** The device's clock in milliseconds. */
  now(): number
  /** Minutes by which local time is ahead of UTC at a moment in milliseconds. */
  utcOffset(time: number): number
  /** Uniform in [0, 1), for looks and sounds; a fight draws from its own generator. */
  random(): number
  /** Whether the player cannot see the game now. */
  isHidden(): boolean
  /** How much of what the game behind the login needs has arrived, from 0 to 1. */
  loaded(): number
  /** Set by the game, called by the device: it is in a network again. */
  onOnline(): void
}

function memoryStore(): TextStore {
  const values = new Map<string, string>()
  return {
    get: (key) => values.get(key) ?? null,
    set: (key, value) => void values.set(key, value),
    remove: (key) => void values.delete(key),
  }
}

const silence: AudioOutput = { playMusic() {}, stopMusic() {}, playEffect() {} }

/** Chinese characters are as wide as the letters are high, others a little more than half. */
function estimateWidth(text: string, { size, spacing }: TextStyle): number {
  let width = 0
  for (const letter of text) width += (letter > '\u2e7f' ? size : size * 0.56) + spacing
  return width
}

/** The platform in use. Read it at the moment of need: parts of it may be replaced. */
export const platform: Platform = {
  createSocket: (url) => new WebSocket(url) as unknown as RawSocket,
  storage: memoryStore(),
  audio: silence,
  native: null,
  remoteAssets: null,
  analytics: null,
  measureText: estimateWidth,
  restart() {},
  quit() {},
  now: () => Date.now(),
  utcOffset: (time) => -new Date(time).getTimezoneOffset(),
  random: () => Math.random(),
  isHidden: () => false,
  loaded: () => 1,
  onOnline() {},
}

export function usePlatform(parts: Partial<Platform>): void {
  Object.assign(platform, parts)
}
