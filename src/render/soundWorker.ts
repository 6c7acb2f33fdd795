import './at'
import { makeSound } from './sound'

// Computes sounds beside the game, whose frames must not wait for them.

/** The answer to the path of a sound. */
export interface SoundReply {
  path: string
  samples: Float32Array<ArrayBuffer> | null
}

addEventListener('message', ({ data: path }: MessageEvent<string>) => {
  const samples = makeSound(path) as Float32Array<ArrayBuffer> | null
  postMessage({ path, samples } satisfies SoundReply, { transfer: samples ? [samples.buffer] : [] })
})
