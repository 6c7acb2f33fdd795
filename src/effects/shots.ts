import type { ElementLook } from './elementLooks'
import type { EffectArt, MovingPicture } from './makeEffect'

/** Width and length of what flies with its head in front. */
const longShots: Partial<Record<string, readonly [width: number, length: number]>> = {
  'effect/shot/H004': [50, 133],
  'effect/shot/H005': [34, 79],
  'effect/shot/DD_02': [29, 66],
}

/** What turns by itself, whatever its bullet does. */
const wheels = ['effect/shot/R025', 'effect/shot/DD_01']

/** What flies at a monster; it points upwards, the way in which it flies. One that strikes widely shines as widely. */
export function shot({ shot: frame, color }: ElementLook, width: number, isGreat: boolean): EffectArt {
  const size = Math.max(38, 16 + width * 0.44)
  const long = longShots[frame]
  const isWide = width > 60
  const shine = { frame: 'ui/glow', w: Math.max(width, size) * 1.7, color, opacity: isGreat ? 150 : 90 }
  return {
    time: 0.3,
    isEndless: true,
    pictures: [
      ...(isGreat || isWide ? [shine] : []),
      long ? { frame, w: long[0], h: long[1], y: (size - long[1]) / 2 } : pulsing(frame, size),
    ],
    ...(!long && { trail: { color, width: size * 0.45, time: isGreat ? 0.28 : 0.2 } }),
  }
}

function pulsing(frame: string, size: number): MovingPicture {
  const moves: MovingPicture['moves'] = { scale: [[0, 1, 'smooth'], [0.15, 1.14, 'smooth'], [0.3, 1]] }
  return { frame, w: size, moves: wheels.includes(frame) ? { ...moves, angle: [[0, 0], [0.3, 180]] } : moves }
}

/** A blade that swings about its fighter; it lies to the right of it. */
export function blade({ shot: frame, color }: ElementLook, width: number, isGreat: boolean): EffectArt {
  const place = { x: width / 2 }
  return {
    time: 0.2,
    isEndless: true,
    pictures: [
      { ...place, frame: 'ui/glow', w: width * 1.1, h: 60, color, opacity: isGreat ? 190 : 110 },
      { ...place, frame, w: width, h: width * 0.45, moves: { scaleY: [[0, 1], [0.1, 1.25], [0.2, 1]] } },
    ],
  }
}
