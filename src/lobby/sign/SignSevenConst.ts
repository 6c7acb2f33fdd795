/** How a day of the sign-in stands. */
export const SignSevenConst = {
  /** It is still to come. */
  CanNoGet: 0,
  /** It went by without a sign. */
  NeedReSign: 1,
  /** It is today's. */
  CanGet: 2,
  Geted: 3,
} as const
export type SignSevenConst = (typeof SignSevenConst)[keyof typeof SignSevenConst]
