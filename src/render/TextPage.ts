import { Texture, TextureSource } from 'pixi.js'

/** Pixels; larger texts get a page of their own. */
const size = { width: 2048, height: 512 } as const
/** Heights of rows grow in such steps, so that other texts find room where one was. */
const step = 8

interface Row {
  top: number
  height: number
  /** Where the free rest of the row begins. */
  end: number
  /** What has become free before that. */
  free: { left: number; width: number }[]
}

/** Room for one text. */
export interface Slot {
  page: TextPage
  row: Row
  left: number
  width: number
}

/** Many texts on one texture, so that they are drawn together. */
export class TextPage {
  readonly texture: Texture
  private readonly rows: Row[] = []
  private users = 0

  constructor(readonly width: number, readonly height: number) {
    this.texture = new Texture({ source: new TextureSource({ width, height, alphaMode: 'premultiplied-alpha', autoGarbageCollect: false }) })
  }

  /** One in which a text of this size finds room. */
  static for(width: number, height: number): TextPage {
    const isNormal = width <= size.width && height <= size.height - step
    return isNormal ? new TextPage(size.width, size.height) : new TextPage(width, height + step)
  }

  get isUnused(): boolean {
    return this.users === 0
  }

  /** `slack`: how many times as high as the text its row may be. */
  take(width: number, height: number, slack = 1): Slot | null {
    const row = this.findRow(width, Math.ceil(height / step) * step, slack)
    if (!row) return null
    this.users += 1
    const hole = row.free.find((free) => free.width >= width)
    const left = hole?.left ?? row.end
    if (hole) {
      // From the left: the end of the text before is empty, but further right old letters would shine into this one.
      hole.left += width
      hole.width -= width
    } else {
      row.end += width
    }
    return { page: this, row, left, width }
  }

  private findRow(width: number, height: number, slack: number): Row | undefined {
    const isHighEnough = (row: Row) => row.height >= height && row.height <= height * slack
    const known = this.rows.find((row) => isHighEnough(row) && (row.end + width <= this.width || row.free.some((free) => free.width >= width)))
    if (known) return known
    const last = this.rows.at(-1)
    const top = last ? last.top + last.height : 0
    if (top + height > this.height || width > this.width) return undefined
    const row: Row = { top, height, end: 0, free: [] }
    this.rows.push(row)
    return row
  }

  giveBack({ row, left, width }: Slot): void {
    // With what is free beside it, so that wider texts find room again.
    const hole = row.free.find((free) => free.left + free.width === left) ?? { left, width: 0 }
    const next = row.free.find((free) => free.left === left + width)
    hole.width += width + (next?.width ?? 0)
    row.free = [...row.free.filter((free) => free !== hole && free !== next), hole]
    this.users -= 1
    if (this.users === 0) this.rows.length = 0
  }
}
