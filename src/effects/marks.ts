import { BattleGridType, BlockerSpriteConfig } from '../../common/battle/BattleConst'
import { RoleStateEnum } from '../../common/battle/FighterConst'
import type { ParticleLook } from '../engine/Particles'
import type { EffectArt, MovingPicture } from './makeEffect'

// What a fighter that is burning, frozen, dizzy … shows until it is over. Fighters are some 70 units high, about the middle.

const { Burn, Dec_Speed, Weak, Poisoning, Bleed, Vertigo, Charm, Freeze, Imprison, Fear, Paralysis, Confusion, Blessings, Bloodthirsty } = RoleStateEnum

/** Small pictures that rise from a fighter, or fall from it. */
function drift(frame: string, count: number, speed: number, size: number): ParticleLook {
  return { frames: [frame], count, time: 1, endless: true, life: [0.5, 0.8], angle: [80, 100], speed: [speed * 0.7, speed], radius: 24, size: [size, size * 0.5], alpha: [1, 0] }
}

/** A sign that nods, above the head and the damage numbers there, or at another height. */
function sign(name: string, x = 0, y = 56): MovingPicture {
  return { frame: `effect/state/${name}`, w: 30, x, moves: { y: [[0, y, 'smooth'], [0.5, y + 6, 'smooth'], [1, y]], scale: [[0, 1, 'smooth'], [0.5, 1.1, 'smooth'], [1, 1]] } }
}

/** The sign of a state that only roles have: it stays within their cell. */
function cellSign(name: string): MovingPicture {
  return { ...sign(name, 24, 20), w: 24 }
}

/** A flame that licks up from the feet. */
function flame(x: number, w: number, turn: 1 | -1): MovingPicture {
  return {
    frame: 'effect/state/burn', w, h: w * 1.2, x, y: -16,
    moves: { scaleY: [[0, 1, 'smooth'], [0.25, 1 + 0.25 * turn, 'smooth'], [0.5, 1, 'smooth'], [0.75, 1 - 0.2 * turn, 'smooth'], [1, 1]], angle: [[0, -6 * turn, 'smooth'], [0.5, 6 * turn, 'smooth'], [1, -6 * turn]] },
  }
}

/** A star on its way around the head; it is smaller behind it. */
function orbitingStar(place: number): MovingPicture {
  const steps = Array.from({ length: 9 }, (_, step) => ({ time: step / 8, turn: ((step / 8 + place) % 1) * 2 * Math.PI }))
  return {
    frame: 'ui/star', w: 20,
    moves: {
      x: steps.map(({ time, turn }) => [time, Math.cos(turn) * 28] as const),
      y: steps.map(({ time, turn }) => [time, 40 + Math.sin(turn) * 8] as const),
      scale: steps.map(({ time, turn }) => [time, 1 - Math.sin(turn) * 0.3] as const),
    },
  }
}

const trembling = [[0, -3], [0.1, 3], [0.2, -3], [0.3, 3], [0.4, 0], [1, 0]] as const
const flicker = [[0, 255], [0.15, 40], [0.2, 255], [0.5, 0], [0.6, 255], [0.8, 60], [1, 255]] as const

type MarkArt = Pick<EffectArt, 'pictures' | 'particles'>

const marks: Readonly<Record<number, MarkArt>> = {
  [Burn]: { pictures: [flame(-16, 26, 1), flame(14, 30, -1)], particles: [drift('effect/fire/bit', 7, 70, 16)] },
  [Dec_Speed]: { pictures: [sign('slow', 22), { frame: 'ui/ring', w: 70, h: 26, y: -28, color: 0x7fd4ff, moves: { scale: [[0, 0.6, 'smooth'], [1, 1.1]], opacity: [[0, 220], [1, 0]] } }] },
  [Weak]: { pictures: [sign('weak')] },
  [Poisoning]: { pictures: [sign('poison', -22)], particles: [drift('effect/shot/R014', 5, 55, 14)] },
  [Bleed]: { pictures: [], particles: [{ ...drift('effect/state/bleed', 5, 30, 16), gravity: -260, radius: 18 }] },
  [Vertigo]: { pictures: [0, 1 / 3, 2 / 3].map(orbitingStar) },
  [Charm]: { pictures: [sign('charm')], particles: [drift('effect/heart', 4, 55, 18)] },
  [Freeze]: {
    pictures: [
      { frame: BlockerSpriteConfig[BattleGridType.ICE_CAKE], w: 76, opacity: 165 },
      { frame: 'effect/flake', w: 26, x: 26, y: 28, moves: { angle: [[0, 0], [1, 60]] } },
    ],
  },
  [Imprison]: { pictures: [{ frame: 'effect/state/imprison', w: 72, moves: { x: trembling } }] },
  [Fear]: { pictures: [{ frame: 'effect/state/fear', w: 32, y: 58, moves: { x: trembling, scale: [[0, 1, 'smooth'], [0.5, 1.15, 'smooth'], [1, 1]] } }] },
  [Paralysis]: { pictures: [{ frame: 'effect/bolt', w: 26, h: 34, x: -18, y: 6, angle: 20, moves: { opacity: flicker } }, { frame: 'effect/bolt', w: 22, h: 28, x: 20, y: -8, angle: -25, moves: { opacity: [...flicker].map(([time, value]) => [time, 255 - value] as const) } }] },
  [Confusion]: { pictures: [{ frame: 'effect/state/confusion', w: 32, y: 58, moves: { angle: [[0, 0], [1, -360]] } }] },
  [Blessings]: { pictures: [{ frame: 'ui/glow', w: 96, color: 0xffe27a, moves: { opacity: [[0, 70, 'smooth'], [0.5, 150, 'smooth'], [1, 70]] } }, cellSign('bless')], particles: [drift('ui/spark', 5, 55, 14)] },
  [Bloodthirsty]: { pictures: [{ frame: 'ui/glow', w: 96, color: 0xff4a3a, moves: { opacity: [[0, 60, 'smooth'], [0.5, 170, 'smooth'], [1, 60]] } }, cellSign('bloodthirsty')] },
}

/** A fighter whose attack has been lowered. */
const weakened: MarkArt = {
  pictures: [0, 1].map((place) => ({
    frame: 'effect/level_up', w: 34, h: 42, x: 26, angle: 180, color: 0xff7a6a,
    moves: { y: [[0, 34 - place * 20], [1, 14 - place * 20]], opacity: [[0, 0], [0.3, 255], [1, 0]] },
  })),
}

/** The mark of a fighter's state; one that ends by itself lasts a second. */
export function mark(state: number | undefined, isEndless: boolean): EffectArt {
  const { pictures, particles = [] } = marks[state ?? 0] ?? weakened
  return { time: 1, isEndless, pictures, particles: isEndless ? particles : particles.map((look) => ({ ...look, endless: false })) }
}
