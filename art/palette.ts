// The colours of the whole game. Pictures use them, and the screens' texts repeat them.
import type { MonsterGroup } from '../common/stages/monsters'

export const palette = {
  /** Wood: the board, panels and everything that stands on them. */
  wood: '#a9642f',
  woodDark: '#7a431b',
  woodLight: '#c98648',
  sand: '#f2d9a6',
  sandLight: '#edd39a',
  sandDark: '#e3c388',
  cream: '#fff7e6',
  creamEdge: '#e0b26a',

  /** Dark pills over the field. */
  slate: '#364f55',
  slateEdge: '#5e7277',
  slateDark: '#314844',

  /** Buttons: face, lower edge and line. */
  orange: '#ff9d2e',
  orangeDark: '#ee7f12',
  orangeEdge: '#c2640a',
  blue: '#4aa3ff',
  blueDark: '#3088ec',
  blueEdge: '#2469b8',
  green: '#6ccb3c',
  greenDark: '#50ad26',
  greenEdge: '#38851a',
  red: '#ff6a5c',
  redDark: '#e84a40',
  redEdge: '#b32c2c',
  gray: '#bdb8ae',
  grayDark: '#a39e94',
  grayEdge: '#7f7a72',

  /** Bars. */
  health: '#5be36a',
  danger: '#ff5d5d',
  experience: '#5ed3ff',
  barBack: '#3b1420',

  gold: '#ffc933',
  goldDark: '#f0a010',
  goldEdge: '#b8720a',
  white: '#ffffff',
  ink: '#4a2a12',
} as const

// One man in twelve hardly tells red from green, nor purple from blue: what stands for one step and what for the next
// differ in brightness, too.

/** The ring around a fighter, by its fight level from 1 on; above these it has all colours. */
export const levelColors = ['#5ecbff', '#a64ee8', '#ffb81c', '#e53f49', '#3fdca4'] as const

/** Green, blue, purple, gold, red and white: card backgrounds and frames in rising quality. */
export const qualityColors = ['#86da78', '#45a5ee', '#9645cf', '#f7bd35', '#dc434b', '#fbe9ff'] as const
/** Of offers in a battle and of skills in the temple; gray stands for nothing. */
export const offerColors = { gray: '#b9b3a8', green: qualityColors[0], blue: qualityColors[1], purple: qualityColors[2] } as const

/** Fire, water, soil, poison, dark and light: face, shade and line. */
export const elementColors = {
  fire: ['#ff7a3d', '#f0521f', '#b5330f'],
  water: ['#4fb4ff', '#2b8df0', '#1a61b5'],
  soil: ['#d99a52', '#b97733', '#80491a'],
  poison: ['#8ed04a', '#63ad2b', '#3f7a17'],
  dark: ['#9a74e8', '#7650cc', '#4c2f93'],
  light: ['#ffd84d', '#f5b722', '#b57d0c'],
} as const
export type Element = keyof typeof elementColors
export const elements = Object.keys(elementColors) as Element[]

/** A colour between two others. */
export function mixed(from: string, to: string, share: number): string {
  return `#${[1, 3, 5].map((at) => {
    const [a, b] = [parseInt(from.slice(at, at + 2), 16), parseInt(to.slice(at, at + 2), 16)]
    return Math.round(a + (b - a) * share).toString(16).padStart(2, '0')
  }).join('')}`
}

/** Each monster's rim, and its bits when it bursts, by its group. */
export const monsterColors: Readonly<Record<number, string>> = {
  1: '#649296', 2: '#d6bee5', 3: '#a16565', 4: '#98a154', 5: '#8d5b5b', 6: '#78db7d', 7: '#ef6044', 8: '#67547a', 9: '#645e69', 10: '#8ed0f7',
  12: '#6e55a3', 13: '#7a4c4e', 14: '#d2bce1', 15: '#d52f73', 16: '#5a4470', 17: '#8ec654', 18: '#9a86ad', 19: '#a53160', 20: '#49b188',
  21: '#7f7a84', 22: '#dfe6ee', 23: '#42cf87', 24: '#8a8090', 25: '#ea5996', 26: '#794d4c', 27: '#513f64', 28: '#a53160',
} satisfies Record<MonsterGroup, string>

export interface LandColors {
  /** From above down to the horizon. */
  sky: readonly string[]
  clouds: string
  /** From far to near; the crest of the last ones, which are as the ground below it. */
  hills: readonly [far: string, middle: string, near: string]
  /** From the horizon down. */
  ground: readonly string[]
  /** What the trees on the hills are bathed in. */
  light?: string
}

/** The lands by the name of their map: a meadow, a desert, a snowfield and a castle's park by night; and the meadow at sunset. */
export const landColors = {
  map_01: {
    sky: ['#6cc7f7', '#6cc7f7', '#8fd6fa', '#c9eefc', '#effbfd'],
    clouds: '#ffffff',
    hills: ['#bfe6c6', '#a9dcae', '#a8df92'],
    ground: ['#a0da89', '#92d27d', '#8ccd77', '#84c56e', '#7cbd67'],
  },
  map_02: {
    sky: ['#3fb3e6', '#3fb3e6', '#7fd0ea', '#d3eee0', '#fff0cd'],
    clouds: '#fff6e2',
    hills: ['#f3d9a8', '#efcd95', '#f8e0ac'],
    ground: ['#f6dca4', '#f3d491', '#efcb85', '#e9c179', '#e2b66c'],
  },
  map_03: {
    sky: ['#5fa9dd', '#5fa9dd', '#93c9ec', '#cfe8f7', '#f4fbff'],
    clouds: '#ffffff',
    hills: ['#d4e8f5', '#c6dfef', '#ffffff'],
    ground: ['#eef8fd', '#dff0f9', '#d5eaf6', '#cbe3f2', '#bfdaec'],
  },
  map_04: {
    sky: ['#1b1442', '#241a55', '#43307c', '#8a5fa6', '#d69ab4'],
    clouds: '#7c64ad',
    hills: ['#7a5f9e', '#6a5594', '#a997cf'],
    ground: ['#a391cb', '#9988c3', '#8f7eb9', '#8170ab', '#6c5c96'],
  },
  sunset: {
    sky: ['#a678d8', '#a678d8', '#ffb48c'],
    clouds: '#ffc9a0',
    hills: ['#c08f98', '#b58a92', '#a2ad5c'],
    ground: ['#a2ad5c', '#8aa052'],
    light: '#ffc9a0',
  },
} as const satisfies Record<string, LandColors>
