/**
 * Gives the states of an online award, as values and type.
 */
export const OnlineAwardState = { CanNotGet: 1, CanGet: 2, Geted: 3 } as const
export type OnlineAwardState = (typeof OnlineAwardState)[keyof typeof OnlineAwardState]
