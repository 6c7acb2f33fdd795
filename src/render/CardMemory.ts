import { Texture, TextureSource, type WebGLRenderer } from 'pixi.js'
import { copyPictures } from './decodePicture'
import type { NodeView } from './NodeView'
import { Page } from './Page'
import { pause } from './pause'
import { selectTexture } from './selectTexture'
import { textBytes } from './textPictures'

/** Bytes of pages and drawn texts on the graphics card: phones with little memory end a game that takes much. */
const ROOM = 106e6
/** Pixels to a design unit with which most pictures are drawn. */
const DRAWN = 2
/** The share of them that even the finest screens get in each direction: nobody misses the rest, and all would take a third more. */
const FINEST = 0.875
/** Rows of a page that are sent at once: a whole one would hold up the frames. */
const BAND = 256
/** Milliseconds after which a page that nobody sees makes way for one that might soon be seen. */
const REST = 20_000

/** The pages that the graphics card holds: those on the screen, and of the others as many as there is room for. */
export class CardMemory {
  /** Milliseconds for which the last picture stays at most when the next one lacks pages. */
  patience = 1000
  private readonly held = new Set<Page>()
  /** Those asked for that have not come yet. */
  private readonly asked = new Set<Page>()
  private sending: Promise<void> | null = null
  /** Those on the screen that are not here. */
  private readonly missing = new Set<Page>()
  private missingSince = 0
  /** How many of their pixels pages have in each direction, from 0 to 1. */
  private fineness = 0
  /** The time of the present frame; 0 before the first one. */
  private now = 0
  /** Counts how often the card has forgotten everything. */
  private losses = 0

  /** `tellChange`: pages have come or gone. */
  constructor(private readonly renderer: WebGLRenderer, private readonly tellChange: () => void) {}

  /** Before a frame is drawn: asks for what it lacks. True while it should wait, so that nobody sees empty places. */
  lacksPagesOf(view: NodeView): boolean {
    this.now = performance.now()
    this.missing.clear()
    this.see(view)
    this.makeRoom(0, this.now)
    if (this.missing.size === 0) {
      this.missingSince = 0
      return false
    }
    this.missingSince ||= this.now
    const fresh = [...this.missing].filter((page) => !this.asked.has(page))
    for (const page of fresh) page.decode(this.fineness)
    // The rest of their groups is needed soon.
    void this.bring([...fresh, ...fresh.flatMap(({ group }) => group)])
    return this.now - this.missingSince < this.patience
  }

  /** Pages have hardly more pixels than the screen shows. When it grows, finer ones take their places one after the other. */
  fitScale(pixelsPerUnit: number): void {
    const needed = Math.min(FINEST, Math.max(0.5, pixelsPerUnit / DRAWN))
    // A little more is not worth reading all of them anew.
    if (needed <= this.fineness * 1.1) return
    this.fineness = Math.ceil(needed * 16) / 16
    for (const page of this.held) {
      if (page.lastSeen === this.now) this.asked.add(page)
      else this.letGo(page)
    }
    void this.bring([])
  }

  private see(view: NodeView): void {
    for (const { texture } of view.pieces) {
      if (!(texture instanceof Page)) continue
      texture.lastSeen = this.now
      if (!texture.isHere && texture.isOnDevice) this.missing.add(texture)
    }
    for (const child of view.children) if (child.visible && child.renderable) this.see(child as NodeView)
  }

  /** Brings a page ahead of need, if there is room. */
  async offer(page: Page): Promise<void> {
    if (this.hasRoomFor(page)) await this.bring([page])
  }

  /** Brings pages one after the other, and is done when all that are asked for have come. */
  async bring(pages: readonly Page[]): Promise<void> {
    for (const page of pages) if (page.isOnDevice && !page.isHere) this.asked.add(page)
    this.sending ??= this.sendAsked().finally(() => (this.sending = null))
    await this.sending
  }

  private async sendAsked(): Promise<void> {
    for (let next = this.findNext(); next; next = this.findNext()) {
      try {
        if (this.makeRoomFor(next)) await this.send(next)
        else next.forgetPixels()
      } catch (error) {
        console.error(error)
        void next.loadAgain()
      }
      this.asked.delete(next)
    }
  }

  /** Those on the screen come first. */
  private findNext(): Page | undefined {
    const [oldest] = this.asked
    return [...this.missing].find((page) => this.asked.has(page)) ?? oldest
  }

  private async send(page: Page): Promise<void> {
    const { losses, renderer: { context, gl } } = this
    let pixels = await page.takePixels(this.fineness)
    if (pixels && this.now === 0 && this.refuses(pixels)) {
      pixels.close()
      copyPictures()
      pixels = await page.takePixels(this.fineness)
    }
    if (!pixels) return
    const { width, height } = pixels
    // In smaller copies neighbouring pictures would run into each other.
    const mipLevelCount = width > page.place.width * 0.6 ? 2 : 1
    const source = new TextureSource({ width, height, mipLevelCount, alphaMode: 'premultiplied-alpha', autoGarbageCollect: false })
    const isKnown = () => losses === this.losses && !context.isLost
    for (let row = 0; row < height && isKnown(); row += BAND) {
      selectTexture(this.renderer, source)
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, row)
      gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, row, width, Math.min(BAND, height - row), gl.RGBA, gl.UNSIGNED_BYTE, pixels)
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0)
      const isPlaying = this.now > 0 && this.missingSince === 0
      if (isPlaying) await pause(0.016)
    }
    pixels.close()
    if (!isKnown()) return source.destroy()
    selectTexture(this.renderer, source)
    if (mipLevelCount > 1) gl.generateMipmap(gl.TEXTURE_2D)
    if (page.isHere) this.letGo(page)
    page.source = source
    // Who has just come is not the first to go.
    page.lastSeen = this.now
    this.held.add(page)
    this.tellChange()
  }

  /** WebKit on Linux brings nothing to the card that another thread has made and handed over: all pictures would stay empty. */
  private refuses(pixels: ImageBitmap): boolean {
    const { gl } = this.renderer
    const source = new TextureSource({ width: 1, height: 1, autoGarbageCollect: false })
    selectTexture(this.renderer, source)
    gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixels)
    source.destroy()
    return gl.getError() !== gl.NO_ERROR
  }

  /** False when there is still no room, and the page not on the screen. */
  private makeRoomFor(page: Page): boolean {
    const isSeen = page.lastSeen === this.now
    this.makeRoom(this.sizeOf(page), isSeen ? this.now : this.now - REST)
    return isSeen || this.hasRoomFor(page)
  }

  /** Lets go of pages that have not been seen since then, the oldest first, until so many bytes find room. */
  private makeRoom(bytes: number, since: number): void {
    if (this.hasRoom(bytes)) return
    const old = [...this.held].filter(({ lastSeen }) => lastSeen < since).sort((a, b) => a.lastSeen - b.lastSeen)
    for (const next of old) if (!this.hasRoom(bytes)) this.letGo(next)
  }

  private hasRoomFor(page: Page): boolean {
    return this.hasRoom(this.sizeOf(page))
  }

  private hasRoom(bytes: number): boolean {
    let taken = textBytes()
    for (const { source } of this.held) taken += bytesOf(source.pixelWidth, source.pixelHeight)
    return taken + bytes <= ROOM
  }

  private sizeOf({ place }: Page): number {
    return bytesOf(place.width * this.fineness, place.height * this.fineness)
  }

  private letGo(page: Page): void {
    const { source } = page
    this.held.delete(page)
    page.source = Texture.EMPTY.source
    source.destroy()
    this.tellChange()
  }

  /** The card has forgotten everything. */
  renew(): void {
    this.losses += 1
    for (const page of this.held) this.letGo(page)
  }
}

/** With the half copy. */
function bytesOf(width: number, height: number): number {
  return width * height * 5
}
