/** The group of the last role that the game began with. */
const LAST = 41

/**
 * Whether a skill, bullet or effect is none of a later role's. What tests know of the numbers in the combat tables holds for these:
 * so a new role changes none of them.
 */
export function isFromStart(typeId: number): boolean {
  return Math.floor(typeId / 1000) % 100 <= LAST
}
