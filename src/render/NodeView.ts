import { type InstructionSet, type Renderer, type RenderPipe, type Texture, ExtensionType, extensions, ViewContainer } from 'pixi.js'
import { Piece } from './Piece'
import type { TextPicture } from './textPictures'

/** What stands on the canvas for one node: its own pieces, then the views of its children. */
export class NodeView extends ViewContainer {
  override readonly renderPipeId = 'node'
  readonly batched = true
  readonly pieces: Piece[] = []
  /** Drawn texts that this view holds and must give back. */
  texts: TextPicture[] = []
  /** Cuts off what lies outside the node's box. */
  clip: NodeView | null = null
  /** How many pieces the current batches hold. */
  batchedPieces = 0
  private usedPieces = 0

  constructor() {
    super({ autoGarbageCollect: false })
    this.allowChildren = true
  }

  /** Starts a new picture of the node; the pieces of the last one are used again. */
  beginPieces(): void {
    this.usedPieces = 0
  }

  addPiece(texture: Texture): Piece {
    const piece = (this.pieces[this.usedPieces] ??= new Piece(this))
    this.usedPieces += 1
    return piece.reset(texture)
  }

  endPieces(): void {
    this.pieces.length = this.usedPieces
    this.onViewUpdate()
  }

  /** Nothing asks for the size of what is drawn: the node itself knows it. */
  protected updateBounds(): void {}
}

/** Hands the pieces of the nodes to the library's batches. */
class NodePipe implements RenderPipe<NodeView> {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'node' } as const

  constructor(private readonly renderer: Renderer) {}

  addRenderable(view: NodeView, instructions: InstructionSet): void {
    view.batchedPieces = view.pieces.length
    for (const piece of view.pieces) {
      piece.claimSize()
      if (piece.indexSize > 0) this.renderer.renderPipes.batch.addToBatch(piece, instructions)
    }
  }

  updateRenderable(view: NodeView): void {
    for (const piece of view.pieces) if (piece.indexSize > 0) piece._batcher.updateElement(piece)
  }

  /** True when the batches must be built anew. */
  validateRenderable(view: NodeView): boolean {
    if (view.globalDisplayStatus < 7) return false
    return view.pieces.length !== view.batchedPieces || view.pieces.some((piece) => piece.outgrowsBatch())
  }

  destroy(): void {}
}

extensions.add(NodePipe)
