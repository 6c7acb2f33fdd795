export const FIRST_EVEN_STAGE = 15

/**
 * How easy each main stage is by its board and its waves, from stage 15 on: the level of the first day's monsters at
 * which one and the same team wins half of its runs. `npm run balance -- --stages` finds them.
 */
export const evenLevels: readonly number[] = [
  1117, 543, 594, 221, 561, 982, 137, 167, 211, 152,
  286, 215, 143, 354, 148, 175, 332, 690, 165, 63,
  232, 109, 79, 106, 117, 293, 337, 211, 186, 38,
  217, 282, 350, 116, 72, 37, 83, 60, 82, 60,
  65, 15, 85, 22, 39, 120, 54, 122, 162, 40,
  32, 137, 97, 52, 41, 78, 45, 237, 24, 26,
  89, 31, 24, 26, 29, 41, 102, 73, 102, 298,
  338, 174, 126, 63, 67, 85, 133, 28, 141, 173,
  124, 71, 115, 139, 83, 219,
]
