import './at'
import { effectRate, makeSound, musicRate } from './sound'

// Computes sounds beside the game, whose frames must not wait for them.

export interface SoundRequest {
  path: string
  isMusic: boolean
}

export interface SoundReply {
  path: string
  samples: Float32Array<ArrayBuffer> | null
}

addEventListener('message', ({ data }: MessageEvent<SoundRequest>) => {
  const samples = makeSound(data.path, data.isMusic ? musicRate : effectRate) as Float32Array<ArrayBuffer> | null
  postMessage({ path: data.path, samples } satisfies SoundReply, { transfer: samples ? [samples.buffer] : [] })
})
