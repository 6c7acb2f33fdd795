/** The first second of a Thursday, for players who live in Shanghai. */
export const MIDNIGHT = Date.parse('2024-05-02T00:00:00+08:00') / 1000
/** A Wednesday, in Shanghai as for those who live by UTC: the day of the sun. Coins can be fought for on Saturday. */
export const WEDNESDAY = Date.parse('2023-11-15T12:00:00Z') / 1000
