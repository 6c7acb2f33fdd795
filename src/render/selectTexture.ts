import { Texture, type TextureSource, type WebGLRenderer } from 'pixi.js'

/** What is sent to the graphics card next goes to this texture: one that is bound already might not be the active one. */
export function selectTexture({ texture }: WebGLRenderer, source: TextureSource): void {
  texture.bindSource(Texture.EMPTY.source, 0)
  texture.bindSource(source, 0)
}
