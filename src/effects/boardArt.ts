/*
 * Composes the art of effects that have pictures, moves and particles of their own, under the path
 * of each effect. findEffect asks this table before it looks at anything else, so an entry settles
 * the whole art: the effect's kind, element and width have no say, and only its scale still
 * counts. Entries are functions that give their art when asked, but some hand out one shared
 * object, which must stay unchanged. The helpers end their moves at fixed seconds, so the time of
 * an entry has to reach their last key.
 */
import { elementLook, splinters } from './elementLooks'
import { fallenMonster } from './fallenMonster'
import type { EffectArt, MovingPicture } from './makeEffect'
import { appear, blast, cloud, fadeAfter, storm, wave } from './strikes'

// Effects with an art of their own: those of screens and of the board, and the tricks of bosses.

const dark = elementLook(undefined)
/**
 * The owner decides only the shot and the bits: with R004 ice shards fly off, while folder and
 * colour still come from element 2.
 */
const ice = elementLook(2, 'R004')
/**
 * Without an owner the bits are those of the element's own folder.
 */
const light = elementLook(6)

/** A column of light that stands up from the ground and narrows. */
function column(color: number, isRising: boolean): MovingPicture[] {
  // An easing belongs to the stretch after its key. The rising column stands at 90 until 0.35 s,
  // then climbs to 190 while it thins to nothing at 0.7 s; the other drops from 240 to 90 within
  // the first 0.25 s.
  const moves: MovingPicture['moves'] = {
    y: isRising ? [[0, 90], [0.35, 90, 'quadOut'], [0.7, 190]] : [[0, 240, 'quadOut'], [0.25, 90]],
    scaleX: [[0, 0.2, 'quadOut'], [0.2, 1.2], [0.45, 0.95], [0.7, 0]],
    opacity: fadeAfter(0.45, 0.7),
  }
  // The lowest comes first: the glow, the coloured column, then a narrower one with the default
  // white, which makes a bright core. Both columns share one moves object, so they climb, narrow
  // and fade as one.
  return [
    { frame: 'ui/glow', w: 190, h: 90, y: -40, color, moves: { scale: [[0, 0.3, 'quadOut'], [0.2, 1]], opacity: fadeAfter(0.4, 0.7) } },
    { frame: 'effect/column', w: 104, h: 300, color, moves },
    { frame: 'effect/column', w: 46, h: 290, moves },
  ]
}

/**
 * Five puffs burst from the middle, shrink and fade; the size sets both their width and how far
 * they get.
 */
function puffs(size: number): MovingPicture[] {
  // Each pair is a direction, stretched by 0.42 of the size. With size 90 a puff is 55.8 wide, and
  // the first ends at x -37.8, y 7.56. The last key lies at 0.45 s, so the effect must not be
  // shorter.
  return [[-1, 0.2], [1, 0.1], [0, -0.5], [-0.4, 0.9], [0.6, 0.8]].map(([x = 0, y = 0]) => ({
    frame: 'effect/puff', w: size * 0.62,
    moves: {
      x: [[0, 0, 'quadOut'], [0.45, x * size * 0.42]],
      y: [[0, 0, 'quadOut'], [0.45, y * size * 0.42]],
      scale: [[0, 0.4, 'quadOut'], [0.15, 1], [0.45, 0.5]],
      opacity: fadeAfter(0.15, 0.45),
    },
  }))
}

/**
 * The life stands after the spread to replace the 0.25 to 0.4 s of splinters. Gravity stays, -285
 * at this speed, so the stars fall.
 */
const stars = { ...splinters('ui/star', 7, 190, 24), life: [0.3, 0.5] as const }
/**
 * Zero gravity replaces the -225 that splinters derives from this speed, so sparks fly straight
 * on.
 */
const sparks = { ...splinters('ui/spark', 8, 150, 22), gravity: 0 }

/** Crossed swords that fall upon the board and strike sparks. */
const swords: EffectArt = {
  time: 1,
  pictures: [
    { frame: 'ui/rays', w: 620, color: 0xffe27a, moves: { scale: [[0, 0], [0.16, 0, 'quadOut'], [0.36, 1]], angle: [[0.16, 0], [1, 70]], opacity: [[0, 230], [0.6, 230], [0.95, 0]] } },
    { frame: 'ui/glow', w: 520, moves: { scale: [[0, 0], [0.16, 0, 'quadOut'], [0.26, 1], [0.6, 0.7]], opacity: [[0, 255], [0.26, 255], [0.7, 0]] } },
    {
      frame: 'effect/swords', w: 260,
      moves: {
        scale: [[0, 3, 'linear'], [0.17, 0.85, 'quadOut'], [0.28, 1.12, 'smooth'], [0.42, 1], [0.75, 1, 'smooth'], [1, 1.5]],
        angle: [[0, -25], [0.17, 0], [0.22, 5], [0.28, -4], [0.36, 0]],
        opacity: [[0, 60], [0.12, 255], [0.75, 255], [1, 0]],
      },
    },
  ],
  particles: [{ ...splinters('ui/spark', 16, 620, 44), gravity: 0, life: [0.4, 0.7] }],
}

/** By their path below the effect folder, as far as it tells them apart. */
export const boardArt: Readonly<Record<string, () => EffectArt>> = {
  // A touch.
  'chessboard/Jiemian_jmtx_Skill/Jiemian_jmtx09': () => ({
    time: 0.35,
    pictures: [
      { frame: 'ui/ring', w: 90, moves: { scale: [[0, 0.2, 'quadOut'], [0.3, 1]], opacity: fadeAfter(0.08, 0.32) } },
      { frame: 'ui/glow', w: 80, moves: { scale: [[0, 0.5, 'quadOut'], [0.2, 1]], opacity: fadeAfter(0.05, 0.3) } },
    ],
    particles: [{ ...splinters('ui/spark', 5, 130, 20), gravity: 0, color: 0xfff0a8, life: [0.2, 0.32] }],
  }),
  // The hero comes, and goes.
  'chessboard/Jiemian_jmtx_Skill/Jiemian_jmtx06_01': () => ({ time: 0.75, pictures: [...column(0xffb326, false), wave('effect/light/wave', 200, 0.6)], particles: [{ ...stars, radius: 30 }] }),
  'chessboard/Jiemian_jmtx_Skill/Jiemian_jmtx06_02': () => ({ time: 0.75, pictures: column(0x63bdff, true), particles: [{ ...sparks, angle: [70, 110], speed: [150, 320], radius: 40 }] }),
  // A fighter vanishes from the board, and appears on it.
  'chessboard/Zhandou_xiaoshi_Skill/Zhandou_xiaoshi': () => ({ time: 0.5, pictures: puffs(74), particles: [sparks] }),
  'chessboard/Zhandou_xiaoshi_Skill/Zhandou_chuxain': () => appear(light),
  'chessboard/Zhandou_kaishi_Skill/Zhandou_kaishi_jian': () => swords,
  // A cell of the maze opens.
  'chessboard/Jiemian_213_Skill/Jiemian_213_08': () => ({ time: 0.5, pictures: [...puffs(90), wave('effect/light/wave', 150, 0.45)], particles: [{ ...splinters('effect/shard_stone', 9, 260, 26), life: [0.35, 0.5] }] }),
  // A monster has fallen.
  'chessboard/Guaiwu_siwang_Skill/Guaiwu_siwang': () => fallenMonster,

  // Bosses: freeze those around them, leap, roar, shuffle, call, and carry away.
  'Role/BOSS__Skill/BOSS_MZ_01': () => storm(ice, 210),
  'Role/BOSS__Skill/BOSS_MZ_02': () => ({ time: 0.5, pictures: [wave('effect/dark/wave', 140, 0.45), ...puffs(90)], particles: [{ ...splinters('effect/dark/bit', 10, 300, 26), angle: [250, 290], gravity: 0 }] }),
  'Role/BOSS__Skill/BOSS_MZ_06': () => blast(dark, 160),
  'Role/BOSS__Skill/BOSS_MZ_07': () => ({
    time: 0.6,
    pictures: [0, 180].map((turn): MovingPicture => ({ frame: 'effect/dark/slash', w: 80, h: 40, angle: turn, moves: { angle: [[0, turn], [0.6, turn + 540]], scale: [[0, 0.4, 'quadOut'], [0.2, 1], [0.6, 0.5]], opacity: fadeAfter(0.35, 0.6) } })),
    particles: [{ ...splinters('effect/dark/bit', 8, 130, 22), gravity: 0 }],
  }),
  'Role/BOSS__Skill/BOSS_MZ_08': () => ({ time: 0.8, pictures: [{ frame: 'ui/rays', w: 240, color: 0xa97bff, moves: { scale: [[0, 0.2, 'quadOut'], [0.3, 1]], angle: [[0, 0], [0.8, 90]], opacity: fadeAfter(0.4, 0.8) } }, wave('effect/dark/wave', 190, 0.7)] }),
  'Role/BOSS__Skill/BOSS_MZ_09': () => ({ time: 0.7, pictures: [{ frame: 'effect/hole', w: 90, h: 48, y: -22, moves: { scale: [[0, 0, 'backOut'], [0.2, 1], [0.5, 1], [0.7, 0]] } }, ...puffs(60)] }),
  'Role/BOSS__Skill/BOSS_MZ_10': () => cloud(dark, 150),
  'Role/BOSS__Skill/BOSS_MZ_11': () => ({ time: 0.5, pictures: [{ frame: 'effect/target', w: 100, moves: { scale: [[0, 1.8, 'quadOut'], [0.25, 0.8]], angle: [[0, 90], [0.3, 0]], opacity: fadeAfter(0.3, 0.5) } }, ...puffs(50)] }),
}
