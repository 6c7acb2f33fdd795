import type { Key } from '../engine/Animation'
import { type ElementLook, splinters } from './elementLooks'
import type { EffectArt, MovingPicture } from './makeEffect'

/** Seen at once, gone at the end. */
export function fadeAfter(hold: number, end: number): readonly Key<number>[] {
  return [[0, 255], [hold, 255], [end, 0]]
}

/** A soft wave that runs from the middle to its full size. */
export function wave(frame: string, diameter: number, time: number): MovingPicture {
  return { frame, w: diameter, moves: { scale: [[0, 0.2, 'quadOut'], [time, 1]], opacity: [[0, 200], [time * 0.3, 170], [time, 0]] } }
}

/** Where a shot strikes a monster. */
export function hit({ folder, bit }: ElementLook, isGreat: boolean): EffectArt {
  const size = isGreat ? 44 : 34
  return {
    time: 0.34,
    pictures: [
      wave(`${folder}wave`, size * 1.5, 0.34),
      { frame: `${folder}hit`, w: size, moves: { scale: [[0, 0.3, 'quadOut'], [0.08, 1.12], [0.2, 0.95], [0.3, 0.5]], angle: [[0, -20], [0.3, 15]], opacity: fadeAfter(0.2, 0.3) } },
    ],
    particles: [splinters(bit, isGreat ? 7 : 5, 170)],
  }
}

/** A bolt from the sky, as long as it can be seen, that strikes a monster. */
export function lightning(look: ElementLook): EffectArt {
  const { pictures, particles } = hit(look, true)
  const [width, length] = [100, 245]
  return {
    time: 0.45,
    pictures: [
      ...pictures,
      {
        frame: 'effect/lightning', w: width, h: length, x: 6,
        moves: { y: [[0, length], [0.06, length / 2 - 14]], scaleY: [[0, 0], [0.06, 1]], opacity: [[0, 255], [0.14, 255], [0.17, 90], [0.2, 255], [0.28, 255], [0.42, 0]] },
      },
    ],
    particles,
  }
}

/** A ring as wide as the area that is struck, with a small core: whoever stands in it is still seen. */
export function blast({ folder, bit, color }: ElementLook, diameter: number): EffectArt {
  return {
    time: 0.5,
    pictures: [
      wave(`${folder}wave`, diameter * 1.3, 0.5),
      { frame: 'ui/ring', w: diameter * 1.2, color, moves: { scale: [[0, 0.3, 'quadOut'], [0.35, 1]], opacity: fadeAfter(0.25, 0.45) } },
      { frame: `${folder}blast`, w: 26 + diameter * 0.16, moves: { scale: [[0, 0.2, 'quadOut'], [0.1, 1.1], [0.24, 1], [0.4, 0.7]], angle: [[0, -12], [0.4, 12]], opacity: fadeAfter(0.24, 0.4) } },
    ],
    particles: [splinters(bit, 10, diameter * 2.6, 22)],
  }
}

/** Clouds that well up over an area and drift apart. */
export function cloud({ folder, color, bit }: ElementLook, diameter: number): EffectArt {
  const puffs = [0, 72, 144, 216, 288].map((turn, index): MovingPicture => {
    const [x, y] = [Math.cos((turn * Math.PI) / 180) * diameter * 0.3, Math.sin((turn * Math.PI) / 180) * diameter * 0.3]
    const start = index * 0.03
    return {
      frame: 'effect/puff',
      w: diameter * 0.5,
      color,
      moves: {
        x: [[0, 0, 'quadOut'], [0.7, x]],
        y: [[0, 0, 'quadOut'], [0.7, y]],
        scale: [[start, 0.3, 'quadOut'], [0.3, 1], [0.7, 1.25]],
        opacity: [[0, 210], [0.35, 190], [0.7, 0]],
      },
    }
  })
  return { time: 0.7, pictures: [wave(`${folder}wave`, diameter * 1.1, 0.6), ...puffs], particles: [{ ...splinters(bit, 6, 60), gravity: 60, radius: diameter * 0.3 }] }
}

/** Strikes down in many places of an area. */
export function storm({ folder, bit, color }: ElementLook, diameter: number): EffectArt {
  const strikes = [[-0.3, 0.1], [0.26, 0.24], [0.05, -0.3], [-0.1, 0.34], [0.34, -0.12]].map(([x = 0, y = 0], index): MovingPicture => {
    const start = index * 0.05
    return {
      frame: bit,
      w: 34,
      x: x * diameter,
      moves: {
        y: [[start, y * diameter + 30, 'quadOut'], [start + 0.1, y * diameter]],
        scale: [[start, 0, 'quadOut'], [start + 0.08, 1.2], [start + 0.2, 1]],
        opacity: [[0, 0], [start, 255], [start + 0.2, 255], [start + 0.32, 0]],
      },
    }
  })
  return {
    time: 0.55,
    pictures: [wave(`${folder}wave`, diameter * 1.05, 0.5), { frame: 'ui/ring', w: diameter, color, moves: { scale: [[0, 0.2, 'quadOut'], [0.3, 1]], opacity: fadeAfter(0.15, 0.4) } }, ...strikes],
  }
}

/** Crests that roll forward, upwards, one after another. */
export function surge({ folder, bit }: ElementLook, width: number, way: number): EffectArt {
  const crests = [0, 0.08, 0.16].map((start, index): MovingPicture => ({
    frame: `${folder}slash`,
    w: width * (1 - index * 0.18),
    h: width * 0.42,
    moves: {
      y: [[start, 0, 'quadOut'], [start + 0.36, way * (1 - index * 0.2)]],
      scale: [[start, 0.4, 'quadOut'], [start + 0.2, 1]],
      opacity: [[0, 0], [start, 0], [start + 0.04, 255], [start + 0.22, 255], [start + 0.36, 0]],
    },
  }))
  return {
    time: 0.52,
    pictures: crests,
    particles: [{ ...splinters(bit, 7, way * 2.4), angle: [60, 120], gravity: -60, radius: width * 0.25 }],
  }
}

/** The width of a ray's picture: broader ones are stretched as a whole, so that their sides stay soft. */
const rayWidth = 28

/** A ray that shoots forward, upwards. */
export function ray({ folder, bit, color }: ElementLook, width: number, length: number): EffectArt {
  const full = width / rayWidth
  return {
    time: 0.42,
    pictures: [
      { frame: 'ui/glow', w: width * 2, color, moves: { scale: [[0, 0.4, 'quadOut'], [0.1, 1]], opacity: fadeAfter(0.2, 0.4) } },
      {
        frame: `${folder}ray`, w: rayWidth, h: length, y: length / 2,
        moves: { scaleX: [[0, 0, 'quadOut'], [0.1, full * 1.1], [0.25, full * 0.9], [0.4, 0]], opacity: fadeAfter(0.25, 0.4) },
      },
    ],
    particles: [{ ...splinters(bit, 8, length * 1.6), angle: [75, 105], gravity: 0 }],
  }
}

/** Lights up the cell of its fighter, who is still seen in it. */
export function shine({ folder, color, bit }: ElementLook): EffectArt {
  const opacity: readonly Key<number>[] = [[0, 215], [0.22, 190], [0.5, 0]]
  return {
    time: 0.5,
    pictures: [
      { frame: 'ui/rays', w: 120, color, moves: { scale: [[0, 0.4, 'quadOut'], [0.14, 1]], angle: [[0, 0], [0.5, 40]], opacity } },
      { frame: `${folder}wave`, w: 92, moves: { scale: [[0, 0.5, 'quadOut'], [0.12, 1], [0.5, 0.95]], opacity } },
    ],
    particles: [splinters(bit, 6, 110)],
  }
}

/** Someone stands there who was not there before. */
export function appear({ folder, color }: ElementLook): EffectArt {
  return {
    time: 0.5,
    pictures: [
      { frame: 'ui/rays', w: 130, color, moves: { scale: [[0, 0.2, 'quadOut'], [0.2, 1]], angle: [[0, 0], [0.5, 45]], opacity: fadeAfter(0.25, 0.5) } },
      wave(`${folder}wave`, 110, 0.45),
    ],
    particles: [{ ...splinters('ui/star', 7, 190, 24), life: [0.3, 0.5] }],
  }
}
