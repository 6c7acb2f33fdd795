/*
 * Describes the board's effects as data, pictures with keyed moves and bursts of particles, and
 * makes prefabs of them when the module loads. Small builders give the common shapes, and an
 * effect overrides single fields by spreading a burst and naming them afterwards. Some prefabs are
 * exported for direct use; others stand in effectPrefabs under a path. For blockers that path
 * comes from breakingPaths, so both tables must name the same types.
 */
import { BattleGridType, BlockerSpriteConfig } from '../../../common/battle/BattleConst'
import { MaxLevelTipsPrefabPath } from '../../battle/field/ObjectPoolManager'
import { type EffectArt, makeEffect, type MovingPicture } from '../../effects/makeEffect'
import type { Prefab } from '../../engine/assets'
import type { ParticleLook } from '../../engine/Particles'

/**
 * Types without an entry in breakingPaths, such as STONE, have no breaking effect, and
 * SpecialGridView loads none for them.
 */
const { SNOW_BALL, ICE_CAKE } = BattleGridType

// What is seen on the board besides its roles.

const burst = (frame: string, count: number, speed: number, size: number): ParticleLook => ({
  frames: [frame], count, time: 0, life: [0.3, 0.55], angle: [0, 360], speed: [speed * 0.5, speed], size: [size, size * 0.3], alpha: [1, 0], spin: [-300, 300],
})

/**
 * Here w is the width at the peak: flash(170, …) starts at 51, is 170 wide at 0.12 and has faded
 * out at 0.35, while it shrinks to 119.
 */
const flash = (w: number, color: number): MovingPicture => ({
  frame: 'ui/glow', w, color, moves: { scale: [[0, 0.3, 'quadOut'], [0.12, 1], [0.35, 0.7]], opacity: [[0, 255], [0.12, 255], [0.35, 0]] },
})

/**
 * It grows until 0.3 and is gone at 0.35, so an effect that uses it should last at least that
 * long; breaking has 0.4 and levelUp 0.45.
 */
const ring = (w: number, color: number): MovingPicture => ({
  frame: 'ui/ring', w, color, moves: { scale: [[0, 0.3, 'quadOut'], [0.3, 1]], opacity: [[0, 255], [0.15, 255], [0.35, 0]] },
})

/** Bright bits fly far beyond the role's own cell. */
const levelUp: EffectArt = {
  time: 0.45,
  pictures: [
    { frame: 'effect/pop', w: 200, moves: { scale: [[0, 0.4, 'quadOut'], [0.12, 1], [0.2, 0.95, 'smooth'], [0.34, 0.3]], angle: [[0, -12], [0.34, 14]], opacity: [[0, 255], [0.24, 255], [0.34, 0]] } },
    ring(230, 0xffffff),
  ],
  particles: [
    { ...burst('', 16, 620, 46), frames: [1, 2, 3, 4, 5].map((number) => `effect/pop_${number}`), alpha: [1, 1], size: [46, 8], gravity: -600 },
    { ...burst('ui/star', 6, 480, 46), alpha: [1, 1], size: [46, 8] },
  ],
}

/**
 * The angles form a fan of 130 degrees around 90, and the negative gravity bends the paths down
 * again. The last bits start by 0.05 and live up to 1.1, which still fits into the 1.2 of sky.
 */
const confetti: ParticleLook = {
  frames: [1, 2, 3, 4, 5].map((number) => `effect/confetti_${number}`),
  count: 40, time: 0.05, life: [0.7, 1.1], angle: [25, 155], speed: [260, 560], gravity: -900, size: [16, 12], alpha: [1, 0.4], spin: [-500, 500],
}

/** A match of five, below the roles … */
const rays: EffectArt = {
  time: 1,
  pictures: [
    { frame: 'ui/rays', w: 480, color: 0xffe27a, moves: { scale: [[0, 0.1, 'backOut'], [0.3, 1], [1, 1.15]], angle: [[0, 0], [1, 80]], opacity: [[0, 230], [0.5, 200], [1, 0]] } },
    { frame: 'ui/glow', w: 440, moves: { scale: [[0, 0.2, 'quadOut'], [0.15, 1], [0.5, 0.8]], opacity: [[0, 255], [0.15, 255], [0.6, 0]] } },
  ],
}

/** … and above them. */
const sky: EffectArt = { time: 1.2, pictures: [], particles: [confetti, burst('ui/star', 14, 520, 38)] }

/** Fills up while the finger rests; at its end the role goes. */
const longPress: EffectArt = {
  time: 2,
  pictures: [
    { frame: 'ui/ring', w: 90, color: 0xff5d4f, moves: { scale: [[0, 1.7, 'smooth'], [2, 1]], opacity: [[0, 0], [0.2, 255], [2, 255]] } },
    { frame: 'effect/target', w: 86, moves: { angle: [[0, 0], [2, 180]], opacity: [[0, 0], [0.2, 220], [2, 255]], scale: [[0, 1.5, 'smooth'], [2, 1.15]] } },
  ],
}

/**
 * The glow is gone at 0.35, while the blast swells to 143 units at 0.12, settles at 130 and fades
 * until 0.5. Puffs and bits of fire fly out at different speeds, so that they part from each
 * other.
 */
const blowUp: EffectArt = {
  time: 0.5,
  pictures: [
    flash(170, 0xffc46a),
    { frame: 'effect/fire/blast', w: 130, moves: { scale: [[0, 0.2, 'quadOut'], [0.12, 1.1], [0.3, 1], [0.5, 0.4]], angle: [[0, -15], [0.5, 15]], opacity: [[0, 255], [0.3, 255], [0.5, 0]] } },
  ],
  particles: [burst('effect/puff', 7, 170, 46), burst('effect/fire/bit', 8, 240, 26)],
}

/** A blocker swells and flies to pieces. */
function breaking(blocker: string, shard: string): EffectArt {
  // The blocker's own picture grows from 96 to 120 units in 0.1 and vanishes by 0.14, when the
  // shards already cover it. The fields after the spread must stay behind it to win over those of
  // burst: the shards keep full alpha instead of fading, and shrink from 52 to 14.
  return {
    time: 0.4,
    pictures: [
      { frame: blocker, w: 96, moves: { scale: [[0, 1, 'quadOut'], [0.1, 1.25]], opacity: [[0, 255], [0.1, 255], [0.14, 0]] } },
      ring(180, 0xffffff),
    ],
    particles: [{ ...burst(shard, 14, 520, 52), alpha: [1, 1], size: [52, 14], gravity: -1100 }],
  }
}

/**
 * The sign rises 26 units and stays opaque until 0.2, so just the last 0.07 is left for fading.
 * Opacity and height end together with the effect's time; a longer time needs later keys as well.
 */
const maxLevel: EffectArt = {
  time: 0.27,
  pictures: [{ frame: 'effect/level_up', w: 46, h: 60, moves: { y: [[0, 0, 'quadOut'], [0.27, 26]], opacity: [[0, 255], [0.2, 255], [0.27, 0]] } }],
}

/** A boss comes down: the ground bursts below it … */
const landing: EffectArt = {
  time: 0.8,
  pictures: [
    { frame: 'effect/rift', w: 330, h: 110, moves: { scale: [[0, 0.3, 'quadOut'], [0.1, 1]], opacity: [[0, 255], [0.4, 230], [0.8, 0]] } },
    { frame: 'ui/ring', w: 520, h: 170, moves: { scale: [[0, 0.2, 'quadOut'], [0.35, 1]], opacity: [[0, 255], [0.12, 230], [0.4, 0]] } },
  ],
}

/** … and dust wells up in front of its feet. */
const landingDust: EffectArt = {
  time: 0.7,
  pictures: [-3, -2, -1, 1, 2, 3].map((step): MovingPicture => ({
    frame: 'effect/puff', w: 92 - Math.abs(step) * 10, color: 0xf0e2c4,
    moves: {
      x: [[0, step * 22, 'quadOut'], [0.6, step * 62]],
      y: [[0, -4, 'quadOut'], [0.6, 24 - Math.abs(step) * 6]],
      scale: [[0, 0.3, 'quadOut'], [0.16, 1], [0.7, 0.6]],
      opacity: [[0, 255], [0.3, 240], [0.7, 0]],
    },
  })),
  particles: [{ ...burst('effect/shard_stone', 12, 420, 24), angle: [20, 160], gravity: -1100 }],
}

/**
 * Two prefabs rather than one, because the rift belongs below the boss and the dust in front of
 * it, and one node could not be on both sides.
 */
export const landingEffect = makeEffect('Landing', landing)
export const landingDustEffect = makeEffect('LandingDust', landingDust)
export const levelUpEffect = makeEffect('LevelUp', levelUp, 0.7)
/**
 * Rays and confetti are apart for the same reason: the roles stand between them.
 */
export const raysEffect = makeEffect('Rays', rays)
export const confettiEffect = makeEffect('Confetti', sky)
/**
 * The ring closes from 153 units to 90 over the full 2 seconds. Its keys and its time must change
 * together if the finger is to rest longer or shorter.
 */
export const longPressEffect = makeEffect('LongPress', longPress)
export const blowUpEffect = makeEffect('BlowUp', blowUp, 0.8)

/** What is seen when a blocker of a type wears down. */
export const breakingPaths: Readonly<Record<number, string>> = {
  [SNOW_BALL]: 'ArtAssets/Effect/chessboard/Jiemian_213_Skill/Jiemian_213_04_05',
  [ICE_CAKE]: 'ArtAssets/Effect/chessboard/Jiemian_213_Skill/Jiemian_213_04_02_02',
}

/** Effects that are loaded by their paths. */
export const effectPrefabs: Readonly<Record<string, Prefab>> = {
  [breakingPaths[SNOW_BALL]]: makeEffect('SnowBreaks', breaking(BlockerSpriteConfig[SNOW_BALL], 'effect/shard_snow')),
  [breakingPaths[ICE_CAKE]]: makeEffect('IceBreaks', breaking(BlockerSpriteConfig[ICE_CAKE], 'effect/shard_ice')),
  [MaxLevelTipsPrefabPath]: makeEffect('MaxLevelTips', maxLevel),
}
