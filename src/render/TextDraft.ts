import type { WebGLRenderer } from 'pixi.js'
import { selectTexture } from './selectTexture'
import type { Slot } from './TextPage'

/** Pixels; a larger text gets a draft of its own. */
const size = { width: 1024, height: 512 } as const

interface Text {
  slot: Slot
  x: number
  y: number
}

/** A canvas on which the texts of one frame are written, before all go to their pages. */
export class TextDraft {
  readonly context: CanvasRenderingContext2D
  private texts: Text[] = []
  /** Where the next text stands, and where the next row. */
  private next = { x: 0, y: 0, row: 0 }

  /** Has room for this text at least. */
  constructor({ width, row }: Slot) {
    const canvas = document.createElement('canvas')
    canvas.width = Math.max(width, size.width)
    canvas.height = Math.max(row.height, size.height)
    this.context = canvas.getContext('2d')!
  }

  /** The corner at which to write the text for a slot, or null when there is no room left. */
  take(slot: Slot): { x: number; y: number } | null {
    const { canvas } = this.context
    const { width } = slot
    let { x, y, row } = this.next
    if (x + width > canvas.width) [x, y] = [0, row]
    if (x + width > canvas.width || y + slot.row.height > canvas.height) return null
    this.texts.push({ slot, x, y })
    this.next = { x: x + width, y, row: Math.max(row, y + slot.row.height) }
    return { x, y }
  }

  /** Hands over what has been written, and is empty again. */
  send(renderer: WebGLRenderer): void {
    if (this.texts.length === 0) return
    const { gl } = renderer
    const { canvas } = this.context
    // A page that is made now changes how pixels are read.
    for (const { slot } of this.texts) selectTexture(renderer, slot.page.texture.source)
    const wasMultiplying = gl.getParameter(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL) as boolean
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true)
    // All go to the graphics card together, and from there to their places: Firefox sends the whole canvas for each part of it.
    const sent = gl.createTexture()
    const frame = gl.createFramebuffer()
    gl.bindTexture(gl.TEXTURE_2D, sent)
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, canvas.width, this.next.row, 0, gl.RGBA, gl.UNSIGNED_BYTE, canvas)
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, wasMultiplying)
    gl.bindFramebuffer(gl.READ_FRAMEBUFFER, frame)
    gl.framebufferTexture2D(gl.READ_FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, sent, 0)
    for (const { slot: { page, row, left, width }, x, y } of this.texts) {
      selectTexture(renderer, page.texture.source)
      gl.copyTexSubImage2D(gl.TEXTURE_2D, 0, left, row.top, x, y, width, row.height)
    }
    gl.bindFramebuffer(gl.READ_FRAMEBUFFER, null)
    gl.deleteFramebuffer(frame)
    gl.deleteTexture(sent)

    this.context.resetTransform()
    this.context.clearRect(0, 0, canvas.width, this.next.row)
    this.texts = []
    this.next = { x: 0, y: 0, row: 0 }
  }
}
