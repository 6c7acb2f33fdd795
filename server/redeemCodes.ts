/**
 * The codes that players can redeem in the settings, by their text: ASCII letters and digits, case matters. `gift` is a
 * row of `GiftCardBase`, of which each player can use one code.
 */
export interface RedeemCode {
  readonly gift: number
  /** How many players can use it; all, if absent. */
  readonly uses?: number
  /** First and last day, such as "2027-01-31", on the player's calendar. */
  readonly from?: string
  readonly until?: string
  readonly lowestLevel?: number
}

export const redeemCodes: ReadonlyMap<string, RedeemCode> = new Map<string, RedeemCode>([
  ['WELCOME', { gift: 2 }],
  ['FARM666', { gift: 1 }],
  ['SUNNY', { gift: 4, lowestLevel: 3 }],
  ['KEYS2027', { gift: 7, from: '2027-01-01', until: '2027-01-31' }],
])
