import {
  type BatcherOptions, colorBitGl, compileHighShaderGlProgram, DefaultBatcher, extensions, ExtensionType, generateTextureBatchBitGl,
  getBatchSamplersUniformGroup, roundPixelsBitGl, Shader,
} from 'pixi.js'

/** How a piece is drawn; the graphics card gets it with every corner. */
export const looks = {
  plain: 0,
  /** Corners on whole pixels, so that fine lines stay sharp. */
  text: 1,
  gray: 2,
  /** Only the shape, in one colour. */
  shape: 3,
} as const

const looksBit = {
  name: 'looks',
  vertex: { header: 'out float vLook;', main: 'vLook = aTextureIdAndRound.x;' },
  fragment: {
    header: 'in float vLook;',
    main: `
      if (vLook > 2.5) outColor = vec4(outColor.a);
      else if (vLook > 1.5) outColor.rgb = vec3(dot(outColor.rgb, vec3(0.3, 0.59, 0.11)));
    `,
  },
}

class PieceShader extends Shader {
  constructor(readonly maxTextures: number) {
    super({
      glProgram: compileHighShaderGlProgram({ name: 'pieces', bits: [colorBitGl, generateTextureBatchBitGl(maxTextures), looksBit, roundPixelsBitGl] }),
      resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) },
    })
  }
}

let shader: PieceShader | null = null

/** By which pieces ask for these batches. */
export const batcherName = 'piece'

/** The library's batches, drawn with these looks. */
class PieceBatcher extends DefaultBatcher {
  constructor(options: BatcherOptions) {
    super(options)
    // The library's types know no other than its own.
    ;(this as { name: string }).name = batcherName
    this.shader = shader ??= new PieceShader(options.maxTextures!)
  }
}

extensions.add({ type: ExtensionType.Batcher, name: batcherName, ref: PieceBatcher })
