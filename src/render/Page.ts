import { Texture } from 'pixi.js'
import type { AtlasPage } from '../../art/format'
import { decodePicture, keepPicture } from './decodePicture'
import { download, pauseAfter } from './download'

/** Times that a file is asked for again when it cannot be read. */
const REPEATS = 3

/**
 * A page of pictures. Its file stays on the device; its pixels take fifty times as much, and are on the graphics card
 * only while there is room for them. Until then nothing of it is seen.
 */
export class Page extends Texture {
  /** Bytes that have arrived. */
  arrived = 0
  /** When it was last on the screen. */
  lastSeen = 0
  /** Whether it can be shown without a wait for the line. */
  isOnDevice = false
  /** Its pictures leave their places empty. */
  isGivenUp = false
  private repeats = 0
  private pixels: Promise<ImageBitmap | null> | null = null

  /** `group`: the pages that are mostly shown together. */
  constructor(readonly place: AtlasPage, readonly group: readonly Page[]) {
    super({ source: Texture.EMPTY.source })
  }

  /** Whether the graphics card has it. */
  get isHere(): boolean {
    return this.source !== Texture.EMPTY.source
  }

  async load(fetchFile = download): Promise<void> {
    const { image } = this.place
    keepPicture(image, await fetchFile(image, { tell: (bytes) => (this.arrived = bytes) }))
    this.isOnDevice = true
  }

  /** Begins to decode, as large as `fineness` tells: 1 for as many pixels as were drawn. */
  decode(fineness = 1): void {
    this.pixels ??= this.readPixels(fineness)
  }

  /** Ready for the graphics card; null when the file cannot be read, and comes once more. Who takes them closes them. */
  async takePixels(fineness: number): Promise<ImageBitmap | null> {
    this.decode(fineness)
    try {
      return await this.pixels
    } finally {
      this.pixels = null
    }
  }

  /** Lets go of what was decoded in vain. */
  forgetPixels(): void {
    void this.pixels?.then((pixels) => pixels?.close())
    this.pixels = null
  }

  private async readPixels(fineness: number): Promise<ImageBitmap | null> {
    const { image, width, height } = this.place
    const pixels = await decodePicture(image, Math.round(width * fineness), Math.round(height * fineness))
    if (!pixels) void this.loadAgain()
    return pixels
  }

  /** What cannot be shown is fetched anew, and not from what the browser has kept. */
  async loadAgain(): Promise<void> {
    this.isOnDevice = false
    if (this.repeats === REPEATS) {
      console.error(`The page "${this.place.image}" could not be loaded`)
      this.isGivenUp = true
      return
    }
    await pauseAfter(this.repeats)
    this.repeats += 1
    await this.load((name, options) => download(name, { ...options, cache: 'reload' }))
  }
}
