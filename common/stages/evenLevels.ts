export const FIRST_EVEN_STAGE = 15

/**
 * How easy each main stage is by its board and its waves, from stage 15 on: the level of the first day's monsters at
 * which one and the same team wins half of its runs. `npm run balance -- --stages` finds them.
 */
export const evenLevels: readonly number[] = [
  905, 643, 497, 257, 532, 850, 134, 201, 213, 168,
  298, 257, 150, 383, 153, 223, 351, 567, 186, 68,
  267, 124, 82, 114, 113, 325, 267, 235, 192, 48,
  215, 298, 382, 138, 72, 40, 73, 66, 72, 74,
  57, 15, 93, 25, 40, 127, 64, 128, 162, 37,
  33, 141, 123, 56, 45, 82, 50, 269, 22, 28,
  114, 33, 25, 30, 34, 44, 110, 83, 105, 250,
  303, 158, 137, 70, 70, 80, 127, 36, 174, 177,
  131, 85, 118, 146, 75, 250,
]
