import type { ElementLook } from './elementLooks'
import type { EffectArt } from './makeEffect'

/** What flies at a monster; it points upwards, the way in which it flies. One that strikes widely shines as widely. */
export function shot({ shot: frame, color }: ElementLook, width: number, isGreat: boolean): EffectArt {
  const size = Math.max(32, 16 + width * 0.44)
  const isWide = width > 60
  const shine = { frame: 'ui/glow', w: Math.max(width, size) * 1.7, color, opacity: isGreat ? 150 : 90 }
  return {
    time: 0.3,
    isEndless: true,
    pictures: [
      ...(isGreat || isWide ? [shine] : []),
      { frame, w: size, moves: { scale: [[0, 1, 'smooth'], [0.15, 1.14, 'smooth'], [0.3, 1]] } },
    ],
    trail: { color, width: size * 0.6, time: isGreat ? 0.28 : 0.2 },
  }
}

/** A blade that swings about its fighter; it lies to the right of it. */
export function blade({ folder, color }: ElementLook, width: number, isGreat: boolean): EffectArt {
  const place = { x: width / 2 }
  return {
    time: 0.2,
    isEndless: true,
    pictures: [
      { ...place, frame: 'ui/glow', w: width * 1.1, h: 60, color, opacity: isGreat ? 190 : 110 },
      { ...place, frame: `${folder}slash`, w: width, h: width * 0.45, moves: { scaleY: [[0, 1], [0.1, 1.25], [0.2, 1]] } },
    ],
  }
}
