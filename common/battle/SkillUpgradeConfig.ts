import { lazy, makeTable } from '../table'
import type { Box } from './combatRows'

/** The way of one bullet; (0, 0) is none. */
export interface BulletDirection {
  readonly x: number
  readonly y: number
  /** Seconds after the bullet before. */
  readonly interval?: number
}

/** Which way the bullets of one release leave: the bullet level of a skill chooses it. */
interface BulletPattern {
  readonly direction: readonly BulletDirection[]
  /** Circles on which turning bullets run; one bullet each when there is no direction. */
  readonly radius: readonly number[]
  /** Degrees, one for each circle; a missing one is 0. */
  readonly start_angle: readonly number[]
}

/** Where a fighter looks for monsters and what its bullets touch: its attack range level chooses it. */
interface BulletReach {
  /** Centred on the fighter, moved by `attack_offset`; an empty one never fires. */
  readonly attack_box: Box
  readonly attack_offset: { readonly y?: number }
  readonly bullet_box: Box
  /** Moves the bullet's box out along its angle. */
  readonly bullet_offset: { readonly x?: number; readonly y?: number; readonly r?: number }
  /** How far a straight bullet flies; 0 is no limit. */
  readonly move_dis: number
}

export interface SkillUpgradeRow extends BulletPattern, BulletReach {
  readonly id: number
  /** Takes the place of `bullet_box` when it is not empty. */
  readonly damage_range: Box
}

const still = { x: 0, y: 0 }
const up = { x: 0, y: 1 }
const down = { x: 0, y: -1 }
const right = { x: 1, y: 0 }
const left = { x: -1, y: 0 }
/** A thirty-degree turn from straight up or down. */
const upRight = { x: 1, y: 1.75 }
const upLeft = { x: -1, y: 1.75 }
const downRight = { x: 1, y: -1.75 }
const downLeft = { x: -1, y: -1.75 }
/** Pairs at 2, 5, 10 and 15 degrees beside straight up. */
const [pair2, pair5, pair10, pair15] = [28.64, 11.43, 5.67, 3.73].map((y) => [{ x: 1, y }, { x: -1, y }])

/** All bullets leave at once. */
function together(...direction: BulletDirection[]): BulletPattern {
  return { direction, radius: [0], start_angle: [0] }
}

/** One bullet after the other, each pause longer than the last by so many tenths of a second. */
function volley(tenths: number, ...directions: BulletDirection[]): BulletPattern {
  return together(...directions.map((way, k) => (k === 0 ? way : { ...way, interval: (k * tenths) / 10 })))
}

/** Bullets that turn on circles about the fighter. */
function orbits(radius: number[], start_angle: number[]): BulletPattern {
  return { direction: [], radius, start_angle }
}

/** Bullets that follow one target. */
const hunters = [1, 2, 3].map((count) => orbits(Array.from({ length: count }, () => 0), [0]))

const one = together(up)
const burst = together(up, upRight, upLeft, right, left, downRight, downLeft, down)
const cross = together(up, right, down, left)

/** One, two, then three bullets the same way. */
function salvos(tenths: number, way = up): BulletPattern[] {
  return [together(way), volley(tenths, way, way), volley(tenths, way, way, way)]
}

function reach(attack_box: Box, y: number, bullet_box: Box, move_dis = 0): BulletReach {
  return { attack_box, attack_offset: { y }, bullet_box, bullet_offset: {}, move_dis }
}

function box(width: number, height = width): Box {
  return { width, height }
}

/** The columns ahead, as far as the eye can see. */
function ahead(width: number, bullet: Box): BulletReach {
  return reach(box(width, 1500), 750, bullet, 1500 - (bullet.height ?? 0))
}

/** The columns ahead and behind; short-winded bullets fly no further than `far`. */
function bothWays(width: number, bullet: Box, far?: number): BulletReach {
  return reach(box(width, far ? far * 2 : 1500), 0, bullet, far)
}

/** A few cells ahead, which the bullet crosses to their far edge. */
function near(width: number, height: number, bullet: Box): BulletReach {
  return reach(box(width, height), height / 2, bullet, height - 35)
}

/** The two cells ahead, struck at once. */
function strike(width: number, bullet: Box): BulletReach {
  return reach(box(width, 140), 70, bullet)
}

function around(size: number, bullet: Box): BulletReach {
  return reach(box(size), 0, bullet)
}

function circle(radius: number, bullet: Box): BulletReach {
  return reach({ radius }, 0, bullet)
}

/** Blades that swing about the fighter, held at their middle. */
function blade(radius: number, width: number, height: number, r: number): BulletReach {
  return { ...circle(radius, box(width, height)), bullet_offset: { r } }
}

/** Lies where it was put down. */
function trap(size: number, bullet: Box): BulletReach {
  return reach(box(size), 0, bullet, 140)
}

/** A bullet whose fighter never looks for monsters with it. */
function blind(bullet: Box): BulletReach {
  return reach({}, 0, bullet)
}

/** The levels of a pattern or a reach; the last one given holds for the rest. */
type Levels<T> = readonly T[]

/** A role's bullet skill, its patterns at bullet levels and its reaches at attack range levels 1 to 3. */
type RoleSkill = readonly [skill: number, patterns: Levels<BulletPattern>, reaches: Levels<BulletReach>]

const roleSkills = (): readonly RoleSkill[] => [
  [51001001, [one, volley(2, up, up), burst], [bothWays(70, box(40))]],
  [51002001, salvos(3, still), [circle(70, box(140))]],
  [
    51003001,
    [orbits([50], [0]), orbits([50, 100], [0]), orbits([50, 100, 150], [0, 0, 0])],
    [circle(50, box(40)), circle(70, box(0))],
  ],
  [51004001, salvos(2), [bothWays(70, box(50))]],
  [
    51005001,
    [one, volley(5, up, up), volley(3, up, up, up)],
    [near(70, 140, box(70)), near(70, 210, box(70)), near(70, 280, box(70))],
  ],
  [51006001, hunters.slice(0, 2), [around(280, box(40))]],
  [51006011, [one], [blind(box(105))]],
  [51007001, [one], [bothWays(70, box(40), 600)]],
  [51008001, [one], [strike(70, box(105, 140))]],
  [
    51009001,
    [orbits([0], [0]), orbits([0, 0], [0, 180]), orbits([0, 0, 0], [0, 120, 240])],
    [blade(105, 116, 44, 52), blade(150, 150, 50, 67), blade(180, 174, 58, 78)],
  ],
  [51010001, salvos(1, still), [around(140, box(140)), around(175, box(175)), around(210, box(210))]],
  [51011001, salvos(2), [ahead(70, box(50))]],
  [51012001, [volley(0, right, left)], [reach(box(1500, 70), 0, box(70))]],
  [51012011, [one], [blind(box(105))]],
  [51012012, [orbits([100], [0])], [blind(box(70))]],
  [51013001, [one, together(up, ...pair10), burst], [ahead(70, box(40))]],
  [51014001, [one, together(up, ...pair5), together(up, ...pair15)], [ahead(70, box(40)), blind(box(40))]],
  [51015001, hunters.slice(0, 2), [around(210, box(40)), around(350, box(40)), around(420, box(40))]],
  [51016001, [one], [ahead(70, box(50)), blind(box(50))]],
  [51016011, [one], [blind(box(105, 70))]],
  [51017001, [hunters[0]], [around(210, box(40)), around(350, box(40)), around(420, box(40))]],
  [51017011, [one], [blind(box(105, 70))]],
  [51018001, [hunters[0]], [around(210, box(50)), reach(box(420, 1500), 0, box(50))]],
  [51019001, [one], [strike(70, box(140)), blind(box(140))]],
  [51020001, [one, volley(1, up, up, up), volley(1, up, up, up, up)], [ahead(70, box(70))]],
  [51021001, [one, volley(2, up, up, up), volley(1, up, up, up, up)], [ahead(70, box(70))]],
  [51021011, [one], [blind(box(105, 70))]],
  [51021012, [one], [blind(box(105))]],
  [51022001, [one, cross, burst], [bothWays(70, box(50)), blind(box(50))]],
  [51022011, [one], [blind(box(105, 70))]],
  [51024001, [one], [ahead(70, box(31)), ahead(105, box(105, 31)), blind(box(31))]],
  [
    51025001,
    [orbits([50], [0]), orbits([50, 100], [0]), orbits([50, 100, 150], [0, 120, 240])],
    [around(140, box(70)), around(175, box(105, 70)), around(210, box(140, 70))],
  ],
  [51025011, [one, { ...one, radius: [50] }], [around(350, box(40))]],
  [51025012, [{ ...one, radius: [50] }], [bothWays(70, box(70))]],
  [
    51026001,
    [orbits([0], [0]), orbits([0, 0], [0, 180]), orbits([0, 0, 0], [0, 120, 240])],
    [blade(105, 116, 44, 52), blade(150, 150, 50, 67), blade(180, 174, 58, 78)],
  ],
  [51027001, hunters, [around(280, box(50)), around(390, box(50)), reach(box(500, 1500), 0, box(50))]],
  [51027011, [together(still)], [blind(box(140))]],
  [51028001, salvos(3), [bothWays(140, box(140, 50), 600)]],
  [51029001, salvos(2), [trap(105, box(70)), trap(140, box(90)), trap(350, box(280, 210))]],
  [51029011, [together(still)], [blind(box(210))]],
  [
    51030001,
    [together(upRight, upLeft), together(up, upRight, upLeft, right, left), burst],
    [circle(170, box(50)), circle(180, box(70)), blind(box(70))],
  ],
  [51030011, [one], [blind(box(105, 70))]],
  [51031001, [one, burst], [bothWays(70, box(60)), blind(box(60))]],
  [51031011, [one], [blind(box(140, 70))]],
  [
    51032001,
    [one, volley(3, up, up, up), burst],
    [near(210, 105, box(210, 70)), near(210, 210, box(210, 70)), near(280, 280, box(280, 70))],
  ],
  [51033001, salvos(2), [near(70, 210, box(105, 70)), near(105, 280, box(140, 70))]],
  [51033011, [volley(1, up, upRight, right, downRight, down, downLeft, left, upLeft)], [blind(box(10))]],
  [51034001, hunters, [around(280, box(50)), around(390, box(50)), around(500, box(50))]],
  [51034011, [one], [around(500, box(50))]],
  [51034012, [together(still)], [blind({ radius: 105 }), blind({ radius: 105 }), blind({ radius: 170 })]],
  [51035001, salvos(3), [bothWays(70, box(50), 600)]],
  [51035011, [together(still)], [blind(box(0))]],
  [51036001, hunters.slice(0, 2), [around(210, box(40)), around(350, box(40)), around(500, box(40))]],
  [
    51037001,
    [one, together(up, ...pair5, ...pair10), together(up, ...pair5, ...pair10, ...pair15)],
    [bothWays(70, box(50)), blind(box(50))],
  ],
  [51037011, [one], [blind(box(105, 70))]],
  [51038001, [hunters[0]], [around(210, box(50)), around(390, box(50)), reach(box(500, 1500), 0, box(50))]],
  [51039001, [together(up, down)], [circle(100, box(40)), circle(150, box(70)), blind(box(0))]],
  [51040001, [hunters[0]], [around(210, box(60)), around(350, box(60)), around(500, box(60))]],
  [51041001, [one, together(up, ...pair5), burst], [bothWays(70, box(70)), blind(box(70))]],
  [51041011, [one], [blind(box(70))]],
  [51041012, [one], [bothWays(70, box(105, 70))]],
  [51041013, [one], [blind(box(140))]],
]

/**
 * One to six bullets: the odd one straight at the target, the others in pairs beside it. Two and four have a pair so close
 * together that it hits a lone monster far away, too.
 */
const heroFan = [
  together(up),
  together(...pair2),
  together(up, ...pair5),
  together(...pair2, ...pair10),
  together(up, ...pair5, ...pair10),
  together(...pair5, ...pair10, ...pair15),
]

/** The same number of bullets, each after a target of its own. */
const heroHunt = heroFan.map((_, k) =>
  together(up, ...Array.from({ length: k }, () => ({ ...up, interval: 0.1 }))),
)

/** Skill, patterns at bullet levels 1 to 6, bullet size; the hero sees the whole field. */
const heroSkills: readonly (readonly [skill: number, patterns: readonly BulletPattern[], bullet: Box])[] = [
  [53001001, heroFan, box(40)],
  [53002001, heroFan, box(40)],
  [53003001, heroFan, box(40)],
  [53004001, heroFan, box(40)],
  [53005001, heroFan, box(40)],
  [53105001, heroFan.map(withoutCircle), box(60)],
  [53105002, heroFan.map(withoutCircle), box(50)],
  [53105003, heroHunt.map(withoutCircle), box(70)],
]

function withoutCircle(pattern: BulletPattern): BulletPattern {
  return { ...pattern, radius: [], start_angle: [] }
}

/** The pattern and the reach of each skill at each level. */
const skills = (): readonly (readonly [skill: number, levels: (readonly [BulletPattern, BulletReach])[]])[] => [
  ...roleSkills().map(([skill, patterns, reaches]) => {
    return [skill, [0, 1, 2].map((k) => [patterns[k] ?? patterns.at(-1)!, reaches[k] ?? reaches.at(-1)!] as const)] as const
  }),
  ...heroSkills.map(([skill, patterns, bullet]) => {
    const whole = circle(3000, bullet)
    const aimed = { ...whole, attack_offset: {} }
    return [skill, patterns.map((pattern) => [pattern, pattern.radius.length > 0 ? whole : aimed] as const)] as const
  }),
]

/** The rows of each skill, from level 1 on. */
const rowsOfSkills = lazy(() => {
  let id = 1001
  const makeRow = ([pattern, reach]: readonly [BulletPattern, BulletReach]): SkillUpgradeRow => ({ id: id++, damage_range: {}, ...pattern, ...reach })
  return new Map(skills().map(([skill, levels]) => [skill, levels.map(makeRow)]))
})

/** The row of each level of a bullet skill. */
export function upgradeIds(skill: number): Readonly<Record<number, number>> {
  return Object.fromEntries(rowsOfSkills().get(skill)?.map(({ id }, k) => [k + 1, id]) ?? [])
}

/** The geometry of bullet skills: their bullets' ways, reach and size at each level. */
export const SkillUpgradeConfig = makeTable('SkillUpgradeConfig', () => [...rowsOfSkills().values()].flat())
