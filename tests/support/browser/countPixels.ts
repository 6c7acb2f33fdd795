/*
 * Wraps the page's WebGL2, Worker and ImageBitmap methods before its own scripts run, so that
 * uploads and arriving bitmaps enter two maps and deletion or closing takes them out. Each wrapper
 * still calls the method it replaces, and the total is summed only when asked for.
 */
import type { BrowserContext, Page } from 'playwright-core'

/** On pages that are opened from now on, `pixelBytes()` tells what decoded pictures take, on the graphics card and beside it. */
export async function countPixels(pages: Page | BrowserContext): Promise<void> {
  // What compiles this file gives names to the functions in a function.
  await pages.addInitScript('globalThis.__name = (named) => named')
  // Playwright sends the function as text, so it can use nothing from this module.
  await pages.addInitScript(watch)
}

function watch(): void {
  const textures = new Map<WebGLTexture, Map<number, number>>()
  const bitmaps = new Map<ImageBitmap, number>()
  const card = WebGL2RenderingContext.prototype
  const { texImage2D, generateMipmap, deleteTexture } = card
  const levelsOf = (gl: WebGL2RenderingContext) => {
    const texture = gl.getParameter(gl.TEXTURE_BINDING_2D) as WebGLTexture
    if (!textures.has(texture)) textures.set(texture, new Map())
    return textures.get(texture)!
  }
  card.texImage2D = function (this: WebGL2RenderingContext, ...values: unknown[]) {
    const source = values.at(-1) as { width: number; height: number } | null
    // The long form carries width and height as its fourth and fifth values; the six-value form
    // leaves them to the source.
    const [width, height] = values.length > 6 ? values.slice(3, 5) as [number, number] : [source!.width, source!.height]
    // A new upload to the same level replaces its old size.
    if (values[0] === this.TEXTURE_2D) levelsOf(this).set(values[1] as number, width * height * 4)
    Reflect.apply(texImage2D, this, values)
  } as typeof texImage2D
  card.generateMipmap = function (target) {
    // The smaller levels add 1/4 + 1/16 + …, about a third: 256 × 256 takes 262144 bytes, and some
    // 87381 more.
    const levels = levelsOf(this)
    // Those that were not asked for one by one.
    if (levels.size === 1) levels.set(1, levels.get(0)! / 3)
    generateMipmap.call(this, target)
  }
  card.deleteTexture = function (texture) {
    if (texture) textures.delete(texture)
    deleteTexture.call(this, texture)
  }
  // A worker decodes them.
  const { addEventListener } = Worker.prototype
  Worker.prototype.addEventListener = function (this: Worker, ...values: unknown[]) {
    const note = ({ data }: MessageEvent<{ bitmap?: ImageBitmap } | null>) => {
      if (data?.bitmap) bitmaps.set(data.bitmap, data.bitmap.width * data.bitmap.height * 4)
    }
    // Registered ahead of the caller's listener, so a bitmap is counted before that one can close
    // it.
    if (values[0] === 'message') Reflect.apply(addEventListener, this, ['message', note])
    Reflect.apply(addEventListener, this, values)
  }
  const { close } = ImageBitmap.prototype
  ImageBitmap.prototype.close = function () {
    bitmaps.delete(this)
    close.call(this)
  }
  const sum = (values: Iterable<number>) => [...values].reduce((all, next) => all + next, 0)
  Object.assign(window, { pixelBytes: () => sum(bitmaps.values()) + sum([...textures.values()].map((levels) => sum(levels.values()))) })
}
