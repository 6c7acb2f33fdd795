import type { Clip, Key, Track } from '../../engine/Animation'

// The story of the game in six seconds: monsters come near, three friends become one stronger friend, who drives them away.

/** Distance from cell to cell of the board. */
export const cellSize = 112
/** Where the monsters stand when they are hit, on both sides. */
const enemyPlace = { x: 236, y: 66 } as const

const length = 6
/** The outer two have come to the middle. */
const meet = 1.6
const shoot = 2.3
const hit = 2.6
/** The strong one leaves, and three new friends fall into their cells. */
const leave = 4.4
const again = 4.7

/** Falls into its place from above. */
function fall(at: number): Key[] {
  return [[at, 230, 'quadOut'], [at + 0.28, -12, 'smooth'], [at + 0.4, 0]]
}

function fallIn(name: string, at: number): Track[] {
  return [
    { node: `board/${name}`, field: 'y', keys: [[0, 230], ...fall(at)] },
    { node: `board/${name}`, field: 'opacity', keys: [[0, 0], [at, 0], [at + 0.1, 255]] },
  ]
}

/** The title falls into place, the castle grows, and the friends take their cells. */
export const start: Clip = {
  name: 'Start',
  duration: 1,
  tracks: [
    { node: 'logo', field: 'scale', keys: [[0, 0.4, 'backOut'], [0.45, 1]] },
    { node: 'logo', field: 'opacity', keys: [[0, 0], [0.15, 255]] },
    { node: 'castle', field: 'scaleY', keys: [[0, 0.6, 'backOut'], [0.4, 1]] },
    ...['cat', 'left', 'middle', 'right', 'panda'].flatMap((name, index) => fallIn(name, 0.1 + index * 0.1)),
  ],
}

function friend(name: string, x: number): Track[] {
  return [
    { node: `board/${name}`, field: 'x', keys: [[0, x], [meet - 0.3, x, 'smooth'], [meet, 0], [again, x]] },
    { node: `board/${name}`, field: 'y', keys: [[0, 0], [meet, 0], ...fall(again)] },
    { node: `board/${name}`, field: 'opacity', keys: [[0, 255], [meet, 255], [meet + 0.05, 0], [again, 0], [again + 0.1, 255]] },
  ]
}

/** From one side, -1 or 1: a monster that comes near, and the shot that meets it. */
function attack(side: -1 | 1): Track[] {
  const { x, y } = enemyPlace
  const name = side < 0 ? 'left' : 'right'
  return [
    { node: `${name}Enemy`, field: 'x', keys: [[0, side * 470], [hit, side * x, 'quadOut'], [hit + 0.4, side * (x + 90)]] },
    { node: `${name}Enemy`, field: 'y', keys: [[0, y], [hit, y, 'quadOut'], [hit + 0.2, y + 46, 'smooth'], [hit + 0.4, y]] },
    { node: `${name}Enemy`, field: 'angle', keys: [[0, 0], [hit, 0], [hit + 0.4, -side * 80]] },
    { node: `${name}Enemy`, field: 'opacity', keys: [[0, 0], [0.3, 255], [hit + 0.3, 255], [hit + 0.6, 0]] },
    { node: `${name}Shot`, field: 'x', keys: [[0, 0], [shoot, 0], [hit, side * x]] },
    { node: `${name}Shot`, field: 'y', keys: [[0, -20], [shoot, -20, 'quadOut'], [hit, y + 36]] },
    { node: `${name}Shot`, field: 'angle', keys: [[0, 0], [length, 720]] },
    { node: `${name}Shot`, field: 'scale', keys: [[0, 1], [hit, 1, 'quadOut'], [hit + 0.25, 2.6]] },
    { node: `${name}Shot`, field: 'opacity', keys: [[0, 0], [shoot, 0], [shoot + 0.05, 255], [hit, 255], [hit + 0.25, 0]] },
  ]
}

export const loop: Clip = {
  name: 'Loop',
  duration: length,
  wrap: 'loop',
  tracks: [
    ...friend('left', -cellSize),
    ...friend('middle', 0),
    ...friend('right', cellSize),
    { node: 'board/merged', field: 'opacity', keys: [[0, 0], [meet, 0], [meet + 0.05, 255], [leave, 255], [leave + 0.2, 0]] },
    { node: 'board/merged', field: 'scale', keys: [[0, 0.6], [meet, 0.6, 'elasticOut'], [shoot - 0.1, 1, 'smooth'], [shoot, 0.85, 'backOut'], [hit, 1], [leave, 1], [leave + 0.2, 1.5]] },
    { node: 'board/flash', field: 'opacity', keys: [[0, 0], [meet - 0.05, 0], [meet + 0.05, 255], [meet + 0.5, 0]] },
    { node: 'board/flash', field: 'scale', keys: [[0, 0.4], [meet - 0.05, 0.4, 'quadOut'], [meet + 0.5, 1.6]] },
    ...attack(-1),
    ...attack(1),
    { node: 'rays', field: 'angle', keys: [[0, 0], [length, 30]] },
    { node: 'logo', field: 'angle', keys: [[0, 0, 'smooth'], [1.5, 1.2, 'smooth'], [4.5, -1.2, 'smooth'], [length, 0]] },
    { node: 'leftCloud', field: 'x', keys: [[0, -250, 'smooth'], [3, -210, 'smooth'], [length, -250]] },
    { node: 'rightCloud', field: 'x', keys: [[0, 260, 'smooth'], [3, 225, 'smooth'], [length, 260]] },
  ],
}
