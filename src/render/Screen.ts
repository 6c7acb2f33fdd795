import { Container, Texture, WebGLRenderer } from 'pixi.js'
import { stepFrame } from '../engine/frame'
import type { Node } from '../engine/Node'
import { type CoveredEdges, resizeWindow, viewScale, visibleSize } from '../engine/view'
import { CardMemory } from './CardMemory'
import { hideAdditions } from './hideAdditions'
import { Mirror } from './Mirror'
import { NodeView } from './NodeView'
import { dropTexts, forget, paint, paintLively } from './paint'
import { quad } from './shapes'
import { dropUnusedTexts, forgetTexts, limitTextSize, sendTexts, textBytes } from './textPictures'

/** Windows wider than high show the game in their middle, as a phone would. */
const phoneShape = 9 / 16

/** Bytes of drawn texts up to which those out of sight keep theirs. */
const TEXT_ROOM = 26e6

/** The canvas on which the tree is drawn. */
export class Screen {
  private readonly renderer = new WebGLRenderer<HTMLCanvasElement>()
  /** Turns world coordinates, which start at the bottom left corner, into pixels. */
  private readonly world = new Container()
  private mirror: Mirror | null = null
  readonly memory = new CardMemory(this.renderer, () => this.rebuildBatches())
  /** The last picture stays until the pages of the next one are there. */
  isWaiting = false
  private takenByTexts = 0
  /** The size that the game was fitted to. */
  private window = { width: 0, height: 0, pixelRatio: 0 }
  private isTyping = false
  /** As wide as what the device lays over the upper edge, and as high as what lies over the lower one. */
  private readonly covered = document.createElement('i')

  /** The canvas fills `host`, which stands in the middle of the window. */
  constructor(private readonly host: HTMLElement) {}

  get canvas(): HTMLCanvasElement {
    return this.renderer.canvas
  }

  async start(): Promise<void> {
    hideAdditions()
    await this.renderer.init({ manageImports: false, backgroundAlpha: 0, antialias: false, powerPreference: 'high-performance' })
    // The library would go on, and the screen stay black. This way the page says that the browser cannot run the game.
    if (this.renderer.context.webGLVersion === 1) throw new Error('There is no WebGL 2')
    this.fitCard()
    this.covered.style.cssText = 'position: absolute; visibility: hidden; width: env(safe-area-inset-top); height: env(safe-area-inset-bottom)'
    this.host.append(this.covered)
    this.fitWindow()
    addEventListener('resize', () => this.fitWindow())
    new ResizeObserver(() => this.fitWindow()).observe(this.covered)
    this.canvas.addEventListener('webglcontextrestored', () => {
      this.renderer.resetState()
      this.fitCard()
      this.memory.renew()
      forgetTexts()
      this.repaint()
      layOutAnew(this.canvas)
    })
    // The graphics card learns to draw before there is anything to show.
    const nothing = new NodeView()
    nothing.addPiece(Texture.EMPTY).setShape(quad({ x: 0, y: 0, width: 1, height: 1 }))
    nothing.endPieces()
    if (!this.isLost) this.renderer.render(nothing)
  }

  /** The graphics card has been taken away, with all that it knew. The browser gives it back as soon as it can. */
  get isLost(): boolean {
    return this.renderer.context.isLost
  }

  /** Keeps to what the graphics card can do. */
  private fitCard(): void {
    const { limits, gl } = this.renderer
    // For every pixel it looks through the textures of a batch: more, but shorter batches are faster.
    limits.maxBatchableTextures = Math.min(limits.maxBatchableTextures, 8)
    // One that is lost does not say it before it is back.
    limitTextSize((gl.getParameter(gl.MAX_TEXTURE_SIZE) as number | null) ?? Infinity)
  }

  /** They hold nothing of a page that was not there, and may still ask for one that has gone. */
  private rebuildBatches(): void {
    if (this.world.renderGroup) this.world.renderGroup.structureDidChange = true
  }

  /** Draws this tree from now on. */
  show(root: Node): void {
    this.host.append(this.canvas)
    this.mirror?.end()
    this.mirror = new Mirror(root, paint, forget, dropTexts)
    this.world.addChild(this.mirror.root)
  }

  /** Lets `dt` seconds of the game pass, but none as long as the last picture stays, and draws it. */
  play(dt: number): void {
    if (!this.isWaiting) stepFrame(dt)
    this.draw(dt)
  }

  /** Draws the tree as it is now, `dt` seconds after the last time. */
  draw(dt: number): void {
    if (!this.mirror || this.isLost) return
    // A window that moves to a finer screen may keep its size, and not every browser tells of it.
    if (devicePixelRatio !== this.window.pixelRatio) this.fitWindow()
    this.mirror.update()
    paintLively(this.isWaiting ? 0 : dt)
    this.isWaiting = this.memory.lacksPagesOf(this.mirror.root)
    if (this.isWaiting) return
    hideAdditions()
    sendTexts(this.renderer)
    this.renderer.render(this.world)
    this.limitTexts()
    dropUnusedTexts()
  }

  /** When texts have taken more room than they should. */
  private limitTexts(): void {
    const taken = textBytes()
    if (taken > this.takenByTexts && taken > TEXT_ROOM) this.mirror?.dropHiddenTexts()
    this.takenByTexts = taken
  }

  /** Draws a tree that is not shown yet. */
  prepare(node: Node): void {
    this.mirror?.prepare(node)
  }

  /** Draws all looks anew: pictures have arrived, or texts are needed in another size. */
  repaint(): void {
    this.mirror?.repaint()
  }

  /** What has made the window lower meanwhile may have been more than a keyboard: another app beside the game. */
  setTyping(isTyping: boolean): void {
    if (isTyping === this.isTyping) return
    this.isTyping = isTyping
    if (!isTyping) this.fitWindow()
  }

  private fitWindow(): void {
    const { innerWidth, innerHeight } = window
    const { window: last } = this
    // A phone's keyboard lies in front of the game, it does not press it together. The bar to swipe home may go and come back with it.
    const mayBeKeyboard = this.isTyping && matchMedia('(pointer: coarse)').matches
    if (mayBeKeyboard && innerWidth === last.width && innerHeight <= last.height) return
    this.window = { width: innerWidth, height: innerHeight, pixelRatio: devicePixelRatio }
    const isWide = innerWidth > innerHeight
    const width = isWide ? Math.round(innerHeight * phoneShape) : innerWidth
    // A phone that shows pages as a computer would makes them smaller.
    const density = Math.min(devicePixelRatio * (visualViewport?.scale ?? 1), 3)
    this.host.classList.toggle('phone', isWide)
    this.host.style.width = `${width}px`
    this.host.style.height = `${innerHeight}px`
    this.renderer.resize(Math.round(width * density), Math.round(innerHeight * density))
    const oldScale = viewScale()
    resizeWindow(this.canvas.width, this.canvas.height, this.findCovered(density))
    const scale = viewScale()
    this.world.scale.set(scale)
    this.memory.fitScale(scale)
    this.world.y = visibleSize.height * scale
    if (scale !== oldScale) this.repaint()
  }

  private findCovered(density: number): CoveredEdges {
    return { top: this.covered.offsetWidth * density, bottom: this.covered.offsetHeight * density }
  }
}

/** Chromium of 2022 shows a canvas that has got its graphics card back only after that. */
function layOutAnew(canvas: HTMLCanvasElement): void {
  canvas.style.display = 'none'
  canvas.getBoundingClientRect()
  canvas.style.display = ''
}
