import type { BatchableMeshElement, Batch, Batcher, Matrix, Texture } from 'pixi.js'
import type { NodeView } from './NodeView'
import { batcherName, looks } from './pieceLooks'
import type { Shape } from './shapes'

const nothing: Shape = { positions: [], uvs: [], indices: [] }

/** Triangles of one texture, drawn as part of a node; a node may have several. */
export class Piece implements BatchableMeshElement {
  positions: number[] = []
  uvs: number[] = []
  indices: number[] = []
  /** Multiplied with the picture's colours. */
  tint = 0xffffff
  /** 0 to 1, on top of the node's own opacity. */
  alpha = 1
  additive = false
  look: (typeof looks)[keyof typeof looks] = looks.plain

  // What the batcher asks for.
  readonly batcherName = batcherName
  readonly topology = 'triangle-list'
  readonly packAsQuad = false
  readonly indexOffset = 0
  readonly attributeOffset = 0
  attributeSize = 0
  indexSize = 0
  _textureId = 0
  _attributeStart = 0
  _indexStart = 0
  _batcher!: Batcher
  _batch!: Batch

  texture!: Texture
  private batchedText: Texture | null = null

  constructor(private readonly view: NodeView) {}

  /** Without a shape until it gets one. */
  reset(texture: Texture): this {
    this.texture = texture
    this.setShape(nothing)
    this.tint = 0xffffff
    this.alpha = 1
    this.additive = false
    this.look = looks.plain
    return this
  }

  setShape({ positions, uvs, indices }: Shape): void {
    this.positions = positions
    this.uvs = uvs
    this.indices = indices
  }

  /** True when the batch must be built anew because it has no room or no texture for this piece. */
  outgrowsBatch(): boolean {
    if (this.indices.length === 0 && this.indexSize === 0) return false
    return (
      // The batch must not hold a text that may be gone with the next frame.
      (this.batchedText !== null && this.batchedText !== this.texture) ||
      this.positions.length / 2 !== this.attributeSize ||
      this.indices.length !== this.indexSize ||
      !this._batch ||
      !this._batcher.checkAndUpdateTexture(this, this.texture)
    )
  }

  /** Takes the size that the batch gives it from now on. */
  claimSize(): void {
    this.attributeSize = this.positions.length / 2
    this.indexSize = this.indices.length
    this.batchedText = this.look === looks.text ? this.texture : null
  }

  /** The place in which the library's batches take a number along. */
  get roundPixels(): 0 | 1 {
    return this.look as 0 | 1
  }

  get transform(): Matrix {
    return this.view.groupTransform
  }

  get blendMode() {
    return this.additive ? 'add' : this.view.groupBlendMode
  }

  /** Alpha, blue, green, red. */
  get color(): number {
    const { tint } = this
    const alpha = Math.round(this.view.groupAlpha * this.alpha * 255)
    return ((alpha << 24) | ((tint & 0xff) << 16) | (tint & 0xff00) | (tint >> 16)) >>> 0
  }
}
