/** Attack at the first level of each ten, the rise per level within it, and the attack speed of the whole ten. */
const tens: readonly (readonly [attack: number, step: number, speed: number])[] = [
  [200, 90, 40],
  [1104, 100, 41],
  [2114, 102, 42],
  [3134, 102, 44],
  [4162, 104, 46],
  [5202, 104, 49],
  [6254, 106, 52],
  [7316, 106, 55],
  [8390, 108, 59],
  [9478, 110, 63],
  [10578, 110, 68],
  [11692, 112, 73],
  [12820, 114, 78],
  [13965, 114, 84],
  [15112, 116, 90],
  [16287, 118, 96],
  [17480, 118, 103],
  [18675, 120, 110],
  [19890, 122, 118],
  [21123, 122, 126],
  [22354, 126, 134],
  [23621, 126, 143],
  [24890, 128, 152],
  [26179, 131, 162],
  [27498, 132, 172],
  [28828, 134, 182],
]

/** The highest level that the curve knows. */
export const maxCurveLevel = tens.length * 10

/** The attack of a plain fighter: what every other strength in the game is measured against. */
export function baseAttack(level: number): number {
  const [attack, step] = tens[Math.floor((level - 1) / 10)]
  return attack + step * ((level - 1) % 10)
}

/** The attack speed of a plain role, in hundredths. */
export function baseAttackSpeed(level: number): number {
  return tens[Math.floor((level - 1) / 10)][2]
}

/** A share of a curve value, rounded up; in whole thousandths, so that no rounding error can lift a whole result. */
export function scaled(value: number, thousandths: number): number {
  return Math.ceil((value * thousandths) / 1000)
}
