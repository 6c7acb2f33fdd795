/** The conditions that role skills can name, by their ids in `PassiveSkillConditionConfig`. */
export const When = {
  learned: 1,
  /** A hit of the owner's default bullets. */
  hit: 2,
  burning: 3,
  slowed: 4,
  weak: 5,
  poisoned: 6,
  bleeding: 7,
  stunned: 8,
  frozen: 10,
  imprisoned: 11,
  afraid: 12,
  paralysed: 13,
  confused: 14,
  heroHurt: 35,
  hpBelow30: 42,
  hpBelow20: 43,
  hpBelow10: 44,
  unicornCalls: 67,
  jellyfishCalls: 68,
  every30s: 69,
  every10s: 73,
  every5s: 74,
  every2s: 75,
  everySecond: 76,
  kill: 77,
  twoKills: 78,
  shot: 86,
  threeShots: 88,
  fiveShots: 89,
  nearFox: 94,
  nearWhale: 95,
  nearUnicorn: 96,
} as const

/** The condition that a special bullet hits, by its skill: 45 is the first of them. */
export const specialBulletHits: ReadonlyMap<number, number> = new Map(
  [
    51006011, 51012011, 51012012, 51016011, 51017011, 51021011, 51021012, 51022011, 51025011, 51025012, 51027011,
    51029011, 51030011, 51031011, 51033011, 51034011, 51034012, 51035011, 51037011, 51041011, 51041012, 51041013,
  ].map((skill, k) => [skill, 45 + k]),
)
