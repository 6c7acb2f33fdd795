/** The bullet level that a role's skill reaches, by role group; the other groups keep their first pattern. */
export const bulletLevels: Readonly<Record<number, 2 | 3>> = {
  2: 2, 3: 3, 4: 2, 5: 2, 6: 2,
  9: 3, 10: 3, 11: 2, 13: 2, 14: 2, 15: 2, 20: 2,
  21: 2, 22: 2, 25: 3, 26: 3, 27: 3, 28: 3, 29: 3, 30: 3, 32: 2, 33: 3, 34: 3, 35: 3, 36: 2, 37: 2, 41: 3,
}

/** The attack range level that a role's skill reaches, by role group. */
export const rangeLevels: Readonly<Record<number, 2 | 3>> = {
  5: 3,
  9: 2, 10: 3, 15: 2, 17: 2, 18: 2,
  25: 3, 26: 3, 27: 3, 29: 2, 32: 2, 33: 2, 34: 2, 36: 3, 38: 3, 39: 2, 40: 3,
}
