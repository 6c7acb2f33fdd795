/** One round of the sign-in. */
export interface SignRound {
  /** The round's current day, 1 to 7. */
  readonly day: number
  /** Bit 0 is day 1. */
  readonly signedBits: number
  /** Whether today's free sign is used. */
  readonly hasSigned: boolean
}

export const SIGN_DAYS = 7

export function isSigned(signedBits: number, day: number): boolean {
  return Math.floor(signedBits / 2 ** (day - 1)) % 2 === 1
}

/** The day that a sign takes: the earliest one without, unless it is still to come. */
export function dayToSign(round: SignRound): number | undefined {
  for (let day = 1; day <= Math.min(round.day, SIGN_DAYS); day++) if (!isSigned(round.signedBits, day)) return day
  return undefined
}

/** The day that can be made up for by an advert, once today's free sign is used. */
export function dayToSignAgain(round: SignRound): number | undefined {
  const day = dayToSign(round)
  return round.hasSigned && day !== undefined && day > 1 ? day : undefined
}
