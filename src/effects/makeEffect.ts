import { Animation, type Clip, type Key, type Track } from '../engine/Animation'
import type { Prefab } from '../engine/assets'
import { part } from '../engine/jsxRuntime'
import { Node } from '../engine/Node'
import { type ParticleLook, Particles, Trail } from '../engine/Particles'
import { Sprite } from '../engine/visuals'

/** Values over the time of an effect: pairs of seconds and value, with the easing that leads on. */
type Moves = { [Field in 'x' | 'y' | 'angle' | 'scale' | 'scaleX' | 'scaleY' | 'opacity']?: readonly Key<number>[] }

/** A picture that moves. */
export interface MovingPicture {
  frame: string
  w: number
  h?: number
  x?: number
  y?: number
  angle?: number
  color?: number
  opacity?: number
  moves?: Moves
}

/** All that an effect shows. */
export interface EffectArt {
  /** Seconds until the pictures have moved through; an endless one then begins anew. */
  time: number
  isEndless?: boolean
  /** How far above its place all of it stands. */
  y?: number
  /** The lowest first. */
  pictures: readonly MovingPicture[]
  /** Flies above the pictures. */
  particles?: readonly ParticleLook[]
  trail?: Pick<Trail, 'color' | 'width' | 'time'>
}

/** Makes an effect that can be shown again and again; `scale` is that of the whole art. */
export function makeEffect(name: string, { time, isEndless, y = 0, pictures, particles = [], trail }: EffectArt, scale = 1): Prefab {
  const tracks = pictures.flatMap(({ moves = {} }, index) => {
    return Object.entries(moves).map(([field, keys]): Track => ({ node: String(index), field, keys }))
  })
  const clip: Clip = { name: 'play', duration: time, wrap: isEndless ? 'loop' : 'once', tracks }
  return () => {
    const art = new Node('Art')
    art.scale = scale
    art.y = y * scale
    art.add(part(Animation, { defaultClip: clip, playOnLoad: true }))
    if (trail) art.add(part(Trail, trail))
    pictures.forEach((picture, index) => art.addChild(makePicture(picture, String(index))))
    if (particles.length > 0) {
      const sky = new Node('Particles')
      for (const look of particles) sky.add(part(Particles, { look }))
      art.addChild(sky)
    }
    const root = new Node(name)
    root.addChild(art)
    return root
  }
}

function makePicture({ frame, w, h = w, x = 0, y = 0, angle = 0, color = 0xffffff, opacity = 255 }: MovingPicture, name: string): Node {
  const node = new Node(name)
  node.setSize(w, h)
  node.setPosition(x, y)
  Object.assign(node, { angle, opacity })
  node.add(part(Sprite, { frame, color }))
  return node
}
